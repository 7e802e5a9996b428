import { HttpClient } from '@angular/common/http';
import { DestroyRef, Injectable, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import {
  BehaviorSubject,
  EMPTY,
  Observable,
  catchError,
  defer,
  filter,
  finalize,
  firstValueFrom,
  map,
  merge,
  switchMap,
  take,
  timer,
} from 'rxjs';
import { Edition } from '../../core/edition';
import { ApiReply, accepted } from '../../core/http/api-reply';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { storedOutlet } from '../../core/session/here';
import { Guest } from './guest';

const noticeMs = 700;
const patienceMs = 8000;

/**
 * The guest's stay at one outlet, as the parts of the Home tab see it. What they load only refreshes the page:
 * a refusal or a failure leaves everything as it was.
 */
@Injectable()
export class HomeVisit {
  private readonly http = inject(HttpClient);
  private readonly edition = inject(Edition);
  private readonly database = inject(RealtimeDatabase);
  private readonly destroyRef = inject(DestroyRef);

  /** The guest, once, as soon as it is known who that is. */
  readonly guest$ = toObservable(inject(Guest).user).pipe(
    filter((user) => Object.keys(user).length > 0),
    take(1),
  );

  readonly country = this.edition.is('china') ? 'china' : this.edition.country();
  readonly location = storedOutlet.read();

  /** When the guest last came to the page: what has run out by then is gone. */
  readonly now = signal(Date.now());

  private readonly rounds = new BehaviorSubject(0);
  private readonly unanswered = new BehaviorSubject(0);

  /** Does the work now and again whenever the guest refreshes the page. */
  eachRound<T>(work: (round: number) => Observable<T>): Observable<T> {
    return this.rounds.pipe(switchMap(work), takeUntilDestroyed(this.destroyRef));
  }

  /** Asks everything anew. The sign of it stays until all is answered: long enough to be seen, and not for ever. */
  async refresh({ target }: Event): Promise<void> {
    this.now.set(Date.now());
    this.rounds.next(this.rounds.value + 1);
    const answered = this.unanswered.pipe(filter((count) => count === 0));
    await firstValueFrom(merge(timer(noticeMs).pipe(switchMap(() => answered)), timer(patienceMs)));
    await (target as HTMLIonRefresherElement).complete();
  }

  /** The answer, if the backend accepts. Nobody needs to wait for it to be sent. */
  post<T extends ApiReply>(path: string, body: object = {}): Observable<T> {
    return defer(() => {
      this.unanswered.next(this.unanswered.value + 1);
      return this.http.post<T>(this.edition.api + path, body);
    }).pipe(
      filter((reply) => !!reply && (reply.success === undefined || accepted(reply))),
      catchError(() => EMPTY),
      finalize(() => this.unanswered.next(this.unanswered.value - 1)),
    );
  }

  /** The `data` of the answer. */
  ask<T>(path: string, body: object = {}): Observable<T> {
    return this.post<ApiReply<T>>(path, body).pipe(
      map(({ data }) => data as T),
      filter((data) => data != null),
    );
  }

  /** What stands in the realtime database under these keys, for as long as the page lives. */
  value<T>(...keys: string[]): Observable<T | null> {
    return defer(() => this.database.value<T>(dbPath(...keys))).pipe(
      catchError(() => EMPTY),
      takeUntilDestroyed(this.destroyRef),
    );
  }

  /** The same, below the outlet's own place. */
  ofOutlet<T>(...keys: string[]): Observable<T | null> {
    return this.value<T>('countries', this.country, 'outlets', this.location, ...keys);
  }
}
