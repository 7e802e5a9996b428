import { Component, computed, effect, inject, input, output, untracked } from '@angular/core';
import { Clock } from '../core/clock';

const two = (part: number) => String(Math.floor(part)).padStart(2, '0');

/** Counts down to a moment, second by second; what it holds takes the place of the figures at the end. */
@Component({
  selector: 'ui-countdown',
  template: `
    @if (left() > 0) {
      {{ text() }}
    } @else {
      <ng-content>00:00</ng-content>
    }
  `,
  host: { class: 'figures', role: 'timer' },
})
export class Countdown {
  readonly until = input(0);
  /** Hours, minutes and seconds; otherwise whole hours are left out. */
  readonly hours = input(false);
  readonly over = output();

  private readonly clock = inject(Clock);
  protected readonly left = computed(() => this.until() - this.clock.now());
  protected readonly text = computed(() => {
    const seconds = this.left() / 1000;
    const clock = `${two((seconds / 60) % 60)}:${two(seconds % 60)}`;
    return this.hours() ? `${two(seconds / 3600)}:${clock}` : clock;
  });

  private readonly ended = computed(() => (this.left() > 0 ? 0 : this.until()));

  constructor() {
    effect(() => {
      if (this.ended()) untracked(() => this.over.emit());
    });
  }
}
