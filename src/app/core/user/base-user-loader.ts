import { HttpClient } from '@angular/common/http';
import { inject } from '@angular/core';
import { EMPTY, Observable, Subscription, catchError, merge, tap } from 'rxjs';
import { acceptedData, askAgain } from '../http/accepted-data';
import { ApiReply } from '../http/api-reply';
import { SessionScope } from '../session/session-scope';
import { SessionStore } from '../session/session-store';

/**
 * What the user loaders of both editions share. A request that fails leaves the store as it was, and an answer
 * that comes after the user has left changes nothing.
 */
export abstract class BaseUserLoader {
  protected abstract readonly api: string;
  protected abstract readonly store: SessionStore;
  protected readonly http = inject(HttpClient);
  private readonly scope = inject(SessionScope);

  /** Loads the membership packages on sale and those that the user bought. */
  getMemberShipPackage(country: string): void {
    this.whileSignedIn(this.memberships(country));
  }

  protected memberships(country: string): Observable<unknown> {
    return merge(
      this.ask<unknown[]>('/getMembershipPackage', { country }).pipe(tap(this.store.updateMembershipPackage)),
      this.ask<unknown[]>('/getPurchasedMembership', { country }).pipe(
        tap(this.store.updatePurchasedMembershipPackage),
      ),
    );
  }

  /** Whether the arrival video may play; the flags stand beside the answer's `data`. */
  protected svipVideo(country: string): Observable<unknown> {
    return this.request<{ canPlay: boolean; canCheckIn: boolean }>('/getSvipVideoRecords', { country }).pipe(
      tap(this.store.updateSvipVideoRecord),
      catchError(() => EMPTY),
    );
  }

  protected ask<T>(path: string, body: object): Observable<T> {
    return this.request<ApiReply<T>>(path, body).pipe(acceptedData());
  }

  /** A lost answer is asked for again: a guest whose passes are not known would pay for what they have. */
  protected request<T>(path: string, body: object): Observable<T> {
    return this.http.post<T>(this.api + path, body).pipe(askAgain());
  }

  protected whileSignedIn(work: Observable<unknown>): Subscription {
    const running = work.subscribe();
    this.scope.add(running);
    return running;
  }
}
