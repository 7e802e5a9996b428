import { Component, OnInit, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { SsoService } from '../../core/account/sso.service';
import { goBack } from '../../core/go-back';
import { Dialogs } from '../../core/helper/dialogs';
import { StageLight } from '../../ui/stage-light';
import { CallingCode } from '../calling-code/calling-code';
import { PhoneField } from '../calling-code/phone-field';
import { Countdown } from '../countdown';
import { CodeScreen } from '../phone-code/code-screen';
import { PhoneCode } from '../phone-code/phone-code';
import { failureTitle, refusalOf } from '../sign-in-completion';
import { SignInFoot } from '../sign-in-foot';
import { SignInHead } from '../sign-in-head';
import { NewPassword } from './new-password';

/** Sets a new password for an account whose phone number the guest can prove. */
@Component({
  selector: 'app-forgot-pass',
  imports: [
    CodeScreen,
    IonContent,
    NewPassword,
    PhoneField,
    SignInFoot,
    SignInHead,
    StageLight,
    TranslatePipe,
  ],
  providers: [CallingCode, Countdown, PhoneCode],
  templateUrl: './forgot-pass.page.html',
  styleUrl: './forgot-pass.page.css',
})
export class ForgotPassPage implements OnInit {
  private readonly sso = inject(SsoService);
  private readonly dialogs = inject(Dialogs);
  private readonly nav = inject(NavController);
  protected readonly code = inject(PhoneCode);

  /** What the sign-in page knows of the number already. */
  readonly country_code = input<string>();
  readonly phone = input<string>();

  ngOnInit(): void {
    const callingCode = this.country_code();
    if (callingCode) this.code.callingCode.pick(callingCode);
    this.code.phone.set(this.phone() ?? '');
  }

  async send(): Promise<void> {
    if (await this.code.challenge()) await this.code.send('RESET_PASSWORD');
  }

  async reset(password: string): Promise<void> {
    try {
      await this.code.cover(async () =>
        this.sso.resetPassword({ username: await this.code.number(), password }),
      );
    } catch (error) {
      const { code, message } = refusalOf(error);
      const title = (code === 20001 && message) || failureTitle(error);
      return this.dialogs.message({ icon: 'error', title, firm: true });
    }
    this.dialogs.toast({
      message: 'forgotpw.Password reset sucessfully',
      position: 'bottom',
      color: 'success',
      icon: 'checkmark-circle',
    });
    await this.nav.navigateRoot('login', { animationDirection: 'back' });
  }

  protected back(): void {
    void goBack(this.nav, 'login');
  }
}
