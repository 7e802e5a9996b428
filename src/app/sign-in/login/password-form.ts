/*
 * Collects a login and a password in a signal form and reports the guest's choice through outputs,
 * leaving the requests to whoever listens. The login field takes a phone number or an e-mail
 * address, and a single letter in it decides for the address. On submit the login is first brought
 * into the form the service expects.
 */
import { Component, computed, inject, output, signal } from '@angular/core';
import { FormField, form } from '@angular/forms/signals';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { callOutline, lockOpenOutline } from 'ionicons/icons';
import { CallingCode } from '../../shared/calling-code/calling-code';
import { PhoneField } from '../../shared/calling-code/phone-field';
import { Form, Submit } from '../../ui/form';
import { PasswordField } from '../../ui/password-field';
import { Credentials, credentialsRules, noNumber, usernameOf } from '../credentials';
import { CaptchaProof } from '../phone-proof/captcha-proof';
import { hasLetter } from '../phone-number';
import { SignInFoot } from '../sign-in-foot';
import { SignInHead } from '../sign-in-head';

/** Phone number or e-mail address with the password, and the other ways in. */
@Component({
  selector: 'app-password-form',
  imports: [
    Form,
    FormField,
    IonIcon,
    PasswordField,
    PhoneField,
    SignInFoot,
    SignInHead,
    Submit,
    TranslatePipe,
  ],
  templateUrl: './password-form.html',
  styleUrl: './password-form.css',
})
export class PasswordForm {
  private readonly callingCode = inject(CallingCode);
  /**
   * The same signal that the sign-in page sets, so the form is held while that page waits.
   */
  protected readonly busy = inject(CaptchaProof).busy;

  /** The number is in international form by then. */
  readonly signIn = output<Credentials>();
  readonly withPhone = output();
  readonly signUp = output();
  /** With the number of whoever has forgotten the password, as far as it is typed. */
  readonly forgotPW = output<string>();

  /**
   * The form reads and writes this signal, so the draft is always what is typed.
   */
  private readonly draft = signal({ login: '', password: '' });
  protected readonly fields = form(this.draft, credentialsRules);
  protected readonly emailTrigger = computed(() => hasLetter(this.draft().login));

  constructor() {
    addIcons({ callOutline, lockOpenOutline });
  }

  /**
   * The password loses its outer spaces: " sing along " becomes "sing along". If no username can
   * be made of the login, nothing is emitted and the fault for the login field is returned
   * instead.
   */
  protected readonly emailLogin = async () => {
    const password = this.draft().password.trim();
    const login = await usernameOf(this.draft().login, this.callingCode);
    return login ? this.signIn.emit({ login, password }) : noNumber(this.fields.login);
  };

  protected forgot(): void {
    this.forgotPW.emit(this.emailTrigger() ? '' : this.draft().login);
  }
}
