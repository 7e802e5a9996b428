/*
 * Proves a phone number by a code and then does what the mode asks for. ngOnInit hands the number
 * known so far to the proof, and completeCode sends the typed code with the type of the current
 * mode. A good reply then signs in, moves on to signing up, or fills proven, which stands for the
 * step of choosing a new password. Signing in runs through the entrance, which gets the work and a
 * handler for its failure.
 */
import { Component, OnInit, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { AccountTokens, CodeType } from '../../core/account/sso.service';
import { goBack } from '../../core/navigation/go-back';
import { Dialogs } from '../../core/overlays/dialogs';
import { SsoReply, isUndecided } from '../../core/http/api-reply';
import { CalmTap } from '../../ui/calm-tap';
import { PageHeader } from '../../ui/page-header';
import { StageLight } from '../../ui/stage-light';
import { CodeCountdown } from '../code-countdown';
import { Entrance } from '../entrance';
import { NewPassword } from '../new-password';
import { PhoneProof } from '../phone-proof/phone-proof';
import { PhoneProofFields } from '../phone-proof/phone-proof-fields';
import { SignInCompletion, failureMessage, refusalOf } from '../sign-in-completion';
import { localCallingCode } from '../local-language';
import { SignInFoot } from '../sign-in-foot';
import { SignInHead } from '../sign-in-head';
import { WayToSignup } from '../signup/way-to-signup';
import { TermsLinks } from '../terms-links';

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
    NewPassword,
    PageHeader,
    PhoneProofFields,
    SignInFoot,
    SignInHead,
    StageLight,
    TermsLinks,
    TranslatePipe,
  ],
  providers: [localCallingCode, CodeCountdown, Entrance, PhoneProof],
  templateUrl: './login-signup.page.html',
})
export class LoginSignupPage implements OnInit {
  private readonly completion = inject(SignInCompletion);
  private readonly dialogs = inject(Dialogs);
  private readonly nav = inject(NavController);
  private readonly signup = inject(WayToSignup);
  protected readonly entrance = inject(Entrance);
  protected readonly proof = inject(PhoneProof);

  /**
   * An input from outside can hold any text, so readMode narrows it to a key of modes before texts
   * looks it up.
   */
  readonly mode = input('login', { transform: readMode });
  /** What the sign-in page knows of the number already. */
  readonly country_code = input<string>();
  readonly phone = input<string>();
  protected readonly texts = computed(() => modes[this.mode()]);
  /** "+60123456789", when it is to get a new password. */
  protected readonly proven = signal('');

  ngOnInit(): void {
    // The inputs have no values yet while the class is constructed, so the proof can begin here at
    // the earliest.
    this.proof.begin(this.country_code(), this.phone());
  }

  async completeCode(): Promise<void> {
    const reply = await this.proof.completeCode(this.texts().type);
    // No reply means that the code was not accepted or not checked, and the page stays as it is.
    if (!reply) return;
    if (this.mode() === 'login') await this.signIn(reply);
    else if (this.mode() === 'forgot') this.proven.set(await this.proof.number());
    else await this.signup.take(this.proof.callingCode.code(), this.proof.phone());
  }

  protected back(): void {
    if (!this.proven()) return void goBack(this.nav, 'login-new');
    // Emptying proven too makes the next call of back leave the page. The number and code go with
    // it, so a new attempt needs a fresh proof.
    for (const text of [this.proven, this.proof.phone, this.proof.otp]) text.set('');
  }

  protected async toSignIn(): Promise<void> {
    await this.nav.navigateRoot('login-page?type=old', { animationDirection: 'back' });
  }

  private async signIn(reply: SsoReply<AccountTokens>): Promise<void> {
    // finish is wrapped in a function, so that the entrance decides when it starts and can catch
    // its failure.
    await this.entrance.enter(
      () => this.completion.finish(reply),
      (error) => {
        // A code that the service has refused is of no more use and is emptied. When no decision
        // came, it stays for another try.
        if (!isUndecided(error)) this.proof.otp.set('');
        void this.dialogs.message(failureMessage(error, refusalOf(error).message));
      },
    );
  }
}

/**
 * A missing mode means 'login'. An unknown one, such as 'reset', falls to 'forgot'. Object.hasOwn
 * looks at own keys alone, so an inherited name such as 'toString' counts as unknown as well.
 */
function readMode(mode = 'login'): keyof typeof modes {
  return Object.hasOwn(modes, mode) ? (mode as keyof typeof modes) : 'forgot';
}
