import { Injectable, inject } from '@angular/core';
import { switchMap } from 'rxjs';
import { ChinaDabboService } from '../../../core/helper/china-dabbo.service';
import { ApiReply } from '../../../core/http/api-reply';
import { isOn } from '../../../core/is-on';
import { HomeVisit } from '../home-visit';
import { Missions } from '../missions/missions';
import { Places } from '../../../core/navigation/places';
import { Sheets } from '../sheets';

/** Stands beside the answer's `data`. */
interface Welcome extends ApiReply {
  newUser?: number;
  kgem?: number;
}

/** What the arrival of a guest sets off in the China edition, once for each visit. */
@Injectable()
export class ChinaArrival {
  private readonly helper = inject(ChinaDabboService);
  private readonly missions = inject(Missions);
  private readonly places = inject(Places);
  private readonly sheets = inject(Sheets);
  private readonly visit = inject(HomeVisit);

  /** `method` tells how the guest got in. */
  begin(method: string | undefined): void {
    const { country, location } = this.visit;
    this.visit.guest$
      .pipe(
        switchMap((user) => {
          if (this.helper.isNullOrEmpty(user.phone_number)) void this.places.leaveFor('verification');
          const arrival = { method, country, location, time: Date.now() };
          return this.visit.post<Welcome>('/user/lastCheckpoint', arrival);
        }),
      )
      .subscribe(({ newUser, kgem = 0 }) => {
        if (isOn(newUser)) void this.welcome(kgem);
      });
  }

  private async welcome(gems: number): Promise<void> {
    this.missions.load().subscribe();
    if (!(await this.sheets.open<true>('welcomeGift', { gems }, true))) return;
    this.visit.post('/user/updateNewUserReward', { country: this.visit.country }).subscribe();
  }
}
