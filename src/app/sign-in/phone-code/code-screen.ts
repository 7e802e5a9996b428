/*
 * Shows where the code was sent, takes its digits and offers another one when the countdown has
 * ended. All state lives in the injected `PhoneCode`: the field writes into its `veri_code`, and
 * the controls follow its `busy`, `countdown` and `proof`. The screen never verifies by itself; it
 * emits `enter` and leaves the rest to the page. Going back calls `cancel`, which clears the code
 * and what was sent.
 */
import { Component, DestroyRef, inject, output, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { CalmTap } from '../../ui/calm-tap';
import { CodeField } from '../../ui/code-field';
import { PageHeader } from '../../ui/page-header';
import { StageLight } from '../../ui/stage-light';
import { PhoneCode } from './phone-code';

/** Takes the code that was sent to the page's `PhoneCode`; the page verifies it and goes on. */
@Component({
  selector: 'app-code-screen',
  imports: [IonContent, TranslatePipe, CalmTap, CodeField, PageHeader, StageLight],
  template: `
    <ui-page-header (back)="code.cancel()" />
    <ion-content>
      <ui-stage-light slot="fixed" />
      <form class="column" (submit)="$event.preventDefault()">
        <header>
          <h1>{{ 'login-phone.OTP' | translate }}</h1>
          <p class="second">
            {{ 'login-phone.sms' | translate }}
            <strong class="figures">{{ code.callingCode.code() }} {{ code.phone() }}</strong>
          </p>
        </header>
        <ui-code-field
          [label]="'login-phone.code' | translate"
          [(value)]="code.veri_code"
          (complete)="enter.emit()"
        />
        <p class="second">
          @if (code.countdown.running()) {
            {{ 'login-phone.resend' | translate }} : <span class="figures">{{ code.countdown.text() }}</span>
          } @else if (!code.proof()) {
            {{ 'login-phone.Did not receive the verification code' | translate }}
            <button type="button" class="link" [disabled]="code.busy()" (click)="code.send()">
              {{ 'login2.Resend Again' | translate }}
            </button>
          }
        </p>
        <button
          type="submit"
          class="spot"
          [disabled]="code.busy()"
          [attr.aria-busy]="code.busy()"
          (calmTap)="enter.emit()"
        >
          {{ 'login-phone.ENTER' | translate }}
        </button>
      </form>
    </ion-content>
  `,
  styles: `
    :host {
      display: contents;
    }
    header p {
      margin-top: 8px;
    }
    header strong {
      white-space: nowrap;
      color: var(--text);
    }
    form > p {
      min-height: var(--touch);
      align-content: center;
      text-align: center;
    }
  `,
})
export class CodeScreen {
  /**
   * No provider is listed in this component, so the page has to provide it. Both then work on the
   * same instance, which is what lets the page verify the digits typed here.
   */
  protected readonly code = inject(PhoneCode);
  /**
   * A required query throws when it is read before the view exists. Here it is read only in the
   * timer, well after the constructor.
   */
  private readonly field = viewChild.required(CodeField);
  /**
   * Fires when the last digit is typed and again when the button is pressed, so one code can bring
   * it twice. `PhoneCode.verify` copes with that through `busy` and the kept `proof`.
   */
  readonly enter = output();

  constructor() {
    // The cover of the request holds the focus until it has gone.
    const timer = setTimeout(() => this.field().focus(), 600);
    // Without this, leaving within 600 ms would have the timer reach for a field whose screen is
    // gone.
    inject(DestroyRef).onDestroy(() => clearTimeout(timer));
  }
}
