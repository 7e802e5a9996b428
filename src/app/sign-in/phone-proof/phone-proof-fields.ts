/*
 * Shows the phone number, the button that asks for a code, and the code field, bound to signals of
 * the injected PhoneProof, so typed values and errors live there and not here. A tap on the button
 * passes the page's code type to the proof, which checks the number and requests the code.
 * Verifying is left to the parent, which is told through an output when the code field completes.
 */
import { Component, inject, input, output, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CodeType } from '../../core/account/sso.service';
import { CalmTap } from '../../ui/calm-tap';
import { CodeField } from '../../ui/code-field';
import { PhoneField } from '../../shared/calling-code/phone-field';
import { PhoneProof } from './phone-proof';

/** The number, the code that was sent there, and the time until another may be sent. */
@Component({
  selector: 'app-phone-proof',
  imports: [CalmTap, CodeField, PhoneField, TranslatePipe],
  template: `
    <app-phone-field
      placeholder="123456789"
      [label]="'login-new.Phone Number' | translate"
      [error]="proof.phoneError() | translate"
      [disabled]="proof.busy()"
      [(value)]="proof.phone"
    />
    <div>
      <div class="head">
        <span class="label" aria-hidden="true">{{ 'login-new.OTP Verification' | translate }}</span>
        <!-- Without the mousedown the keyboard stays up, and the phone offers the code from the message. -->
        <button
          type="button"
          class="small"
          [class]="proof.sentTo() ? 'quiet' : 'spot'"
          [class.waiting]="proof.waits()"
          [disabled]="!proof.phone().trim() || proof.waits() || proof.held()"
          [attr.aria-busy]="proof.sending()"
          (mousedown)="$event.preventDefault()"
          (calmTap)="sendCode()"
        >
          @if (proof.waits()) {
            <span class="figures">{{ proof.countdown.text() }}</span>
          } @else {
            {{ 'login-new.Get OTP' | translate }}
          }
        </button>
      </div>
      <ui-code-field
        [label]="'login-new.OTP Verification' | translate"
        [error]="proof.otpError() | translate"
        [(value)]="proof.otp"
        (valueChange)="proof.otpError.set('')"
        (complete)="complete.emit()"
      />
      <p class="second small-text" aria-live="polite">
        @if (proof.sentTo(); as number) {
          {{ 'login-phone.sms' | translate }} <span class="figures">{{ number }}</span>
        }
      </p>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 20px;
    }
    .head {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: 12px;
      margin-bottom: 10px;
    }
    .label {
      margin: 0;
    }
    p:not(:empty) {
      margin-top: 10px;
    }
    .waiting {
      opacity: 1;
      color: var(--text-2);
    }
  `,
})
export class PhoneProofFields {
  /**
   * PhoneProof has no root provider, so an ancestor has to provide it; the page and these fields
   * must share one instance.
   */
  protected readonly proof = inject(PhoneProof);
  private readonly codeField = viewChild.required(CodeField);

  readonly type = input.required<CodeType>();
  /** The last digit is in. */
  readonly complete = output();

  protected async sendCode(): Promise<void> {
    // False means that the number did not fit, the request was refused, or another was still
    // running; focus then stays where it is. The proof empties otp before it asks, so the guest
    // starts on a blank field.
    if (await this.proof.sendCode(this.type())) this.codeField().focus();
  }
}
