/*
 * Draws a bar whose filled part is current divided by target, with the figures written over it.
 * Without a target the second figure is left out and the bar is full.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, input } from '@angular/core';

/** How far it is to the next level; full at the last one, which has none. */
@Component({
  selector: 'app-level-bar',
  imports: [DecimalPipe],
  template: `
    <i [style.width.%]="part() * 100"></i>
    <span class="figures">
      {{ current() | number: '1.0-1' }}
      @if (target()) {
        / {{ target() | number: '1.0-1' }}
      }
    </span>
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      height: 1.85em;
      overflow: hidden;
      border-radius: 999px;
      background: var(--line);
      font-size: 0.8125rem;
      font-weight: 700;
      line-height: 1.85em;
      text-align: center;
    }
    i {
      position: absolute;
      inset: 0 auto 0 0;
      border-radius: inherit;
      background: linear-gradient(90deg, #6b3fd0, #b0378f);
      transition: width var(--move);
    }
    span {
      position: relative;
    }
  `,
})
export class LevelBar {
  /** Not known until it has loaded. */
  readonly current = input<number>();
  /**
   * Undefined and 0 both count as no next level.
   */
  readonly target = input<number>();
  protected readonly part = computed(() => {
    const current = this.current();
    const target = this.target();
    // Comes before the check of the target, or a bar still loading would show as full.
    if (current === undefined) return 0;
    // 150 of 200 gives 0.75 and a width of 75%; 250 of 200 is held at 1.
    return target ? Math.min(current / target, 1) : 1;
  });
}
