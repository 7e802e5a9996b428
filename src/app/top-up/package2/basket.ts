import { Injectable, computed, effect, inject, signal, untracked } from '@angular/core';
import { Edition } from '../../core/edition';
import { isOn } from '../../core/is-on';
import { Guest } from '../../core/user/guest';
import { Receipt } from '../../shared/payments/purchase';

/** What the guest has settled for whatever they buy here; it outlives the sheet in which it was typed. */
@Injectable()
export class Basket {
  private readonly isChina = inject(Edition).is('china');
  private readonly guest = inject(Guest);

  /** The place of the chosen addition. */
  readonly addition = signal(0);
  readonly referral = signal('');
  readonly receipt = signal<Receipt>({ email: '', code: '', savecard: true });
  /** The country issues electronic receipts, or a payment has missed the address for one. */
  readonly wantsReceipt = computed(() => {
    const country = this.guest.country();
    return isOn(this.isChina ? country.showEInvoice : country['E-Invoice']) || !!this.receipt().missing;
  });

  constructor() {
    effect(() => {
      const { email = '', tappay_email, tappay_code = '' } = this.guest.user();
      const known = tappay_email || (this.isChina ? '' : email);
      untracked(() => this.receipt.update((typed) => ({ ...typed, email: known, code: tappay_code })));
    });
  }
}
