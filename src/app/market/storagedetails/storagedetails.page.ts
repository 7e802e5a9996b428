/*
 * Shows one voucher and runs the action that fits its kind and edition. China finds the voucher in
 * the store's list, while the international edition reads its details from the backend. From the
 * voucher come the delivery label, the button's word and the use, and act branches on that use to
 * the bar, the parcel tracking, the scanner or the staff. Actions that spend the voucher end by
 * going back, and those that fail leave the page open.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { copyOutline, ticketOutline } from 'ionicons/icons';
import { parcelTrackingUrl } from '../../../environments/environment';
import { Edition } from '../../core/edition';
import { voucherCode } from '../../core/id-codes';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { isOn } from '../../core/is-on';
import { oneAtATime } from '../../core/one-at-a-time';
import { CopiedText } from '../../core/overlays/copied-text';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets, injectClose } from '../../core/overlays/sheets';
import { Voucher } from '../../core/records/user';
import { sameId } from '../../core/session/session-store';
import { DayPipe } from '../../core/texts/day';
import { UserLoader } from '../../core/user/user-loader';
import { openUrl } from '../../device/browser';
import { StaffCodes } from '../../shared/rewards/staff-code';
import { FormattedText } from '../../ui/formatted-text';
import { PicturePage } from '../../ui/picture-page';
import { Placeholder } from '../../ui/placeholder';
import { bagLoading } from '../bag-loading';
import { WaysToStage } from '../ways-to-stage';
import { Bag } from './bag';
import { Freeflow } from './freeflow';
import { StaffRedemption } from './redemption';
import { useOf, buttonOf } from './voucher-use';

/**
 * Keyed by the values of delivery_method, so the spelling and the space in the second key matter.
 */
const deliveryLabels: Record<string, string> = {
  Delivery: 'productdetails.Delivery Item',
  'Self Pickup': 'productdetails.Self Pickup',
};

/** One voucher, and the way to use it. */
@Component({
  selector: 'app-storagedetails',
  imports: [DayPipe, FormattedText, IonIcon, PicturePage, Placeholder, TranslatePipe],
  templateUrl: './storagedetails.page.html',
  styleUrl: './storagedetails.page.css',
  providers: [Freeflow, WaysToStage, Sheets, StaffCodes, StaffRedemption],
})
export class StoragedetailsPage {
  private readonly backend = inject(Backend);
  private readonly bag = inject(Bag);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly freeflow = inject(Freeflow);
  private readonly loader = inject(UserLoader);
  private readonly toStage = inject(WaysToStage);
  private readonly redemption = inject(StaffRedemption);
  private readonly codes = inject(StaffCodes);
  protected readonly copied = inject(CopiedText);
  readonly back = injectClose(this.edition.tab('profile'));

  readonly voucher_id = input('');
  private readonly isChina = this.edition.is('china');
  /**
   * In China the id is undefined, because the voucher comes from the store there.
   */
  private readonly details = loading(
    (id: string) => this.backend.read<Voucher>('/api/getVoucherDetails', { id }, { verdict: 'ignored' }),
    computed(() => (this.isChina ? undefined : this.voucher_id())),
  );
  protected readonly loaded = this.isChina ? bagLoading() : this.details;
  /**
   * This is undefined while loading or when the list has no such id, so the values derived from it
   * must cope with that. The ids are compared with sameId, since the input is a string and a
   * voucher's id may be a number.
   */
  protected readonly voucher = computed(() =>
    this.isChina
      ? this.edition.store.voucherInfo.signal().find(({ id }) => sameId(id, this.voucher_id()))
      : this.details.value(),
  );

  /**
   * Derived from the input and not from the voucher, so the code does not wait for loading.
   */
  protected readonly code = computed(() => voucherCode(this.voucher_id()));
  protected readonly delivery = computed(() => {
    const method = this.voucher()?.delivery_method;
    if (!method) return undefined;
    // An unfamiliar method gets no label in China and the "unknown" label elsewhere.
    return deliveryLabels[method] ?? (this.isChina ? undefined : 'productdetails.Unknown Delivery Method');
  });
  protected readonly use = computed(() => {
    const voucher = this.voucher();
    return voucher && useOf(voucher, this.edition.name);
  });
  protected readonly word = computed(() => buttonOf(this.voucher()));

  constructor() {
    addIcons({ copyOutline, ticketOutline });
  }

  /** What the button does for each kind of voucher. */
  protected readonly act = oneAtATime(async (voucher: Voucher) => {
    // The use 'wait' has no case, so the button does nothing then. 'freeflow', 'credit' and 'claw'
    // come up in the international edition alone, as useOf skips those checks for China.
    switch (this.use()) {
      case 'freeflow':
        // The page is left only once the voucher is spent; a declined question or a failed attempt
        // keeps it open.
        if (await this.freeflow.start(voucher)) await this.leave();
        break;
      case 'credit':
        await this.dialogs.message({ icon: 'warning', text: 'swal.Please show your voucher to our staff' });
        break;
      case 'track':
        await openUrl(parcelTrackingUrl);
        break;
      case 'claw':
        this.toStage.scanMachine();
        break;
      case 'redeem':
        // With the setting on, the international edition shows a code for the staff to scan.
        // China, and countries with the setting off, have the passcode typed on the phone.
        if (!this.isChina && isOn(this.edition.store.countrySettings.value.showQRredeem))
          await this.showStaff(voucher);
        else if (await this.redemption.redeem(voucher)) await this.leave();
    }
  });

  /** Nobody tells the phone when the staff have scanned the code: the bag no longer holds the voucher then. */
  private async showStaff({ userid: uid }: Voucher): Promise<void> {
    await this.codes.show({ no: this.voucher_id(), uid, action: 'voucherRedeem' });
    // The comparison is with false on purpose: undefined means that the bag could not be loaded,
    // and that must not be announced as a redemption.
    if ((await this.bag.holds(this.voucher_id())) !== false) return;
    void this.dialogs.message({ icon: 'success', title: 'swal.This voucher is redeemed successfully' });
    // The bag has just been loaded by holds, so this goes straight back without the reload in
    // leave.
    await this.back();
  }

  private async leave(): Promise<void> {
    // The reload is started but not awaited, so going back does not wait for it.
    if (!this.isChina) this.loader.getRedemptionAndVoucher(this.edition.country());
    await this.back();
  }
}
