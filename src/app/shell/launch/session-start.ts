import { Injectable, inject, injectAsync } from '@angular/core';
import { Observable, Subscription, merge, mergeMap, of, take, tap, timer } from 'rxjs';
import { TokenService } from '../../core/account/token.service';
import { loggable } from '../../core/http/api-reply';
import { Edition, storedCountry } from '../../core/edition';
import { SessionScope } from '../../core/session/session-scope';
import { resumed$ } from '../../device/app-state';
import { ChinaCompletion } from './china-completion';
import { InternationalCompletion } from './international-completion';
import { LaunchEvent } from './launch-state';
import { Place, isLedOn } from './place';

/** The start page asks again while an answer is out: a lost one costs a guest seconds, not the evening. */
const asksAgainAfter = [2_000, 9_000];

/** Starts the session of the stored tokens: the last one ends, the user is completed, and gets what is theirs. */
@Injectable({ providedIn: 'root' })
export class SessionStart {
  private readonly tokens = inject(TokenService);
  private readonly scope = inject(SessionScope);
  private readonly edition = inject(Edition);
  private readonly completion = inject(InternationalCompletion);
  private readonly chinaCompletion = inject(ChinaCompletion);
  private readonly session = injectAsync(() =>
    import('../session/international-session').then((m) => m.InternationalSession),
  );
  private readonly chinaSession = injectAsync(() =>
    import('../session/china-session').then((m) => m.ChinaSession),
  );

  private user?: string;
  private country?: string;
  private attach?: () => void;

  constructor() {
    this.tokens.onLogout(() => this.forgetOthers());
  }

  /** Tells how it went. Whoever unsubscribes before has started nothing. */
  run(place: Place): Observable<LaunchEvent> {
    const scope = this.scope.begin();
    this.forgetOthers();
    const country = this.whereabouts();
    const completion = this.edition.is('china') ? this.chinaCompletion : this.completion;
    const furtherAsks = place === 'start' ? [...asksAgainAfter.map((wait) => timer(wait)), resumed$] : [];
    return merge(of(0), ...furtherAsks).pipe(
      mergeMap(() => completion.ask(country)),
      take(1),
      tap((event) => {
        if (!isServed(event, place)) return;
        this.edition.store.updateCountry(country);
        this.attach = () => void this.serve(scope);
      }),
    );
  }

  /** Attaches all that the user brings, which weighs as much as the app so far. */
  serveUser(): void {
    this.attach?.();
    this.attach = undefined;
  }

  private forgetOthers(): void {
    const { uid } = this.tokens;
    if (uid !== this.user) this.edition.store.forgetUser();
    this.user = uid;
  }

  /** Signing out forgets the country, but the phone has not moved. */
  private whereabouts(): string {
    this.country = storedCountry.read() || this.country || this.edition.country();
    storedCountry.write(this.country);
    return this.country;
  }

  private async serve(scope: Subscription): Promise<void> {
    try {
      const session = await (this.edition.is('china') ? this.chinaSession() : this.session());
      const { uid } = this.tokens;
      if (uid && !scope.closed) session.attach(uid);
    } catch (error) {
      console.warn('The user is served nothing live.', loggable(error));
    }
  }
}

/** A lost answer does not cut off a guest who goes on without it. */
function isServed(event: LaunchEvent, place: Place): boolean {
  if (event.name === 'failed') return !isLedOn(place) && event.trouble !== 'refused';
  return event.name !== 'sessionOver';
}
