import { Signal, computed, signal } from '@angular/core';

/** So long may reports lag behind what a guest has set. */
const lagMs = 2500;

/**
 * A value that guests set and the outlet reports. What this guest has set stays until the reports have had the time
 * to catch up: a thumb never sees its value jump back.
 */
export class Wished<T> {
  private readonly own = signal<T | undefined>(undefined);
  private timer?: ReturnType<typeof setTimeout>;

  readonly value: Signal<T | undefined>;

  constructor(reported: () => T | undefined) {
    this.value = computed(() => this.own() ?? reported());
  }

  wish(value: T): void {
    clearTimeout(this.timer);
    this.own.set(value);
    this.timer = setTimeout(() => this.drop(), lagMs);
  }

  /** The outlet's value counts again. */
  drop(): void {
    clearTimeout(this.timer);
    this.own.set(undefined);
  }
}
