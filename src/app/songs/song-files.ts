import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { songFileBaseUrl } from '../../environments/environment';
import { ApiReply, accepted } from '../core/http/api-reply';
import { Backend } from '../core/http/backend';
import { isOn } from '../core/is-on';
import { songSinger, songTitle } from '../core/texts/song-names';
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
  private readonly backend = inject(Backend);

  /** The files of a folder; undefined when there is no such folder. */
  folder(folderName: string): Observable<SongFile[] | undefined> {
    type Folder = ApiReply<{ entries?: SongFile[] }>;
    return this.backend
      .readReply<Folder>(`${songFileBaseUrl}/getFiles`, { folderName }, { verdict: 'ignored' })
      .pipe(map((reply) => (accepted(reply) ? (reply.data?.entries ?? []) : undefined)));
  }

  /** `known` says that the keyword is no guess of the guest's but the name of a song. */
  async search(keyword: string, known = false, location?: string): Promise<FilePage> {
    const url = `${songFileBaseUrl}/${known ? 'searchFile2' : 'searchFile'}`;
    const body = location ? { keyword, location } : { keyword };
    return pageOf(await this.backend.ask<SearchReply>(url, body, { here: true }));
  }

  async next(cursor: string): Promise<FilePage> {
    return pageOf(await this.backend.ask<SearchReply>(`${songFileBaseUrl}/getMoreFile`, { cursor }));
  }

  /** Whether a song's file is still there; undefined when nobody says. */
  async has({ path_display: path }: SongItem): Promise<boolean | undefined> {
    try {
      const url = `${songFileBaseUrl}/checkFileExists`;
      return isOn((await this.backend.ask<{ fileExists?: unknown }>(url, { path })).fileExists);
    } catch {
      return undefined;
    }
  }
}

/** A file without a name or a path is left out. */
function pageOf({ data }: SearchReply): FilePage {
  const matches = (data?.matches ?? [])
    .map((match) => match?.metadata?.metadata)
    .filter((file) => typeof file?.name === 'string' && typeof file.path_display === 'string');
  return { matches, cursor: data?.has_more ? data.cursor : undefined };
}

export function songOfFile({ name, id, path_display, picture }: SongFile): SongItem {
  return {
    path_display,
    id,
    songName: songTitle(name),
    singerName: songSinger(name),
    thumbnail: picture ?? '',
  };
}
