import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { hasAppRole } from '../core/account/app-role';
import { AccountTokens, SsoService } from '../core/account/sso.service';
import { TokenService } from '../core/account/token.service';
import { SsoReply, isUndecided } from '../core/http/api-reply';
import { Message } from '../core/overlays/dialogs';

/** What the page can tell the guest when a sign-in fails for a reason of its own. */
export class SignInRefused extends Error {}

/**
 * The end that all international ways of signing in share: the account pair is stored and exchanged for the
 * app pair. Storing the app pair is the last step; the start-up road goes on from there.
 */
@Injectable({ providedIn: 'root' })
export class SignInCompletion {
  private readonly sso = inject(SsoService);
  private readonly tokens = inject(TokenService);

  /** The answer to a password, for `finish`. */
  askByPassword(username: string, password: string): Promise<SsoReply<AccountTokens>> {
    return this.sso.ssoLogin('PASSWORD', encodeURIComponent(username), encodeURIComponent(password));
  }

  /** Whether an account has this password. */
  opens(username: string, password: string): Promise<boolean> {
    return this.askByPassword(username, password).then(
      ({ status }) => status === 'SUCCESS',
      () => false,
    );
  }

  /** Goes on from the answer to a password, a code or a registration. */
  async finish(reply: SsoReply<AccountTokens>, { checkRole = true } = {}): Promise<void> {
    if (reply.status !== 'SUCCESS') throw new SignInRefused();
    if (checkRole && !hasAppRole(reply.data.accessToken)) throw new SignInRefused('role');
    await this.exchange(reply.data);
  }

  async exchange({ accessToken, refreshToken }: AccountTokens): Promise<void> {
    this.tokens.storeSSOToken(accessToken, refreshToken);
    await this.renewAppPair();
  }

  /** For an account whose own pair is stored already. */
  async renewAppPair(): Promise<void> {
    const { status, data } = await this.sso.checkAuth();
    if (status !== 'SUCCESS') throw new SignInRefused();
    this.tokens.storeToken(data.access_token, data.refresh_token);
  }
}

/** What the account service says of a request that it refused. */
export interface AccountRefusal {
  code?: number;
  message?: string;
}

/** Empty for a failure that is not the service's: the browser's own words are none. */
export function refusalOf(error: unknown): AccountRefusal {
  return (error instanceof HttpErrorResponse && error.status && error.error) || {};
}

/**
 * Tells a guest why they are not in, in the service's words where it has some for guests. A lost network says nothing
 * about their password.
 */
export function failureMessage(error: unknown, words = wordsOnCredentials(error)): Message {
  const told = { icon: 'error', firm: true } as const;
  const refused =
    error instanceof SignInRefused ||
    (error instanceof HttpErrorResponse && !isUndecided(error)) ||
    // The account client's word for an answer that grants nothing.
    typeof error === 'string';
  if (refused) return { ...told, title: words || 'swal.ID or Passcode Wrong' };
  return { ...told, title: 'swal.Something Went Wrong', text: 'swal.Please try again later' };
}

/** The service's other refusals are not written for guests. */
function wordsOnCredentials(error: unknown): string | undefined {
  const { code, message } = refusalOf(error);
  return code === 20001 || code === 20003 ? message : undefined;
}
