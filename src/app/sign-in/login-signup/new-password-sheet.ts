/*
 * Shows two password fields in a modal, checks them and sends the new password for the given
 * number. forgotPass leads the way: check fills the error signals, the service is asked, and a
 * toast and the closing follow, or explain reports the failure. The busy signal holds the controls
 * meanwhile. askNewPassword opens the sheet and turns the way it closed into a boolean for its
 * caller.
 */
import { Component, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { SsoService } from '../../core/account/sso.service';
import { Dialogs } from '../../core/helper/dialogs';
import { isUndecided } from '../../core/http/api-reply';
import { CalmTap } from '../../ui/calm-tap';
import { PageHeader } from '../../ui/page-header';
import { PasswordField } from '../../ui/password-field';
import { StageLight } from '../../ui/stage-light';
import { passwordFault } from '../passwords';
import { failureTitle, refusalOf } from '../sign-in-completion';

/** Takes a new password for a number that was just proven. Closes with true once the service has decided. */
@Component({
  selector: 'app-new-password-sheet',
  imports: [CalmTap, IonContent, PageHeader, PasswordField, StageLight, TranslatePipe],
  template: `
    <ui-page-header (back)="sheets.dismiss()" />
    <ion-content>
      <ui-stage-light slot="fixed" />
      <form class="column" (submit)="$event.preventDefault()">
        <header>
          <h1>{{ 'forgotpw.Reset Password' | translate }}</h1>
          <p class="second">{{ 'forgotpw.verified' | translate }}</p>
        </header>
        <ui-password-field
          [label]="'forgotpw.New Password' | translate"
          [error]="newPasswordError() | translate"
          [disabled]="busy()"
          [(value)]="newPassword"
        />
        <ui-password-field
          [label]="'forgotpw.Confirm New Password' | translate"
          [error]="confirmPasswordError() | translate"
          [disabled]="busy()"
          [(value)]="confirmPassword"
        />
        <button
          type="submit"
          class="spot"
          [disabled]="busy()"
          [attr.aria-busy]="busy()"
          (calmTap)="forgotPass()"
        >
          {{ 'login-phone.Confirm' | translate }}
        </button>
      </form>
    </ion-content>
  `,
  styles: `
    header {
      display: grid;
      gap: 8px;
      padding-block: 16px 8px;
      text-align: center;
    }
  `,
})
export class NewPasswordSheet {
  protected readonly sheets = inject(ModalController);
  private readonly sso = inject(SsoService);
  private readonly dialogs = inject(Dialogs);

  /** "+60123456789" */
  readonly username = input.required<string>();
  protected readonly newPassword = signal('');
  protected readonly newPasswordError = signal('');
  protected readonly confirmPassword = signal('');
  protected readonly confirmPasswordError = signal('');
  protected readonly busy = signal(false);

  async forgotPass(): Promise<void> {
    // busy is tested before check, so a second tap during a request neither sends again nor
    // changes the notes under the fields.
    if (this.busy() || !this.check()) return;
    this.busy.set(true);
    try {
      await this.sso.resetPassword({ username: this.username(), password: this.newPassword() });
      const message = 'forgotpw.Password reset sucessfully';
      // The toast is not waited for, so the sheet can close while it still shows.
      this.dialogs.toast({ message, position: 'bottom', color: 'success', icon: 'checkmark-circle' });
      await this.sheets.dismiss(true);
    } catch (error) {
      // Waiting here keeps busy set until the message has been dealt with, since finally runs
      // after it.
      await this.explain(error);
    } finally {
      this.busy.set(false);
    }
  }

  /**
   * Writes both error signals on each run, so notes from an earlier try disappear. With one field
   * empty, both show the same note and the other rules are skipped. With "singing1" and
   * "singing2", the first field gets whatever passwordFault finds and the second the mismatch
   * note. Nothing is trimmed: a trailing space in one field is a mismatch.
   */
  private check(): boolean {
    const [password, again] = [this.newPassword(), this.confirmPassword()];
    const unfilled = password && again ? '' : 'swal.Everything must be filled up';
    this.newPasswordError.set(unfilled || passwordFault(password));
    this.confirmPasswordError.set(unfilled || (password === again ? '' : "swal.Password doesn't match"));
    return !this.newPasswordError() && !this.confirmPasswordError();
  }

  /** What the service refused needs a new code; without an answer the guest may try again. */
  private async explain(error: unknown): Promise<void> {
    const { code, message } = refusalOf(error);
    // For code 20001 the service's own message is the title. If that message is empty, or the code
    // is another one, failureTitle chooses.
    const title = (code === 20001 && message) || failureTitle(error);
    await this.dialogs.message({ icon: 'error', firm: true, title });
    // A refusal closes with true just as success does, so true must not be read as "the password
    // was changed". Without a decision the sheet stays open with both passwords still typed in.
    if (!isUndecided(error)) await this.sheets.dismiss(true);
  }
}

/** Whether the service has decided on a new password; false when the guest closed the sheet. */
export async function askNewPassword(sheets: ModalController, username: string): Promise<boolean> {
  // username is a required input, and componentProps is what fills it.
  const sheet = await sheets.create({ component: NewPasswordSheet, componentProps: { username } });
  await sheet.present();
  // Going back from the header dismisses without data, so undefined becomes false here.
  return !!(await sheet.onDidDismiss<true>()).data;
}
