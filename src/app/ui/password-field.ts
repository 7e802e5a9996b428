/*
 * Wraps a native input in a labelled field and adds a button that switches it between dots and
 * plain text. The password lives in the `value` model: each input event writes it, and the binding
 * carries a value set by the parent back into the input.
 */
import { Component, input, model, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { eyeOffOutline, eyeOutline } from 'ionicons/icons';
import { Field } from './field';

/** A password with an eye that shows it. */
@Component({
  selector: 'ui-password-field',
  imports: [Field, IonIcon, TranslatePipe],
  template: `
    <ui-field [label]="label()">
      <input
        [type]="shown() ? 'text' : 'password'"
        [value]="value()"
        [placeholder]="placeholder()"
        [disabled]="disabled()"
        (input)="value.set($any($event.target).value)"
        [attr.autocomplete]="autocomplete()"
        [attr.maxlength]="maxLength()"
        autocapitalize="off"
        spellcheck="false"
      />
      <button
        type="button"
        class="round"
        [attr.aria-pressed]="shown()"
        [attr.aria-label]="'ui.Show' | translate"
        (click)="toggle()"
      >
        <ion-icon [name]="shown() ? 'eye-off-outline' : 'eye-outline'" aria-hidden="true" />
      </button>
    </ui-field>
  `,
  styles: `
    .round {
      margin-right: 4px;
      color: var(--text-2);
    }
  `,
})
export class PasswordField {
  readonly value = model('');
  readonly label = input('');
  /**
   * Without a number the attribute is left off, and the length has no limit.
   */
  readonly maxLength = input<number>();
  readonly autocomplete = input('new-password');
  readonly placeholder = input('');
  readonly disabled = input(false);
  /**
   * Only the input's type, the eye and `aria-pressed` follow it, so a switch leaves the typed text
   * as it is.
   */
  protected readonly shown = signal(false);

  constructor() {
    addIcons({ eyeOutline, eyeOffOutline });
  }

  protected toggle(): void {
    this.shown.update((shown) => !shown);
  }
}
