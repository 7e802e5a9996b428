/*
 * Lets the guest pick an amount and a remark and sends K GEM to one receiver, through a desk that
 * differs by edition. The page provides itself as `TransferAddress`, so `useruid` can be read by
 * whatever injects that token. Sending runs in a fixed order: package, receiver, confirmation
 * outside China, balance, then the desk's `send`. Its outcome either ends in a message or an offer
 * of the history, or goes on to the recent receivers and the desk's `conclude`.
 */
import { DecimalPipe, formatNumber } from '@angular/common';
import { Component, computed, forwardRef, inject, input, linkedSignal, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { personOutline } from 'ionicons/icons';
import { Edition, byEdition } from '../../core/edition';
import { fallsShort } from '../../core/held';
import { Refusal, isUnsure, reasonOf } from '../../core/http/backend';
import { goBack } from '../../core/navigation/go-back';
import { Places } from '../../core/navigation/places';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { RecentReceivers, TransferReceiver } from '../../shared/transfers/receivers';
import { TransferWay } from '../../shared/transfers/transfer-way';
import { Field } from '../../ui/field';
import { Gem } from '../../ui/gem';
import { PageHeader } from '../../ui/page-header';
import { Picture } from '../../ui/picture';
import { Placeholder } from '../../ui/placeholder';
import { SummaryRow } from '../../shared/points/summary-sheet';
import { ChinaTransferDesk } from './china-transfer-desk';
import { InternationalTransferDesk, TransferAddress } from './international-transfer-desk';
import { TransferDesk, TransferPackage, feeOf } from './transfer-desk';

const tooFew = "swal.Opps! You don't have enought K GEM to transfer!";
const summary = () => import('../../shared/points/summary-sheet').then((m) => m.SummarySheet);
/**
 * Grouped in the en-US way whatever the guest's language, with at most three decimals: 1234.5
 * becomes "1,234.5".
 */
const inFigures = (kgem: number) => formatNumber(kgem, 'en-US', '1.0-3');

/** How many gems somebody gets, and a word with them. */
@Component({
  selector: 'app-transfer-amount',
  imports: [DecimalPipe, Field, Gem, IonContent, IonFooter, PageHeader, Picture, Placeholder, TranslatePipe],
  providers: [
    Sheets,
    { provide: TransferAddress, useExisting: forwardRef(() => TransferAmountPage) },
    byEdition(TransferDesk, { international: InternationalTransferDesk, china: ChinaTransferDesk }),
  ],
  templateUrl: './transfer-amount.page.html',
  styleUrl: './transfer-amount.page.css',
})
export class TransferAmountPage implements TransferAddress {
  protected readonly desk = inject(TransferDesk);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly nav = inject(NavController);
  private readonly places = inject(Places);
  private readonly sheets = inject(Sheets);
  private readonly translate = inject(TranslateService);
  private readonly way = inject(TransferWay);

  /** Who gets the gems; in China the page before has stored it. */
  readonly useruid = input('', { transform: (uid?: string) => uid ?? '' });

  protected readonly isChina = this.edition.is('china');
  /**
   * True only once the lookup has ended without a receiver; while it loads or after it failed,
   * nobody is reported missing.
   */
  protected readonly isNobody = computed(() => !this.desk.receiver() && this.desk.lookup.state() === 'there');
  protected readonly balance = this.edition.store.kgemBalance.signal;
  private readonly countries = this.edition.store.countriesInfo.signal;
  protected readonly flag = computed(
    () => this.countries().find(({ key }) => key === this.edition.country())?.icon,
  );
  /**
   * In China the first package is preselected, and the choice falls back to the first whenever the
   * packages change. Elsewhere no signal is read here, so a choice stays until `selectAmount`
   * replaces it.
   */
  protected readonly chosen = linkedSignal(() =>
    this.isChina ? this.desk.packages.value()?.[0] : undefined,
  );
  protected readonly remark = signal('');
  private readonly recent = inject(RecentReceivers);

  constructor() {
    addIcons({ personOutline });
  }

  protected selectAmount(pack: TransferPackage): void {
    this.chosen.set(pack);
  }

  /** From the tap until the answer has been dealt with: no second one goes out meanwhile. */
  protected readonly toTransfer = oneAtATime(async () => {
    // Read once: the summary, the balance check and the request all speak of the same package,
    // even if another is tapped meanwhile. A package of 0 gems counts as none.
    const pack = this.chosen();
    if (!pack?.kgem) return this.dialogs.message({ title: 'swal.Please select transfer amount' });
    // Whom the guest sees now gets the gems, whatever the page shows later.
    const receiver = this.desk.receiver();
    if (!receiver) return this.way.warn('transfer.No user found');
    if (!this.isChina && !(await this.isSure(pack, receiver))) return;
    // Checked after the summary has been accepted, so gems spent while it was open are taken into
    // account.
    if (fallsShort(this.edition.store.kgemBalance, pack.kgem)) {
      this.tell(tooFew);
      if (!this.isChina) await this.places.open('package2', { tab: 'package' });
      return;
    }
    // Kept in a constant because the field can change during the request, and `conclude` has to
    // show the text that was sent.
    const remark = this.remark();
    const outcome = await this.desk.send(pack, receiver, remark);
    // An unsure outcome leaves here, before the plain error messages, since those would invite a
    // second try.
    if (isUnsure(outcome)) return this.offerHistory();
    if (outcome.is === 'lost') return this.tell(reasonOf(outcome));
    if (outcome.is === 'refused') return this.tell(this.refusalOf(outcome.reply));
    this.recent.add(receiver);
    await this.desk.conclude(outcome.reply, pack, receiver, remark);
  });

  protected back(): Promise<void> {
    return goBack(this.nav, this.edition.path('transfer'));
  }

  private async isSure(pack: TransferPackage, { name = '' }: TransferReceiver): Promise<boolean> {
    // For 200 gems at 5 percent the fee is 10: the rows show 200, "- 10" and 190. Without a fee
    // the minus sign is left out.
    const fee = feeOf(pack);
    const rows: SummaryRow[] = [
      { label: 'transfer.phone', value: name },
      { label: 'transfer.Transfer K Gem', values: { kpoint: 'K POINT' }, value: inFigures(pack.kgem) },
      {
        label: 'transfer.Processing Fees',
        note: ` ${pack.fee}%`,
        value: (pack.fee ? '- ' : '') + inFigures(fee),
        look: 'less',
        ends: true,
      },
      { label: 'transfer.User will receive', value: inFigures(pack.kgem - fee), look: 'total' },
    ];
    // A sheet that closes without a truthy result counts as a no, and `toTransfer` then stops
    // without a message.
    return !!(await this.sheets.open(summary, { heading: 'transfer.Transfer Summary', rows: () => rows }));
  }

  private tell(title: string): void {
    // Not awaited, so the caller goes on while the message is still showing.
    void this.dialogs.message({ icon: 'error', title, lasts: 3000 });
  }

  /** The gems may have gone: a second try could send them again. */
  private async offerHistory(): Promise<void> {
    const looks = await this.dialogs.confirm({
      icon: 'error',
      title: 'swal.Something Went Wrong',
      text: 'transfer.Look into your transfers first',
      no: 'ui.Close',
      yes: 'transfer-history.Transfers',
    });
    if (looks) await this.places.open('transfer-history');
  }

  private refusalOf({ limitTime: seconds, message, success }: Refusal): string {
    // A waiting time goes before the backend's own message, and 0 seconds still counts as one.
    if (seconds != null) {
      const wait = 'swal.Opps! Please wait for {{seconds}} seconds to transfer K GEM';
      return this.translate.instant(wait, { seconds });
    }
    // Without a message, a reply that has a `success` field is read as too few gems, and one
    // without it gets the general error.
    return message || (success === undefined ? 'swal.Something Went Wrong' : tooFew);
  }
}
