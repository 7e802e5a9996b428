/*
 * Loads friendship chests and unseen gifts side by side each time the page is entered, and shows
 * them under two tabs with their counts. Either list is filled even if the other request fails,
 * while state tells whether both came. Opening a gifter hands their gifts to a player and then
 * takes them off the list.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { gift } from 'ionicons/icons';
import { Clock } from '../../core/clock';
import { Places } from '../../core/navigation/places';
import { Sheets } from '../../core/overlays/sheets';
import { FriendshipChest } from '../../core/records/people';
import { soundRecords } from '../../core/records/sound-records';
import { DataService } from '../../core/session/data.service';
import { Here } from '../../core/session/here';
import { Languages } from '../../core/texts/languages';
import { UserLoader } from '../../core/user/user-loader';
import { ChestChat } from '../../shared/chat/chest-chat';
import { inTurn } from '../../shared/rewards/chest';
import { FriendshipRows } from '../../shared/rewards/friendship-rows';
import { NameLine } from '../../ui/name-line';
import { PageHeader } from '../../ui/page-header';
import { Picture } from '../../ui/picture';
import { Placeholder } from '../../ui/placeholder';
import { Segment } from '../../ui/segment';
import { P2pGifterEntry, replayOf } from './replay';

/** What others have left for the guest: chests that run out, and gifts that nobody has looked at. */
@Component({
  selector: 'app-reward-list',
  imports: [
    FriendshipRows,
    IonContent,
    IonIcon,
    NameLine,
    PageHeader,
    Picture,
    Placeholder,
    Segment,
    TranslatePipe,
  ],
  templateUrl: './reward-list.page.html',
  styleUrl: './reward-list.page.css',
  providers: [Sheets],
})
export class RewardListPage {
  private readonly chats = inject(ChestChat);
  private readonly clock = inject(Clock);
  private readonly data = inject(DataService);
  private readonly here = inject(Here);
  private readonly languages = inject(Languages);
  private readonly loader = inject(UserLoader);
  /**
   * The component provides Sheets itself, so this instance belongs to this page alone.
   */
  private readonly sheets = inject(Sheets);
  private readonly translate = inject(TranslateService);
  protected readonly places = inject(Places);

  private readonly chests = signal<FriendshipChest[]>([]);
  /**
   * Derived from the chests and the current time together; the chests themselves are kept as they
   * were loaded.
   */
  protected readonly friendshipList = computed(() => inTurn(this.chests(), this.clock.now()));
  protected readonly p2pList = signal<P2pGifterEntry[]>([]);
  protected readonly chestTier = this.data.friendshipchestInfo.signal;
  protected readonly state = signal<'loading' | 'failed' | 'there'>('loading');

  protected readonly tab = signal('friendship');
  protected readonly tabs = computed(() => {
    // Three entries add " (3)" to the label, and an empty list adds nothing.
    const mark = (list: readonly unknown[]) => (list.length ? ` (${list.length})` : '');
    return [
      { value: 'friendship', label: this.translate.instant('P2P.Friendship') + mark(this.friendshipList()) },
      { value: 'p2p', label: this.translate.instant('P2P.P2P') + mark(this.p2pList()) },
    ];
  });

  constructor() {
    addIcons({ gift });
  }

  /** Both are shown at once; when one does not come, the other one is. */
  async ionViewDidEnter(): Promise<void> {
    // Only a failure brings the loading state back. After a success the state stays "there" while
    // the lists are fetched again.
    if (this.state() === 'failed') this.state.set('loading');
    // Remembered before the wait, so that a tab chosen meanwhile is not overridden below.
    // Otherwise the longer list wins and a tie goes to the chests: 2 and 2 open friendship, 1 and
    // 3 open p2p.
    const shown = this.tab();
    // Unlike Promise.all, this does not reject when one request fails, so each outcome can be
    // looked at by itself.
    const [chests, gifters] = await Promise.allSettled([
      this.loader.getFriendship(this.here.location, this.languages.current()),
      this.loader.getP2P(),
    ]);
    // A rejected request leaves the list from an earlier visit untouched.
    if (chests.status === 'fulfilled') this.chests.set(chests.value);
    if (gifters.status === 'fulfilled')
      this.p2pList.set(soundRecords<P2pGifterEntry>(gifters.value.data, 'name', 'gift'));
    const isLost = [chests, gifters].some(({ status }) => status === 'rejected');
    this.state.set(isLost ? 'failed' : 'there');
    // The guest may have chosen by then.
    if (this.tab() === shown)
      this.tab.set(this.friendshipList().length >= this.p2pList().length ? 'friendship' : 'p2p');
  }

  /** Home counts what still waits. */
  ionViewWillLeave(): void {
    this.loader.getAllRewardList();
  }

  protected async displayP2pGift(gifter: P2pGifterEntry): Promise<void> {
    const player = () => import('../../shared/gifts/p2p/p2p-player.page').then((m) => m.P2pPlayerPage);
    // The player gets single prices: a gift with qty 3 and kc 30 is handed over with kc 10.
    await this.sheets.open(player, { p2pList: replayOf(gifter) }, { size: 'page' });
    // Reached only once open has resolved. The gifter is found by identity, so if the list was
    // loaded anew in between, its new objects stay.
    this.p2pList.update((list) => list.filter((one) => one !== gifter));
  }

  protected chatDetail(uid: string): void {
    void this.chats.open(uid, { instead: true });
  }
}
