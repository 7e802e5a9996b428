import { Component, computed, input, model, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PasswordField } from '../ui/password-field';
import { newPasswordFaults } from './passwords';

/** Takes a new password, typed twice. */
@Component({
  selector: 'app-new-password-fields',
  imports: [PasswordField, TranslatePipe],
  template: `
    <ui-password-field
      [label]="labels()[0] | translate"
      [error]="shown()[0] | translate"
      [maxlength]="maxlength()"
      [(value)]="password"
    />
    <ui-password-field
      [label]="labels()[1] | translate"
      [error]="shown()[1] | translate"
      [maxlength]="maxlength()"
      [(value)]="again"
    />
  `,
  styles: `
    /* The fields stand among those of the form. */
    :host {
      display: contents;
    }
  `,
})
export class NewPasswordFields {
  readonly password = model.required<string>();
  readonly labels = input(['register.password', 'register.password2']);
  readonly maxlength = input<number | undefined>(20);
  protected readonly again = signal('');

  private readonly faults = computed(() => newPasswordFaults(this.password(), this.again()));
  private readonly checked = signal(false);
  protected readonly shown = computed(() => (this.checked() ? this.faults() : ['', '']));

  /** Whether the password will do. From now on what is wrong shows, and goes as it is mended. */
  check(): boolean {
    this.checked.set(true);
    return !this.faults().some(Boolean);
  }
}
