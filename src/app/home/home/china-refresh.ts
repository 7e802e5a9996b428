import { Injectable, inject } from '@angular/core';
import { EMPTY, merge, tap } from 'rxjs';
import { ChinaDabboService } from '../../core/helper/china-dabbo.service';
import { ApiReply } from '../../core/http/api-reply';
import { ChinaSongQueueItem, OutletSettings } from '../../core/records/outlet';
import { ChinaDataService } from '../../core/session/china-data.service';
import { HomeVisit } from './home-visit';

interface SettingsReply extends ApiReply<OutletSettings> {
  milestones?: Record<string, unknown>;
}

/**
 * In the China edition the shell keeps the outlet and its queue current by frames, of which some may have been
 * missed: a refresh of the page loads both anew.
 */
@Injectable()
export class ChinaRefresh {
  private readonly data = inject(ChinaDataService);
  private readonly helper = inject(ChinaDabboService);
  private readonly visit = inject(HomeVisit);

  constructor() {
    this.visit.eachRound((round) => (round ? this.reload() : EMPTY)).subscribe();
  }

  private reload() {
    const { country, location } = this.visit;
    this.helper.getNewUserInfo(country);
    return merge(
      this.visit
        .post<SettingsReply>('/user/getOutletSettings', { country, location })
        .pipe(tap((reply) => this.keep(reply))),
      this.visit
        .ask<ChinaSongQueueItem[]>('/user/getCurrentSongList', { country, location })
        .pipe(tap(this.data.updateCurrentSongList)),
    );
  }

  private keep({ data = {}, milestones = {} }: SettingsReply): void {
    this.data.updateShowMarks(data.showMarks ?? {});
    this.data.updateOuletSettings(data);
    this.data.updateCurrentMarks((data['currentMarks'] as Record<string, unknown>) ?? {});
    this.data.updateMilestones(milestones);
  }
}
