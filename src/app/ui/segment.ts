/*
 * Shows a row of radio buttons of which one can be chosen, with a ground that slides under the
 * chosen one. The parent hands in the choices, and a tap writes the choice's value into the model
 * and then reports it. From the model follow both the checked state and the position that at()
 * gives to the styles as a custom property.
 */
import { Component, input, model, output } from '@angular/core';

export interface Choice {
  value: string;
  label: string;
}

/** One of a few choices, side by side. */
@Component({
  selector: 'ui-segment',
  template: `
    <div role="radiogroup" [attr.aria-label]="label()" [style.--count]="choices().length" [style.--at]="at()">
      @for (choice of choices(); track choice.value) {
        <button
          type="button"
          role="radio"
          [attr.aria-checked]="choice.value === value()"
          [disabled]="disabled()"
          (click)="value.set(choice.value); tapped.emit(choice.value)"
        >
          {{ choice.label }}
        </button>
      }
    </div>
  `,
  styles: `
    div {
      position: relative;
      display: grid;
      grid-template-columns: repeat(var(--count), minmax(0, 1fr));
      padding: 4px;
      border: 1px solid var(--line);
      border-radius: var(--corner-s);
      background: var(--card);
    }
    /* The raised ground glides to the choice. */
    div::before {
      content: '';
      position: absolute;
      inset: 4px auto 4px 4px;
      width: calc((100% - 8px) / var(--count));
      border-radius: 11px;
      background: var(--line);
      translate: calc(100% * var(--at)) 0;
      transition: translate var(--move);
    }
    div[style*='--at: -1']::before {
      opacity: 0;
    }
    button {
      position: relative;
      min-height: 46px;
      padding: 4px;
      font-size: clamp(0.75rem, 16vw / var(--count), min(1rem, 4.4vw));
      font-weight: 600;
      overflow-wrap: anywhere;
      color: var(--text-2);
      transition: color var(--quick);
    }
    button[aria-checked='true'] {
      color: var(--text);
    }
    button:disabled {
      opacity: 0.45;
    }
  `,
})
export class Segment {
  /**
   * Matches no choice until the parent sets it, unless a choice has that same value; then no
   * button is checked.
   */
  readonly value = model('');
  /** Also when it was chosen already. */
  readonly tapped = output<string>();
  readonly choices = input.required<Choice[]>();
  readonly label = input('');
  readonly disabled = input(false);

  /**
   * Counts from zero: the second of three choices gives 1, which moves the ground by one of its
   * own widths. A value that matches none gives -1, and the styles look for exactly that to hide
   * the ground.
   */
  protected at(): number {
    return this.choices().findIndex((choice) => choice.value === this.value());
  }
}
