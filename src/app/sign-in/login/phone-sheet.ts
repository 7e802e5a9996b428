import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronBack } from 'ionicons/icons';
import { PhoneField } from '../calling-code/phone-field';
import { PhoneCode } from '../phone-code/phone-code';

/** How a sheet was left: a code may be sent, or the guest wants to sign up. */
export type SheetEnd = 'send' | 'signUp';

/** Asks for the number that a code goes to. Signing up differs in its words alone: the service knows who is new. */
@Component({
  selector: 'app-phone-sheet',
  imports: [IonIcon, PhoneField, TranslatePipe],
  template: `
    <form class="sheet" (submit)="$event.preventDefault(); send()">
      <header>
        <button type="button" class="round" [attr.aria-label]="'home2.Back' | translate" (click)="back()">
          <ion-icon name="chevron-back" aria-hidden="true" />
        </button>
        <h2>{{ (signUp() ? 'login2.Sign Up' : 'login2.Login with phone') | translate }}</h2>
      </header>
      <app-phone-field
        [label]="'login-phone.phone' | translate"
        [disabled]="code.busy()"
        [(value)]="code.phone"
      />
      <button
        type="submit"
        class="spot"
        [disabled]="code.busy() || !code.phone()"
        [attr.aria-busy]="code.busy()"
      >
        {{ (signUp() ? 'login2.Next' : 'login-email.Login') | translate }}
      </button>
      @if (signUp()) {
        <p class="second small-text">
          {{ 'login-phone.By' | translate }}
          <button type="button" (click)="terms('policy')">{{ 'login-phone.privacy' | translate }}</button>
          {{ 'login-phone.and' | translate }}
          <button type="button" (click)="terms('refund')">{{ 'login-phone.terms' | translate }}</button>.
        </p>
      } @else {
        <p class="second">
          {{ 'login2.no account' | translate }}
          <button type="button" class="link" [disabled]="code.busy()" (click)="close('signUp')">
            {{ 'login2.Sign Up' | translate }}
          </button>
        </p>
      }
    </form>
  `,
  styles: `
    header {
      display: flex;
      align-items: center;
      margin: -8px 0 0 -12px;
    }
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
  private readonly sheets = inject(ModalController);
  protected readonly code = inject(PhoneCode);

  readonly signUp = input(false);

  constructor() {
    addIcons({ chevronBack });
  }

  protected async send(): Promise<void> {
    if (await this.code.challenge()) await this.close('send');
  }

  protected async terms(type: 'policy' | 'refund'): Promise<void> {
    const { openTerms } = await import('../../info/terms/terms');
    await openTerms(type);
  }

  protected back(): void {
    this.code.phone.set('');
    void this.close();
  }

  /** The guest may have closed the sheet meanwhile. */
  protected async close(end?: SheetEnd): Promise<void> {
    await (await this.sheets.getTop())?.dismiss(end);
  }
}
