/*
 * Brings together the parts of the Chats tab and decides when each is loaded. The provider picks
 * the ChatList for the edition, and the page uses only its abstract members, so it needs no
 * knowledge of how either edition pages or searches. The conversations and the coach sessions are
 * both handed to Rounds for loading anew. Sessions are also loaded on entering the page and after
 * something was missed, while the list looks after missed news itself.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonInfiniteScrollContent } from '@ionic/angular/ion-infinite-scroll-content';
import { IonItem } from '@ionic/angular/ion-item';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { notificationsOutline } from 'ionicons/icons';
import { Edition, byEdition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { Rounds } from '../../core/http/rounds';
import { missedInView } from '../../core/missed';
import { Places } from '../../core/navigation/places';
import { Sheets } from '../../core/overlays/sheets';
import { Placeholder } from '../../ui/placeholder';
import { SearchField } from '../../ui/search-field';
import { AppointmentBanner } from '../appointment-banner';
import { Appointments } from '../../shared/coaches/appointments';
import { ChatList } from './chat-list';
import { ChatRow } from './chat-row';
import { ChinaChats } from './china-chats';
import { OnlineRow } from './online-row';
import { InternationalChats } from './international-chats';
import { PublicRow } from './public-row';
import { PublicTalks } from './public-talks';

/** The Chats tab: who is here, what is said in public, and the guest's own conversations. */
@Component({
  selector: 'app-chat',
  imports: [
    AppointmentBanner,
    ChatRow,
    OnlineRow,
    IonContent,
    IonHeader,
    IonIcon,
    IonInfiniteScroll,
    IonInfiniteScrollContent,
    IonItem,
    IonItemOption,
    IonItemOptions,
    IonItemSliding,
    IonRefresher,
    IonRefresherContent,
    Placeholder,
    PublicRow,
    SearchField,
    TranslatePipe,
  ],
  providers: [
    Appointments,
    PublicTalks,
    Rounds,
    Sheets,
    byEdition(ChatList, { international: InternationalChats, china: ChinaChats }),
  ],
  templateUrl: './chat.page.html',
  styleUrl: './chat.page.css',
})
export class ChatPage {
  private readonly appointments = inject(Appointments);
  private readonly backend = inject(Backend);
  private readonly edition = inject(Edition);
  /**
   * Asked for by its abstract class: byEdition in the providers decides which implementation
   * arrives.
   */
  protected readonly chats = inject(ChatList);
  private readonly places = inject(Places);
  protected readonly rounds = inject(Rounds);
  protected readonly talks = inject(PublicTalks);

  private readonly notices = this.edition.store.notiInfo.signal;
  /**
   * A notice count that is missing or not a number becomes 0, so the template can rely on a
   * number.
   */
  protected readonly unseen = computed(() => Number(this.notices()) || 0);

  constructor() {
    addIcons({ notificationsOutline });
    // Both are registered with Rounds, which is provided by this page and so is not shared with
    // other pages.
    this.rounds.anew(() => this.chats.again());
    this.rounds.anew(() => this.loadSessions());
    missedInView().subscribe(() => void this.loadSessions());
  }

  /** Elsewhere a session may have been agreed on, or begun. */
  ionViewWillEnter(): void {
    // Ionic may keep the page alive while another one covers it, so the constructor does not run
    // again on return. This hook does.
    void this.loadSessions();
  }

  protected openNotices(): void {
    // The stored count goes to 0 only once the backend has accepted, so after a failure it still
    // shows what is unseen. The page opens without waiting for that answer.
    void this.backend.send('/user/updateNotiSeen').then((outcome) => {
      if (outcome.is === 'accepted') this.edition.store.updateNoti(0);
    });
    void this.places.open('chat-notification');
  }

  /**
   * Ionic's infinite scroll stays in its loading state until complete() is called, and asks for
   * nothing more before that. It therefore has to follow more() also when no row was added; the
   * China list catches a failed request, so this line is still reached.
   */
  protected async loadMore({ target }: Event): Promise<void> {
    await this.chats.more();
    await (target as HTMLIonInfiniteScrollElement).complete();
  }

  /** There are no coaches in China. */
  private async loadSessions(): Promise<void> {
    // Every caller goes through this check, so none of them has to ask for the edition.
    if (this.edition.is('international')) await this.appointments.load();
  }
}
