/*
 * Offers two ways to start a transfer, as tabs: searching for a receiver, or showing a code that
 * others scan. The signal `tab` is shared by the segment, which writes it, and the template, which
 * shows one part or the other. The search is merely hidden on the other tab and so keeps its
 * state, while the code card is created anew each time. The balance above both comes straight from
 * the store.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { receiptOutline } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { goBack } from '../../core/navigation/go-back';
import { Places } from '../../core/navigation/places';
import { Guest } from '../../core/user/guest';
import { translatedChoices } from '../../core/texts/translated-choices';
import { CodeCard } from '../../shared/people/code-card';
import { ReceiverSearch } from '../../shared/transfers/receiver-search';
import { Gem } from '../../ui/gem';
import { PageHeader } from '../../ui/page-header';
import { Segment } from '../../ui/segment';

/** Where a transfer begins: the guest finds who gets the gems, or shows the code that gets them some. */
@Component({
  selector: 'app-transfer',
  imports: [
    CodeCard,
    DecimalPipe,
    Gem,
    IonContent,
    IonIcon,
    PageHeader,
    ReceiverSearch,
    Segment,
    TranslatePipe,
  ],
  template: `
    <ui-page-header [heading]="'transfer.transfer' | translate" (back)="back()">
      <button
        type="button"
        class="round"
        [attr.aria-label]="'transfer-history.Transfers' | translate"
        (click)="places.open('transfer-history')"
      >
        <ion-icon name="receipt-outline" aria-hidden="true" />
      </button>
    </ui-page-header>
    <ion-content>
      <div class="column">
        <p class="balance figures"><ui-gem />{{ balance() | number }}</p>
        <ui-segment [label]="'transfer.transfer' | translate" [choices]="tabs()" [(value)]="tab" />
        <app-receiver-search [hidden]="tab() !== 'transfer'" />
        @if (tab() === 'receive') {
          <app-code-card [holder]="user()" [text]="code()">
            <p class="second">
              {{ 'transfer.Scan to receive K GEM' | translate }}&nbsp;<ui-gem aria-hidden="true" />
            </p>
          </app-code-card>
        }
      </div>
    </ion-content>
  `,
  styles: `
    .balance {
      display: flex;
      align-items: center;
      align-self: center;
      gap: 8px;
      padding: 8px 18px;
      border-radius: 999px;
      background: var(--card);
      font-weight: 700;
    }
  `,
})
export class TransferPage {
  private readonly edition = inject(Edition);
  private readonly nav = inject(NavController);
  protected readonly places = inject(Places);
  protected readonly user = inject(Guest).user;
  /**
   * The store's own signal, not a copy, so the figure changes as soon as the store does.
   */
  protected readonly balance = this.edition.store.kgemBalance.signal;

  /**
   * Has to be one of the keys in `tabs`; the template compares it with the same two words.
   */
  protected readonly tab = signal('transfer');
  protected readonly tabs = translatedChoices([
    ['transfer', 'transfer.Transfer'],
    ['receive', 'transfer.Receive'],
  ]);
  /**
   * The text inside the QR code, for uid "42" {"uid":"42","type":"receive"}. As a computed it
   * follows the user, should the uid arrive or change while the page is open.
   */
  protected readonly code = computed(() => {
    const { uid } = this.user();
    // Without a uid no JSON is made, so the card gets an empty value rather than a code that names
    // nobody.
    return uid && JSON.stringify({ uid, type: 'receive' });
  });

  constructor() {
    addIcons({ receiptOutline });
  }

  protected back(): Promise<void> {
    return goBack(this.nav, this.edition.path('package2'));
  }
}
