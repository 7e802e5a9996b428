import { Injectable, computed, effect, inject, signal, untracked } from '@angular/core';
import { Edition } from '../../core/edition';
import { Guest } from '../../core/user/guest';
import { Checkout } from '../../shared/payments/checkout';
import { ChosenAddition } from '../../shared/payments/goods';
import { Receipt } from '../../shared/payments/purchase';

/** What the guest has settled for whatever they buy here; it outlives the sheet in which it was typed. */
@Injectable()
export class Basket {
  private readonly isChina = inject(Edition).is('china');
  private readonly checkout = inject(Checkout);
  private readonly guest = inject(Guest);

  readonly addition = signal<ChosenAddition>(0);
  readonly referral = signal('');
  readonly receipt = signal<Receipt>({ email: '', code: '', savecard: true });
  /** The country issues electronic receipts, or a payment has missed the address for one. */
  readonly wantsReceipt = computed(() => this.checkout.issuesReceipts() || !!this.receipt().missing);

  private readonly email = computed(() => {
    const { email = '', tappay_email } = this.guest.user();
    return tappay_email || (this.isChina ? '' : email);
  });
  private readonly code = computed(() => this.guest.user().tappay_code ?? '');

  constructor() {
    // Other news of the guest's record leave alone what has been typed.
    effect(() => {
      const known = { email: this.email(), code: this.code() };
      untracked(() => this.receipt.update((typed) => ({ ...typed, ...known })));
    });
  }
}
