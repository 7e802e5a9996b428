/*
 * Loads the number of unseen notices and the referral missions into the store. Both run side by
 * side from one subscription to follow(): the notices are asked for again whenever missed$ emits,
 * the missions once, as soon as the store has a user with a uid.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, first, merge, of, switchMap, tap } from 'rxjs';
import { Backend } from '../../core/http/backend';
import { missedInView } from '../../core/missed';
import { ReferralMission } from '../../core/records/people';
import { DataService } from '../../core/session/data.service';
import { Here } from '../../core/session/here';

/** What is new for the guest with every visit. */
@Injectable()
export class InternationalFeed {
  private readonly backend = inject(Backend);
  private readonly country = inject(Here).country;
  private readonly missed$ = missedInView();
  private readonly store = inject(DataService);

  follow(): Observable<unknown> {
    return merge(this.unseenNotices(), this.referralMissions());
  }

  private unseenNotices(): Observable<unknown> {
    // of(undefined) asks right away, without waiting for missed$.
    return merge(of(undefined), this.missed$).pipe(
      switchMap(() => this.backend.refresh<{ unseennumber: number }>('/user/checkNotiUnseen')),
      tap(({ unseennumber }) => this.store.updateNoti(unseennumber)),
    );
  }

  private referralMissions(): Observable<unknown> {
    const { country } = this;
    // The two requests run in turn: the list is fetched only after the reply to insertmission, so
    // that it can hold what that call has added. Later changes of the user do not repeat them, as
    // first() ends the source.
    return this.store.userInfo.pipe(
      first(({ uid }) => !!uid),
      switchMap(() => this.backend.refreshReply('/api/insertmission', { country }, { verdict: 'needed' })),
      switchMap(() =>
        this.backend.refresh<ReferralMission[]>(
          '/api/getusersreferralmission',
          { country },
          { verdict: 'ignored' },
        ),
      ),
      tap(this.store.updateRefMis),
    );
  }
}
