import { Injectable, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map, shareReplay } from 'rxjs';
import { Edition } from '../../../core/edition';
import { ApiReply } from '../../../core/http/api-reply';
import { HomeVisit } from '../home-visit';
import { Outlet } from '../outlet';

export interface Place {
  uid: string;
  name: string;
  picture?: string;
  sum: number;
}

type ChinaPlace = Omit<Place, 'sum'> & { total_contribute?: number; total_receive?: number };

interface ChinaBoards extends ApiReply {
  singers?: ChinaPlace[];
  contributors?: ChinaPlace[];
}

/** Who gave and who got the most at the outlet today, as far as the outlet shows it. */
@Injectable()
export class BestOfToday {
  private readonly visit = inject(HomeVisit);
  private readonly outlet = inject(Outlet);
  private readonly feeds = inject(Edition).is('china') ? this.ofChina() : this.international();

  private readonly allSupporters = toSignal(this.feeds.supporters, { initialValue: [] });
  private readonly allSingers = toSignal(this.feeds.singers, { initialValue: [] });

  readonly supporters = computed(() => (this.outlet.shows('todayContribution') ? this.allSupporters() : []));
  readonly singers = computed(() =>
    this.outlet.shows('todayMarks') && this.outlet.hasSingers() ? this.allSingers() : [],
  );

  private international() {
    const { visit } = this;
    const { location } = visit;
    const ask = (path: string) => visit.eachRound(() => visit.ask<Place[]>(path, { location }));
    return {
      supporters: ask('/api/newTopContributorNow').pipe(
        map((places) => places.toSorted((a, b) => b.sum - a.sum).slice(0, 3)),
      ),
      singers: ask('/api/newTopSingerNow').pipe(map((places) => places.slice(0, 5))),
    };
  }

  private ofChina() {
    const { country, location } = this.visit;
    const boards = this.visit
      .eachRound(() => this.visit.post<ChinaBoards>('/user/getLeaderboardToday', { country, location }))
      .pipe(shareReplay(1));
    return {
      supporters: boards.pipe(
        map(({ contributors = [] }) =>
          contributors.slice(0, 3).map((place) => ({ ...place, sum: place.total_contribute ?? 0 })),
        ),
      ),
      singers: boards.pipe(
        map(({ singers = [] }) => singers.map((place) => ({ ...place, sum: place.total_receive ?? 0 }))),
      ),
    };
  }
}
