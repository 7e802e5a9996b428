/*
 * Completes a stored session by asking the backend and the account service side by side. Both
 * answers are checked before the user, the balances and the account are stored, and the account
 * then joins the saved ones. The event carries the actions that the account service still
 * requires. Failures on either side end in `orTrouble`.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, forkJoin, from, map, timeout } from 'rxjs';
import { SavedAccounts } from '../../core/account/saved-accounts';
import { SsoService } from '../../core/account/sso.service';
import { storedTokens, storedUid } from '../../core/account/stored-tokens';
import { TokenService } from '../../core/account/token.service';
import { accepted } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { SSOUserInfo } from '../../core/records/user';
import { DataService } from '../../core/session/data.service';
import { setBalances } from '../../core/user/user-record';
import { Completion, CompletionReply, answerLimit, orTrouble, refused } from './completion';
import { LaunchEvent } from './launch-state';

/** The backend knows the user, the account service the account; a guest waits for the slower one only. */
@Injectable({ providedIn: 'root' })
export class InternationalCompletion implements Completion {
  private readonly backend = inject(Backend);
  private readonly sso = inject(SsoService);
  private readonly tokens = inject(TokenService);
  private readonly saved = inject(SavedAccounts);
  private readonly data = inject(DataService);

  ask(country: string): Observable<LaunchEvent> {
    const user = this.backend.post<CompletionReply | null>('/user/userComplete', {}, answerLimit);
    // A promise has no limit here by itself, so it gets the 20 seconds of the other request.
    // Running out of them is no HTTP error and therefore reports trouble instead of ending the
    // session.
    const account = from(this.sso.getUserInfo(country)).pipe(timeout(answerLimit.patience));
    // Emits once, when both have answered; an error from either one fails the pair at once.
    return forkJoin([user, account]).pipe(
      map(([reply, found]): LaunchEvent => {
        if (!reply || !accepted(reply)) return refused;
        // Noted for every accepted reply, even if the checks below refuse it.
        this.data.updateResponse(Date.now());
        const { uid } = this.tokens;
        const isKnown = reply.phoneRegistered === 1 && reply.userExists === 1;
        // Stands before the writes of the uid, the user and the account, so a refusal leaves those
        // as they were. A phone that is not registered is refused here too.
        if (!uid || !isKnown || found?.status !== 'SUCCESS') return refused;
        storedUid.write(uid);
        const { userInfo = {} } = reply;
        this.data.updateUser(userInfo);
        setBalances(this.data, userInfo);
        this.data.updateSSOUser(found.data);
        this.remember(uid, found.data);
        // A list that is not empty sends the guest to a form instead of the check-in page.
        return { name: 'completed', actions: found.data.requiredActions };
      }),
      orTrouble(),
    );
  }

  /**
   * Reads the tokens from storage at this moment, so the saved entry holds those that are current
   * once the session is complete. `lastLogin` moves with each completion, not only with a fresh
   * sign-in.
   */
  private remember(uid: string, { firstName, thumbnail, is_guest }: SSOUserInfo): void {
    this.saved.remember({
      uid,
      username: firstName,
      thumbnail,
      accessToken: storedTokens.access.read(),
      refreshToken: storedTokens.refresh.read(),
      SSOaccessToken: storedTokens.ssoAccess.read(),
      SSOrefreshToken: storedTokens.ssoRefresh.read(),
      isGuest: !!is_guest,
      lastLogin: Date.now(),
    });
  }
}
