import { Injectable, inject } from '@angular/core';
import { Observable, map, of, switchMap } from 'rxjs';
import { Edition } from '../core/edition';
import { Backend } from '../core/http/backend';
import { LiveValues } from '../core/realtime/live-values';
import { soundRecords } from '../core/records/sound-records';

/** What the database holds of a song that was sung. */
export interface PerformanceResult {
  song?: string;
  rewardList?: unknown[];
}

export interface ResultGifterEntry {
  uid: string;
  name?: string;
  picture?: string;
  uidname?: string;
  uidpicture?: string;
  kcredit?: number;
  kpoint?: number;
  rpmultiplier?: number;
}

export interface Received {
  result: PerformanceResult;
  /** Whoever gave the most points comes first. */
  rewardList: ResultGifterEntry[];
  totalscore: number;
  /** The points before the bonus. */
  orimark: number;
  multiplier: number;
}

export function received(result: PerformanceResult, gifts: ResultGifterEntry[]): Received {
  const sum = (field: 'kcredit' | 'kpoint') =>
    Math.trunc(gifts.reduce((total, gift) => total + (Number(gift[field]) || 0), 0));
  return {
    result,
    rewardList: gifts.toSorted((a, b) => (b.kpoint ?? 0) - (a.kpoint ?? 0)),
    totalscore: sum('kcredit'),
    orimark: sum('kpoint'),
    multiplier: gifts.length ? Math.min(...gifts.map(({ rpmultiplier = 1 }) => rpmultiplier)) : 1,
  };
}

/** What the audience gave during a song, as the database and the backend tell it. The China edition has neither. */
@Injectable({ providedIn: 'root' })
export class ReceivedGifts {
  private readonly backend = inject(Backend);
  private readonly live = inject(LiveValues);
  private readonly isChina = inject(Edition).is('china');

  /** Undefined for a song of which nothing is known. */
  follow({ uid, id }: { uid: string; id: string }): Observable<Received | undefined> {
    if (this.isChina || !uid || !id) return of(undefined);
    return this.live
      .at<PerformanceResult>('users', uid, 'resultHistory', id)
      .pipe(switchMap((result) => (result ? this.giftsOf(uid, id, result) : of(undefined))));
  }

  private giftsOf(uid: string, id: string, result: PerformanceResult): Observable<Received> {
    return this.backend
      .read<ResultGifterEntry[] | undefined>('/getRewardList2', { uid, id }, { verdict: 'ignored' })
      .pipe(map((gifts) => received(result, soundRecords<ResultGifterEntry>(gifts, 'uid'))));
  }
}
