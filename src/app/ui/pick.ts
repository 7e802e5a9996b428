import { Component, input, model } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronDown } from './first-icons';

/** A quiet choice from a list, by the phone's own picker. The first screen has it, so the code of icons comes later. */
@Component({
  selector: 'ui-pick',
  imports: [IonIcon],
  template: `
    <span class="icon" aria-hidden="true">
      @defer {
        <ion-icon [icon]="icon()" />
      }
    </span>
    <span aria-hidden="true">{{ labelOf(value()) }}</span>
    <span class="down icon" aria-hidden="true">
      @defer {
        <ion-icon [icon]="down" />
      }
    </span>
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
    .icon {
      display: inline-flex;
      width: 1em;
      height: 1em;
      font-size: 1.125rem;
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
  readonly choices = input.required<readonly { value: string; label: string }[]>();
  readonly label = input('');
  readonly icon = input.required<string>();
  protected readonly down = chevronDown;

  /** The first choice stands for a value that is not among them. */
  protected labelOf(value: string): string {
    const [first] = this.choices();
    return (this.choices().find((choice) => choice.value === value) ?? first).label;
  }
}
