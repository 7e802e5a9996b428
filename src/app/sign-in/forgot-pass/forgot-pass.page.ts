/*
 * Leads a guest from a phone number through a code to a new password. The page's own CaptchaProof
 * does the work on the number and the code, and the page only tells it what the code is for. Once
 * a code is accepted, the number is copied into a signal of the page, which marks the step from
 * proving to choosing a password.
 */
import { Component, OnInit, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { goBack } from '../../core/navigation/go-back';
import { PageHeader } from '../../ui/page-header';
import { StageLight } from '../../ui/stage-light';
import { PhoneField } from '../../shared/calling-code/phone-field';
import { CodeView } from '../code-view';
import { CodeCountdown } from '../code-countdown';
import { NewPassword } from '../new-password';
import { CaptchaProof } from '../phone-proof/captcha-proof';
import { localCallingCode } from '../local-language';
import { SignInFoot } from '../sign-in-foot';
import { SignInHead } from '../sign-in-head';

/** Sets a new password for an account whose phone number the guest can prove. */
@Component({
  selector: 'app-forgot-pass',
  imports: [
    CodeView,
    IonContent,
    NewPassword,
    PageHeader,
    PhoneField,
    SignInFoot,
    SignInHead,
    StageLight,
    TranslatePipe,
  ],
  providers: [localCallingCode, CodeCountdown, CaptchaProof],
  templateUrl: './forgot-pass.page.html',
  styleUrl: './forgot-pass.page.css',
})
export class ForgotPassPage implements OnInit {
  private readonly nav = inject(NavController);
  protected readonly proof = inject(CaptchaProof);

  /** What the sign-in page knows of the number already. */
  readonly country_code = input<string>();
  readonly phone = input<string>();

  /** "+60123456789", once a code has come back from it. */
  protected readonly proven = signal('');

  /**
   * Inputs have their values by now; in the constructor they would still be undefined.
   */
  ngOnInit(): void {
    this.proof.begin(this.country_code(), this.phone());
  }

  async send(): Promise<void> {
    await this.proof.start('RESET_PASSWORD');
  }

  async completeCode(): Promise<void> {
    // The number is taken only after the proof has accepted the code, so a refused code leaves the
    // signal empty and the guest where they were.
    if (await this.proof.completeCode('RESET_PASSWORD')) this.proven.set(await this.proof.number());
  }

  protected cancel(): void {
    // Both are given up together: the number counts as proven only as long as the proof behind it
    // stands.
    this.proven.set('');
    this.proof.cancel();
  }

  protected back(): void {
    void goBack(this.nav, 'login');
  }

  protected async toLogin(): Promise<void> {
    // Makes the sign-in page the new root, so that no step of the finished reset is left in the
    // history to return to. The animation still runs backwards.
    await this.nav.navigateRoot('login', { animationDirection: 'back' });
  }
}
