/*
 * Shows a chosen value as a button that looks like a field. It keeps no value itself: a tap emits
 * an event, the parent opens whatever lets the guest choose, and the result comes back through the
 * text input.
 */
import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Field } from './field';

/** A field whose value is chosen in a sheet of its own. The icon has to be added by whoever names it. */
@Component({
  selector: 'ui-sheet-field',
  imports: [Field, IonIcon],
  template: `
    <ui-field [label]="label()">
      <button type="button" aria-haspopup="dialog" [disabled]="disabled()" (click)="choose.emit()">
        <span class="figures" [class.none]="!text()">{{ text() || placeholder() }}</span>
        <ion-icon [name]="icon()" aria-hidden="true" />
      </button>
    </ui-field>
  `,
  styles: `
    button {
      flex: 1;
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: 8px;
      min-height: 52px;
      padding: 0 15px 0 16px;
      border-radius: inherit;
      outline: 0;
      font-size: 1.0625rem;
      text-align: start;
    }
    .none {
      color: var(--text-3);
    }
    ion-icon {
      font-size: 1.375rem;
      color: var(--text-2);
    }
  `,
})
export class SheetField {
  readonly label = input('');
  /**
   * While this is empty, the placeholder stands in its place in a paler colour.
   */
  readonly text = input('');
  readonly placeholder = input('');
  readonly icon = input.required<string>();
  /**
   * A disabled button gets no clicks, so nothing is emitted then either.
   */
  readonly disabled = input(false);
  readonly choose = output();
}
