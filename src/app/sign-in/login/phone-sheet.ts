import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { injectClose } from '../../core/overlays/sheets';
import { Terms, TermsType } from '../../shared/terms/terms';
import { PhoneField } from '../../shared/calling-code/phone-field';
import { SheetHead } from '../../ui/sheet-head';
import { CaptchaProof } from '../phone-proof/captcha-proof';

/**
 * Asks for the number that a code goes to, and closes when one is on its way. Signing up differs in its words alone:
 * the service knows who is new. Closes with true for a guest who would rather sign up.
 */
@Component({
  selector: 'app-phone-sheet',
  imports: [PhoneField, SheetHead, TranslatePipe],
  template: `
    <form class="sheet" (submit)="$event.preventDefault(); send()">
      <ui-sheet-head
        [heading]="(signUp() ? 'login2.Sign Up' : 'login2.Login with phone') | translate"
        (closed)="back()"
      />
      <app-phone-field
        [label]="'login-phone.phone' | translate"
        [error]="proof.phoneError() | translate"
        [disabled]="proof.held()"
        [(value)]="proof.phone"
      />
      <button
        type="submit"
        class="spot"
        [disabled]="proof.held() || !proof.phone()"
        [attr.aria-busy]="proof.held()"
      >
        {{ (signUp() ? 'login2.Next' : 'login-email.Login') | translate }}
      </button>
      @if (signUp()) {
        <p class="second small-text">
          {{ 'login-phone.By' | translate }}
          <button type="button" (click)="read('policy')">
            {{ 'login-phone.privacy' | translate }}
          </button>
          {{ 'login-phone.and' | translate }}
          <button type="button" (click)="read('refund')">{{ 'login-phone.terms' | translate }}</button>.
        </p>
      } @else {
        <p class="second">
          {{ 'login2.no account' | translate }}
          <button type="button" class="link" [disabled]="proof.held()" (click)="close(true)">
            {{ 'login2.Sign Up' | translate }}
          </button>
        </p>
      }
    </form>
  `,
  styles: `
    p {
      text-align: center;
    }
    p.small-text button {
      min-height: 28px;
      text-decoration: underline;
      text-underline-offset: 3px;
    }
  `,
})
export class PhoneSheet {
  readonly close = injectClose<boolean>();
  protected readonly proof = inject(CaptchaProof);
  private readonly terms = inject(Terms);

  readonly signUp = input(false);

  protected async send(): Promise<void> {
    if (await this.proof.start('LOGIN')) await this.close();
  }

  protected read(type: TermsType): void {
    void this.terms.open(type);
  }

  protected back(): void {
    // A code that is on its way needs its number.
    if (!this.proof.held()) this.proof.phone.set('');
    void this.close();
  }
}
