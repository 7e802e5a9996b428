/*
 * Signs a guest in with a phone number and a code sent to it, on one page that swaps between two
 * views. send reads and fixes the number, sendCode has a code sent there and opens the code view,
 * and phoneLogin trades the code for tokens, a sign-up or a new try. The busy signal of
 * ChinaSignIn spans these steps and keeps a second request from starting meanwhile.
 */
import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { TokenService } from '../../core/account/token.service';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { accepted } from '../../core/http/api-reply';
import { codeLength } from '../../ui/code-field';
import { PageHeader } from '../../ui/page-header';
import { StageLight } from '../../ui/stage-light';
import { CallingCode } from '../../shared/calling-code/calling-code';
import { CodeView } from '../code-view';
import { CodeCountdown } from '../code-countdown';
import { WayToSignup } from '../signup/way-to-signup';
import { ChinaSignIn, SignInReply } from './china-sign-in';
import { localCallingCode } from '../local-language';
import { readNumber } from '../phone-number';
import { PhoneView } from './phone-view';
import { storedConsent } from './privacy';

/** The way into the China edition: a phone number and the code that is sent to it. */
@Component({
  selector: 'app-china-login',
  imports: [CodeView, IonContent, PageHeader, PhoneView, StageLight, TranslatePipe],
  providers: [localCallingCode, CodeCountdown, Sheets],
  template: `
    <ui-page-header [canGoBack]="verified()" (back)="cancel()" />
    <ion-content>
      <ui-stage-light slot="fixed" />
      @if (verified()) {
        <app-code-view
          [phone]="recipient().phone_country + ' ' + recipient().phone_number"
          [(code)]="veri_code"
          [(error)]="codeError"
          [left]="countdown.left() ? countdown.left() + ' ' + ('login-phone.seconds' | translate) : ''"
          [busy]="signIn.busy()"
          (enter)="phoneLogin()"
          (resend)="sendCode()"
        />
      } @else {
        <app-phone-view
          [(phone)]="phone"
          [(agreed)]="confirmPrivacy"
          [busy]="signIn.busy()"
          (confirm)="send()"
          (email)="loginWithEmail()"
        />
      }
    </ion-content>
  `,
})
export class ChinaLoginPage {
  protected readonly signIn = inject(ChinaSignIn);
  private readonly dialogs = inject(Dialogs);
  private readonly sheets = inject(Sheets);
  private readonly callingCode = inject(CallingCode);
  protected readonly countdown = inject(CodeCountdown);
  private readonly signup = inject(WayToSignup);

  protected readonly phone = signal('');
  protected readonly confirmPrivacy = signal(false);
  /**
   * True once a code was sent, not once it was checked; it picks the view and lets the header go
   * back.
   */
  protected readonly verified = signal(false);
  protected readonly veri_code = signal('');
  protected readonly codeError = signal('');

  /** Where the code went, whatever is typed or found out about the guest's country later. */
  protected readonly recipient = signal({ phone_number: '', phone_country: '' });
  /** A code is good for one use: its answer serves when the guest comes back to it. */
  private answered?: { code: string; reply: SignInReply };

  constructor() {
    // ChinaSignIn is one object for the whole app and stays busy after a successful sign-in, so a
    // new page must not inherit that.
    this.signIn.busy.set(false);
    // Signing out on the sign-up page leads back here, and the next guest may be another.
    const { isAuthenticated } = inject(TokenService);
    isAuthenticated.pipe(takeUntilDestroyed()).subscribe((isIn) => isIn === false && this.startAnew());
    const notice = () => import('./privacy-sheet').then((m) => m.PrivacySheet);
    if (storedConsent.read() !== 'true') void this.sheets.open(notice, {}, { firm: true });
  }

  protected loginWithEmail(): void {
    if (this.hasAgreed()) void this.sheets.open(() => import('./email-sheet').then((m) => m.EmailSheet));
  }

  /**
   * The first failed check ends it: nothing typed, then a number that cannot be read, then missing
   * consent. With +86, "139 1234 5601" becomes number 13912345601 and country +86, stored before
   * sendCode reads them.
   */
  readonly send = oneAtATime(async () => {
    if (!this.phone()) return this.refuse('swal.Opps', 'swal.Please enter your phone number');
    const phone = await readNumber(this.callingCode.code(), this.phone(), this.callingCode.usual());
    if (!phone) return this.refuse('swal.Opps', 'swal.Wrong Phone Number Format');
    if (this.hasAgreed()) {
      this.recipient.set({ phone_number: phone.number, phone_country: phone.callingCode });
      await this.sendCode();
    }
  });

  async sendCode(): Promise<void> {
    if (this.signIn.busy()) return;
    const reply = await this.signIn.ask('/user/sendLoginCode', { type: 'sms', ...this.recipient() });
    // An answer without a success field passes, success 0 does not. A failure returns before
    // anything changes, so a code sent earlier can still be entered.
    if (!reply || !accepted(reply, 'optional')) return this.signIn.tellFailure();
    // A new code is out, so the reply to the old one may no longer serve, even for equal digits.
    this.answered = undefined;
    this.clearCode();
    this.countdown.start();
    this.verified.set(true);
  }

  /** The last digit and the button both come here. */
  async phoneLogin(): Promise<void> {
    if (this.signIn.busy()) return;
    const code = this.veri_code();
    if (code.length !== codeLength) return this.clearCode('swal.Please enter OTP code');
    // A reply is reused only for the same digits; other digits are a new attempt at the backend.
    const reply = this.answered?.code === code ? this.answered.reply : await this.tryCode(code);
    // No answer leaves the typed code in place for another press.
    if (!reply) return this.signIn.tellFailure();
    // A success stays remembered: if start-up fails after the tokens are stored, the same code can
    // enter again without a request.
    if (this.signIn.enter(reply)) this.answered = { code, reply };
    else if (reply.userExists === 0) {
      // Set before the wait, so that a guest who closes the referral question and presses again is
      // led on without spending the code twice.
      this.answered = { code, reply };
      await this.signup.take(this.recipient().phone_country, this.recipient().phone_number);
    } else this.clearCode('swal.You entered a wrong code');
  }

  /**
   * Goes back to the number, which stays typed; the countdown runs on.
   */
  cancel(): void {
    this.signIn.busy.set(false);
    this.verified.set(false);
    this.clearCode();
  }

  /**
   * Unlike cancel, this forgets the number and the consent, as the next guest must give their own.
   */
  private startAnew(): void {
    this.cancel();
    this.countdown.stop();
    this.phone.set('');
    this.confirmPrivacy.set(false);
  }

  private tryCode(pin_code: string): Promise<SignInReply | undefined> {
    const attempt = { type: 'phonelogin', pin_code, ...this.recipient() };
    return this.signIn.ask('/user/loginAccountWithOtp', attempt);
  }

  /**
   * Not a plain question: without consent it also shows the message, and does not wait for it.
   */
  private hasAgreed(): boolean {
    const title = 'china-login.Please read and agree';
    if (!this.confirmPrivacy()) void this.dialogs.message({ icon: 'info', title });
    return this.confirmPrivacy();
  }

  /** For another one; what was wrong with the last is said where it was typed. */
  private clearCode(fault = ''): void {
    this.veri_code.set('');
    this.codeError.set(fault);
  }

  private refuse(title: string, text: string): Promise<void> {
    return this.dialogs.message({ icon: 'error', title, text });
  }
}
