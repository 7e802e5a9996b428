/*
 * Judges a new password that is typed twice and draws the two inputs for it. The rule sets attach
 * to a form built over the draft, and the component receives the field tree of that form, so what
 * is typed lives in the form and not here.
 */
import { Component, input } from '@angular/core';
import { FieldTree, FormField, maxLength, required, schema, validate } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { PasswordField } from '../ui/password-field';

/** A new password, typed twice. */
export interface NewPasswordDraft {
  password: string;
  again: string;
}

export const noPassword: NewPasswordDraft = { password: '', again: '' };

export const newPasswordRules = schema<NewPasswordDraft>((path) => {
  required(path.password);
  validate(path.password, ({ value }) => {
    const message = passwordFault(value());
    return message ? { kind: 'password', message } : undefined;
  });
  required(path.again);
  // Reading the first entry through `valueOf` makes this rule run again when either one changes.
  // Two empty entries are equal and pass here, so it is `required` that stops them.
  validate(path.again, ({ value, valueOf }) =>
    value() === valueOf(path.password)
      ? undefined
      : { kind: 'password', message: "swal.Password doesn't match" },
  );
});

/** That of an account which is made here takes no more letters. */
export const firstPasswordRules = schema<NewPasswordDraft>((path) => {
  // Twenty letters pass, twenty-one do not. The lower bound and the match are not checked by this
  // set.
  maxLength(path.password, 20);
  maxLength(path.again, 20);
});

/** What to say of a new password; nothing when it will do. */
function passwordFault(password: string): string {
  // Length is judged first: "sevenup" has 7 letters and stops here, "sing along" has 10 and fails
  // for its space.
  if (password.length < 8) return 'forgotpw.pass_chk_1';
  return /\s/.test(password) ? 'forgotpw.pass_chk_3' : '';
}

@Component({
  selector: 'app-new-password-fields',
  imports: [FormField, PasswordField, TranslatePipe],
  template: `
    <ui-password-field [label]="labels()[0] | translate" [formField]="fields().password" />
    <ui-password-field [label]="labels()[1] | translate" [formField]="fields().again" />
  `,
  styles: `
    /* The fields stand among those of the form. */
    :host {
      display: contents;
    }
  `,
})
export class NewPasswordFields {
  readonly fields = input.required<FieldTree<NewPasswordDraft>>();
  /**
   * Translation keys by position: the first labels `password`, the second `again`. The template
   * reads both.
   */
  readonly labels = input(['register.password', 'register.password2']);
}
