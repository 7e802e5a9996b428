import { Component, computed, contentChild, input } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { Fault } from './fault';

/**
 * Frames one input, select or text area with its label and what is wrong with it. The input is the caller's, so it
 * keeps its own type, keyboard and bindings, `[formField]` first of all; buttons beside it go into the same frame.
 */
@Component({
  selector: 'ui-field',
  imports: [Fault],
  template: `
    <label>
      <span class="label">
        {{ label() }}
        @if (longest(); as longest) {
          <span class="count figures" aria-hidden="true">{{ length() }} / {{ longest }}</span>
        }
      </span>
      <span class="frame"><ng-content /></span>
    </label>
    <ui-fault [label]="label()" [error]="error()" [field]="field()" />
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
    :host:has(ui-fault:not(:empty)) .frame {
      border-color: var(--wrong);
    }
    .count {
      float: right;
      font-weight: 400;
      color: var(--text-3);
    }
  `,
})
export class Field {
  readonly label = input('');
  readonly error = input('');

  protected readonly field = contentChild<FormField<unknown>>(FormField);
  protected readonly longest = computed(() => this.field()?.state().maxLength?.());
  protected readonly length = computed(() => String(this.field()?.state().value() ?? '').length);
}
