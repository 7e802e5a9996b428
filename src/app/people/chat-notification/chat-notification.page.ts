/*
 * Loads the guest's notices, groups them by age and leads from a notice to its subject: an event's
 * page, a sheet of vouchers or the details of a guild. The loaded notices and the time from Rounds
 * together make the groups, so a new time can regroup them without a new request. The edition
 * decides which address is asked and whether a guild invitation leads anywhere.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronForward, notificationsOutline } from 'ionicons/icons';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { Rounds } from '../../core/http/rounds';
import { goBack } from '../../core/navigation/go-back';
import { Places } from '../../core/navigation/places';
import { Sheets } from '../../core/overlays/sheets';
import { soundRecords } from '../../core/records/sound-records';
import { ChinaDataService } from '../../core/session/china-data.service';
import { AgePipe } from '../../core/texts/age';
import { FollowButton } from '../../shared/people/follow-button';
import { followRequests } from '../../shared/people/follows';
import { Picture } from '../../ui/picture';
import { Placeholder } from '../../ui/placeholder';
import { PageHeader } from '../../ui/page-header';
import { NotificationItem, grouped, kindNames } from './notice';

/** What the house has told the guest, and who has begun to follow them. */
@Component({
  selector: 'app-chat-notification',
  imports: [
    AgePipe,
    FollowButton,
    IonContent,
    IonIcon,
    IonRefresher,
    IonRefresherContent,
    PageHeader,
    Picture,
    Placeholder,
    TranslatePipe,
  ],
  providers: [Rounds, Sheets],
  templateUrl: './chat-notification.page.html',
  styleUrl: './chat-notification.page.css',
})
export class ChatNotificationPage {
  private readonly backend = inject(Backend);
  private readonly china = inject(ChinaDataService);
  private readonly edition = inject(Edition);
  private readonly nav = inject(NavController);
  private readonly sheets = inject(Sheets);
  protected readonly places = inject(Places);
  protected readonly rounds = inject(Rounds);
  private readonly isChina = this.edition.is('china');

  protected readonly kindNames = kindNames;
  /** Both editions ask as China's does everywhere. */
  protected readonly followRequests = followRequests;
  /**
   * The edition is settled when the page is built, so one page asks the same address at each load.
   */
  protected readonly notices = loading(
    () =>
      this.backend.read<NotificationItem[]>(
        this.isChina ? '/user/getUserNotification' : '/api/userGetNotification',
      ),
    undefined,
    { staysCurrent: true },
  );
  /**
   * Type and date are named as what a record must have, because grouped sorts by date and view
   * chooses by type. The time is read inside the computed, so that a notice under 'Today' can move
   * on to 'Yesterday'.
   */
  protected readonly groups = computed(() =>
    grouped(soundRecords<NotificationItem>(this.notices.value(), 'type', 'date'), this.rounds.now()),
  );

  constructor() {
    addIcons({ chevronForward, notificationsOutline });
    // Rounds is provided by this component, so the reload is registered with the page's own
    // instance and not with one that other pages share.
    this.rounds.anew(() => this.notices.again());
  }

  /** An invitation may have been answered. */
  ionViewWillEnter(): void {
    // Ionic calls this at every entry, the first included. A first load that still runs is not
    // 'there' yet, so the check spares a second request; on a return from another page the notices
    // are loaded again.
    if (this.notices.state() === 'there') this.notices.again();
  }

  /**
   * Names the kinds that view has a branch for. A new kind has to be added in both places, or a
   * notice looks as if it led somewhere and does nothing, or the reverse.
   */
  protected leads({ type }: NotificationItem): boolean {
    return ['event', 'voucher'].includes(type) || (type === 'guild invitation' && this.isChina);
  }

  protected view({ type, no, url, guildid, guildrole }: NotificationItem): void {
    if (type === 'event') this.places.follow(url);
    else if (type === 'voucher') {
      // The number fills the sheet's required input "no", by which it loads and redeems the
      // vouchers. The sheet's code is imported only through this function.
      void this.sheets.open(() => import('./voucher-claim').then((m) => m.VoucherClaim), { no });
    } else if (type === 'guild invitation' && this.isChina && guildid) {
      // Has to come before the change of page: the address names no guild, so the guild, the role
      // and the notice's number travel through the service. A missing role becomes an empty
      // string.
      this.china.updateGuildID({ id: guildid, role: guildrole ?? '', notino: no });
      this.places.follow('tabs2/china-guild-details');
    }
  }

  protected close(): Promise<void> {
    return goBack(this.nav, this.edition.tab('chat'));
  }
}
