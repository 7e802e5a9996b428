/*
 * Lists what the guest has redeemed, grouped into days. One request brings the redemptions for a
 * country; the sound ones are turned into rows by row() and put into day blocks in the current
 * language. The placeholder follows the state of the same request and can start it again.
 */
import { formatNumber } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe, translate } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { ticketOutline } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { injectClose } from '../../core/overlays/sheets';
import { soundRecords } from '../../core/records/sound-records';
import { Redemption } from '../../core/records/user';
import { Languages } from '../../core/texts/languages';
import { blocksOf } from '../../shared/points/day-pages';
import { DayList, DayRow } from '../../ui/day-list';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';

/** What the guest has redeemed, day by day, and what it cost. */
@Component({
  selector: 'app-marketplacehistory',
  imports: [DayList, IonContent, PageHeader, Placeholder, TranslatePipe],
  template: `
    <ui-page-header [heading]="'marketplacehistory.My History' | translate" (back)="back()" />
    <ion-content>
      <div class="column">
        <ui-day-list [days]="days()">
          <ui-placeholder
            icon="ticket-outline"
            nothing="marketplacehistory.nothing"
            [rows]="10"
            [state]="redemptions.state()"
            (again)="redemptions.again()"
          />
        </ui-day-list>
      </div>
    </ion-content>
  `,
})
export class MarketplacehistoryPage {
  private readonly backend = inject(Backend);
  /**
   * Read once when the page is built; a later change of country does not alter the request.
   */
  private readonly country = inject(Edition).country();
  private readonly languages = inject(Languages);
  readonly back = injectClose(inject(Edition).tab('profile'));

  /**
   * These are signals, read anew in row(); as row() runs inside the computed days, a change of
   * language reaches the finished rows.
   */
  private readonly redeemed = translate('marketplace.redeemed');
  private readonly voucher = translate('marketplace.voucher');
  private readonly kind = translate('marketplace.K Store Voucher');

  protected readonly redemptions = loading(() =>
    this.backend.read<Redemption[]>(
      '/api/getRedemptionByUid',
      { country: this.country },
      { verdict: 'ignored' },
    ),
  );
  /**
   * The grouping goes by day, so the records are checked for a date first.
   */
  protected readonly days = computed(() =>
    blocksOf(soundRecords<Redemption>(this.redemptions.value(), 'date'), this.languages.current(), (one) =>
      this.row(one),
    ),
  );

  constructor() {
    addIcons({ ticketOutline });
  }

  private row({ title, kpoint }: Redemption): DayRow {
    // A record without kpoint counts as 0, and its row reads '- 0 K POINT'.
    const cost = kpoint ?? 0;
    // For 1234.5 the amount is '- 1,234.5 K POINT': '1.0-3' allows up to three decimals, and en-US
    // sets the comma whatever the guest's language. The number in sign is negative to match,
    // -1234.5.
    return {
      title: `${this.redeemed()} ${title} ${this.voucher()}`,
      note: this.kind(),
      amount: `- ${formatNumber(cost, 'en-US', '1.0-3')} K POINT`,
      sign: -cost,
    };
  }
}
