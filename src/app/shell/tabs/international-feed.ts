import { Injectable, inject } from '@angular/core';
import { EMPTY, Observable, catchError, defer, first, merge, switchMap, tap } from 'rxjs';
import { SsoService } from '../../core/account/sso.service';
import { WebsocketService } from '../../core/realtime/websocket.service';
import { ReferralMission } from '../../core/records/people';
import { DataService } from '../../core/session/data.service';
import { OutletFeed } from './outlet-feed';

/** The queue comes from the realtime database; whoever shows it listens there. */
@Injectable()
export class InternationalFeed extends OutletFeed {
  protected readonly store = inject(DataService);
  protected readonly socket = inject(WebsocketService);
  private readonly sso = inject(SsoService);

  override follow(): Observable<unknown> {
    return merge(super.follow(), this.outletDetail(), this.referralMissions());
  }

  private outletDetail(): Observable<unknown> {
    const { location } = this.outlet;
    if (!location) return EMPTY;
    return defer(() => this.sso.getOutletDetail(location)).pipe(
      tap(({ status, data }) => {
        if (status === 'SUCCESS') this.store.updateSSOOutlet(data);
      }),
      catchError(() => EMPTY),
    );
  }

  private referralMissions(): Observable<unknown> {
    const { country } = this.outlet;
    return this.store.userInfo.pipe(
      first(({ uid }) => !!uid),
      switchMap(() => this.post('/api/insertmission', { country })),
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
