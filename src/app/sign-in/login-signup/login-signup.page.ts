import { Component, OnInit, computed, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { ModalController } from '@ionic/angular/modal-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { AccountTokens, CodeType } from '../../core/account/sso.service';
import { goBack } from '../../core/go-back';
import { Dialogs } from '../../core/helper/dialogs';
import { SsoReply, isUndecided } from '../../core/http/api-reply';
import { routeUrl } from '../../core/route-url';
import { DataService } from '../../core/session/data.service';
import { CalmTap } from '../../ui/calm-tap';
import { PageHeader } from '../../ui/page-header';
import { StageLight } from '../../ui/stage-light';
import { CallingCode } from '../calling-code/calling-code';
import { Countdown } from '../countdown';
import { PhoneProof } from '../phone-proof/phone-proof';
import { PhoneProofFields } from '../phone-proof/phone-proof-fields';
import { askReferral } from '../referral/referral-sheet';
import { SignInCompletion, failureTitle, refusalOf } from '../sign-in-completion';
import { SignInFoot } from '../sign-in-foot';
import { SignInHead } from '../sign-in-head';
import { TermsLinks } from '../terms-links';
import { askNewPassword } from './new-password-sheet';

/** What a code opens, and how the page asks for it. */
const modes = {
  login: {
    type: 'LOGIN',
    title: 'login-new.Welcome back',
    line: 'login-new.Get started',
    action: "login-new.Let's go",
  },
  register: {
    type: 'REGISTRATION',
    title: 'login-new.Welcome',
    line: 'login-new.Sign up to start your singing journey!',
    action: 'login-new.Sign up',
  },
  forgot: {
    type: 'RESET_PASSWORD',
    title: 'login-new.Forgot Password',
    line: 'login-new.Please enter',
    action: 'login-new.Next',
  },
} satisfies Record<string, { type: CodeType; title: string; line: string; action: string }>;

/** A code on the phone signs in, starts a new account, or allows a new password. */
@Component({
  selector: 'app-login-signup',
  imports: [
    CalmTap,
    IonContent,
    PageHeader,
    PhoneProofFields,
    SignInFoot,
    SignInHead,
    StageLight,
    TermsLinks,
    TranslatePipe,
  ],
  providers: [CallingCode, Countdown, PhoneProof],
  templateUrl: './login-signup.page.html',
})
export class LoginSignupPage implements OnInit {
  private readonly completion = inject(SignInCompletion);
  private readonly callingCode = inject(CallingCode);
  private readonly data = inject(DataService);
  private readonly dialogs = inject(Dialogs);
  private readonly nav = inject(NavController);
  private readonly sheets = inject(ModalController);
  protected readonly proof = inject(PhoneProof);

  readonly mode = input('login', { transform: readMode });
  readonly phone = input<string>();
  protected readonly texts = computed(() => modes[this.mode()]);

  constructor() {
    // After a sign-in the start-up road takes the guest on, or gives the page back when it can't.
    this.data.guestLoading$.pipe(takeUntilDestroyed()).subscribe((state) => {
      if (state === 'guest_loading_hide') this.proof.busy.set(false);
    });
  }

  ngOnInit(): void {
    this.proof.phone.set(this.phone() ?? '');
  }

  async completeCode(): Promise<void> {
    const reply = await this.proof.completeCode(this.texts().type);
    if (!reply) return;
    if (this.mode() === 'login') await this.signIn(reply);
    else if (this.mode() === 'register') await this.signUp();
    else await this.resetPassword();
  }

  protected back(): void {
    void goBack(this.nav, 'login-new');
  }

  private async signIn(reply: SsoReply<AccountTokens>): Promise<void> {
    this.proof.busy.set(true);
    this.data.setGuestLoading('guest_loading_show');
    try {
      await this.completion.finish(reply);
    } catch (error) {
      this.data.setGuestLoading('guest_loading_hide');
      if (!isUndecided(error)) this.proof.otp.set('');
      const title = refusalOf(error).message || failureTitle(error);
      void this.dialogs.message({ icon: 'error', firm: true, title });
    }
  }

  private async signUp(): Promise<void> {
    const asks = this.data.appSettings.value.enableReferral;
    const referrer = asks ? await askReferral(this.sheets) : '';
    if (referrer === undefined) return;
    const url = routeUrl('signup', {
      country_code: this.callingCode.code(),
      phone_number: this.proof.phone().trim(),
      referralid: referrer || undefined,
    });
    await this.nav.navigateRoot(url, { animationDirection: 'forward' });
  }

  private async resetPassword(): Promise<void> {
    const asked = await askNewPassword(this.sheets, await this.proof.number());
    this.proof.phone.set('');
    this.proof.otp.set('');
    if (asked) await this.nav.navigateRoot('login-page?type=old', { animationDirection: 'back' });
  }
}

function readMode(mode = 'login'): keyof typeof modes {
  return mode in modes ? (mode as keyof typeof modes) : 'forgot';
}
