/*
 * Asks the backend for the guest's song requests, under a path that depends on the edition. The
 * reply passes through one pipe: first the list is made usable, then the international edition
 * sorts it by date, while the China edition leaves the order alone and writes the list to its
 * store.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, map, tap } from 'rxjs';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { SongRequest } from '../../core/records/chat';
import { soundRecords } from '../../core/records/sound-records';
import { ChinaDataService } from '../../core/session/china-data.service';

/** The guest's wishes for songs that the library lacks. */
@Injectable({ providedIn: 'root' })
export class SongRequests {
  private readonly backend = inject(Backend);
  private readonly china = inject(ChinaDataService);
  private readonly isChina = inject(Edition).is('china');

  /** The China store keeps them; internationally the oldest comes first. */
  load(): Observable<SongRequest[]> {
    const path = this.isChina ? '/user/getSongRequest' : '/api/getSongRequest';
    // The reply may be undefined, so `soundRecords` has to come before the sort and the store.
    return this.backend.read<SongRequest[] | undefined>(path, {}, { verdict: 'needed' }).pipe(
      map((requests) => soundRecords<SongRequest>(requests, 'id')),
      map((requests) => (this.isChina ? requests : requests.toSorted((a, b) => a.date - b.date))),
      tap((requests) => this.isChina && this.china.updateSongRequests(requests)),
    );
  }
}
