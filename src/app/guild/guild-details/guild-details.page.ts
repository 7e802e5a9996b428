/*
 * Shows one guild with its board of gifters or singers, and leads to its chat, level, ranking and
 * editing pages. The open guild supplies the record, the number sent with requests and the user's
 * own standing for rights. Both boards are loaded through it; the marked tab picks one, whose rows
 * get points and emblems and are then split into three podium places and the rest. Quitting passes
 * a check for the master, a question and the server before the page is left.
 */
import { DecimalPipe, formatNumber } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chatbubblesOutline, chevronForward, gift, podium, trophy } from 'ionicons/icons';
import { goBack } from '../../core/navigation/go-back';
import { routeUrl } from '../../core/navigation/route-url';
import { injectOnceHere } from '../../core/navigation/still-here';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { soundRecords } from '../../core/records/sound-records';
import { translatedChoices } from '../../core/texts/translated-choices';
import { levelEmblem } from '../../ui/emblems';
import { Gem } from '../../ui/gem';
import { PageHeader } from '../../ui/page-header';
import { PageMenu } from '../../ui/page-menu';
import { Placeholder } from '../../ui/placeholder';
import { Podium } from '../../ui/podium';
import { Point } from '../../ui/point';
import { RankedRow } from '../../ui/ranked-row';
import { Segment } from '../../ui/segment';
import { GuildEmblem } from '../guild-emblem';
import { GuildChanges } from '../guild-changes';
import { LevelBar } from '../level-bar';
import { OpenGuild } from '../open-guild';
import { isMaster, may } from '../rights';
import { GuildStanding } from '../tabs2/standing';

/**
 * One row of either board. Which of the two point fields counts depends on the marked tab, and
 * everything but the user id may be missing.
 */
interface GuildBoardEntry {
  userid: string;
  name?: string;
  picture?: string;
  svip?: number;
  svip_badge?: string;
  giftpoint?: number;
  receivedpoint?: number;
}

/** What a guild has reached, and who has brought it there. */
@Component({
  selector: 'app-guild-details',
  imports: [
    DecimalPipe,
    GuildEmblem,
    Gem,
    IonContent,
    IonIcon,
    LevelBar,
    PageHeader,
    PageMenu,
    Placeholder,
    Podium,
    Point,
    RankedRow,
    Segment,
    TranslatePipe,
  ],
  templateUrl: './guild-details.page.html',
  styleUrl: './guild-details.page.css',
})
export class ChinaGuildDetailsPage {
  private readonly changes = inject(GuildChanges);
  private readonly dialogs = inject(Dialogs);
  private readonly nav = inject(NavController);
  private readonly onceHere = injectOnceHere();
  protected readonly open = inject(OpenGuild);

  protected readonly loaded = inject(GuildStanding).loaded;
  protected readonly guild = this.open.record;
  protected readonly mayEdit = computed(() => may(this.open.own(), 'changeGuildName'));

  protected readonly tabs = translatedChoices([
    ['gifters', 'guild.Gifters'],
    ['singers', 'guild.Singers'],
  ]);
  /**
   * Holds a key from `tabs`. The code below compares it with 'gifters' alone and takes any other
   * key for singers, so a third tab would need changes there too.
   */
  protected readonly tab = signal('gifters');

  /**
   * Each board has a load of its own, so `board` can switch between them without mixing their rows
   * or states.
   */
  private readonly gifters = this.open.load<GuildBoardEntry[]>(
    '/user/getGuildGifterLeaderboard',
    (guildid) => ({ guildid }),
  );
  private readonly singers = this.open.load<GuildBoardEntry[]>(
    '/user/getGuildSingerLeaderboard',
    (guildid) => ({ guildid }),
  );
  /**
   * Yields the load itself and not its rows; `ranked` asks it for the value.
   */
  protected readonly board = computed(() => (this.tab() === 'gifters' ? this.gifters : this.singers));
  /**
   * Brings both boards to one shape, so that podium and list need not know the tab. A row with
   * giftpoint 120 and receivedpoint 30 has 120 points under gifters and 30 under singers; a
   * missing number counts as 0. Nothing is sorted here: a row's place is its position in the list.
   */
  private readonly ranked = computed(() =>
    soundRecords<GuildBoardEntry>(this.board().value(), 'userid').map((entry) => ({
      ...entry,
      points: (this.tab() === 'gifters' ? entry.giftpoint : entry.receivedpoint) ?? 0,
      emblems: levelEmblem('SVIP', entry.svip, entry.svip_badge),
    })),
  );
  /**
   * Gives three entries however few rows there are, so the podium keeps its shape. With two rows
   * the third entry has no id or name and the sum "0". Sums have at most one decimal: 1234.56
   * reads 1,234.6.
   */
  protected readonly first = computed(() =>
    [0, 1, 2].map((place) => {
      // Undefined when the board is shorter than the podium, hence the optional access below.
      const entry = this.ranked()[place];
      return {
        id: entry?.userid,
        name: entry?.name,
        picture: entry?.picture,
        sum: formatNumber(entry?.points ?? 0, 'en-US', '1.0-1'),
        emblems: entry?.emblems,
      };
    }),
  );
  /**
   * Starts with the fourth row, so index 0 here is place 4. Empty when there are three rows or
   * fewer.
   */
  protected readonly others = computed(() => this.ranked().slice(3));

  constructor() {
    addIcons({ chatbubblesOutline, chevronForward, gift, podium, trophy });
  }

  protected back(): Promise<void> {
    return goBack(this.nav, 'china-tabs/china-profile');
  }

  protected chat(): void {
    const page = routeUrl('china-globalchat-detail2', { type: 'guild', guildid: this.open.no() });
    void this.nav.navigateForward(page);
  }

  protected leaderboard(): void {
    void this.nav.navigateForward('china-guild-leaderboard');
  }

  protected toGuildLevel(): void {
    void this.nav.navigateForward('china-guild-details-level');
  }

  protected toProfile(uid: string): void {
    void this.nav.navigateForward(routeUrl('china-chat-profile', { uid }));
  }

  protected edit(): void {
    void this.nav.navigateForward(routeUrl('china-guild-details-edit', { id: this.open.no() }));
  }

  protected readonly quit = oneAtATime(async () => {
    // Comes before the question, so a master is not asked to confirm what is then refused.
    if (isMaster(this.open.own())) {
      await this.dialogs.message({ icon: 'error', text: 'guild.You cannot quit your own guild' });
      return;
    }
    const isSure = await this.dialogs.confirm({
      icon: 'warning',
      title: 'guild.Quit Guild',
      text: 'guild.By quitting guild, all your achievement score and accumulated bonus will be clear. Are you sure?',
      yes: 'guild.Quit Guild',
      no: 'guild.Stay',
      grave: true,
    });
    // The request goes out only after a yes, and the page is left only if `send` reports success.
    // The dialog and the request both take time in which the user may have gone elsewhere, so the
    // move back is handed to `onceHere`.
    if (isSure && (await this.changes.send('/user/leaveGuild', { guildid: this.open.no() })))
      this.onceHere(() => this.nav.navigateBack('china-tabs/china-profile'));
  });
}
