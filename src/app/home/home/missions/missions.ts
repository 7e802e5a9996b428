import { Injectable, computed, inject } from '@angular/core';
import { Observable, map, tap } from 'rxjs';
import { Edition } from '../../../core/edition';
import { Backend, Outcome } from '../../../core/http/backend';
import { ApiReply } from '../../../core/http/api-reply';
import { Rounds } from '../../../core/http/rounds';
import { ReferralMission } from '../../../core/records/people';
import { Here } from '../../../core/session/here';
import { showsSoon } from '../../../shared/outlet/shows-soon';
import { Reward } from '../../../shared/rewards/reward-sheet';

/** What a new guest is asked to try, and what they get for it. */
@Injectable()
export class Missions {
  private readonly backend = inject(Backend);
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly store = this.edition.store;
  private readonly paths = this.edition.is('china')
    ? { list: '/user/getUsersReferralMission', redeem: '/user/ReferralRedeemReferralReward' }
    : { list: '/api/getusersreferralmission', redeem: '/api/userredeemreward' };

  readonly list = this.store.refMission.signal;
  /** Something is to be done still, or to be fetched. */
  readonly isOpen = computed(() => this.list().some(({ status }) => status !== 'Claimed'));

  /** How many rewards can be fetched. */
  readonly rewards = computed(
    () =>
      this.list().filter(({ status, amount, amounthit }) => status !== 'Claimed' && amounthit >= amount)
        .length,
  );

  constructor() {
    // The international backend counts an arrival first.
    if (this.edition.is('china'))
      inject(Rounds)
        .each(() => this.load())
        .subscribe();
  }

  /** What the guest has done since may count. */
  look(): void {
    if (this.isOpen()) this.load().subscribe();
  }

  load(): Observable<unknown> {
    const { country } = this.here;
    return this.backend
      .refresh<ReferralMission[]>(this.paths.list, { country }, { verdict: 'ignored' })
      .pipe(tap(this.store.updateRefMis));
  }

  redeem({ no }: ReferralMission): Promise<Outcome<ApiReply<Reward[]>>> {
    return this.backend.send<ApiReply<Reward[]>>(this.paths.redeem, { no }, { verdict: 'optional' });
  }

  /** Whether the backend has given the reward, as far as it tells soon. */
  showsClaimed({ no }: ReferralMission): Promise<boolean> {
    const isClaimed = () => this.list().some((mission) => mission.no === no && mission.status === 'Claimed');
    return showsSoon(this.load().pipe(map(isClaimed)));
  }
}
