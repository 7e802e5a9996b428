/*
 * Shows who is online across the outlets and lets people hide or change their gender. Both lists
 * start from `presence.around` with the caller, are narrowed by country or more, and get their
 * rows from `online`. Hiding is kept in `presence`, while gender is written to the account as one
 * letter and turned back into a word for each row.
 */
import { pageOf } from '../../http/list-pages.ts';
import { type Call, type Services, china } from '../../http/paths.ts';
import { svipTable, userLevelTable } from '../../world/people/levels.ts';
import type { Outlet } from '../../world/house/outlets.ts';
import { type Person, wornBy } from '../../world/people/people.ts';
import { presence } from '../../world/people/presence.ts';
import { wordsOf } from '../../world/words.ts';

/**
 * Read with `Others` as the fallback, so the letter O needs no entry.
 */
const genders: Record<string, string> = { F: 'Female', M: 'Male' };

interface Wanted {
  all?: boolean;
  country?: string;
  location?: string;
  gender?: string;
}

/** Who is online, wherever that is, and who would rather not be seen. */
export default function ({ app, share, fill }: Services) {
  // Announces everybody who is around when the filling runs; `around` gets no caller here, as
  // nobody is asking yet.
  fill(({ world }) => {
    for (const { person, outlet } of world.part(presence).around()) world.part(presence).tell(person, outlet);
  });

  app.get('/api/getonlineuser', (call) => {
    const { country } = call.query;
    const all = call.world
      .part(presence)
      .around(call.user)
      .filter(({ outlet }) => !country || outlet.country === country);
    // An object by uid, not a list; without a country in the query it covers all of them.
    return {
      success: 1,
      data: Object.fromEntries(all.map(({ person, outlet }) => [person.uid, online(person, outlet, call)])),
    };
  });

  app.post<Wanted>('/user/getOnlineUsers', china, (call) => {
    const { all, country, location, gender } = call.body;
    // A filter left out, empty or set to `All` lets everything through.
    const isWanted = (wanted: string | undefined, value: string) =>
      !wanted || wanted === 'All' || wanted === value;
    // Gender is filtered after the rows are made, because the request says `Female` where the
    // account holds F. Country and location need the outlet, which the rows no longer carry, so
    // they go first.
    const found = call.world
      .part(presence)
      .around(call.user)
      .filter(({ outlet }) => isWanted(country, outlet.country) && isWanted(location, outlet.key))
      .map(({ person, outlet }) => online(person, outlet, call as Call<never>))
      .filter((person) => isWanted(gender, person.gender));
    // `all` skips the paging and returns the whole list at once.
    return { success: 1, data: all ? found : pageOf(found, call.query.page) };
  });

  app.post<{ incognito: boolean }>('/user/updateIncognito', china, ({ body, user, world }) => {
    world.part(presence).hide(user, body.incognito);
    return { success: 1 };
  });

  app.post('/user/updateGender', ({ body, user }) => {
    // The way back from word to letter. Any other word gives undefined, and the account then stays
    // as it is.
    const gender = { Female: 'F', Male: 'M', Others: 'O' }[body.gender ?? ''];
    if (gender) user.account.gender = gender;
    return { success: gender ? 1 : 0 };
  });

  // Adds the hidden state to the user's data in the China edition only.
  share('user', (person, { world }) =>
    person.edition === 'china' ? { incognito: world.part(presence).isHidden(person) } : {},
  );
}

/**
 * Level badges are looked up in the tables by exact level, and a level without a row leaves the
 * badge undefined. China gets just the first title, the other edition the first one and the whole
 * list.
 */
function online(person: Person, outlet: Outlet, { edition, world }: Pick<Call, 'edition' | 'world'>) {
  const { uid, name, picture, svip_level, user_level, verifiedsing } = person;
  const titles = wornBy(person).map((title) => ({ English: title.picture }));
  return {
    uid,
    name,
    picture,
    location: outlet.name,
    gender: genders[person.account.gender] ?? 'Others',
    svip_level,
    svip_badge: svipTable(world.picture).find(({ level }) => level === svip_level)?.svip_badge,
    user_level,
    user_level_badge: userLevelTable(world.picture, wordsOf(edition)).find(({ tier }) => tier === user_level)
      ?.badge,
    verifiedsing,
    verifiedbadge: world.picture('badge', 'Verified'),
    ...(edition === 'china'
      ? { badge: titles[0] }
      : { location_id: outlet.id, titleobj: titles[0] ?? {}, multi_title: titles }),
  };
}
