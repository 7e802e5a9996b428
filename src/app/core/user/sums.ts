import { Injectable, inject } from '@angular/core';
import {
  MonoTypeOperatorFunction,
  Subscription,
  debounceTime,
  defer,
  filter,
  finalize,
  merge,
  share,
  take,
  tap,
} from 'rxjs';
import { Edition } from '../edition';
import { Held, changesOf, isKnown, publish } from '../held';
import { Backend } from '../http/backend';
import { SessionScope } from '../session/session-scope';

/** One of them, and what an answer says of it. */
type Sum<Answer> = readonly [sum: Held<number>, of: (answer: Answer) => number | undefined];

interface Told {
  /** So many changes the answer has for sure. */
  changes: number;
  take(): void;
  again(): void;
}

/** The same change is told by an answer and by a frame: both have come by then. */
const calmMs = 1_000;

/**
 * Gems, points and passes as the backend tells them, while the guest spends and earns. Made for the evenings on which both
 * happen at once: gifts pour in for a singer, or go out one after the other, and each wake of the phone asks for the sums.
 *
 * Nobody knows whether an answer that was on its way has a deed in it, so it waits until every deed is answered. It counts
 * when no sum has changed since it was asked for; else the sums are asked for once more.
 */
@Injectable({ providedIn: 'root' })
export class Sums {
  private readonly deeds$ = inject(Backend).deeds;
  private readonly scope = inject(SessionScope);

  private changes = 0;
  /** So many of them an answer has for sure that is asked for now. */
  private settled = 0;
  private readonly changes$ = merge(...inject(Edition).store.sums.map(changesOf)).pipe(
    tap(() => this.changes++),
    share(),
  );
  private told: Told[] = [];
  /** Grows while gifts pour in, so that a singer's phone does not ask after each of them. */
  private pause = calmMs;
  private waiting = Subscription.EMPTY;

  constructor() {
    merge(this.changes$, this.deeds$).subscribe(() => {
      if (!this.deeds$.value) this.settled = this.changes;
    });
  }

  /** Takes over what an answer says of them; `again` asks for it once more. */
  from<Answer>(again: () => void, ...sums: Sum<Answer>[]): MonoTypeOperatorFunction<Answer> {
    return (answer$) =>
      defer(() => {
        const changes = this.settled;
        return answer$.pipe(
          tap((answer) => {
            const isSure = !this.deeds$.value && this.changes === changes;
            const publishAll = (those: Sum<Answer>[]) => {
              for (const [sum, of] of those) {
                const amount = of(answer);
                if (amount !== undefined) publish(sum, amount);
              }
            };
            // Any number is better than none.
            publishAll(isSure ? sums : sums.filter(([sum]) => !isKnown(sum)));
            this.told.push({ changes, take: () => publishAll(sums), again });
            if (this.waiting.closed) this.wait();
          }),
        );
      });
  }

  private wait(): void {
    this.waiting = merge(this.changes$, this.deeds$)
      .pipe(
        debounceTime(this.pause),
        filter(() => !this.deeds$.value),
        take(1),
        finalize(() => (this.told = [])),
      )
      .subscribe(() => {
        const isSure = this.told.every(({ changes }) => changes === this.changes);
        this.pause = isSure ? calmMs : this.pause * 2;
        if (isSure) this.told.forEach((one) => one.take());
        else new Set(this.told.map(({ again }) => again)).forEach((again) => again());
      });
    this.scope.add(this.waiting);
  }
}
