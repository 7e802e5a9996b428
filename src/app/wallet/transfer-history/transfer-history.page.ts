/*
 * Loads the guest's transfers and shows them grouped by day, as sent or received. The reply passes
 * through `soundRecords` before anything is displayed, then `blocksOf` turns each record into a
 * row by way of `row`. The list is tied to the guest's uid, which also decides the direction of
 * every transfer. Since the texts and the language are signals, the rows are built anew when
 * either changes.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe, translate } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { receiptOutline } from 'ionicons/icons';
import { map } from 'rxjs';
import { Edition } from '../../core/edition';
import { ApiReply } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { goBack } from '../../core/navigation/go-back';
import { soundRecords } from '../../core/records/sound-records';
import { sameId } from '../../core/session/session-store';
import { Languages } from '../../core/texts/languages';
import { Guest } from '../../core/user/guest';
import { blocksOf } from '../../shared/points/day-pages';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { againWith } from '../again-with';
import { DayList, DayRow } from '../../ui/day-list';

/**
 * Only describes what `row` reads: the reply's `result` is typed as unknown, and nothing here
 * converts its fields.
 */
interface TransferRecord {
  receiveruid: string;
  receivername: string;
  giftername: string;
  amount: number;
  date: number;
}

/** Every transfer of gems between the guest and others. */
@Component({
  selector: 'app-transfer-history',
  imports: [DayList, IonContent, PageHeader, Placeholder, TranslatePipe],
  template: `
    <ui-page-header [heading]="'transfer-history.Transfers' | translate" (back)="back()" />
    <ion-content>
      <div class="column">
        <ui-day-list [days]="days()">
          <ui-placeholder
            icon="receipt-outline"
            nothing="transfer-history.No transfers yet"
            [state]="history.state()"
            (again)="history.again()"
          />
        </ui-day-list>
      </div>
    </ion-content>
  `,
})
export class TransferHistoryPage {
  private readonly backend = inject(Backend);
  private readonly edition = inject(Edition);
  private readonly languages = inject(Languages);
  private readonly nav = inject(NavController);
  private readonly guest = inject(Guest);

  /**
   * These four are signals and have to be created in field initializers, where injection is
   * possible. `row` calls them inside `days`, which makes the list follow the language.
   */
  private readonly to = translate('transfer-history.Transfer to');
  private readonly from = translate('transfer-history.Receive from');
  private readonly sent = translate('transfer-history.Transfer');
  private readonly received = translate('transfer-history.Receive');

  protected readonly history = loading(
    () =>
      this.backend
        .readReply<ApiReply & { result?: unknown }>('/userp2phistory')
        .pipe(map(({ result }) => soundRecords<TransferRecord>(result, 'date'))),
    this.guest.uid,
  );
  /**
   * Also depends on the guest's uid, because `row` reads it while this is being computed.
   */
  protected readonly days = computed(() =>
    blocksOf(this.history.value(), this.languages.current(), (record) => this.row(record)),
  );

  constructor() {
    addIcons({ receiptOutline });
    againWith(this.guest.user, this.history);
  }

  protected back(): Promise<void> {
    return goBack(this.nav, this.edition.path('transfer'));
  }

  private row({ receiveruid, receivername, giftername, amount, date }: TransferRecord): DayRow {
    // Only the receiver's id is compared: whatever did not go to the guest is shown as sent by the
    // guest. A record of 5 gems reads "+5 K GEM" with the giver's name on one side, and "-5 K GEM"
    // with the receiver's name on the other.
    const isReceived = sameId(receiveruid, this.guest.uid());
    return {
      title: isReceived ? `${this.from()} ${giftername}` : `${this.to()} ${receivername}`,
      note: isReceived ? this.received() : this.sent(),
      amount: `${isReceived ? '+' : '-'}${amount} K GEM`,
      sign: isReceived ? 1 : -1,
      time: date,
    };
  }
}
