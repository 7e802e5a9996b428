import { DestroyRef, Injectable, computed, inject, signal } from '@angular/core';

/** Counts the seconds until a new code may be asked for. Each page provides its own, and it ends with the page. */
@Injectable()
export class CodeCountdown {
  readonly left = signal(0);
  readonly running = computed(() => this.left() > 0);
  /** "02:05" */
  readonly text = computed(() => {
    const pair = (part: number) => String(part).padStart(2, '0');
    return `${pair(Math.floor(this.left() / 60))}:${pair(this.left() % 60)}`;
  });

  private tick?: ReturnType<typeof setInterval>;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.stop());
  }

  start(seconds = 60): void {
    clearInterval(this.tick);
    const until = Date.now() + seconds * 1000;
    this.left.set(seconds);
    // Measured against the clock: a phone in a pocket holds its timers.
    this.tick = setInterval(() => {
      this.left.set(Math.max(0, Math.round((until - Date.now()) / 1000)));
      if (!this.running()) clearInterval(this.tick);
    }, 1000);
  }

  stop(): void {
    clearInterval(this.tick);
    this.left.set(0);
  }
}
