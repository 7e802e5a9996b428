/*
 * Asks the backend for the current top-up campaign and for its ranking, and evens out the answers
 * so that pages need no special case for a missing one. A campaign without content is an empty
 * object, and leaderboard rows pass through soundRecords by their uid before anybody sees them.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, map, of } from 'rxjs';
import { Edition } from '../core/edition';
import { Backend } from '../core/http/backend';
import { soundRecords } from '../core/records/sound-records';
import { Here } from '../core/session/here';

/** A deal of the top-up shop that guests compete in. */
export interface Campaign {
  picture?: string;
  /** Formatted. */
  tnc?: string;
}

export interface CampaignLeaderboardRow {
  uid: string;
  name: string;
  picture?: string;
  total: number;
}

@Injectable({ providedIn: 'root' })
export class Campaigns {
  private readonly backend = inject(Backend);
  private readonly here = inject(Here);
  private readonly isChina = inject(Edition).is('china');

  /** In the China edition the shop hands it over with the page. */
  current(): Observable<Campaign> {
    if (this.isChina) return of({});
    const { country } = this.here;
    // Only the first deal of the list is used. An absent or empty list gives {}, so picture and
    // tnc are then undefined.
    return this.backend
      .read<Campaign[] | undefined>('/user/topupflashdeal', { country })
      .pipe(map((deals) => deals?.[0] ?? {}));
  }

  board(campaign: string | number | undefined): Observable<CampaignLeaderboardRow[]> {
    return this.backend
      .read<CampaignLeaderboardRow[] | undefined>('/user/eventLeaderboard', { campaign })
      .pipe(map((rows) => soundRecords<CampaignLeaderboardRow>(rows, 'uid')));
  }
}
