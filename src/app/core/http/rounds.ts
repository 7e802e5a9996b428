import { DestroyRef, Injectable, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  BehaviorSubject,
  EMPTY,
  Observable,
  ObservableInput,
  defer,
  filter,
  finalize,
  firstValueFrom,
  merge,
  switchMap,
  tap,
  timer,
} from 'rxjs';

const noticeMs = 700;
const patienceMs = 8000;

/** What a page loads, and loads anew whenever the guest pulls it down. The page provides it. */
@Injectable()
export class Rounds {
  private readonly destroyRef = inject(DestroyRef);
  private readonly rounds = new BehaviorSubject(0);
  private readonly unanswered = new BehaviorSubject(0);

  /** When the guest last came to the page or refreshed it: what has run out by then is gone. */
  readonly now = signal(Date.now());

  /** Does the work now and in each round to come, for as long as the page lives. */
  each<T>(work: (round: number) => Observable<T>): Observable<T> {
    return this.rounds.pipe(
      switchMap((round) => this.counted(work(round))),
      takeUntilDestroyed(this.destroyRef),
    );
  }

  /** Does the work whenever the guest pulls the page down. The sign of it waits for what the work hands back. */
  anew(work: () => ObservableInput<unknown> | void): void {
    this.each((round) => (round ? defer(() => work() ?? EMPTY) : EMPTY)).subscribe();
  }

  /** Asks everything anew. The sign of it stays until all is answered: long enough to be seen, and not for ever. */
  async refresh({ target }: Event): Promise<void> {
    this.now.set(Date.now());
    this.rounds.next(this.rounds.value + 1);
    const answered = this.unanswered.pipe(filter((count) => count === 0));
    await firstValueFrom(merge(timer(noticeMs).pipe(switchMap(() => answered)), timer(patienceMs)));
    await (target as HTMLIonRefresherElement).complete();
  }

  /** Work is answered with its first value, or when it ends without one. */
  private counted<T>(work: Observable<T>): Observable<T> {
    return defer(() => {
      let waits = true;
      this.unanswered.next(this.unanswered.value + 1);
      const answer = () => {
        if (waits) this.unanswered.next(this.unanswered.value - 1);
        waits = false;
      };
      return work.pipe(tap(answer), finalize(answer));
    });
  }
}
