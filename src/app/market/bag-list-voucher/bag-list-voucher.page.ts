/*
 * Shows one voucher and works out from its type and status how far it has come. The entry is a
 * signal, so setting another one recomputes both flags and the view follows. Sharing hands the
 * current entry to a card in a sheet.
 */
import { DecimalPipe, TitleCasePipe } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Places } from '../../core/navigation/places';
import { Sheets, injectClose } from '../../core/overlays/sheets';
import { DayPipe } from '../../core/texts/day';
import { FormattedText } from '../../ui/formatted-text';
import { PageHeader } from '../../ui/page-header';
import { EntryPicture } from '../bag-list/entry-picture';
import { BagEntry, recipient, voucher } from '../bag-list/samples';

const shareCard = () => import('./share-card').then((m) => m.ShareCard);

/** A voucher of the bag to come, from the shelf to the guest's door. */
@Component({
  selector: 'app-bag-list-voucher',
  imports: [
    DayPipe,
    DecimalPipe,
    EntryPicture,
    FormattedText,
    IonContent,
    PageHeader,
    TitleCasePipe,
    TranslatePipe,
  ],
  templateUrl: './bag-list-voucher.page.html',
  styleUrl: './bag-list-voucher.page.css',
  providers: [Sheets],
})
export class BagListVoucherPage {
  /**
   * Comes from the page's own providers, so each page has an instance that Angular destroys
   * together with it.
   */
  private readonly sheets = inject(Sheets);
  protected readonly places = inject(Places);
  readonly back = injectClose('bag-list');

  readonly entry = signal<BagEntry>(voucher);
  protected readonly recipient = recipient;
  /** The staff scan it now. */
  protected readonly isScanned = computed(
    () => this.entry().type === 'qrscan' && this.entry().status === 'redeemed',
  );
  /**
   * Never true together with isScanned, as the two ask for different types. A "delivery" that is
   * "redeemed" leaves both false.
   */
  protected readonly isUnderway = computed(
    () => this.entry().type === 'delivery' && this.entry().status === 'delivery',
  );

  protected share(): void {
    void this.sheets.open(shareCard, { entry: this.entry() });
  }
}
