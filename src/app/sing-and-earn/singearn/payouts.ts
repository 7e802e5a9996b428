/*
 * Offers packages of points against money and carries out the payout. The packages come from the
 * exchange desk and become tiles; a chosen one goes through payOut, which either asks the parent
 * to begin an application or exchanges the points, tells of the success and opens the receipt. The
 * edition decides number formats, the name of the points, the text after paying and where
 * converting leads.
 */
import { formatNumber } from '@angular/common';
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronDown, informationCircleOutline } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { shortNumber } from '../../core/texts/figures';
import { loading } from '../../core/http/loading';
import { Places } from '../../core/navigation/places';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { Guest } from '../../core/user/guest';
import { countryGemName } from '../../shared/payments/gems';
import { ExchangeDesk } from '../../shared/points/exchange-desk';
import { payout, summaryOf } from '../../shared/points/exchange';
import { PointPackage } from '../../shared/points/point-package';
import { withdrawalTerms } from '../../shared/points/withdrawal-terms';
import { FormattedText } from '../../ui/formatted-text';
import { Placeholder } from '../../ui/placeholder';
import { Point } from '../../ui/point';
import type { Payout } from './payout-receipt';

/**
 * Imported only once a payout has gone through. Payout above is imported as a type, so it does not
 * pull the component in early.
 */
const receipt = () => import('./payout-receipt').then((m) => m.PayoutReceipt);

/** Points become money, for those whose application was accepted. */
@Component({
  selector: 'app-payouts',
  imports: [FormattedText, IonIcon, Placeholder, Point, TranslatePipe],
  templateUrl: './payouts.html',
  styleUrl: './payouts.css',
})
export class Payouts {
  private readonly desk = inject(ExchangeDesk);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly places = inject(Places);
  private readonly sheets = inject(Sheets);
  private readonly translate = inject(TranslateService);
  private readonly store = this.edition.store;
  protected readonly isChina = this.edition.is('china');

  readonly isAccepted = input(false);
  /** Those who cannot be paid yet are told how to get there. */
  readonly apply = output();

  protected readonly settings = this.store.countrySettings.signal;
  protected readonly gemName = countryGemName();
  protected readonly terms = withdrawalTerms();
  protected readonly showsTerms = signal(false);
  protected readonly packages = loading(() => this.desk.packages('withdraw'), inject(Guest).uid);

  /**
   * Until the packages have come there are no tiles. Each tile keeps its pack, so that the choice
   * can be handed to payOut unchanged. For China, money of 12.34 reads "12.3" and missing money
   * "0".
   */
  protected readonly tiles = computed(() =>
    (this.packages.value() ?? []).map((pack) => ({
      pack,
      money: this.isChina ? formatNumber(pack.money ?? 0, 'en-US', '1.0-1') : shortNumber(pack.money),
      points: shortNumber(pack.kpoint, this.isChina ? 'points' : 'balance'),
    })),
  );

  constructor() {
    addIcons({ chevronDown, informationCircleOutline });
  }

  /**
   * The payout passed to the desk is the imported one, not this member, which differs by a single
   * capital. An empty reply ends the run with neither message nor receipt.
   */
  protected readonly payOut = oneAtATime(async (pack: PointPackage) => {
    if (!this.isAccepted()) return this.apply.emit();
    // A function, so that the currency, the names and the balance are read when the desk asks for
    // the rows, not when the payout begins.
    const rows = () => {
      const { displayCurrency: currency, currency: names } = this.settings();
      const pointName = this.isChina ? names?.kpoint : undefined;
      return summaryOf('withdraw', pack, {
        kgem: 0,
        kpoint: this.store.kpointBalance.value,
        currency,
        pointName,
      });
    };
    const reply = await this.desk.exchange<Payout>(payout, pack, rows);
    if (!reply) return;
    // Awaited, so the receipt opens only after the message call has settled.
    await this.dialogs.message({ icon: 'success', title: 'swal.Success', text: this.whenPaid() });
    await this.sheets.open(receipt, { payout: reply.data ?? {} });
  });

  protected convert(): void {
    if (this.isChina) void this.places.open('convertkgem');
    else void this.places.open('withdraw', { type: 'convert' });
  }

  /**
   * China's text is joined from two translated halves around the days, "15 - 45" when the setting
   * is empty. Elsewhere the key is returned as it stands, untranslated like the title beside it.
   */
  private whenPaid(): string {
    if (!this.isChina)
      return 'swal.Withdrawal process will take some time to process. For more information please read (The green i icon)';
    const days = this.settings().s2e_withdraw_period || '15 - 45';
    return this.translate.instant('swal.withdraw_1') + days + this.translate.instant('swal.withdraw_2');
  }
}
