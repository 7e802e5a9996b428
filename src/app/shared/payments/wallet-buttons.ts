/*
 * Draws a button for each wallet on offer for the purchase and hands a tap to Checkout together
 * with the purchase of that moment. Without a wallet neither the buttons nor the projected content
 * are rendered, so a heading placed inside disappears with them.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { logoApple, logoGoogle } from 'ionicons/icons';
import { Checkout } from './checkout';
import { WalletMethod } from './methods';
import { PhoneWallet } from './phone-wallet';
import { Purchase } from './purchase';

/** The wallets that this phone can pay with; what is projected stands above them. */
@Component({
  selector: 'app-wallet-buttons',
  imports: [IonIcon],
  template: `
    @if (wallets().length) {
      <ng-content />
      @for (wallet of wallets(); track wallet.key) {
        <button type="button" [attr.aria-label]="wallet.mark" (click)="pay(wallet)">
          <ion-icon [name]="wallet.mark === 'Apple Pay' ? 'logo-apple' : 'logo-google'" aria-hidden="true" />
          Pay
        </button>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 10px;
    }
    :host:empty {
      display: none;
    }
    /* As the makers of the wallets want their marks. */
    button {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: 6px;
      min-height: 52px;
      border-radius: var(--corner-s);
      background: #fff;
      color: #000;
      font-size: 1.125rem;
      font-weight: 600;
    }
  `,
})
export class WalletButtons {
  private readonly checkout = inject(Checkout);
  private readonly wallet = inject(PhoneWallet);

  readonly purchase = input.required<Purchase>();
  /**
   * Worked out again when the purchase changes, so a page may swap the purchase without building
   * the buttons anew.
   */
  protected readonly wallets = computed(() => this.wallet.offeredFor(this.purchase()));

  constructor() {
    // The template asks for `logo-apple` and `logo-google`; ionicons registers these camel-case
    // names under that spelling too. Without this the buttons would show no mark.
    addIcons({ logoApple, logoGoogle });
  }

  protected pay(wallet: WalletMethod): Promise<void> {
    return this.checkout.payByWallet(wallet, this.purchase());
  }
}
