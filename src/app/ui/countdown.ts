import { Component, computed, effect, input, output, signal, untracked } from '@angular/core';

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

  private readonly now = signal(Date.now());
  protected readonly left = computed(() => this.until() - this.now());
  protected readonly text = computed(() => {
    const seconds = this.left() / 1000;
    const clock = `${two((seconds / 60) % 60)}:${two(seconds % 60)}`;
    return this.hours() ? `${two(seconds / 3600)}:${clock}` : clock;
  });

  constructor() {
    effect((onCleanup) => {
      const until = this.until();
      if (!until) return;
      const tick = () => {
        this.now.set(Date.now());
        if (Date.now() < until) return;
        clearInterval(timer);
        this.over.emit();
      };
      const timer = setInterval(tick, 1000);
      onCleanup(() => clearInterval(timer));
      untracked(tick);
    });
  }
}
