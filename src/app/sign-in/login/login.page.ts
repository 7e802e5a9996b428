/*
 * Switches between a password form and a code view, depending on whether the proof has a code
 * sent. A password goes through emailLogin and a code through loginPhone, and both hand their
 * answer to enter, which finishes the sign-in or explains why it failed. The proof is shared with
 * the form and holds the busy state, so the controls are held in both views. After a success they
 * are freed by the guest overlay's hide state and not by enter.
 */
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { AccountTokens, CodeType } from '../../core/account/sso.service';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { SsoReply } from '../../core/http/api-reply';
import { routeUrl } from '../../core/navigation/route-url';
import { DataService } from '../../core/session/data.service';
import { PageHeader } from '../../ui/page-header';
import { StageLight } from '../../ui/stage-light';
import { CodeView } from '../code-view';
import { CodeCountdown } from '../code-countdown';
import { Credentials } from '../credentials';
import { localCallingCode } from '../local-language';
import { CaptchaProof } from '../phone-proof/captcha-proof';
import { SignInCompletion, SignInRefused, failureMessage, refusalOf } from '../sign-in-completion';
import { WayToSignup } from '../signup/way-to-signup';
import { PasswordForm } from './password-form';

/** Signs in with a password or with a code by SMS. A number without an account goes on to signing up. */
@Component({
  selector: 'app-login',
  imports: [CodeView, IonContent, PasswordForm, PageHeader, StageLight],
  providers: [localCallingCode, CodeCountdown, CaptchaProof, Sheets],
  template: `
    <ui-page-header [canGoBack]="!!proof.sent()" (back)="proof.cancel()" />
    <ion-content>
      <ui-stage-light slot="fixed" />
      @if (proof.sent(); as type) {
        <app-code-view
          [phone]="proof.callingCode.code() + ' ' + proof.phone()"
          [(code)]="proof.otp"
          [(error)]="proof.otpError"
          [left]="proof.countdown.running() ? proof.countdown.text() : ''"
          [busy]="proof.held()"
          (enter)="loginPhone(type)"
          (resend)="proof.sendCode('LOGIN')"
        />
      } @else {
        <app-password-form
          (signIn)="emailLogin($event)"
          (withPhone)="askPhone()"
          (signUp)="askPhone(true)"
          (forgotPW)="forgotPW($event)"
        />
      }
    </ion-content>
  `,
})
export class LoginPage {
  private readonly completion = inject(SignInCompletion);
  private readonly dialogs = inject(Dialogs);
  private readonly nav = inject(NavController);
  private readonly sheets = inject(Sheets);
  private readonly signup = inject(WayToSignup);
  protected readonly proof = inject(CaptchaProof);

  constructor() {
    // The start-up road takes over from the stored tokens. When it cannot go on, the page is used again.
    const overlay$ = inject(DataService).guestLoading$;
    // takeUntilDestroyed needs the injection context of the constructor, and ends the subscription
    // together with the page.
    overlay$.pipe(takeUntilDestroyed()).subscribe((state) => {
      if (state === 'guest_loading_hide') this.proof.busy.set(false);
    });
  }

  async emailLogin({ login, password }: Credentials): Promise<void> {
    const uncover = this.dialogs.load('swal.Checking Authentication', 1000);
    // The promise is passed on unawaited, so that a rejection lands in the try block of enter.
    // Since enter deals with that failure, uncover is reached after a refusal as well.
    await this.enter(this.completion.askByPassword(login, password));
    uncover();
  }

  async loginPhone(type: CodeType): Promise<void> {
    const reply = await this.proof.completeCode(type);
    if (!reply) return;
    // A LOGIN code brings tokens to finish with. With another type there is nobody to sign in yet,
    // so the proven number is taken on to signing up.
    if (type === 'LOGIN') await this.enter(reply);
    else await this.signup.take(this.proof.callingCode.code(), this.proof.phone());
  }

  /**
   * Opens the phone sheet, loading its code on first use. A guest who taps "Sign Up" there closes
   * it with true, and it opens again with signUp set. In that form the sheet has no such link, so
   * it does not come round a third time.
   */
  protected async askPhone(signUp = false): Promise<void> {
    const sheet = () => import('./phone-sheet').then((m) => m.PhoneSheet);
    // A challenge of the captcha lies over the sheet and needs the keyboard.
    const wantsAccount = await this.sheets.open(sheet, { signUp }, { keepsFocus: false });
    if (wantsAccount) await this.askPhone(true);
  }

  protected forgotPW(phone: string): void {
    const country_code = this.proof.callingCode.known();
    void this.nav.navigateForward(routeUrl('forgot-pass', { country_code, phone }));
  }

  /** Both ways of signing in end here. The controls stay held: the page is about to be left. */
  private async enter(answer: SsoReply<AccountTokens> | Promise<SsoReply<AccountTokens>>): Promise<void> {
    // Set before the first await, so the controls are held from the moment the answer is waited
    // for.
    this.proof.busy.set(true);
    try {
      // Awaiting inside the try covers both kinds of argument: a reply already at hand passes
      // straight through, and a pending request can still fail here.
      await this.completion.finish(await answer);
    } catch (error) {
      // Freed before the early return below, so the page can be used again even when nothing is
      // shown.
      this.proof.busy.set(false);
      // The end of a session was told already.
      if (refusalOf(error).code === 20003) return;
      // SignInRefused carries its reason in message. For 'role' the title is fixed; otherwise
      // undefined leaves the choice to failureMessage.
      const mayNot = error instanceof SignInRefused && error.message === 'role';
      await this.dialogs.message(failureMessage(error, mayNot ? 'NO ACCESS' : undefined));
    }
  }
}
