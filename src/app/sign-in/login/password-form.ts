import { Component, computed, inject, model, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { callOutline, lockOpenOutline } from 'ionicons/icons';
import { Dialogs } from '../../core/overlays/dialogs';
import { CalmTap } from '../../ui/calm-tap';
import { PasswordField } from '../../ui/password-field';
import { CallingCode } from '../../shared/calling-code/calling-code';
import { PhoneField } from '../../shared/calling-code/phone-field';
import { hasLetter, isEmailAddress } from '../email';
import { CaptchaProof } from '../phone-proof/captcha-proof';
import { fullNumber } from '../phone-number';
import { SignInFoot } from '../sign-in-foot';
import { SignInHead } from '../sign-in-head';

export interface Credentials {
  username: string;
  password: string;
}

/** Phone number or e-mail address with the password, and the other ways in. */
@Component({
  selector: 'app-password-form',
  imports: [CalmTap, IonIcon, PasswordField, PhoneField, SignInFoot, SignInHead, TranslatePipe],
  templateUrl: './password-form.html',
  styleUrl: './password-form.css',
})
export class PasswordForm {
  private readonly dialogs = inject(Dialogs);
  private readonly callingCode = inject(CallingCode);
  protected readonly busy = inject(CaptchaProof).busy;

  /** A phone number, or an e-mail address from its first letter on. */
  readonly email = model('');
  readonly password = model('');
  readonly signIn = output<Credentials>();
  readonly withPhone = output();
  readonly signUp = output();
  readonly forgotPW = output();

  protected readonly emailTrigger = computed(() => hasLetter(this.email()));

  constructor() {
    addIcons({ callOutline, lockOpenOutline });
  }

  async emailLogin(): Promise<void> {
    const [name, password] = [this.email(), this.password().trim()];
    if (!name.trim() || !password) {
      return this.refuse({ text: 'swal.Please make sure email and password are filled up' });
    }
    if (this.emailTrigger()) {
      if (!isEmailAddress(name)) return this.refuse({ text: 'register.Incorrect Email Format' });
      return this.signIn.emit({ username: name, password });
    }
    this.busy.set(true);
    const username = await fullNumber(this.callingCode.code(), name).catch(() => undefined);
    this.busy.set(false);
    if (username === undefined) {
      return this.refuse({ title: 'swal.Something Went Wrong', text: 'swal.Please try again later' });
    }
    if (!username) return this.refuse({ title: 'swal.Opps', text: 'swal.Wrong Phone Number Format' });
    this.signIn.emit({ username, password });
  }

  private refuse(words: { title?: string; text: string }): void {
    void this.dialogs.message({ icon: 'error', ...words });
  }
}
