/*
 * Lets a guest with an account sign in by email and password or with Apple. Both ways send to the
 * same path through ChinaSignIn.ask and hand the reply to its enter, which stores the tokens,
 * whereupon the sheet closes. They differ in a refusal: an Apple guest without an account is sent
 * to sign up by phone, while a refused email keeps the sheet open.
 */
import { Component, inject, signal } from '@angular/core';
import { FormField, form, required } from '@angular/forms/signals';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { logoApple } from 'ionicons/icons';
import { Dialogs } from '../../core/overlays/dialogs';
import { injectClose } from '../../core/overlays/sheets';
import { canSignInWithApple, signInWithApple } from '../../device/apple-sign-in';
import { Field } from '../../ui/field';
import { Form, Submit } from '../../ui/form';
import { PasswordField } from '../../ui/password-field';
import { SheetHead } from '../../ui/sheet-head';
import { ChinaSignIn, SignInReply } from './china-sign-in';

/** The ways in without a code, for those who have an account already. */
@Component({
  selector: 'app-email-sheet',
  imports: [Field, Form, FormField, IonIcon, PasswordField, SheetHead, Submit, TranslatePipe],
  template: `
    <form class="sheet" [uiForm]="fields" [send]="emailLogin">
      <ui-sheet-head [heading]="'login2.Login with email' | translate" (closed)="close()" />
      <ui-field [label]="'login-email.Email Address' | translate">
        <input type="email" autocomplete="username" [formField]="fields.email" />
      </ui-field>
      <ui-password-field
        autocomplete="current-password"
        [label]="'login-email.Password' | translate"
        [formField]="fields.password"
      />
      <button uiSubmit class="spot">{{ 'login-email.Login' | translate }}</button>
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
    .second {
      text-align: center;
    }
  `,
})
export class EmailSheet {
  /**
   * Shared with the page that opens this sheet, so a request from either blocks both.
   */
  private readonly signIn = inject(ChinaSignIn);
  private readonly dialogs = inject(Dialogs);

  readonly close = injectClose();
  /**
   * The fields write into this signal, and emailLogin reads it from here.
   */
  private readonly draft = signal({ email: '', password: '' });
  protected readonly fields = form(this.draft, (path) => {
    required(path.email);
    required(path.password);
  });
  protected readonly withApple = canSignInWithApple();

  constructor() {
    addIcons({ logoApple });
  }

  /**
   * An arrow function, since the template hands it to the form as a value and it must keep its
   * this.
   */
  protected readonly emailLogin = async () => {
    if (this.signIn.busy()) return;
    const email = this.draft().email.trim();
    const password = this.draft().password.trim();
    const reply = await this.ask({ type: 'emaillogin', email, password }, 'swal.Checking Authentication');
    // Undefined is a missing answer, anything else a verdict. The messages are not awaited, so the
    // form does not wait for them.
    if (!reply) void this.signIn.tellFailure();
    else if (this.signIn.enter(reply)) await this.close();
    else void this.dialogs.message({ icon: 'error', title: 'swal.ID or Passcode Wrong', firm: true });
  };

  protected async appleLogin(): Promise<void> {
    if (this.signIn.busy()) return;
    // A rejected Apple sign-in, such as a cancelled one, becomes undefined here, which skips the
    // request and ends in the general failure message.
    const accessToken = await signInWithApple().catch(() => undefined);
    const reply = accessToken && (await this.ask({ type: 'applelogin', accessToken }));
    if (reply && this.signIn.enter(reply)) await this.close();
    else if (reply && reply.userExists === 0) this.signUp();
    else await this.signIn.tellFailure();
  }

  /** New accounts begin with a phone number. */
  protected signUp(): void {
    // Closing is not awaited, so the toast is asked for at once.
    void this.close();
    const message = 'china-login.Please Sign Up with your phone number.';
    this.dialogs.toast({ message, color: 'light' });
  }

  /**
   * Leaving waiting out passes undefined on, so the default text of ChinaSignIn.ask applies, as it
   * does for Apple.
   */
  private ask(login: object, waiting?: string): Promise<SignInReply | undefined> {
    return this.signIn.ask('/user/loginAccountWithoutOtp', login, waiting);
  }
}
