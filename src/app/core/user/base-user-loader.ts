import { inject } from '@angular/core';
import { Observable, Subscription, combineLatest, map, tap } from 'rxjs';
import { ApiReply } from '../http/api-reply';
import { Backend, Reading } from '../http/backend';
import { untilThere } from '../http/until-there';
import { PaymentMethods } from '../records/user';
import { SessionScope } from '../session/session-scope';
import { SessionStore } from '../session/session-store';
import { Sums } from './sums';

/** What counts, whatever the answer says of its success. */
export const anyAnswer: Reading = { verdict: 'ignored' };

/**
 * What the user loaders of both editions share. A request that fails leaves the store as it was, and an answer
 * that comes after the user has left changes nothing.
 */
export abstract class BaseUserLoader {
  protected abstract readonly api: string;
  protected abstract readonly store: SessionStore;
  protected readonly backend = inject(Backend);
  protected readonly sums = inject(Sums);
  private readonly scope = inject(SessionScope);
  private loadingMemberships = Subscription.EMPTY;

  /** Loads the guest's record, and what hangs on it, in place of what the last call loaded. */
  abstract loadUser(country: string): void;
  /** Loads how often the guest may sing for nothing, or out of turn. */
  abstract loadPasses(country: string): void;

  /** Loads the membership packages on sale and those that the user bought, in place of what the last call asked for. */
  getMemberShipPackage(country: string): void {
    this.loadingMemberships.unsubscribe();
    this.loadingMemberships = this.whileSignedIn(this.memberships(country));
  }

  /** The same for a page: it hears of them once both have come. */
  memberships(country: string): Observable<unknown> {
    const load = <T>(path: string, take: (list: T) => void) =>
      this.backend
        .refreshReply<ApiReply<T>>(this.api + path, { country }, anyAnswer)
        .pipe(tap(({ data }) => data && take(data)));
    return combineLatest([
      load('/getMembershipPackage', this.store.updateMembershipPackage),
      load('/getPurchasedMembership', this.store.updatePurchasedMembershipPackage),
    ]);
  }

  /** Whether the arrival video may play; the flags stand beside the answer's `data`. */
  protected svipVideo(country: string): Observable<unknown> {
    type Flags = ApiReply & { canPlay: boolean; canCheckIn: boolean };
    return this.backend
      .refreshReply<Flags>(`${this.api}/getSvipVideoRecords`, { country }, anyAnswer)
      .pipe(tap(this.store.updateSvipVideoRecord));
  }

  protected cards(country: string, stripeuid?: string): Observable<unknown> {
    const cards = this.ask<PaymentMethods>('/getPaymentMethods', { country, stripeuid }, anyAnswer);
    return cards.pipe(tap((stored) => this.store.updateStripeCard(stored)));
  }

  protected ask<T>(path: string, body: object, reading?: Reading): Observable<T> {
    return this.backend.refresh(this.api + path, body, reading);
  }

  /** For the record and the passes: a guest without them would pay for what they have. */
  protected insist<T>(path: string, body: object): Observable<T> {
    return this.backend.post<ApiReply<T>>(this.api + path, body).pipe(
      untilThere(({ data }) => data != null),
      map(({ data }) => data as T),
    );
  }

  protected whileSignedIn(work: Observable<unknown>): Subscription {
    const running = work.subscribe();
    this.scope.add(running);
    return running;
  }
}
