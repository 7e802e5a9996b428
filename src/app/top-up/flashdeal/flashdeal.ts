/*
 * Shows the packages of a deal, grouped by category, in a sheet that answers with what the guest
 * wants. The opener hands in the title, the list and the end of the deal. The groups are worked
 * out from the list and the language, with the prices already written, and choosing a package
 * closes the sheet with that package as the answer.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { timeOutline } from 'ionicons/icons';
import { isOn } from '../../core/is-on';
import { injectClose } from '../../core/overlays/sheets';
import { Switch } from '../../core/records/settings';
import { Languages } from '../../core/texts/languages';
import { moneyText } from '../../core/texts/figures';
import { TopupPackage, goodsOf } from '../../shared/payments/goods';
import { Countdown } from '../../ui/countdown';
import { Gem } from '../../ui/gem';
import { SheetHead } from '../../ui/sheet-head';
import { byCategory } from '../by-category';

/** What the guest wants of a deal: one of its packages, or all that there is. */
export type DealWish = { mode: 'path' } | (TopupPackage & { mode: 'package'; time_limit: number });

/** Packages for a short time, over whatever the guest is looking at. */
@Component({
  selector: 'app-flashdeal',
  imports: [Countdown, DecimalPipe, Gem, IonIcon, SheetHead, TranslatePipe],
  templateUrl: './flashdeal.html',
  styleUrl: './flashdeal.css',
})
export class Flashdeal {
  private readonly language = inject(Languages).current;

  readonly title = input('');
  readonly list = input<TopupPackage[]>([]);
  /** When the deal ends. */
  readonly date_end = input(0);
  readonly countDown = input<Switch>(0);
  readonly close = injectClose<DealWish>();
  protected readonly counts = computed(() => isOn(this.countDown()));

  protected readonly groups = computed(() =>
    byCategory(this.list(), this.language()).map(({ category, packs }) => ({
      category,
      tiles: packs.map((pack) => {
        const goods = goodsOf(pack);
        const { amount, amountBefore, currency } = goods;
        // Amounts are in hundredths, so 12000 is written as 120. Without an earlier amount, or
        // with 0, no text is made and the value stays falsy for the template.
        const before = amountBefore && moneyText(amountBefore / 100, currency);
        return { pack, goods, before, price: moneyText(amount / 100, currency) };
      }),
    })),
  );

  constructor() {
    addIcons({ timeOutline });
  }

  protected choose(pack: TopupPackage): void {
    // mode and time_limit come after the spread, so they win over fields of the same name in the
    // package. The time limit is the deal's own end, or 0 if the opener gave none.
    void this.close({ ...pack, mode: 'package', time_limit: this.date_end() });
  }
}
