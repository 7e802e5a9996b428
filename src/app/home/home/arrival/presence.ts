import { DestroyRef, Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, switchMap } from 'rxjs';
import { LiveEventService } from '../../../core/realtime/live-event.service';
import { OnlineUserEntry } from '../../../core/records/people';
import { UserInfo } from '../../../core/records/user';
import { DataService } from '../../../core/session/data.service';
import { HomeVisit } from '../home-visit';
import { Outlet } from '../outlet';

/** Shows the guest among those who are at the outlet, and the others to the guest. International edition. */
@Injectable()
export class Presence {
  private readonly data = inject(DataService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly liveEvents = inject(LiveEventService);
  private readonly outlet = inject(Outlet);
  private readonly visit = inject(HomeVisit);

  /** Again at every refresh, and when the account changes. */
  show(): void {
    this.visit
      .eachRound(() => this.data.SSOuserInfo)
      .pipe(switchMap(() => this.visit.post('/api/insertonlineuser', this.entry())))
      .subscribe();
  }

  meetOthers({ uid }: UserInfo): void {
    const { location } = this.visit;
    this.visit
      .ask<OnlineUserEntry[]>('/api/getonlineuserbybranch', { location_id: location })
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((people) => {
        const others = Object.values(people).filter((person) => person.uid !== uid);
        this.data.updateOnline(Object.fromEntries(others.map((person) => [person.uid, person])));
      });
    // Each new connection has to be told the topics.
    this.liveEvents.isConnected$.pipe(filter(Boolean), takeUntilDestroyed(this.destroyRef)).subscribe(() => {
      this.liveEvents.subscribe('OUTLET', `/karvio/outlet/${location}`);
      this.liveEvents.subscribe('MESSAGE', `/karvio/message/${location}`);
    });
  }

  /** The outlet counts towards the guest's home ground. */
  recordHomeGround({ svip_level, name, picture }: UserInfo): void {
    const { country, location } = this.visit;
    const record = { location, method: 'direct', country, svip_level, name, picture };
    this.visit.post('/api/homeGroundRecord', { ...record, multi_title: this.titles }).subscribe();
  }

  private get titles() {
    return this.data.SSOuserInfo.value.title ?? [];
  }

  private entry() {
    const { country, location } = this.visit;
    const incognito = !['false', null].includes(localStorage.getItem('kincognito'));
    localStorage.setItem('kincognito', String(incognito));
    const place = { location_id: location, location: this.outlet.name(), country };
    return { ...place, incognito, multi_title: this.titles };
  }
}
