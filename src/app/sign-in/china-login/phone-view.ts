/*
 * Takes the phone number and the consent to the terms, and offers sign-in by email as the other
 * way. Nothing is checked here: both values flow back to the parent through models, and confirm or
 * email tells it to act on them.
 */
import { Component, input, model, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CalmTap } from '../../ui/calm-tap';
import { Check } from '../../ui/check';
import { PhoneField } from '../../shared/calling-code/phone-field';
import { SignInFoot } from '../sign-in-foot';
import { SignInHead } from '../sign-in-head';
import { policyUrl, terms } from './privacy';

/** Where the code shall go. */
@Component({
  selector: 'app-phone-view',
  imports: [CalmTap, Check, PhoneField, SignInFoot, SignInHead, TranslatePipe],
  template: `
    <form class="column" (submit)="$event.preventDefault()">
      <app-sign-in-head
        [heading]="'login-phone.Welcome' | translate"
        [subtitle]="'login-phone.Please' | translate: { Karvio: 'KARVIO' }"
      />
      <app-phone-field [label]="'login-phone.phone' | translate" [(value)]="phone" />
      <ui-check [(value)]="agreed">
        {{ 'china-login.I have read and agree to the' | translate }}
        <a [href]="policyUrl" (click)="terms($event)">{{ 'china-login.terms and policy' | translate }}</a>
      </ui-check>
      <button
        type="submit"
        class="spot"
        [disabled]="busy()"
        [attr.aria-busy]="busy()"
        (calmTap)="confirm.emit()"
      >
        {{ 'login-phone.Confirm' | translate }}
      </button>
      <button type="button" class="link" [disabled]="busy()" (click)="email.emit()">
        {{ 'login2.Login with email' | translate }}
      </button>
      <app-sign-in-foot class="foot" />
    </form>
  `,
  styles: `
    .link {
      align-self: center;
      margin-top: -8px;
    }
    a {
      padding-block: 12px;
      color: var(--text);
    }
  `,
})
export class PhoneView {
  readonly phone = model.required<string>();
  readonly agreed = model.required<boolean>();
  /**
   * Disables both buttons, so neither a second code nor the email way can start from here during a
   * request.
   */
  readonly busy = input(false);
  /**
   * Raised by the button's calmTap; the form's submit handler only keeps the browser from loading
   * the page anew.
   */
  readonly confirm = output();
  readonly email = output();

  /**
   * Templates see only members of the class, hence these two copies of imported names.
   */
  protected readonly policyUrl = policyUrl;
  protected readonly terms = terms;
}
