/*
 * Loads the gifters and singers of the outlet and brings both editions to one kind of row.
 * Internationally each board has its own path and is asked for by location, with the amount in
 * sum. In China a single reply holds both lists, and the amount sits in a different field for
 * each. The page gets rows whose sum is a number in either case.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, map, share } from 'rxjs';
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

export type Board = 'supporter' | 'singer';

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
  /**
   * Has to stand above ofChina, whose initializer already uses it.
   */
  private readonly backend = inject(Backend);
  private readonly here = inject(Here);
  private readonly isChina = inject(Edition).is('china');
  private readonly names = inject(SongNames);

  /** In the China edition both come with one answer. */
  private readonly ofChina = this.backend
    .readReply<ChinaBoards>('/user/getLeaderboard', {}, { here: true, verdict: 'needed' })
    .pipe(share());

  /**
   * In China, callers that overlap share one request. share() lets go once the reply has
   * completed, so a later load asks afresh instead of repeating the old answer.
   */
  load(board: Board): Observable<BoardRow[]> {
    if (this.isChina)
      return this.ofChina.pipe(
        map(({ contributors, singers }) =>
          board === 'singer'
            ? this.rows(singers, ({ total_receive }) => total_receive)
            : this.rows(contributors, ({ total_contribute }) => total_contribute),
        ),
      );
    const path = board === 'singer' ? '/api/newTopSinger' : '/api/newTopContributor';
    return this.backend
      .read<OutletLeaderboardEntry[] | undefined>(path, { location: this.here.location })
      .pipe(map((entries) => this.rows(entries, ({ sum }) => sum)));
  }

  private rows(
    entries: OutletLeaderboardEntry[] | undefined,
    sumOf: (entry: OutletLeaderboardEntry) => number | string | undefined,
  ): BoardRow[] {
    // The amount may arrive as text or not at all: '12.5' becomes 12.5, while undefined becomes
    // NaN and then 0. An entry without a song keeps none, so songLine is called only where there
    // is something to name.
    return soundRecords<OutletLeaderboardEntry>(entries, 'uid').map((entry) => ({
      uid: entry.uid,
      name: entry.name,
      picture: entry.picture,
      sum: Number(sumOf(entry)) || 0,
      song: entry.song && songLine({ song: entry.song }, this.names),
    }));
  }
}
