/*
 * Shows a row of chips of which one can be pressed, and shares the choice with the parent through
 * the two-way chosen. A tap writes the key of the chip, or empty text for the chip of all, and the
 * pressed look follows from comparing with it. If all is false and chosen is empty, no chip looks
 * pressed.
 */
import { Component, input, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** One category of products, or all of them. */
@Component({
  selector: 'app-category-chips',
  imports: [TranslatePipe],
  template: `
    @if (all()) {
      <button type="button" [attr.aria-pressed]="!chosen()" (click)="chosen.set('')">
        {{ 'marketplace.All' | translate }}
      </button>
    }
    @for (category of categories(); track category.key) {
      <button
        type="button"
        [attr.aria-pressed]="category.key === chosen()"
        (click)="chosen.set(category.key)"
      >
        {{ category.label }}
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: 8px;
      margin-inline: calc(-1 * var(--side));
      padding-inline: var(--side);
      overflow-x: auto;
      scrollbar-width: none;
    }
    button {
      flex: none;
      min-height: var(--touch);
      padding: 6px 18px;
      border-radius: 999px;
      background: var(--raised);
      font-size: 0.9375rem;
      font-weight: 600;
      color: var(--text-2);
    }
    [aria-pressed='true'] {
      background: var(--text);
      color: var(--room);
    }
  `,
})
export class CategoryChips {
  /**
   * Keys must differ and not be empty: they track the chips, and empty text already means all.
   */
  readonly categories = input.required<{ key: string; label: string }[]>();
  /** Whether they can be seen together. */
  readonly all = input(true);
  /** Empty for all. */
  readonly chosen = model('');
}
