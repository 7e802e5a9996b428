/*
 * Shows one product and redeems it for points. The inputs product_id and type pick the record,
 * which in China may come from the store and otherwise is loaded; shelfProduct turns it into what
 * is shown. The page also serves as the ProductOffer from which ProductPurchase reads product and
 * address, so the two share signals instead of passing values. redeem() leads through balance
 * check, purchase and message to the bag.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, forwardRef, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { add, chevronForward, location } from 'ionicons/icons';
import { map } from 'rxjs';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { isOn } from '../../core/is-on';
import { Guest } from '../../core/user/guest';
import { Places } from '../../core/navigation/places';
import { injectOnceHere } from '../../core/navigation/still-here';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets, injectClose } from '../../core/overlays/sheets';
import { DeliveryAddress, MarketProduct } from '../../core/records/market';
import { sameId } from '../../core/session/session-store';
import { PointsPrice } from '../../shared/market/points-price';
import { Points, shelfProduct } from '../../shared/market/product';
import { ChinaProducts } from '../../shared/market/shelves';
import { FormattedText } from '../../ui/formatted-text';
import { PicturePage } from '../../ui/picture-page';
import { Placeholder } from '../../ui/placeholder';
import { ProductOffer, ProductPurchase, addressLine } from './product-purchase';

/**
 * Fetched when a purchase first asks for it, not with the page.
 */
const sheet = () => import('./purchase-sheet').then((m) => m.PurchaseSheet);

/** A product, and the way to have it for points. */
@Component({
  selector: 'app-productdetails',
  imports: [DecimalPipe, FormattedText, IonIcon, PicturePage, Placeholder, PointsPrice, TranslatePipe],
  templateUrl: './productdetails.page.html',
  styleUrl: './productdetails.page.css',
  providers: [
    { provide: ProductOffer, useExisting: forwardRef(() => ProductdetailsPage) },
    ProductPurchase,
    Sheets,
  ],
})
export class ProductdetailsPage implements ProductOffer {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  private readonly ofChina = inject(ChinaProducts);
  private readonly onceHere = injectOnceHere();
  private readonly sheets = inject(Sheets);
  protected readonly places = inject(Places);
  protected readonly purchase = inject(ProductPurchase);
  readonly back = injectClose(this.edition.tab('singearn'));

  readonly product_id = input('');
  /** "kp" or "hp"; in China "kpoint", or anything else for honor points. */
  readonly type = input('');
  protected readonly isChina = this.edition.is('china');
  /**
   * Without a type this gives 'kpoint' outside China but 'hpoint' in China, as the two branches
   * test for different words.
   */
  private readonly points = computed((): Points => {
    if (this.isChina) return this.type() === 'kpoint' ? 'kpoint' : 'hpoint';
    return this.type() === 'hp' ? 'hpoint' : 'kpoint';
  });

  protected readonly addresses = loading(() =>
    this.backend.read<DeliveryAddress[]>('/user/getAddress', {}, { verdict: 'needed' }),
  );
  /** China: the store page has loaded it. */
  private readonly known = computed(() =>
    this.isChina
      ? this.edition.store.KP_productInfo.signal().find(({ id }) => sameId(id, this.product_id()))
      : undefined,
  );
  /**
   * Two sources with one kind of result: China picks the product by id out of the whole list,
   * other editions ask for the single record. The computed at the end gives undefined for a
   * product already known, so there is nothing to load then.
   */
  protected readonly details = loading(
    (id: string) => {
      if (this.isChina)
        return this.ofChina
          .load()
          .pipe(map(({ products }) => products.find((product) => sameId(product.id, id))));
      // The ends of the two paths are spelled differently, so one cannot be formed from the other.
      const path = this.points() === 'hpoint' ? '/user/getHPProductsdetial' : '/user/getKPProductsdetail';
      return this.backend.read<MarketProduct>(path, { id }, { verdict: 'ignored' });
    },
    computed(() => (this.known() ? undefined : this.product_id())),
  );
  /**
   * The record from the store goes first; the loaded one fills in where there is none.
   */
  private readonly record = computed(() => this.known() ?? this.details.value());
  readonly product = computed(() => {
    const record = this.record();
    const product = record && shelfProduct(record, this.points(), this.edition.name);
    // The key becomes the id that the page was asked for, because confirm() sends the key as the
    // id of the order.
    return product && { ...product, key: this.product_id() };
  });
  /**
   * The first address marked as default. It is undefined while they load or if none is marked, and
   * confirm() then turns a delivery down.
   */
  readonly address = computed(() =>
    this.addresses.value()?.find(({ default_address }) => isOn(default_address)),
  );

  protected readonly addressLine = addressLine;
  protected readonly isReduced = computed(() => isOn(this.record()?.havediscount));

  constructor() {
    addIcons({ add, chevronForward, location });
  }

  /** Another address may be the default by now. */
  ionViewWillEnter(): void {
    this.addresses.again();
    // Reads the product again only if it has been loaded before; on a first entry there is no
    // value yet, and the request under way is left alone.
    if (this.details.value()) this.details.again();
  }

  protected readonly redeem = oneAtATime(async () => {
    const product = this.product();
    if (!product) return;
    // The balance below is judged after this wait; earlier it could be that of a guest who is not
    // loaded yet.
    await this.guest.arrived();
    // Outside China, a product of a type other than 'Voucher' skips both the balance check and the
    // sheet and goes straight to confirm().
    const isBilled = this.isChina || product.record.type === 'Voucher';
    if (isBilled && !this.purchase.isAffordable()) {
      // Ends here with nothing sent.
      return this.dialogs.message({ icon: 'error', title: 'swal.Opps', text: 'swal.Insufficient points' });
    }
    const result = isBilled ? await this.sheets.open(sheet) : await this.purchase.confirm();
    // The order may or may not have gone through, so the guest is pointed to the bag instead of
    // being asked to try again.
    if (result === 'lost') {
      await this.dialogs.message({
        icon: 'error',
        title: 'swal.Something Went Wrong',
        text: 'productdetails.It may be in your bag already',
      });
    }
    // Whatever is not 'bought' ends here, so 'lost' and 'open' keep the guest on the product.
    if (result !== 'bought') return;
    void this.dialogs.message({ icon: 'success', title: 'swal.Transaction Done' });
    // The message above is not waited for, so this step does not depend on the guest closing it.
    this.onceHere(() => this.places.openInstead('marketplacereward'));
  });
}
