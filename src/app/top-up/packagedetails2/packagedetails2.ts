/*
 * Sells a single package given by its opener, which may come in the shape of either edition. The
 * package is first turned into common goods, and gems, tier and purchase are computed from these,
 * so the rest need not know the edition. Referral and receipt are signals of this sheet alone; the
 * receipt starts from the guest's stored details when the sheet is made and does not follow later
 * changes to them.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { injectClose } from '../../core/overlays/sheets';
import { Guest } from '../../core/user/guest';
import {
  ChinaTopupPackage,
  TopupPackage,
  chinaGoodsOf,
  goodsOf,
  purchaseOf,
} from '../../shared/payments/goods';
import { PaymentDesk } from '../../shared/payments/payment-desk';
import { Receipt } from '../../shared/payments/purchase';
import { WaysToPay } from '../../shared/payments/ways-to-pay';
import { Field } from '../../ui/field';
import { Gem } from '../../ui/gem';
import { SheetHead } from '../../ui/sheet-head';

/**
 * Keyed by the exact product id; an id that is not listed ends up as 'plain' in tier.
 */
const tiers: Record<string, string | undefined> = {
  topup100: 'basic',
  topup1000: 'standard',
  topup10000: 'premium',
};

/** Sells one package, over whatever page the guest is on. */
@Component({
  selector: 'app-packagedetails2',
  imports: [DecimalPipe, Field, Gem, IonContent, SheetHead, TranslatePipe, WaysToPay],
  templateUrl: './packagedetails2.html',
  styleUrl: './packagedetails2.css',
})
export class Packagedetails2 {
  private readonly isChina = inject(Edition).is('china');
  private readonly guest = inject(Guest);
  protected readonly busy = inject(PaymentDesk).busy;

  readonly details = input.required<TopupPackage | ChinaTopupPackage>();
  /** The campaign that the package belongs to. */
  readonly id = input<number | string | null>(null);
  readonly close = injectClose();

  /**
   * The casts rely on the opener giving the package shape of the running edition, since nothing is
   * checked here. Only the international form takes the campaign id.
   */
  protected readonly goods = computed(() =>
    this.isChina
      ? chinaGoodsOf(this.details() as ChinaTopupPackage)
      : goodsOf(this.details() as TopupPackage, this.id()),
  );
  /**
   * With a bonus, the sum is built from its parts: a base of 100 and a bonus of 20 give 120.
   * Without a pack, or with a bonus of 0, the gems of the goods count as they are.
   */
  protected readonly gems = computed(() => {
    const { gems, pack } = this.goods();
    return pack?.kcash_bonus ? (pack.kcash_base ?? 0) + pack.kcash_bonus : gems;
  });
  protected readonly tier = computed(() => tiers[this.goods().productId ?? ''] ?? 'plain');
  protected readonly tax = computed(() => this.guest.country().sst ?? 0);
  protected readonly user = this.guest.user;
  protected readonly referral = signal('');
  /** Outside the shop, nobody is taken to want the receipt at the account's own address. */
  private readonly receipt = signal<Receipt>({
    email: this.guest.user().tappay_email ?? '',
    code: this.guest.user().tappay_code ?? '',
    savecard: true,
  });
  /**
   * Referral and receipt go in as signals, not as values, so this computation does not itself read
   * what the guest types.
   */
  protected readonly purchase = computed(() =>
    purchaseOf(this.goods(), {
      caller: 'deal',
      tax: this.tax(),
      referral: this.referral,
      receipt: this.receipt,
    }),
  );
}
