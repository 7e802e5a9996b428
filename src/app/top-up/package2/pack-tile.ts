/*
 * Draws one package and reports that it was chosen; what happens then is up to the parent. The
 * prices, the size and the ribbons are worked out from the goods, the edition and the guest's SVIP
 * place, while the goods' colours go to the host as CSS variables.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { moneyText } from '../../core/texts/figures';
import { Goods } from '../../shared/payments/goods';
import { Gem } from '../../ui/gem';
import { OwnSvip } from '../../shared/people/svip-place';

/** A package on the shelf: how many gems, for how much, and what else it does. */
@Component({
  selector: 'app-pack-tile',
  imports: [DecimalPipe, Gem, TranslatePipe],
  templateUrl: './pack-tile.html',
  styleUrl: './pack-tile.css',
  host: {
    '[class.large]': 'isLarge()',
    '[style.--ground]': 'goods().colours?.ground',
    '[style.--gems]': 'goods().colours?.gems',
    '[style.--money]': 'goods().colours?.money',
  },
})
export class PackTile {
  readonly goods = input.required<Goods>();
  readonly isDeal = input(false);
  readonly choose = output();

  protected readonly isChina = inject(Edition).is('china');
  private readonly svip = inject(OwnSvip).place;
  /**
   * Large tiles exist only for China's deals. The same package outside a deal is drawn in the
   * usual size.
   */
  protected readonly isLarge = computed(() => this.isDeal() && this.isChina && this.goods().large);
  /** What the operators say of a campaign's package, or what any other would do for the guest's SVIP level. */
  protected readonly ribbons = computed((): { text: string; level?: number }[] => {
    const { level, keepsWith, reachesNextWith } = this.svip();
    const { gems, label } = this.goods();
    // A deal never gets the SVIP ribbons: it shows its own label on a large tile, or nothing.
    if (this.isDeal()) return this.isLarge() && label ? [{ text: `package2.${label}` }] : [];
    // Both can apply at once. At level 3, a package that is enough for both gives one ribbon to
    // maintain 3 and one to become 4.
    return [
      ...(keepsWith(gems) ? [{ text: 'package2.Buy now to maintain', level }] : []),
      ...(reachesNextWith(gems) ? [{ text: 'package2.Buy now to become', level: level + 1 }] : []),
    ];
  });
  protected readonly price = computed(() => moneyText(this.goods().amount / 100, this.goods().currency));
  /**
   * Empty without an earlier amount; otherwise hundredths are turned into money, 9900 into 99.
   */
  protected readonly before = computed(() => {
    const { amountBefore, currency } = this.goods();
    return amountBefore ? moneyText(amountBefore / 100, currency) : '';
  });
}
