import { SSOUserInfo } from '../../core/records/user';
import { ProfileDraft } from './profile-record';

/** What the account service is sent: a cleared field is left out, but a cleared link is sent as none. */
export function accountChanges(account: SSOUserInfo, draft: ProfileDraft): SSOUserInfo {
  const { email, mobileIsoCode = '', mobileNumber } = account;
  const { name, about, picture, instagram, facebook, ...others } = draft;
  const record = {
    firstName: name,
    description: about,
    thumbnail: picture,
    email,
    mobileIsoCode: mobileIsoCode.replace(/[&/\\#,+()$~%.'":*?<>{}]/g, ''),
    mobileNumber,
    ...others,
    igLink: instagram || (account.igLink === undefined ? undefined : null),
    fbLink: facebook || (account.fbLink === undefined ? undefined : null),
  };
  const isEmpty = (value: unknown) =>
    value === undefined || value === '' || (Array.isArray(value) && !value.length);
  return Object.fromEntries(Object.entries(record).filter(([, value]) => !isEmpty(value)));
}
