/*
 * Takes a new password twice and hands it to the parent when the pair has no fault. Both fields
 * write into signals, and a press of the button checks them together: it either shows a text at
 * the first field or emits the password. Nothing is sent from here. The parent receives the
 * password and controls the busy state.
 */
import { Component, input, output, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { CalmTap } from '../../ui/calm-tap';
import { PageHeader } from '../../ui/page-header';
import { PasswordField } from '../../ui/password-field';
import { StageLight } from '../../ui/stage-light';
import { newPasswordFault } from '../passwords';

/** Has the guest choose a new password. */
@Component({
  selector: 'app-new-password',
  imports: [CalmTap, IonContent, PageHeader, PasswordField, StageLight, TranslatePipe],
  template: `
    <ui-page-header (back)="back.emit()" />
    <ion-content>
      <ui-stage-light slot="fixed" />
      <form class="column" (submit)="$event.preventDefault()">
        <header>
          <h1>{{ 'forgotpw.Reset Password' | translate }}</h1>
          <p class="second">{{ 'forgotpw.verified' | translate }}</p>
        </header>
        <ui-password-field
          [label]="'forgotpw.New Password' | translate"
          [error]="passwordStrengthMessage() | translate"
          [(value)]="newPassword"
        />
        <ui-password-field
          [label]="'forgotpw.Confirm New Password' | translate"
          [(value)]="confirmPassword"
        />
        <button
          type="submit"
          class="spot"
          [disabled]="busy()"
          [attr.aria-busy]="busy()"
          (calmTap)="continueClicked()"
        >
          {{ 'login-phone.Confirm' | translate }}
        </button>
      </form>
    </ion-content>
  `,
  styles: `
    :host {
      display: contents;
    }
    header p {
      margin-top: 8px;
    }
  `,
})
export class NewPassword {
  /**
   * The parent sets this while it works on the password. It disables the button, which would
   * otherwise emit the same password again with each press.
   */
  readonly busy = input(false);
  readonly back = output();
  /**
   * Carries the password exactly as typed, without trimming, and only when the check found no
   * fault.
   */
  readonly chosen = output<string>();

  protected readonly newPassword = signal('');
  protected readonly confirmPassword = signal('');
  protected readonly passwordStrengthMessage = signal('');

  protected continueClicked(): void {
    // The fault is set on each press, also when it is empty, so the text of an earlier try goes as
    // soon as a pair passes. Typing alone leaves it standing.
    this.passwordStrengthMessage.set(newPasswordFault(this.newPassword(), this.confirmPassword()));
    // An empty text means no fault. Any other text is a translation key for the first field, and
    // it keeps the password from being emitted.
    if (!this.passwordStrengthMessage()) this.chosen.emit(this.newPassword());
  }
}
