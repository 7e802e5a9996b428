import { DestroyRef, Injectable, computed, inject, signal } from '@angular/core';
import { AccountTokens, CodeType, SsoService } from '../../core/account/sso.service';
import { Dialogs } from '../../core/overlays/dialogs';
import { SsoReply, isUndecided } from '../../core/http/api-reply';
import { codeLength } from '../../ui/code-field';
import { CallingCode } from '../../shared/calling-code/calling-code';
import { CodeCountdown } from '../code-countdown';
import { readNumber } from '../phone-number';
import { AccountRefusal, SignInRefused, failureMessage, refusalOf } from '../sign-in-completion';

const unusual = 'The requested activity is unusual detected';

/**
 * Proves that the guest holds a phone number: a code goes there, and the guest types it. Each page provides its
 * own, with the `CallingCode` and the `CodeCountdown` that it stands on.
 */
@Injectable()
export class PhoneProof {
  private readonly sso = inject(SsoService);
  private readonly dialogs = inject(Dialogs);
  readonly callingCode = inject(CallingCode);
  readonly countdown = inject(CodeCountdown);

  readonly phone = signal('');
  readonly phoneError = signal('');
  readonly otp = signal('');
  readonly otpError = signal('');
  readonly sending = signal(false);
  /** A code is being verified; a page may stay busy with what it brought. */
  readonly busy = signal(false);
  /** Nothing else can be asked for meanwhile. */
  readonly held = computed(() => this.sending() || this.busy());
  /** "+60 123456789": where the last code went. */
  readonly sentTo = signal('');
  private readonly typed = computed(() => `${this.callingCode.code()} ${this.phone().trim()}`);
  /** Another code has to wait, but for a number that none went to. */
  readonly waits = computed(() => this.countdown.running() && this.sentTo() === this.typed());
  /** There is something to verify. */
  readonly ready = computed(() => !!this.phone().trim() && !!this.otp() && !this.busy());

  /** A code is good for one use: whoever comes back with it goes on with the answer that it had. */
  private accepted?: { proof: string; reply: SsoReply<AccountTokens> };

  constructor() {
    inject(DestroyRef).onDestroy(() => this.forget());
  }

  /** Takes over what the page before knows of the number. */
  begin(callingCode = '', phone = ''): void {
    this.callingCode.pick(callingCode);
    this.phone.set(phone);
  }

  /**
   * "+60123456789"; empty for what can be no number. From now on it is meant as it stands, wherever the guest turns out
   * to be.
   */
  async number(): Promise<string> {
    const code = this.callingCode.code();
    this.callingCode.pick(code);
    const read = await readNumber(code, this.phone(), this.callingCode.usual());
    if (!read) return '';
    this.callingCode.pick(read.callingCode);
    this.phone.set(read.number);
    return read.whole;
  }

  /** True when a code is on its way; otherwise the guest was told why not. */
  async sendCode(type: CodeType): Promise<boolean> {
    if (this.sending()) return false;
    this.sending.set(true);
    this.sentTo.set('');
    this.forget();
    try {
      if (!(await this.hasNumber())) return false;
      const fault = await this.request(type);
      if (fault) this.tell(fault);
      return fault === undefined;
    } catch {
      // The numbering plans did not load.
      this.tell('swal.Something Went Wrong');
      return false;
    } finally {
      this.sending.set(false);
    }
  }

  /** The answer to the right code; undefined when the guest was told what is wrong. */
  async completeCode(type: CodeType): Promise<SsoReply<AccountTokens> | undefined> {
    if (this.busy()) return undefined;
    if (this.otp().length !== codeLength) return this.refuse('swal.Please enter OTP code');
    this.busy.set(true);
    try {
      const reply = await this.verify(type);
      this.countdown.stop();
      // Whoever has turned back meanwhile is led nowhere.
      return this.otp() ? reply : undefined;
    } catch (error) {
      this.freeNextCode();
      const fault = failureMessage(error, refusalOf(error).message);
      if (!isUndecided(error)) return this.refuse(fault.title);
      void this.dialogs.message(fault);
      return undefined;
    } finally {
      this.busy.set(false);
    }
  }

  /** Why no code was sent; undefined when one is on its way, and empty when the guest knows already. */
  protected async request(type: CodeType): Promise<string | undefined> {
    const refusal = await this.ask(type);
    if (refusal?.message === unusual) return 'swal.Unusual activity detected';
    return refusal && (refusal.message || 'swal.Unknown Error');
  }

  /** Has the service send a code; undefined when it does. */
  protected async ask(type: CodeType, captcha: string | null = null): Promise<AccountRefusal | undefined> {
    try {
      const reply = await this.sso.phoneLogin(encodeURIComponent(await this.number()), type, captcha);
      if (reply.status !== 'SUCCESS') return { message: reply.message };
      this.countdown.start(reply.data?.expiresIn);
      this.sentTo.set(this.typed());
      return undefined;
    } catch (error) {
      return refusalOf(error);
    }
  }

  protected async hasNumber(): Promise<boolean> {
    const fits = !!(await this.number());
    this.phoneError.set(fits ? '' : 'swal.Wrong Phone Number Format');
    return fits;
  }

  /** After a code that did not do: the guest may ask for another at once. */
  protected freeNextCode(): void {
    this.countdown.stop();
  }

  protected forget(): void {
    this.accepted = undefined;
    this.otp.set('');
    this.otpError.set('');
  }

  protected tell(title: string): void {
    void this.dialogs.message({ icon: 'error', firm: true, title });
  }

  private async verify(type: CodeType): Promise<SsoReply<AccountTokens>> {
    const number = await this.number();
    const code = this.otp();
    const proof = `${number} ${code}`;
    if (this.accepted?.proof !== proof) {
      const reply = await this.sso.otpVerify(encodeURIComponent(number), code, type);
      if (reply.status !== 'SUCCESS') throw new SignInRefused();
      this.accepted = { proof, reply };
    }
    return this.accepted.reply;
  }

  /** Says it where the code was typed. */
  private refuse(fault = ''): undefined {
    this.otp.set('');
    this.otpError.set(fault);
  }
}
