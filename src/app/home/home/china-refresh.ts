import { Injectable, inject } from '@angular/core';
import { EMPTY, merge, tap } from 'rxjs';
import { ChinaDabboService } from '../../core/helper/china-dabbo.service';
import { OutletReply, keepOutlet } from '../../shared/outlet/outlet-settings';
import { ChinaSongQueueItem } from '../../core/records/outlet';
import { ChinaDataService } from '../../core/session/china-data.service';
import { CountrySettingsLoader } from '../../core/session/country-settings';
import { HomeVisit } from './home-visit';

/**
 * What only the China edition loads with the page: the country's settings; at a refresh, also the outlet and its
 * queue, which the shell keeps current otherwise.
 */
@Injectable()
export class ChinaRefresh {
  private readonly data = inject(ChinaDataService);
  private readonly helper = inject(ChinaDabboService);
  private readonly settings = inject(CountrySettingsLoader);
  private readonly visit = inject(HomeVisit);

  constructor() {
    this.visit
      .eachRound((round) => merge(this.settings.loadChina(), round ? this.reload() : EMPTY))
      .subscribe();
  }

  private reload() {
    const { country, location } = this.visit;
    this.helper.getNewUserInfo(country);
    return merge(
      this.visit
        .post<OutletReply>('/user/getOutletSettings', { country, location })
        .pipe(tap((reply) => keepOutlet(this.data, reply))),
      this.data.loadSongQueueFrom(
        this.visit.ask<ChinaSongQueueItem[]>('/user/getCurrentSongList', { country, location }),
      ),
    );
  }
}
