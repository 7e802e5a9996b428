import { Injectable, signal } from '@angular/core';
import { CodeType } from '../../core/account/sso.service';
import { AccountRefusal } from '../sign-in-completion';
import { CaptchaUnsolved, solveCaptcha } from './captcha';
import { PhoneProof } from './phone-proof';

const tryLater = 'forgotpw.Error, Please try later';

/** The proof on pages where a captcha comes before the code, and the code is typed on a screen of its own. */
@Injectable()
export class CaptchaProof extends PhoneProof {
  /** What the code is good for that the guest waits for. */
  readonly sent = signal<CodeType | undefined>(undefined);
  private captcha: string | null = null;
  /** Counts the ways back to the number: a code that was asked for before the last one leads nowhere. */
  private cancelled = 0;

  /** Has a code sent when a person is asking. Once more, `sendCode` does with the captcha of the first. */
  async start(type: CodeType): Promise<boolean> {
    return (await this.challenge()) && (await this.sendCode(type));
  }

  /** Back to the number. */
  cancel(): void {
    this.cancelled++;
    this.countdown.stop();
    this.sent.set(undefined);
    this.forget();
  }

  protected override async request(type: CodeType): Promise<string | undefined> {
    const { cancelled } = this;
    const refusal = await this.ask(type, this.captcha);
    if (cancelled !== this.cancelled) return '';
    if (!refusal) {
      this.sent.set(type);
      return undefined;
    }
    // Who has no account yet proves the number for a new one.
    return type === 'LOGIN' && isUnknown(refusal) ? this.request('REGISTRATION') : wordsFor(type, refusal);
  }

  /** Here the next code waits for its time, whatever became of the last. */
  protected override freeNextCode(): void {}

  private async challenge(): Promise<boolean> {
    this.busy.set(true);
    try {
      if (!(await this.hasNumber())) return false;
      this.captcha = await solveCaptcha(() => (this.captcha = null));
      return true;
    } catch (error) {
      // Whoever closed the challenge, or let it run out, knows why there is no code.
      const known = error instanceof CaptchaUnsolved && error.reason !== 'failed';
      if (!known) this.tell(tryLater);
      return false;
    } finally {
      this.busy.set(false);
    }
  }
}

function isUnknown({ code, message }: AccountRefusal): boolean {
  return code === 20001 && message === "Account doesn't found";
}

/** The service's words where they are meant for the guest; none when the end of the session was told already. */
function wordsFor(type: CodeType, { code, message }: AccountRefusal): string {
  if (code === 20003 && type !== 'REGISTRATION') return '';
  const meant = type === 'LOGIN' || code === (type === 'REGISTRATION' ? 20002 : 20001);
  return (meant && message) || tryLater;
}
