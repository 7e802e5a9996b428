import { HttpErrorResponse } from '@angular/common/http';

/** How the account service answers a sign-in of an account with these roles. */
export const accountPair = (...roles: string[]) => ({
  status: 'SUCCESS',
  data: {
    accessToken: `h.${btoa(JSON.stringify({ realm_access: { roles } }))}.s`,
    refreshToken: 'account-refresh',
  },
});

/** The pair for the app, which the account's pair is exchanged for. */
export const appPair = { status: 'SUCCESS', data: { access_token: 'app', refresh_token: 'app-refresh' } };

/** A request that was refused, or with status 0 got no answer. */
export const failed = (status: number, code?: number, message?: string) =>
  new HttpErrorResponse({ status, error: { code, message } });
