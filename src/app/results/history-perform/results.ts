/*
 * Asks the backend of the running edition for a song's result and returns it in the common shape.
 * The two branches differ in path, parameter names and way of reading, and each leaves the
 * conversion to its own function.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { Edition } from '../../core/edition';
import { ApiReply } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { SongNames } from '../../core/texts/song-names';
import { ChinaSongRecord, Result, SongHistoryDetail, chinaResultOf, resultOf } from './result';

/**
 * The fields are optional because they come from page inputs that may be unset. The type is never
 * sent; outside China it is passed on to resultOf.
 */
export interface ResultAddress {
  key?: string;
  uid?: string;
  type?: string;
}

/** What has become of a song, from the backend of the edition. */
@Injectable({ providedIn: 'root' })
export class Results {
  private readonly backend = inject(Backend);
  private readonly edition = inject(Edition);
  private readonly names = inject(SongNames);

  load({ key = '', uid, type }: ResultAddress): Observable<Result> {
    if (this.edition.is('china')) {
      return this.backend
        .read<ChinaSongRecord>('/user/getSongRecords', { singeruid: uid, key }, { verdict: 'needed' })
        .pipe(map((record) => chinaResultOf(record, this.names)));
    }
    // Goes along to resultOf, where it settles the title of a bonus.
    const country = this.edition.country();
    return this.backend
      .readReply<SongHistoryDetail & ApiReply>('/api/getsonghistorydetail', { uid, firebase_key: key })
      .pipe(map((detail) => resultOf(detail, { key, type, country }, this.names)));
  }
}
