/*
 * Decides what a tap on a product does: a message if it is sold out, otherwise its page with the
 * key and the kind of payment.
 */
import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { Places } from '../../core/navigation/places';
import { Dialogs } from '../../core/overlays/dialogs';
import { ShelfProduct } from './product';

/** From the shelf to a product's own page, if there is any left. */
@Injectable({ providedIn: 'root' })
export class ProductDoor {
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly places = inject(Places);
  private readonly translate = inject(TranslateService);

  open({ key, title, soldOut, points, record }: ShelfProduct): void {
    if (soldOut) {
      const name = title + this.translate.instant('swal.is out of stock');
      void this.dialogs.message({ icon: 'error', title: name });
      return;
    }
    // China hands on the payment method of the record as it is; elsewhere the currency of the
    // shelf decides, so a product shown for 'kpoint' opens with 'kp'.
    const type = this.edition.is('china') ? record.payment_method : points === 'kpoint' ? 'kp' : 'hp';
    void this.places.open('productdetails', { product_id: key, type });
  }
}
