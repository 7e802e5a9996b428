/*
 * Lays a transparent native select over an icon, a text and an arrow, so that a tap on what is
 * seen opens the picker of the system. A change writes the chosen value into the `value` model,
 * and the visible text follows by way of `labelOf`.
 */
import { Component, input, model } from '@angular/core';
import { FirstIcon } from './first-icon';
import { chevronDown } from './first-icons';

/** A quiet choice from a list, by the phone's own picker. */
@Component({
  selector: 'ui-pick',
  imports: [FirstIcon],
  template: `
    <ui-first-icon [icon]="icon()" />
    <span aria-hidden="true">{{ labelOf(value()) }}</span>
    <ui-first-icon class="down" [icon]="down" />
    <select [attr.aria-label]="label()" [value]="value()" (change)="value.set($any($event.target).value)">
      @for (choice of choices(); track choice.value) {
        <option [value]="choice.value" [selected]="choice.value === value()">{{ choice.label }}</option>
      }
    </select>
  `,
  styles: `
    :host {
      position: relative;
      display: inline-flex;
      align-items: center;
      gap: 7px;
      min-height: var(--touch);
      padding-inline: 10px;
      border-radius: 999px;
      color: var(--text-2);
    }
    :host:focus-within {
      outline: 2px solid var(--accent);
    }
    .down {
      font-size: 0.875rem;
    }
    select {
      position: absolute;
      inset: 0;
      width: 100%;
      opacity: 0;
      font-size: 1rem;
      cursor: pointer;
    }
    option {
      color: var(--text);
      background: var(--raised);
    }
  `,
})
export class Pick {
  readonly value = model('');
  /**
   * Needs at least one entry, since `labelOf` falls back to the first. The values must differ from
   * each other, as the options are tracked by them.
   */
  readonly choices = input.required<readonly { value: string; label: string }[]>();
  readonly label = input('');
  readonly icon = input.required<string>();
  protected readonly down = chevronDown;

  /** The first choice stands for a value that is not among them. */
  protected labelOf(value: string): string {
    // With the choices 'a' and 'b', the value 'x' finds nothing and shows the label of 'a'. The
    // model itself stays 'x' until the guest picks something.
    const [first] = this.choices();
    return (this.choices().find((choice) => choice.value === value) ?? first).label;
  }
}
