import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { songFileBaseUrl } from '../../environments/environment';
import { Edition } from '../core/edition';
import { storedOutlet } from '../core/session/here';
import { songSinger, songTitle } from '../core/texts/song-names';
import { answerOf } from '../core/http/answer-of';
import { ApiReply, accepted } from '../core/http/api-reply';
import { isOn } from '../core/is-on';
import { SongItem } from './song-item';

export interface SongFile {
  name: string;
  id: string;
  path_display: string;
  picture?: string;
}

export interface FoundFile {
  name: string;
  /** Missing for a file that another service has found. */
  id?: string;
  path_display: string;
  type?: 'youtube';
  path_thumbnail?: string;
}

export interface FilePage {
  matches: FoundFile[];
  /** Where the next page begins; missing on the last. */
  cursor?: string;
}

interface SearchReply {
  data?: { matches?: { metadata: { metadata: FoundFile } }[]; cursor?: string; has_more?: boolean };
}

/** The service that holds the outlets' song libraries as files in folders. */
@Injectable({ providedIn: 'root' })
export class SongFiles {
  private readonly http = inject(HttpClient);
  private readonly edition = inject(Edition);

  /** The files of a folder; undefined when there is no such folder. */
  folder(folderName: string): Observable<SongFile[] | undefined> {
    return this.ask<ApiReply<{ entries?: SongFile[] }>>('getFiles', { folderName }).pipe(
      map((reply) => (accepted(reply) ? (reply.data?.entries ?? []) : undefined)),
    );
  }

  /** `known` says that the keyword is no guess of the guest's but the name of a song. */
  search(keyword: string, known = false): Observable<FilePage> {
    const location = storedOutlet.read();
    const body = { keyword, country: this.edition.country(), location };
    return this.ask<SearchReply>(known ? 'searchFile2' : 'searchFile', body).pipe(map(pageOf));
  }

  next(cursor: string): Observable<FilePage> {
    return this.ask<SearchReply>('getMoreFile', { cursor }).pipe(map(pageOf));
  }

  /** Whether a song's file is still there; undefined when nobody says. */
  has({ path_display: path }: SongItem): Promise<boolean | undefined> {
    const answer = answerOf(this.ask<{ fileExists?: unknown }>('checkFileExists', { path }));
    return answer.then(
      ({ fileExists }) => isOn(fileExists),
      () => undefined,
    );
  }

  private ask<T>(request: string, body: object): Observable<T> {
    return this.http.post<T>(`${songFileBaseUrl}/${request}`, body);
  }
}

function pageOf({ data }: SearchReply): FilePage {
  const matches = (data?.matches ?? []).map(({ metadata }) => metadata.metadata);
  return { matches, cursor: data?.has_more ? data.cursor : undefined };
}

export function songOfFile({ name, id, path_display, picture }: SongFile): SongItem {
  const names = { songName: songTitle(name), singerName: songSinger(name) };
  return { path_display, id, ...names, thumbnail: picture ?? '' };
}
