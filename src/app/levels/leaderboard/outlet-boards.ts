import { Injectable, inject } from '@angular/core';
import { Observable, combineLatest, map } from 'rxjs';
import { Edition } from '../../core/edition';
import { ApiReply } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { soundRecords } from '../../core/records/sound-records';
import { Here } from '../../core/session/here';
import { SongNames } from '../../core/texts/song-names';
import { songLine } from '../../shared/songs/song-cards';

export interface BoardRow {
  uid: string;
  name: string;
  picture?: string;
  sum: number;
  /** What it was reached with. */
  song?: string;
}

export type Boards = Record<'supporter' | 'singer', BoardRow[]>;

interface OutletLeaderboardEntry {
  uid: string;
  name: string;
  picture?: string;
  sum?: number | string;
  song?: string;
  total_contribute?: number;
  total_receive?: number;
}

interface ChinaBoards extends ApiReply {
  singers?: OutletLeaderboardEntry[];
  contributors?: OutletLeaderboardEntry[];
}

/** The best of the outlet, in the order of the backend. */
@Injectable({ providedIn: 'root' })
export class OutletBoards {
  private readonly backend = inject(Backend);
  private readonly here = inject(Here);
  private readonly isChina = inject(Edition).is('china');
  private readonly names = inject(SongNames);

  load(): Observable<Boards> {
    return this.isChina ? this.ofChina() : this.international();
  }

  private ofChina(): Observable<Boards> {
    return this.backend
      .readReply<ChinaBoards>('/user/getLeaderboard', {}, { here: true, verdict: 'needed' })
      .pipe(
        map(({ contributors, singers }) => ({
          supporter: this.rows(contributors, ({ total_contribute }) => total_contribute),
          singer: this.rows(singers, ({ total_receive }) => total_receive),
        })),
      );
  }

  private international(): Observable<Boards> {
    const { location } = this.here;
    const ask = (path: string) =>
      this.backend
        .read<OutletLeaderboardEntry[] | undefined>(path, { location })
        .pipe(map((entries) => this.rows(entries, ({ sum }) => sum)));
    return combineLatest({ singer: ask('/api/newTopSinger'), supporter: ask('/api/newTopContributor') });
  }

  private rows(
    entries: OutletLeaderboardEntry[] | undefined,
    sumOf: (entry: OutletLeaderboardEntry) => number | string | undefined,
  ): BoardRow[] {
    return soundRecords<OutletLeaderboardEntry>(entries, 'uid').map((entry) => ({
      uid: entry.uid,
      name: entry.name,
      picture: entry.picture,
      sum: Number(sumOf(entry)) || 0,
      song: entry.song && songLine({ song: entry.song }, this.names),
    }));
  }
}
