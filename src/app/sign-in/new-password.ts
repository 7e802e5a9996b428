import { Component, inject, input, output, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SsoService } from '../core/account/sso.service';
import { Dialogs } from '../core/overlays/dialogs';
import { isUndecided } from '../core/http/api-reply';
import { oneAtATime } from '../core/one-at-a-time';
import { CalmTap } from '../ui/calm-tap';
import { NewPasswordFields } from './new-password-fields';
import { failureMessage } from './sign-in-completion';
import { SignInHead } from './sign-in-head';

/** Sets a new password for a phone number that was just proven. */
@Component({
  selector: 'app-new-password',
  imports: [CalmTap, NewPasswordFields, SignInHead, TranslatePipe],
  template: `
    <form class="column" (submit)="$event.preventDefault()">
      <app-sign-in-head
        [heading]="'forgotpw.Reset Password' | translate"
        [subtitle]="'forgotpw.verified' | translate"
      />
      <app-new-password-fields
        [labels]="['forgotpw.New Password', 'forgotpw.Confirm New Password']"
        [maxlength]="undefined"
        [(password)]="newPassword"
      />
      <button type="submit" class="spot" (calmTap)="forgotPass()">
        {{ 'login-phone.Confirm' | translate }}
      </button>
    </form>
  `,
})
export class NewPassword {
  private readonly sso = inject(SsoService);
  private readonly dialogs = inject(Dialogs);

  /** "+60123456789" */
  readonly username = input.required<string>();
  readonly changed = output();
  /** The service has refused the password, and the guest was told why. */
  readonly refused = output();

  protected readonly newPassword = signal('');
  private readonly fields = viewChild.required(NewPasswordFields);

  readonly forgotPass = oneAtATime(async () => {
    if (!this.fields().check()) return;
    // Nobody turns back while the password is being changed.
    const uncover = this.dialogs.load('swal.Please wait');
    try {
      const account = { username: this.username(), password: this.newPassword() };
      await this.sso.resetPassword(account).finally(uncover);
      const message = 'forgotpw.Password reset sucessfully';
      this.dialogs.toast({ message, position: 'bottom', color: 'success', icon: 'checkmark-circle' });
      this.changed.emit();
    } catch (error) {
      await this.dialogs.message(failureMessage(error));
      if (!isUndecided(error)) this.refused.emit();
    }
  });
}
