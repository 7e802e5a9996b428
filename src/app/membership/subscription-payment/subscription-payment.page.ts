/*
 * Draws the ways to pay as a radio group, with a renewal check and a button that opens
 * `subscription-success`. The list, the marked choice and the check are held in this class alone:
 * taps write to two signals, and the template reads them back to draw the marks. The button hands
 * on only the name of the next place, so neither signal leaves the page.
 */
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { cardOutline, logoApple, logoGoogle } from 'ionicons/icons';
import { Places } from '../../core/navigation/places';
import { injectClose } from '../../core/overlays/sheets';
import { Check } from '../../ui/check';
import { PageHeader } from '../../ui/page-header';

/** Shows how the ways to pay will stand side by side; it takes no payment. */
@Component({
  selector: 'app-subscription-payment',
  imports: [Check, IonContent, IonIcon, PageHeader, TranslatePipe],
  template: `
    <ui-page-header [heading]="'subscription-payment.Payment Methods' | translate" (back)="back()" />
    <ion-content>
      <div class="column">
        <p class="second">
          {{ 'subscription-payment.Select the payment method you want to use' | translate }}
        </p>
        <div role="radiogroup" [attr.aria-label]="'subscription-payment.Payment Methods' | translate">
          @for (method of methods; track method.name) {
            <button
              type="button"
              role="radio"
              [attr.aria-checked]="method.name === chosen()"
              (click)="chosen.set(method.name)"
            >
              <ion-icon [name]="method.icon" aria-hidden="true" />
              {{ method.name | translate }}
              <i aria-hidden="true"></i>
            </button>
          }
        </div>
        <div class="foot">
          <ui-check [(value)]="renews">{{
            'subscription-payment.Enable subscription auto renewal' | translate
          }}</ui-check>
          <button type="button" class="spot" (click)="places.open('subscription-success')">
            {{ 'subscription-payment.Purchase' | translate }}
          </button>
        </div>
      </div>
    </ion-content>
  `,
  styles: `
    [role='radiogroup'],
    .foot {
      display: grid;
      gap: 10px;
    }
    [role='radio'] {
      display: flex;
      align-items: center;
      gap: 14px;
      min-height: var(--row);
      padding: 10px 16px;
      border-radius: var(--corner-m);
      background: var(--card);
      font-weight: 600;
    }
    ion-icon {
      font-size: 1.5rem;
    }
    i {
      width: 22px;
      height: 22px;
      margin-left: auto;
      border: 2px solid var(--text-3);
      border-radius: 50%;
    }
    [aria-checked='true'] i {
      border: 7px solid var(--accent);
    }
  `,
})
export class SubscriptionPaymentPage {
  protected readonly places = inject(Places);
  readonly back = injectClose('subscription');

  /**
   * Each name serves three ends: it is the translation key, the tracking key of the loop and the
   * value kept in `chosen`, so no two may be alike. A name with no translation is shown as it
   * stands, which is how ngx-translate treats unknown keys unless told otherwise.
   */
  protected readonly methods = [
    { name: 'Apple Pay', icon: 'logo-apple' },
    { name: 'Google Pay', icon: 'logo-google' },
    { name: 'subscription-payment.Credit Card', icon: 'card-outline' },
  ];
  /**
   * Matches no method at first, so no radio starts out checked. A tap on the first one sets "Apple
   * Pay", its `aria-checked` turns true, and the style sheet draws the thick ring from that
   * attribute.
   */
  protected readonly chosen = signal('');
  protected readonly renews = signal(false);

  constructor() {
    // Ionicons also registers each under its dashed name, so `cardOutline` answers to
    // "card-outline". An icon added to `methods` must be added here too, or its place stays blank.
    addIcons({ cardOutline, logoApple, logoGoogle });
  }
}
