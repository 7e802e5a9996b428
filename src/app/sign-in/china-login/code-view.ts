/*
 * Shows the field for the code, a submit button and either the seconds left or a link to ask for
 * another code. It sends nothing itself: typed digits go to the parent through code, and enter and
 * resend ask the parent to act.
 */
import { Component, afterNextRender, inject, input, model, output, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CodeField } from '../../ui/code-field';
import { Countdown } from '../countdown';
import { SignInHead } from '../sign-in-head';

/** The code that the phone received, and the way to another one. */
@Component({
  selector: 'app-code-view',
  imports: [CodeField, SignInHead, TranslatePipe],
  template: `
    <form class="column" (submit)="$event.preventDefault(); enter.emit()">
      <app-sign-in-head
        [heading]="'login-phone.OTP' | translate"
        [subtitle]="('login-phone.sms' | translate) + ' ' + phone()"
      />
      <ui-code-field [label]="'login-phone.code' | translate" [(value)]="code" (complete)="enter.emit()" />
      <button type="submit" class="spot" [attr.aria-busy]="busy()">
        {{ 'login-phone.ENTER' | translate }}
      </button>
      <p class="second">
        @if (countdown.running()) {
          {{ 'login-phone.resend' | translate }} :
          <span class="figures">{{ countdown.left() }}</span>
          {{ 'login-phone.seconds' | translate }}
        } @else {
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
  /**
   * Injected, not made here, so a parent that provides and starts it moves the figures in this
   * view.
   */
  protected readonly countdown = inject(Countdown);

  /** As the guest reads it: "+86 13912345601". */
  readonly phone = input.required<string>();
  readonly code = model.required<string>();
  /**
   * Only marks the button for assistive technology; it still reacts, so the parent has to turn
   * away a second enter.
   */
  readonly busy = input(false);
  /**
   * Comes from the completed field as well as from the button, so one code can raise it twice.
   */
  readonly enter = output();
  readonly resend = output();
  private readonly field = viewChild.required(CodeField);

  constructor() {
    // Once the cover is gone, which holds the focus.
    afterNextRender(() => setTimeout(() => this.focus(), 500));
  }

  focus(): void {
    this.field().focus();
  }
}
