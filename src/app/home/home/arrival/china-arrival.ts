/*
 * Records an arrival and offers a gift to guests whom the reply marks as new. Unlike its
 * international counterpart it does nothing until begin() is called. Each known user then leads to
 * a check-in request, and its reply may put welcome() into the queue of pop-ups. Only when that
 * sheet gives a truthy result is the reward reported to the backend.
 */
import { DestroyRef, Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { switchMap } from 'rxjs';
import { ApiReply } from '../../../core/http/api-reply';
import { Backend } from '../../../core/http/backend';
import { isOn } from '../../../core/is-on';
import { Places } from '../../../core/navigation/places';
import { Sheets } from '../../../core/overlays/sheets';
import { Switch } from '../../../core/records/settings';
import { Here } from '../../../core/session/here';
import { ChinaUserLoader } from '../../../core/user/china-user-loader';
import { Guest } from '../../../core/user/guest';
import { PopUps } from '../../../shared/outlet/pop-ups';
import { Missions } from '../missions/missions';

/** Stands beside the answer's `data`. */
interface Welcome extends ApiReply {
  newUser?: Switch;
  kgem?: number;
}

/**
 * The dynamic import loads the sheet's code when it is first called for. The pop-up queue and the
 * sheet opener share this one loader.
 */
const welcomeGift = () => import('../../../shared/rewards/welcome-gift').then((m) => m.WelcomeGift);

/** What the arrival of a guest sets off in the China edition, once for each visit. */
@Injectable()
export class ChinaArrival {
  private readonly backend = inject(Backend);
  private readonly destroyRef = inject(DestroyRef);
  private readonly guest = inject(Guest);
  private readonly here = inject(Here);
  private readonly loader = inject(ChinaUserLoader);
  private readonly missions = inject(Missions);
  private readonly places = inject(Places);
  private readonly popUps = inject(PopUps);
  private readonly sheets = inject(Sheets);

  /** `method` tells how the guest got in. */
  begin(method: string | undefined): void {
    // Each call of begin() adds its own subscription to `known$`, so a second one would record the
    // arrival twice.
    this.loader.getMemberShipPackage(this.here.country);
    this.guest.known$
      .pipe(
        switchMap((user) => {
          // A number of nothing but blanks counts as missing, like null or undefined. The check-in
          // below is sent in either case.
          if (!/\S/.test(user.phone_number ?? '')) void this.places.leaveFor('verification');
          const arrival = { method, time: Date.now() };
          return this.backend.refreshReply<Welcome>('/user/lastCheckpoint', arrival, { here: true });
        }),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(({ newUser, kgem = 0 }) => {
        // A reply without `kgem` still brings the welcome, with 0 gems.
        if (isOn(newUser)) this.popUps.add(() => this.welcome(kgem), welcomeGift);
      });
  }

  private async welcome(gems: number): Promise<void> {
    // Not awaited: the missions load while the sheet is open.
    this.missions.load().subscribe();
    if (!(await this.sheets.open(welcomeGift, { gems }, { firm: true }))) return;
    await this.backend.send('/user/updateNewUserReward', { country: this.here.country });
  }
}
