/*
 * Provides today's supporters and singers as signals, loaded again in each round. The edition
 * picks the source once, at creation: two requests in the international edition, one shared reply
 * in China. Both end in places with a numeric `sum`, so readers of the signals needn't know the
 * edition. The outlet's settings only decide whether a list shows or stays empty; they don't stop
 * the requests.
 */
import { Injectable, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map, shareReplay } from 'rxjs';
import { Edition } from '../../../core/edition';
import { ApiReply } from '../../../core/http/api-reply';
import { Backend } from '../../../core/http/backend';
import { Rounds } from '../../../core/http/rounds';
import { soundRecords } from '../../../core/records/sound-records';
import { Here } from '../../../core/session/here';
import { Outlet } from '../outlet';

interface Place {
  uid: string;
  name: string;
  picture?: string;
  sum: number;
}

/**
 * The totals have a name for each board here; ofChina() turns either into `sum`.
 */
type ChinaPlace = Omit<Place, 'sum'> & { total_contribute?: number; total_receive?: number };

interface ChinaBoards extends ApiReply {
  singers?: ChinaPlace[];
  contributors?: ChinaPlace[];
}

const ungraded = { verdict: 'ignored' } as const;

/** Who gave and who got the most at the outlet today, as far as the outlet shows it. */
@Injectable()
export class BestOfToday {
  private readonly backend = inject(Backend);
  private readonly here = inject(Here);
  private readonly outlet = inject(Outlet);
  private readonly rounds = inject(Rounds);
  /**
   * The chosen method uses `rounds`, `backend` and `here` straight away, so those fields must
   * stand above this one.
   */
  private readonly feeds = inject(Edition).is('china') ? this.ofChina() : this.international();

  private readonly allSupporters = toSignal(this.feeds.supporters, { initialValue: [] });
  private readonly allSingers = toSignal(this.feeds.singers, { initialValue: [] });

  readonly supporters = computed(() => (this.outlet.shows('todayContribution') ? this.allSupporters() : []));
  /**
   * Singers need two consents of the outlet, supporters just one.
   */
  readonly singers = computed(() =>
    this.outlet.shows('todayMarks') && this.outlet.ranksSingers() ? this.allSingers() : [],
  );

  private international() {
    const { location } = this.here;
    // Converts each sum to a number, so '20' becomes 20 and anything unreadable 0. The sorting
    // below relies on that, since NaN would upset its order.
    const ask = (path: string) =>
      this.rounds
        .each(() => this.backend.refresh<Place[]>(path, { location }, ungraded))
        .pipe(
          map((places) =>
            soundRecords<Place>(places, 'uid').map((place) => ({ ...place, sum: Number(place.sum) || 0 })),
          ),
        );
    // Supporters are sorted here: sums of 5, 20, 1 and 10 give 20, 10 and 5. Singers keep the
    // order of the reply and are cut after five.
    return {
      supporters: ask('/api/newTopContributorNow').pipe(
        map((places) => places.toSorted((a, b) => b.sum - a.sum).slice(0, 3)),
      ),
      singers: ask('/api/newTopSingerNow').pipe(map((places) => places.slice(0, 5))),
    };
  }

  private ofChina() {
    // Both feeds subscribe to this stream; without the sharing each round would send the request
    // twice.
    const boards = this.rounds
      .each(() => this.backend.refreshReply<ChinaBoards>('/user/getLeaderboardToday', {}, { here: true }))
      .pipe(shareReplay(1));
    // Both lists keep the order of the reply. Supporters are cut to three, singers aren't cut.
    return {
      supporters: boards.pipe(
        map(({ contributors }) =>
          soundRecords<ChinaPlace>(contributors, 'uid')
            .slice(0, 3)
            .map((place) => ({ ...place, sum: Number(place.total_contribute) || 0 })),
        ),
      ),
      singers: boards.pipe(
        map(({ singers }) =>
          soundRecords<ChinaPlace>(singers, 'uid').map((place) => ({
            ...place,
            sum: Number(place.total_receive) || 0,
          })),
        ),
      ),
    };
  }
}
