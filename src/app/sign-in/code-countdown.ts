import { DestroyRef, Injectable, computed, inject, signal } from '@angular/core';
import { Subscription } from 'rxjs';
import { secondsLeft } from '../core/seconds-left';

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

  private counting = Subscription.EMPTY;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.stop());
  }

  start(seconds = 60): void {
    this.counting.unsubscribe();
    this.counting = secondsLeft(seconds).subscribe(this.left.set);
  }

  stop(): void {
    this.counting.unsubscribe();
    this.left.set(0);
  }
}
