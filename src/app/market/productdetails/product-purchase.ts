/*
 * Buys the one product that a page offers. The page stands behind ProductOffer, and product and
 * balance are derived from its signals, so nothing is copied here. confirm() checks the address,
 * sends the order and, once accepted, brings the bag up to date; its result tells the caller
 * whether another try makes sense. Whether the guest can afford the product is a separate question
 * that confirm() does not ask, so it is left to the caller.
 */
import { Injectable, Signal, computed, inject } from '@angular/core';
import { Edition } from '../../core/edition';
import { fallsShort } from '../../core/held';
import { ApiReply } from '../../core/http/api-reply';
import { Backend, Outcome, isUnsure, reasonOf } from '../../core/http/backend';
import { injectLater } from '../../core/inject-later';
import { Dialogs } from '../../core/overlays/dialogs';
import { DeliveryAddress } from '../../core/records/market';
import { Redemption, Voucher } from '../../core/records/user';
import { ChinaDataService } from '../../core/session/china-data.service';
import { Here } from '../../core/session/here';
import { UserLoader } from '../../core/user/user-loader';
import { ShelfProduct } from '../../shared/market/product';

/** China's reply brings what was made of the purchase. */
type PurchaseReply = ApiReply<Voucher & Redemption> & { type?: string };

/** What the page offers, and where it would be sent. */
export abstract class ProductOffer {
  abstract readonly product: Signal<ShelfProduct | undefined>;
  abstract readonly address: Signal<DeliveryAddress | undefined>;
}

/** One product on its way into the guest's bag. The product's page provides it. */
@Injectable()
export class ProductPurchase {
  private readonly backend = inject(Backend);
  private readonly china = inject(ChinaDataService);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly loader = inject(UserLoader);

  /**
   * Looked up later, not now: the page that is the offer injects this service while it is being
   * built itself, and asking for it here would go round in a circle.
   */
  private readonly offer = injectLater(ProductOffer);
  readonly product = computed(() => this.offer().product());

  readonly isDelivered = computed(() => this.product()?.record.delivery_method === 'Delivery');
  /**
   * Gives the store's entry and not its number, because fallsShort() takes the entry; balance
   * reads the number from it.
   */
  private readonly points = computed(() =>
    this.product()?.points === 'hpoint' ? this.edition.store.hpointBalance : this.edition.store.kpointBalance,
  );
  readonly balance = computed(() => this.points().signal());

  isAffordable(): boolean {
    // Without a product the price is Infinity, not 0, so a missing product does not pass as free.
    return !fallsShort(this.points(), this.product()?.toPay ?? Infinity);
  }

  /** "bought", or "open" for one that can be tried again; after "lost" nobody knows. */
  async confirm(): Promise<'bought' | 'open' | 'lost'> {
    const product = this.product();
    if (!product) return 'open';
    const address = this.offer().address();
    // A delivery without an address stops here, before anything is sent; the address! below relies
    // on this.
    if (this.isDelivered() && !address) {
      this.dialogs.toast({ message: 'productdetails.Missing delivery address' });
      return 'open';
    }
    const path = product.points === 'kpoint' ? '/user/getKPVoucher' : '/user/getHPVoucher';
    // The key is the product_id that the page was opened with. An empty location goes out as null.
    const order = {
      delivery_address: this.isDelivered() ? addressLine(address!) : '',
      location: this.here.location || null,
      id: product.key,
    };
    const outcome = await this.backend.send<PurchaseReply>(path, order, { cover: true });
    if (outcome.is === 'accepted') {
      this.putIntoBag(outcome.reply);
      return 'bought';
    }
    // Has to come before the error message: the purchase may have gone through, and 'open' would
    // invite a second payment.
    if (isUnsure(outcome)) return 'lost';
    void this.dialogs.message({ icon: 'error', title: 'swal.Error', text: whyUnsold(outcome) });
    return 'open';
  }

  private putIntoBag({ type, data }: PurchaseReply): void {
    // Outside China the reply is not used: redemptions and vouchers are loaded anew, without
    // waiting for them. In China the reply carries the new record, and type tells which list it
    // belongs to; a reply without data changes nothing.
    if (!this.edition.is('china')) this.loader.getRedemptionAndVoucher(this.edition.country());
    else if (data && type === 'voucher') this.china.addVouchers([data]);
    else if (data) this.china.addRedemption(data);
  }
}

/**
 * A refusal explains itself if its error is text, and gets a general line if it is not. An outcome
 * of another kind is put into words by reasonOf().
 */
function whyUnsold(outcome: Outcome<object>): string {
  if (outcome.is !== 'refused') return reasonOf(outcome);
  const { error } = outcome.reply;
  return typeof error === 'string' ? error : 'productdetails.Please try later.';
}

/**
 * '1 Main Road', '50000' and 'Selangor' give '1 Main Road, 50000, Selangor'. The page hands this
 * function to its template as well, so the line shown can match the one sent.
 */
export function addressLine({ full_address, postcode, state }: DeliveryAddress): string {
  return [full_address, postcode, state].join(', ');
}
