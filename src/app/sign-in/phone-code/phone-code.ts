import { Injectable, inject, signal } from '@angular/core';
import { AccountTokens, CodeType, SsoService } from '../../core/account/sso.service';
import { isPhoneNumber } from '../../core/helper/checks';
import { Dialogs } from '../../core/helper/dialogs';
import { SsoReply } from '../../core/http/api-reply';
import { CallingCode } from '../calling-code/calling-code';
import { CaptchaUnsolved, solveCaptcha } from '../captcha';
import { Countdown } from '../countdown';
import { fullNumber } from '../phone-number';
import { SignInRefused, failureTitle, refusalOf } from '../sign-in-completion';

const codeLength = 5;
const tryLater = 'forgotpw.Error, Please try later';

/**
 * Proves that a phone number is the guest's: number, captcha, code by SMS, countdown. Each page provides its
 * own, with the `CallingCode` and the `Countdown` that it stands on.
 */
@Injectable()
export class PhoneCode {
  private readonly sso = inject(SsoService);
  private readonly dialogs = inject(Dialogs);
  readonly callingCode = inject(CallingCode);
  readonly countdown = inject(Countdown);

  readonly phone = signal('');
  readonly veri_code = signal('');
  /** What the code that the guest waits for is good for. */
  readonly sent = signal<CodeType | undefined>(undefined);
  /** The answer to the right code. A code is good for one use, so what it brought is kept. */
  readonly proof = signal<SsoReply<AccountTokens> | undefined>(undefined);
  /** A request of the page is running. */
  readonly busy = signal(false);

  private captchaToken: string | null = null;
  private wanted: CodeType = 'LOGIN';

  /** "+60123456789" */
  number(): Promise<string> {
    return fullNumber(this.callingCode.code(), this.phone());
  }

  /** Checks the number, then that a person is asking; true when a code may be sent. */
  async challenge(): Promise<boolean> {
    this.busy.set(true);
    try {
      if (!(await this.checkNumber())) return false;
      // The number is meant as it stands, wherever the guest turns out to be.
      this.callingCode.pick(this.callingCode.code());
      this.captchaToken = await solveCaptcha(() => (this.captchaToken = null));
      return true;
    } catch (error) {
      // Whoever closed the challenge, or let it run out, knows why there is no code.
      const known = error instanceof CaptchaUnsolved && error.reason !== 'failed';
      if (!known) void this.dialogs.message({ icon: 'error', title: tryLater });
      return false;
    } finally {
      this.busy.set(false);
    }
  }

  /** Has a code sent. Once more, it goes with the captcha that was solved for the first. */
  async send(type = this.wanted): Promise<void> {
    this.wanted = type;
    const fault = await this.cover(() => this.ask(type));
    if (fault) await this.dialogs.message({ icon: 'error', title: fault, firm: true });
  }

  /** The answer to the right code; undefined when the guest was told what is wrong. */
  async verify(): Promise<SsoReply<AccountTokens> | undefined> {
    const [type, code] = [this.sent(), this.veri_code()];
    if (this.busy() || !type) return undefined;
    if (this.proof()) return this.proof();
    if (code.length !== codeLength) {
      this.veri_code.set('');
      await this.dialogs.message({ icon: 'error', title: 'swal.Hmm', text: 'swal.Please enter OTP code' });
      return undefined;
    }
    try {
      const reply = await this.cover(async () =>
        this.sso.otpVerify(encodeURIComponent(await this.number()), code, type),
      );
      if (reply.status !== 'SUCCESS') throw new SignInRefused();
      this.countdown.stop();
      this.proof.set(reply);
    } catch (error) {
      await this.dialogs.message({ icon: 'error', title: failureTitle(error), firm: true });
    }
    return this.proof();
  }

  /** Back to the number. */
  cancel(): void {
    this.countdown.stop();
    this.veri_code.set('');
    this.sent.set(undefined);
    this.proof.set(undefined);
  }

  /** Holds the page's controls while it asks, and for a moment covers the screen. */
  async cover<T>(ask: () => Promise<T>): Promise<T> {
    this.busy.set(true);
    const uncover = this.dialogs.load('swal.Please wait', 1000);
    try {
      return await ask();
    } finally {
      uncover();
      this.busy.set(false);
    }
  }

  private async checkNumber(): Promise<boolean> {
    const phone = this.phone().trim();
    const fits = phone && (await isPhoneNumber(this.callingCode.code() + phone));
    const text = phone ? 'swal.Wrong Phone Number Format' : 'swal.Please enter your phone number';
    if (!fits) void this.dialogs.message({ icon: 'error', title: 'swal.Opps', text });
    return !!fits;
  }

  /** Gives what to tell the guest when no code was sent. */
  private async ask(type: CodeType): Promise<string> {
    try {
      const number = encodeURIComponent(await this.number());
      const { status, data } = await this.sso.phoneLogin(number, type, this.captchaToken);
      if (status !== 'SUCCESS') return tryLater;
      this.cancel();
      this.sent.set(type);
      this.countdown.start(data.expiresIn);
      return '';
    } catch (error) {
      // Who has no account yet proves the number for a new one.
      if (type === 'LOGIN' && isUnknown(error)) return this.ask('REGISTRATION');
      return refusalText(type, error);
    }
  }
}

function isUnknown(error: unknown): boolean {
  const { code, message } = refusalOf(error);
  return code === 20001 && message === "Account doesn't found";
}

/** The service's words where they are meant for the guest; nothing when the end of the session was told already. */
function refusalText(type: CodeType, error: unknown): string {
  const { code, message } = refusalOf(error);
  if (code === 20003 && type !== 'REGISTRATION') return '';
  const meant = type === 'LOGIN' || code === (type === 'REGISTRATION' ? 20002 : 20001);
  return (meant && message) || tryLater;
}
