import { storedText } from '../../device/storage';

/** The session's two pairs, as installed apps of earlier versions keep them too. */
export const storedTokens = {
  access: storedText('ACCESS_TOKEN_KEY'),
  refresh: storedText('REFRESH_TOKEN_KEY'),
  ssoAccess: storedText('SSO_ACCESS_TOKEN_KEY'),
  ssoRefresh: storedText('SSO_REFRESH_TOKEN_KEY'),
};

export const storedUid = storedText('KR_USER_ID');
