/*
 * Holds the tabs of a guild and the actions of somebody who is still outside it. GuildStanding,
 * created with this page, loads the guild and works out how the guest stands to it; the buttons
 * here pass on to it. Each time the page is entered the user is loaded again, and a new record
 * makes the standing load again too. An effect then moves a guest who turns out to be outside back
 * to the first tab.
 */
import { Component, effect, inject, signal, viewChild } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTabs } from '@ionic/angular/ion-tabs';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  add,
  checkmark,
  chevronForward,
  close,
  hourglassOutline,
  megaphone,
  megaphoneOutline,
  people,
  peopleOutline,
  ribbon,
  ribbonOutline,
  shield,
  shieldOutline,
  trophy,
  trophyOutline,
} from 'ionicons/icons';
import { routeUrl } from '../../core/navigation/route-url';
import { injectOnceHere } from '../../core/navigation/still-here';
import { oneAtATime } from '../../core/one-at-a-time';
import { ChinaUserLoader } from '../../core/user/china-user-loader';
import { GuildBonusReward } from '../bonus-reward';
import { GuildStanding } from './standing';

/**
 * The first entry must stay the details page, since the effect below sends outsiders to tabs[0].
 * The paths are those of the child routes.
 */
const tabs = [
  { path: 'china-guild-details', label: 'guild.Guild', icon: 'shield' },
  { path: 'china-guild-members', label: 'guild.Members', icon: 'people' },
  { path: 'china-guild-announcement', label: 'guild.Notices', icon: 'megaphone' },
  { path: 'china-guild-milestone', label: 'guild.Milestone', icon: 'trophy' },
  { path: 'china-guild-score', label: 'guild.Score', icon: 'ribbon' },
];

/** A guild: for its members with all its pages, for others with the ways in. */
@Component({
  selector: 'app-china-tabs2',
  imports: [IonIcon, IonTabs, TranslatePipe],
  templateUrl: './tabs2.page.html',
  styleUrl: './tabs2.page.css',
  providers: [GuildStanding],
})
export class ChinaTabs2Page {
  private readonly loader = inject(ChinaUserLoader);
  private readonly nav = inject(NavController);
  private readonly onceHere = injectOnceHere();
  protected readonly standing = inject(GuildStanding);

  protected readonly tabs = tabs;
  /**
   * The path of the tab in view; while it is empty the effect moves nobody.
   */
  protected readonly open = signal('');
  /**
   * Reading it before the view exists throws, so the effect reads it only once the page is shown.
   */
  private readonly pages = viewChild.required(IonTabs);
  private readonly isShown = signal(false);

  protected readonly acceptGuild = oneAtATime(() => this.standing.accept());
  protected readonly joinGuild = oneAtATime(() => this.standing.join());
  protected readonly declineGuild = oneAtATime(async () => {
    // If the refusal could not be sent, the guest stays and can try again.
    if (await this.standing.decline()) this.onceHere(() => this.nav.navigateBack('china-chat-notification'));
  });

  protected toReward(reward: GuildBonusReward): void {
    void this.nav.navigateForward(routeUrl('china-guild-bonus', { id: reward }));
  }

  constructor() {
    addIcons({ add, checkmark, chevronForward, close, hourglassOutline });
    addIcons({ megaphone, megaphoneOutline, people, peopleOutline, ribbon, ribbonOutline });
    addIcons({ shield, shieldOutline, trophy, trophyOutline });
    // Only the first page is for those who are not in the guild, or not any more.
    effect(() => {
      // Somebody expelled while on china-guild-members becomes 'mayAsk' and is moved to the
      // details. While the standing is still undefined isOutside is false, so nobody is moved too
      // early.
      const isAstray = this.standing.isOutside() && this.open() && this.open() !== tabs[0].path;
      // Being a signal, isShown runs the effect again on entering, which catches a change that
      // came while the page was hidden.
      if (this.isShown() && isAstray) void this.pages().select(tabs[0].path);
    });
  }

  /** Nothing tells a guest that they were accepted, declined or expelled meanwhile. */
  ionViewWillEnter(): void {
    this.isShown.set(true);
    this.loader.loadUser('china');
  }

  ionViewWillLeave(): void {
    this.isShown.set(false);
  }
}
