import { Component, Injector, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ModalController } from '@ionic/angular/modal-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { AccountTokens, SsoService } from '../../core/account/sso.service';
import { Dialogs } from '../../core/helper/dialogs';
import { SsoReply } from '../../core/http/api-reply';
import { routeUrl } from '../../core/route-url';
import { DataService } from '../../core/session/data.service';
import { CallingCode } from '../calling-code/calling-code';
import { Countdown } from '../countdown';
import { CodeScreen } from '../phone-code/code-screen';
import { PhoneCode } from '../phone-code/phone-code';
import { askReferral } from '../referral/referral-sheet';
import { SignInCompletion, SignInRefused, failureTitle, refusalOf } from '../sign-in-completion';
import { Credentials, MainScreen, hasLetter } from './main-screen';
import type { SheetEnd } from './phone-sheet';

/** Signs in with a password or with a code by SMS. A number without an account goes on to signing up. */
@Component({
  selector: 'app-login',
  imports: [CodeScreen, MainScreen],
  providers: [CallingCode, Countdown, PhoneCode],
  template: `
    @if (code.sent()) {
      <app-code-screen (enter)="loginPhone()" />
    } @else {
      <app-main-screen
        [(email)]="email"
        [(password)]="password"
        (signIn)="emailLogin($event)"
        (withPhone)="askPhone()"
        (signUp)="askPhone(true)"
        (forgotPW)="forgotPW()"
      />
    }
  `,
})
export class LoginPage {
  private readonly sso = inject(SsoService);
  private readonly completion = inject(SignInCompletion);
  private readonly dialogs = inject(Dialogs);
  private readonly nav = inject(NavController);
  private readonly sheets = inject(ModalController);
  private readonly injector = inject(Injector);
  private readonly data = inject(DataService);
  private readonly settings = toSignal(this.data.appSettings, { requireSync: true });
  protected readonly code = inject(PhoneCode);

  protected readonly email = signal('');
  protected readonly password = signal('');

  constructor() {
    // The start-up road takes over from the stored tokens. When it cannot go on, the page is used again.
    this.data.guestLoading$.pipe(takeUntilDestroyed()).subscribe((state) => {
      if (state === 'guest_loading_hide') this.code.busy.set(false);
    });
  }

  async emailLogin({ username, password }: Credentials): Promise<void> {
    const uncover = this.dialogs.load('swal.Checking Authentication', 1000);
    const [name, secret] = [username, password].map(encodeURIComponent);
    await this.enter(this.sso.ssoLogin('PASSWORD', name, secret));
    uncover();
  }

  async loginPhone(): Promise<void> {
    const reply = await this.code.verify();
    if (!reply) return;
    if (this.code.sent() === 'LOGIN') await this.enter(reply);
    else await this.register();
  }

  protected async askPhone(signUp = false): Promise<void> {
    const { PhoneSheet } = await import('./phone-sheet');
    const sheet = await this.sheets.create({
      component: PhoneSheet,
      componentProps: { signUp },
      cssClass: 'bottom-sheet',
      injector: this.injector,
      // A challenge of the captcha lies over the sheet and needs the keyboard.
      focusTrap: false,
    });
    await sheet.present();
    const { data: end } = await sheet.onWillDismiss<SheetEnd>();
    if (end === 'send') await this.code.send('LOGIN');
    if (end === 'signUp') await this.askPhone(true);
  }

  protected forgotPW(): void {
    const country_code = this.code.callingCode.code();
    const phone = hasLetter(this.email()) ? '' : this.email();
    void this.nav.navigateForward(routeUrl('forgot-pass', { country_code, phone }));
  }

  /** Both ways of signing in end here. The controls stay held: the page is about to be left. */
  private async enter(answer: SsoReply<AccountTokens> | Promise<SsoReply<AccountTokens>>): Promise<void> {
    this.code.busy.set(true);
    try {
      await this.completion.finish(await answer);
    } catch (error) {
      this.code.busy.set(false);
      const title = refusalText(error);
      if (title) await this.dialogs.message({ icon: 'error', title, firm: true });
    }
  }

  private async register(): Promise<void> {
    this.code.busy.set(true);
    const asksReferral = this.settings().enableReferral === 1;
    const referralid = asksReferral ? await askReferral(this.sheets) : '';
    this.code.busy.set(false);
    if (referralid === undefined) return;
    const [country_code, phone_number] = [this.code.callingCode.code(), this.code.phone().trim()];
    const url = routeUrl('signup', { country_code, phone_number, referralid: referralid || undefined });
    if (asksReferral) await this.nav.navigateForward(url);
    else await this.nav.navigateRoot(url, { animated: true, animationDirection: 'forward' });
  }
}

/** Nothing when the end of the session was told already. */
function refusalText(error: unknown): string {
  if (error instanceof SignInRefused && error.message === 'role') return 'NO ACCESS';
  const { code, message } = refusalOf(error);
  if (code === 20003) return '';
  return (code === 20001 && message) || failureTitle(error);
}
