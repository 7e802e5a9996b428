import { Injectable, computed, inject, signal } from '@angular/core';
import { AccountTokens, CodeType, SsoService } from '../../core/account/sso.service';
import { isPhoneNumber } from '../../core/helper/checks';
import { Dialogs } from '../../core/helper/dialogs';
import { SsoReply, isUndecided } from '../../core/http/api-reply';
import { CallingCode } from '../calling-code/calling-code';
import { Countdown } from '../countdown';
import { fullNumber } from '../phone-number';
import { SignInRefused, failureTitle, refusalOf } from '../sign-in-completion';

const codeLength = 5;
const unusual = 'The requested activity is unusual detected';

/**
 * Proves that the guest holds a phone number: a code goes there, and the guest types it. Each page provides its
 * own, with the `CallingCode` and the `Countdown` that it stands on, and shows it with `<app-phone-proof />`.
 */
@Injectable()
export class PhoneProof {
  private readonly sso = inject(SsoService);
  private readonly dialogs = inject(Dialogs);
  private readonly callingCode = inject(CallingCode);
  private readonly countdown = inject(Countdown);

  readonly phone = signal('');
  readonly phoneError = signal('');
  readonly otp = signal('');
  readonly otpError = signal('');
  readonly sending = signal(false);
  /** A code is being verified; a page may stay busy with what it brought. */
  readonly busy = signal(false);
  readonly ready = computed(() => !!this.phone().trim() && !!this.otp() && !this.busy());

  /** A code is good for one use: whoever comes back with it goes on with the answer that it had. */
  private accepted?: { proof: string; reply: SsoReply<AccountTokens> };

  /** "+60123456789". From now on it is meant as it stands, wherever the guest turns out to be. */
  number(): Promise<string> {
    const code = this.callingCode.code();
    this.callingCode.pick(code);
    return fullNumber(code, this.phone());
  }

  /** True when a code is on its way. */
  async sendCode(type: CodeType): Promise<boolean> {
    if (this.sending()) return false;
    this.sending.set(true);
    this.forget();
    try {
      return await this.request(type);
    } catch (error) {
      return this.explain(refusalOf(error).message);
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
      return await this.verify(type);
    } catch (error) {
      const { message } = refusalOf(error);
      if (!isUndecided(error)) return this.refuse(message || failureTitle(error));
      void this.dialogs.message({ icon: 'error', firm: true, title: message || failureTitle(error) });
      return undefined;
    } finally {
      this.countdown.stop();
      this.busy.set(false);
    }
  }

  private async request(type: CodeType): Promise<boolean> {
    const number = await this.number();
    if (!(await isPhoneNumber(number))) {
      this.phoneError.set('swal.Wrong Phone Number Format');
      return false;
    }
    const { status, data, message } = await this.sso.phoneLogin(encodeURIComponent(number), type, null);
    if (status !== 'SUCCESS') return this.explain(message);
    this.countdown.start(data?.expiresIn);
    return true;
  }

  private async verify(type: CodeType): Promise<SsoReply<AccountTokens>> {
    const [number, code] = [await this.number(), this.otp()];
    const proof = `${number} ${code}`;
    if (this.accepted?.proof !== proof) {
      const reply = await this.sso.otpVerify(encodeURIComponent(number), code, type);
      if (reply.status !== 'SUCCESS') throw new SignInRefused();
      this.accepted = { proof, reply };
    }
    return this.accepted.reply;
  }

  private forget(): void {
    this.accepted = undefined;
    for (const text of [this.otp, this.otpError, this.phoneError]) text.set('');
  }

  /** Says it where the code was typed. */
  private refuse(fault: string): undefined {
    this.otp.set('');
    this.otpError.set(fault);
  }

  private explain(message?: string): false {
    const title = message === unusual ? 'swal.Unusual activity detected' : message || 'swal.Unknown Error';
    void this.dialogs.message({ icon: 'error', firm: true, title });
    return false;
  }
}
