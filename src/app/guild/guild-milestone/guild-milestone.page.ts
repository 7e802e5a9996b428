/*
 * Shows what the guild has bought and what it has won, as two loads with a state each, so one can
 * fail without the other. The purchases are marked as pending or not and then split into themes
 * and gifts, while the awards get a date to show. From here the guest goes on to buy something, to
 * follow a purchase, to watch a theme or to open an award; of these, only buying asks for a right
 * on this page.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { add, hourglassOutline, trophyOutline } from 'ionicons/icons';
import { goBack } from '../../core/navigation/go-back';
import { routeUrl } from '../../core/navigation/route-url';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { soundRecords } from '../../core/records/sound-records';
import { DayPipe } from '../../core/texts/day';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { GuildEmblem } from '../guild-emblem';
import { GuildNo, OpenGuild } from '../open-guild';
import { may } from '../rights';
import { timeOf } from '../time-of';
import { GuildAchievement, GuildCollectionItem } from './milestones';

/**
 * Compared letter for letter, capitals included. A status outside this list, or none at all,
 * counts as not pending.
 */
const making = ['Pending', 'Contact', 'Processing'];

/** What the guild has bought for itself, and what it has won. */
@Component({
  selector: 'app-guild-milestone',
  imports: [DayPipe, GuildEmblem, IonContent, IonIcon, PageHeader, Placeholder, TranslatePipe],
  templateUrl: './guild-milestone.page.html',
  styleUrl: './guild-milestone.page.css',
  providers: [Sheets],
})
export class ChinaGuildMilestonePage {
  private readonly dialogs = inject(Dialogs);
  private readonly nav = inject(NavController);
  private readonly open = inject(OpenGuild);
  private readonly sheets = inject(Sheets);
  protected readonly guild = this.open.record;

  protected readonly collection = this.open.load<GuildCollectionItem[]>(
    '/user/getGuildPurchasedVoucherList',
    (guildid) => ({ guildid }),
    this.open.ownNo,
  );
  /**
   * Marks the items once and then sorts them into two fixed rows, which are there even when empty.
   * A theme, a gift and another theme give rows of two and one; an item of a different type lands
   * in neither.
   */
  protected readonly rows = computed(() => {
    const items = soundRecords<GuildCollectionItem>(this.collection.value(), 'no').map((item) => ({
      ...item,
      isPending: making.includes(item.status ?? ''),
    }));
    const rowOf = (type: string, heading: string) => {
      return { type, heading, items: items.filter((item) => item.type === type) };
    };
    return [rowOf('theme', 'guild.Themes'), rowOf('gift', 'guild.Gifts')];
  });

  protected readonly awards = this.open.load<GuildAchievement[]>(
    '/user/getGuildAchievement',
    (guildid) => ({ guildid }),
    this.open.ownNo,
  );
  /**
   * Keeps the order in which the awards came and leaves `time` as it is beside the new `date`.
   */
  protected readonly won = computed(() =>
    soundRecords<GuildAchievement>(this.awards.value(), 'no').map((award) => ({
      ...award,
      date: timeOf(award.time),
    })),
  );

  constructor() {
    addIcons({ add, hourglassOutline, trophyOutline });
  }

  protected back(): Promise<void> {
    return goBack(this.nav, 'china-tabs/china-profile');
  }

  protected addTheme(type: string): void {
    if (may(this.open.own(), 'purchaseCollection')) {
      void this.nav.navigateForward(routeUrl('china-guild-theme', { type }));
    } else {
      const text = 'guild.You do not have the authority to perform this action';
      void this.dialogs.message({ icon: 'error', text });
    }
  }

  /**
   * The key has the name of the status page's `id` input, so the two have to be renamed together.
   */
  protected pendingTheme(id: GuildNo): void {
    void this.nav.navigateForward(routeUrl('china-guild-theme-status', { id }));
  }

  /**
   * A missing address becomes an empty text, because the preview's input takes a string.
   */
  protected showPreview({ url = '' }: GuildCollectionItem): void {
    void this.sheets.open(() => import('./theme-preview').then((m) => m.ThemePreview), { url });
  }

  protected toDetails(id: GuildNo): void {
    void this.nav.navigateForward(routeUrl('china-guild-milestone-details', { id }));
  }
}
