import { Component, computed, effect, input, model, output, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CalmTap } from '../ui/calm-tap';
import { CodeField } from '../ui/code-field';
import { SignInHead } from './sign-in-head';

/** Takes the code that a phone received, and offers another one. */
@Component({
  selector: 'app-code-view',
  imports: [CalmTap, CodeField, SignInHead, TranslatePipe],
  template: `
    <form class="column" (submit)="$event.preventDefault()">
      <app-sign-in-head
        [heading]="'login-phone.OTP' | translate"
        [subtitle]="('login-phone.sms' | translate) + ' ' + phone()"
      />
      <ui-code-field
        [label]="'login-phone.code' | translate"
        [error]="error() | translate"
        [(value)]="code"
        (valueChange)="error.set('')"
        (complete)="enter.emit()"
      />
      <button
        type="submit"
        class="spot"
        [disabled]="busy()"
        [attr.aria-busy]="busy()"
        (calmTap)="enter.emit()"
      >
        {{ 'login-phone.ENTER' | translate }}
      </button>
      <p class="second">
        @if (left()) {
          {{ 'login-phone.resend' | translate }} : <span class="figures">{{ left() }}</span>
        } @else if (!busy()) {
          {{ 'login2.Did not receive the verification code' | translate }}
          <button type="button" class="link" (click)="resend.emit()">
            {{ 'login2.Resend Again' | translate }}
          </button>
        }
      </p>
    </form>
  `,
  styles: `
    p {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: center;
      gap: 0 6px;
      min-height: var(--touch);
    }
  `,
})
export class CodeView {
  /** As the guest reads it: "+86 13912345601". */
  readonly phone = input.required<string>();
  readonly code = model.required<string>();
  /** Why the last code was refused; gone with the next digit. */
  readonly error = model('');
  /** How long until another code may be asked for; empty when it may. */
  readonly left = input('');
  readonly busy = input(false);
  readonly enter = output();
  readonly resend = output();
  private readonly field = viewChild.required(CodeField);

  constructor() {
    // For every code on its way, and after a wrong one. A sheet or a cover holds the focus until it has gone.
    const isOnItsWay = computed(() => !!this.left());
    effect((onCleanup) => {
      const isWrong = !!this.error();
      if (!isOnItsWay() && !isWrong) return;
      const timer = setTimeout(() => this.field().focus(), 500);
      onCleanup(() => clearTimeout(timer));
    });
  }
}
