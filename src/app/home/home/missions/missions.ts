import { Injectable, computed, inject } from '@angular/core';
import { Observable, firstValueFrom, tap } from 'rxjs';
import { Edition } from '../../../core/edition';
import { ReferralMission } from '../../../core/records/people';
import { TextByLanguage } from '../../../core/records/settings';
import { HomeVisit } from '../home-visit';

export interface Reward {
  thumbnail?: string;
  title?: string | TextByLanguage;
}

/** What a new guest is asked to try, and what they get for it. */
@Injectable()
export class Missions {
  private readonly edition = inject(Edition);
  private readonly visit = inject(HomeVisit);
  private readonly store = this.edition.store;
  private readonly paths = this.edition.is('china')
    ? { list: '/user/getUsersReferralMission', redeem: '/user/ReferralRedeemReferralReward' }
    : { list: '/api/getusersreferralmission', redeem: '/api/userredeemreward' };

  private readonly all = this.store.refMission.signal;
  readonly list = this.all;
  /** Something is to be done still, or to be fetched. */
  readonly isOpen = computed(() => this.list().some(({ status }) => status !== 'Claimed'));

  constructor() {
    // The international backend counts an arrival first.
    if (this.edition.is('china')) this.visit.eachRound(() => this.load()).subscribe();
  }

  load(): Observable<unknown> {
    const { country } = this.visit;
    return this.visit.ask<ReferralMission[]>(this.paths.list, { country }).pipe(tap(this.store.updateRefMis));
  }

  /** Undefined when the backend gives nothing. */
  redeem({ no }: ReferralMission): Promise<Reward[] | undefined> {
    return firstValueFrom(this.visit.ask<Reward[]>(this.paths.redeem, { no }), { defaultValue: undefined });
  }
}
