import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable, catchError, distinctUntilChanged, filter, map, of, switchMap } from 'rxjs';
import { apiBaseUrl } from '../../environments/environment';
import { Edition } from '../core/edition';
import { songSinger, songTitle } from '../core/texts/song-names';
import { ApiReply } from '../core/http/api-reply';
import { DataService } from '../core/session/data.service';
import { SongItem, libraryPath } from './song-item';

export interface SungRecord {
  /** The path as the player played it. */
  oripath: string;
  /** The file that was recorded. */
  history: string;
  song_name?: string;
  singer_name?: string;
  picture?: string;
  /** In milliseconds. */
  date: number;
}

/** What the guest of the international edition has sung. */
@Injectable({ providedIn: 'root' })
export class SingHistory {
  private readonly http = inject(HttpClient);
  private readonly edition = inject(Edition);

  /** Newest first; read again for every guest. */
  readonly songs: Observable<SongItem[]> = inject(DataService).userInfo.pipe(
    map(({ uid }) => uid),
    filter((uid) => !!uid),
    distinctUntilChanged(),
    switchMap((userid) => this.read({ userid, country: this.edition.country() })),
  );

  private read(whose: object): Observable<SongItem[]> {
    return this.http
      .post<ApiReply<Record<string, SungRecord>>>(`${apiBaseUrl}/api/getSingerHistory`, whose)
      .pipe(
        map(({ data }) => sungSongs(Object.values(data ?? {}))),
        catchError(() => of([])),
      );
  }
}

function sungSongs(records: SungRecord[]): SongItem[] {
  return records
    .toSorted((a, b) => b.date - a.date)
    .map(({ oripath, history, song_name, singer_name, picture }) => ({
      path_display: libraryPath(oripath),
      songName: song_name || songTitle(history).trim(),
      singerName: singer_name || songSinger(history).trim(),
      thumbnail: picture ?? '',
    }));
}
