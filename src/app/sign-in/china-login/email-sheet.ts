import { Component, inject, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { logoApple } from 'ionicons/icons';
import { Dialogs } from '../../core/overlays/dialogs';
import { canSignInWithApple, signInWithApple } from '../../device/apple-sign-in';
import { Field } from '../../ui/field';
import { PasswordField } from '../../ui/password-field';
import { ChinaSignIn, SignInReply } from './china-sign-in';

/** The ways in without a code, for those who have an account already. */
@Component({
  selector: 'app-email-sheet',
  imports: [Field, IonIcon, PasswordField, TranslatePipe],
  template: `
    <form class="sheet" (submit)="$event.preventDefault(); emailLogin()">
      <h2>{{ 'login2.Login with email' | translate }}</h2>
      <ui-field [label]="'login-email.Email Address' | translate">
        <input
          type="email"
          autocomplete="username"
          [value]="email()"
          (input)="email.set($any($event.target).value)"
        />
      </ui-field>
      <ui-password-field
        autocomplete="current-password"
        [label]="'login-email.Password' | translate"
        [(value)]="password"
      />
      <button type="submit" class="spot">{{ 'login-email.Login' | translate }}</button>
      @if (withApple) {
        <p class="or">{{ 'login2.OR' | translate }}</p>
        <button type="button" class="quiet" (click)="appleLogin()">
          <ion-icon name="logo-apple" aria-hidden="true" />
          {{ 'login2.apple' | translate }}
        </button>
      }
      <p class="second">
        {{ 'login2.no account' | translate }}
        <button type="button" class="link" (click)="signUp()">{{ 'login2.Sign Up' | translate }}</button>
      </p>
    </form>
  `,
  styles: `
    .or {
      display: flex;
      align-items: center;
      gap: 14px;
      color: var(--text-3);
    }
    .or::before,
    .or::after {
      content: '';
      flex: 1;
      border-top: 1px solid var(--line);
    }
    .second {
      text-align: center;
    }
  `,
})
export class EmailSheet {
  private readonly signIn = inject(ChinaSignIn);
  private readonly sheets = inject(ModalController);
  private readonly dialogs = inject(Dialogs);

  protected readonly email = signal('');
  protected readonly password = signal('');
  protected readonly withApple = canSignInWithApple();

  constructor() {
    addIcons({ logoApple });
  }

  protected async emailLogin(): Promise<void> {
    const [email, password] = [this.email().trim(), this.password().trim()];
    if (!email || !password) {
      const text = 'swal.Please make sure email and password are filled up';
      return this.dialogs.message({ icon: 'error', text });
    }
    if (this.signIn.busy()) return;
    const reply = await this.ask({ type: 'emaillogin', email, password }, 'swal.Checking Authentication');
    if (!reply) await this.signIn.tellFailure();
    else if (this.signIn.enter(reply)) await this.sheets.dismiss();
    else await this.dialogs.message({ icon: 'error', title: 'swal.ID or Passcode Wrong', firm: true });
  }

  protected async appleLogin(): Promise<void> {
    if (this.signIn.busy()) return;
    const accessToken = await signInWithApple().catch(() => undefined);
    const reply = accessToken && (await this.ask({ type: 'applelogin', accessToken }));
    if (reply && this.signIn.enter(reply)) await this.sheets.dismiss();
    else if (reply && reply.userExists === 0) this.signUp();
    else await this.signIn.tellFailure();
  }

  /** New accounts begin with a phone number. */
  protected signUp(): void {
    void this.sheets.dismiss();
    const message = 'china-login.Please Sign Up with your phone number.';
    this.dialogs.toast({ message, position: 'bottom', color: 'light' });
  }

  private ask(login: object, waiting?: string): Promise<SignInReply | undefined> {
    return this.signIn.ask('/user/loginAccountWithoutOtp', login, waiting);
  }
}
