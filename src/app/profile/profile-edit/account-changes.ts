import { SSOUserInfo } from '../../core/records/user';
import { ProfileDraft } from './profile-record';

/** What the account service is sent: a cleared field is left out, but a cleared link is sent as none. */
export function accountChanges(account: SSOUserInfo, draft: ProfileDraft): SSOUserInfo {
  const { email, mobileIsoCode = '', mobileNumber } = account;
  const record = {
    firstName: draft.name,
    description: draft.about,
    thumbnail: draft.picture,
    email,
    mobileIsoCode: mobileIsoCode.replace(/[&/\\#,+()$~%.'":*?<>{}]/g, ''),
    mobileNumber,
    dob: draft.dob,
    gender: draft.gender,
    job: draft.job,
    hobbies: draft.hobbies,
    igLink: draft.instagram || (account.igLink === undefined ? undefined : null),
    fbLink: draft.facebook || (account.fbLink === undefined ? undefined : null),
  };
  const isEmpty = (value: unknown) =>
    value === undefined || value === '' || (Array.isArray(value) && !value.length);
  return Object.fromEntries(Object.entries(record).filter(([, value]) => !isEmpty(value)));
}
