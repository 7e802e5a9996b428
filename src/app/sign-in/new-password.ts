/*
 * Asks for a new password, has the account service store it and reports the end through one of two
 * outputs. The form calls `forgotPass`, which covers the screen while `set` does the request; a
 * normal return means the password holds, a throw means it does not or nobody knows. A lost answer
 * is settled by trying whether the account opens to the new password.
 */
import { Component, inject, input, output, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { SsoService } from '../core/account/sso.service';
import { isLost, isUndecided } from '../core/http/api-reply';
import { Dialogs } from '../core/overlays/dialogs';
import { Form, Submit } from '../ui/form';
import { NewPasswordFields, newPasswordRules, noPassword } from './new-password-fields';
import { SignInCompletion, failureMessage } from './sign-in-completion';
import { SignInHead } from './sign-in-head';

/** Sets a new password for a phone number that was just proven. */
@Component({
  selector: 'app-new-password',
  imports: [Form, NewPasswordFields, SignInHead, Submit, TranslatePipe],
  template: `
    <form class="column" [uiForm]="fields" [send]="forgotPass">
      <app-sign-in-head
        [heading]="'forgotpw.Reset Password' | translate"
        [subtitle]="'forgotpw.verified' | translate"
      />
      <app-new-password-fields
        [labels]="['forgotpw.New Password', 'forgotpw.Confirm New Password']"
        [fields]="fields"
      />
      <button uiSubmit class="spot">{{ 'login-phone.Confirm' | translate }}</button>
    </form>
  `,
})
export class NewPassword {
  private readonly sso = inject(SsoService);
  private readonly completion = inject(SignInCompletion);
  private readonly dialogs = inject(Dialogs);

  /** "+60123456789" */
  readonly username = input.required<string>();
  readonly changed = output();
  /** The service has refused the password, and the guest was told why. */
  readonly refused = output();

  private readonly draft = signal(noPassword);
  protected readonly fields = form(this.draft, newPasswordRules);
  /** Set when an answer was lost: the password may be the new one all the same. */
  private unanswered = false;

  /**
   * An arrow function, because the template hands it to the form as a value and `this` must
   * survive that.
   */
  readonly forgotPass = async () => {
    // Nobody turns back while the password is being changed.
    const uncover = this.dialogs.load('swal.Please wait');
    try {
      // The cover goes on success and on failure alike, before the toast or the message appears.
      await this.set(this.username(), this.draft().password).finally(uncover);
      const message = 'forgotpw.Password reset sucessfully';
      this.dialogs.toast({ message, color: 'success' });
      this.changed.emit();
    } catch (error) {
      const told = this.dialogs.message(failureMessage(error));
      // `refused` waits until the message is done. After an undecided error it stays silent, so
      // the guest keeps the form and can send again.
      if (!isUndecided(error)) void told.then(() => this.refused.emit());
    }
  };

  private async set(username: string, password: string): Promise<void> {
    try {
      await this.sso.resetPassword({ username, password });
    } catch (error) {
      // Once true, it stays true. If the first answer is lost and a second try is refused, the
      // first may have worked, so the account is tried again before the refusal counts. When it
      // doesn't open, the error of the latest request goes on to the caller.
      this.unanswered ||= isLost(error);
      if (!this.unanswered || !(await this.completion.opens(username, password))) throw error;
    }
  }
}
