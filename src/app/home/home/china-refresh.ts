import { Injectable, inject } from '@angular/core';
import { EMPTY, tap } from 'rxjs';
import { ChinaDabboService } from '../../core/helper/china-dabbo.service';
import { Backend } from '../../core/http/backend';
import { Rounds } from '../../core/http/rounds';
import { ChinaSongQueueItem } from '../../core/records/outlet';
import { ChinaDataService } from '../../core/session/china-data.service';
import { CountrySettingsLoader } from '../../core/session/country-settings';
import { Here } from '../../core/session/here';
import { OutletReply, keepOutlet } from '../../shared/outlet/outlet-settings';

/**
 * What only the China edition loads with the page: the country's settings; at a refresh, also the outlet and its
 * queue, which the shell keeps current otherwise.
 */
@Injectable()
export class ChinaRefresh {
  private readonly backend = inject(Backend);
  private readonly data = inject(ChinaDataService);
  private readonly helper = inject(ChinaDabboService);
  private readonly here = inject(Here);

  constructor() {
    const rounds = inject(Rounds);
    const settings = inject(CountrySettingsLoader);
    rounds.each(() => settings.loadChina()).subscribe();
    rounds.each((round) => (round ? this.outlet() : EMPTY)).subscribe();
    rounds.each((round) => (round ? this.queue() : EMPTY)).subscribe();
  }

  private outlet() {
    this.helper.getNewUserInfo(this.here.country);
    return this.backend
      .refreshReply<OutletReply>('/user/getOutletSettings', {}, { here: true })
      .pipe(tap((reply) => keepOutlet(this.data, reply)));
  }

  private queue() {
    return this.data.loadSongQueueFrom(
      this.backend.refresh<ChinaSongQueueItem[]>('/user/getCurrentSongList', {}, { here: true }),
    );
  }
}
