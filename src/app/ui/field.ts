import { Component, input } from '@angular/core';

/**
 * Frames one input with its label and what is wrong with it. The input is the caller's, so it keeps its
 * own type, keyboard and bindings; buttons beside it go into the same frame.
 */
@Component({
  selector: 'ui-field',
  template: `
    <label>
      <span class="label">{{ label() }}</span>
      <span class="frame" [class.wrong]="error()"><ng-content /></span>
    </label>
    <p class="error" aria-live="polite">{{ error() }}</p>
  `,
  styles: `
    :host {
      display: block;
    }
    .frame {
      display: flex;
      align-items: center;
      min-height: 54px;
      border: 1px solid var(--line);
      border-radius: var(--corner-s);
      background: var(--card);
      transition: border-color var(--quick);
    }
    .frame:focus-within {
      border-color: var(--accent);
    }
    .frame.wrong {
      border-color: var(--wrong);
    }
    .error:not(:empty) {
      margin-top: 6px;
      font-size: var(--size-small);
      color: var(--wrong);
    }
  `,
})
export class Field {
  readonly label = input('');
  readonly error = input('');
}
