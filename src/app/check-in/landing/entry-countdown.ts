import { signal } from '@angular/core';
import { EMPTY, Observable, Subscription, distinctUntilChanged, interval, switchMap } from 'rxjs';

/** Counts the seconds until the guest is let in. Stopped and started again, it goes on where it was. */
export class EntryCountdown {
  readonly left = signal(5);
  readonly running = signal(false);
  private counting = Subscription.EMPTY;

  /** Runs while `wanted` is true, which may become known only later. */
  start(wanted: Observable<boolean>, letIn: () => void): void {
    this.stop();
    const ticks = wanted.pipe(
      distinctUntilChanged(),
      switchMap((runs) => {
        this.running.set(runs);
        return runs ? interval(1000) : EMPTY;
      }),
    );
    this.counting = ticks.subscribe(() => {
      this.left.update((left) => left - 1);
      if (this.left() > 1) return;
      this.stop();
      letIn();
    });
  }

  stop(): void {
    this.counting.unsubscribe();
    this.running.set(false);
  }
}
