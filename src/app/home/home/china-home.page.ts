/*
 * Puts the China home page together and starts its work at two moments: the arrival when the
 * component initialises, and a look at the missions whenever Ionic is about to show the page. The
 * feeds, ChinaArrival and ChinaRefresh are provided here, so they live and end with this page.
 */
import { Component, OnInit, inject, input } from '@angular/core';
import { ChinaDataService } from '../../core/session/china-data.service';
import { ChinaArrival } from './arrival/china-arrival';
import { ChinaRefresh } from './china-refresh';
import { GuildChip } from './guest-card/guild-chip';
import { homeFeeds, homeParts } from './home-parts';
import { SvipRow } from './svip/svip-row';
import { Missions } from './missions/missions';
import { Rounds } from '../../core/http/rounds';
import { Outlet } from './outlet';

/** The Home tab of the China edition. */
@Component({
  selector: 'app-china-home2',
  imports: [...homeParts, GuildChip, SvipRow],
  providers: [...homeFeeds, ChinaArrival, ChinaRefresh],
  templateUrl: './china-home.page.html',
  styleUrl: './home.page.css',
})
export class ChinaHome2Page implements OnInit {
  private readonly arrival = inject(ChinaArrival);
  private readonly missions = inject(Missions);
  protected readonly outlet = inject(Outlet);
  protected readonly rounds = inject(Rounds);

  /** How the guest got in: "gps", "direct" or "password". */
  readonly method = input<string>();

  protected readonly hasQueue = inject(ChinaDataService).hasSongQueue.signal;

  constructor() {
    // Injecting is enough: its constructor sets up the subscriptions, and a provider that nobody
    // injects is not built.
    inject(ChinaRefresh);
  }

  ngOnInit(): void {
    // Not in the constructor, where the input has no bound value yet.
    this.arrival.begin(this.method());
  }

  ionViewWillEnter(): void {
    this.missions.look();
  }
}
