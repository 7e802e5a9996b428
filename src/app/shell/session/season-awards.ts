import { Injectable, inject } from '@angular/core';
import { Observable, filter, merge } from 'rxjs';
import { RealtimeDatabase } from '../../core/realtime/database';
import { DatabasePath, dbPath } from '../../core/realtime/database-path';
import { onEach } from '../../core/realtime/on-each';
import { ResultPages } from '../../core/navigation/result-pages';

/** What the backend writes when a season has ended and the user was among the best. */
interface Award {
  season: number;
  total: number;
  money: number;
  outlet: string;
  country: string;
}

const awards = [
  { node: 'topcontributornoti', type: 'gifter' },
  { node: 'topsingernoti', type: 'singer' },
];

@Injectable({ providedIn: 'root' })
export class SeasonAwards {
  private readonly database = inject(RealtimeDatabase);
  private readonly pages = inject(ResultPages);

  /** Shows each award once, on whichever phone finds it first. */
  follow(uid: string): Observable<unknown> {
    return merge(
      ...awards.map(({ node, type }) => {
        const path = dbPath('users', uid, node);
        return this.database.value<Award>(path).pipe(
          filter((award) => award !== null),
          onEach((award) => void this.show(award, type, path)),
        );
      }),
    );
  }

  /** One that did not open is there the next time. */
  private async show(
    { season, total: point, money: earn, outlet, country }: Award,
    type: string,
    path: DatabasePath,
  ) {
    const award = { season, type, point, earn, outlet, country };
    if (await this.pages.open('leaderboard-popup', award)) await this.database.remove(path);
  }
}
