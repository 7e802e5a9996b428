/*
 * Puts the international Home tab together from shared parts and a few of its own. The services
 * are provided on the component, so they are created for this page and destroyed with it, and the
 * parts inside share the same instances. The class does little itself: it starts the services that
 * work unasked, brings the clock and the missions up to date on entry, and decides whether the
 * year banner shows.
 */
import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { isOn } from '../../core/is-on';
import { GuestReward } from '../../shared/rewards/guest-reward';
import { AccountOffer } from '../../ui/account-offer';
import { Arrival } from './arrival/arrival';
import { Presence } from './arrival/presence';
import { Banners } from './banners/banners';
import { Subscriptions } from '../../shared/subscriptions/subscriptions';
import { YearBanner } from './banners/year-banner';
import { Deposits } from './battle/deposits';
import { PackageOffer } from './floating/package-offer';
import { WaitingRewards } from './floating/waiting-rewards';
import { Guest } from '../../core/user/guest';
import { GuestDoors } from './guest-card/guest-doors';
import { LevelRow } from './guest-card/level-row';
import { SubscriptionBadge } from './head/subscription-badge';
import { homeFeeds, homeParts } from './home-parts';
import { Missions } from './missions/missions';
import { HomeQueue } from './queue/home-queue';
import { Rounds } from '../../core/http/rounds';
import { Bag } from './links/bag';
import { Outlet } from './outlet';
import { OutletNews } from './outlet-news';
import { Places } from '../../core/navigation/places';

/** The Home tab of the international edition: the stage, and around it what a guest needs at an outlet. */
@Component({
  selector: 'app-home2',
  imports: [...homeParts, AccountOffer, Banners, GuestDoors, LevelRow, SubscriptionBadge, YearBanner],
  providers: [
    ...homeFeeds,
    Arrival,
    Bag,
    Deposits,
    OutletNews,
    PackageOffer,
    Presence,
    Subscriptions,
    WaitingRewards,
  ],
  templateUrl: './home.page.html',
  styleUrl: './home.page.css',
})
export class Home2Page {
  private readonly missions = inject(Missions);
  protected readonly outlet = inject(Outlet);
  protected readonly places = inject(Places);
  protected readonly queue = inject(HomeQueue);
  protected readonly reward = inject(GuestReward);
  protected readonly rounds = inject(Rounds);
  private readonly settings = inject(Guest).country;

  /** Whoever is known has a year to look back on, until they put it away. */
  protected readonly showHeader = signal(false);

  constructor() {
    inject(Guest)
      .known$.pipe(takeUntilDestroyed())
      .subscribe(() => this.showHeader.set(true));
    // These three are injected just to bring them into being. A provided service is not created
    // until something asks for it, so without these lines their work might not start.
    inject(Arrival);
    inject(Deposits);
    inject(OutletNews);
  }

  /**
   * Ionic calls this whenever the page is about to show, also on a return to a page that was kept
   * alive, when the constructor does not run again.
   */
  ionViewWillEnter(): void {
    this.rounds.now.set(Date.now());
    this.missions.look();
  }

  /**
   * Needs both the guest's own flag and the switch of the country.
   */
  protected showsYear(): boolean {
    return this.showHeader() && isOn(this.settings().show_header_content);
  }
}
