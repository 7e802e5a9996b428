import type { Backend } from '../../backend.ts';
import { sinceLevel, sinceSingerLevel, svipLevels } from './levels.ts';
import { type Person, phoneOf, wornBy } from './people.ts';

/** A user as the application backends answer it. */
export function userInfo(user: Person, backend: Backend) {
  const { account: _1, wallet: _2, edition: _3, ofHouse: _4, titles: _5, worn: _6, ...person } = user;
  const svip_total_kgem = sinceLevel(user.svip_level, user.svip_total_kgem);
  const user_level_total_kpoint = sinceSingerLevel(user.user_level, user.user_level_total_kpoint);
  const levels = { svip_total_kgem, user_level_total_kpoint, point_acculamtive: 45 * user.user_level };
  return { ...person, guild: undefined, ...levels, ...backend.shared.of('user', user, backend) };
}

/** The China backend keeps both level states as records of their own. */
export function chinaUserInfo(person: Person, backend: Backend) {
  const { svip_level, svip_total_kgem, svip_expiry, user_level, user_level_total_kpoint, user_level_expiry } =
    person;
  return {
    ...userInfo(person, backend),
    phoneverified: person.phone_number ? 1 : 0,
    badge: { English: wornBy(person)[0]?.picture },
    svip: { svip_level, svip_total_kgem, svip_expiry, maintain: kept(svip_level) },
    userlevel: {
      user_level,
      userlevel_total_kpoint: user_level_total_kpoint,
      userlevel_expiry: user_level_expiry,
      point_acculamtive: 45 * user_level,
    },
  };
}

/** The sum that keeps an SVIP level. */
function kept(level: number): number | undefined {
  const { kgem_from, maintain } = svipLevels[level] ?? {};
  return kgem_from !== undefined && maintain !== undefined ? kgem_from + maintain : undefined;
}

/** A user as others see it at the account service. */
export function profile(person: Person) {
  const { name, picture, account } = person;
  const { gender, description, hobbies, igLink, fbLink } = account;
  const title = wornBy(person).map((badge) => ({ English: badge.picture }));
  return { firstName: name, thumbnail: picture, gender, description, hobbies, igLink, fbLink, title };
}

/** The account service's record of a user, for that user alone. */
export function accountInfo(person: Person) {
  const { dob, job, requiredActions } = person.account;
  return {
    ...profile(person),
    email: person.email,
    mobileIsoCode: person.phone_country.slice(1),
    mobileNumber: phoneOf(person),
    dob,
    job,
    requiredActions,
    is_guest: isGuest(person),
  };
}

function isGuest({ account }: Person): boolean {
  return account.deviceId !== '';
}
