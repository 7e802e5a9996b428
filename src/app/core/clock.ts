import { DestroyRef, Injectable, inject, signal } from '@angular/core';

const tickMs = 1000;

/** The time, second by second, for whatever changes by itself as it goes by. */
@Injectable({ providedIn: 'root' })
export class Clock {
  private readonly time = signal(Date.now());
  readonly now = this.time.asReadonly();

  constructor() {
    const ticking = setInterval(() => this.time.set(Date.now()), tickMs);
    inject(DestroyRef).onDestroy(() => clearInterval(ticking));
  }
}
