import { Signal, inject } from '@angular/core';
import { Observable, catchError, forkJoin, map, of, switchMap } from 'rxjs';
import { Edition } from '../core/edition';
import { Loading, loading } from '../core/http/loading';
import { SongFiles, songOfFile } from './song-files';
import { SongShelf } from './song-item';

/** The folders that the China edition shows side by side. */
const chinaFolders = {
  最新歌曲: 'changesong.Latest',
  今日推荐: 'song-list.Recommended',
  流行歌曲: 'changesong.Hit Song',
  经典歌曲: 'changesong.Classic',
};

/** What the song library recommends, while that is wanted. */
export function libraryShelves(isWanted: Signal<true | undefined>): Loading<SongShelf[]> {
  const edition = inject(Edition);
  const files = inject(SongFiles);

  const shelf = (id: string, title: string) =>
    files.folder(id).pipe(map((songs) => songs && { id, title, list: songs.map(songOfFile) }));
  const ofCountry = (): Observable<SongShelf[]> =>
    shelf(`Recommend_${edition.country()}`, 'song-list.Recommended').pipe(
      switchMap((own) => (own ? of(own) : shelf('今日推荐', 'song-list.Recommended'))),
      map((found) => (found?.list.length ? [found] : [])),
    );
  /** A folder that fails leaves out its shelf; nothing has loaded when all do. */
  const ofChina = (): Observable<SongShelf[]> => {
    const all = Object.entries(chinaFolders).map(([id, title]) =>
      shelf(id, title).pipe(catchError(() => of(undefined))),
    );
    return forkJoin(all).pipe(
      map((shelves) => {
        const loaded = shelves.filter((one) => !!one);
        if (!loaded.length) throw new Error('No folder has come.');
        return loaded;
      }),
    );
  };
  return loading(edition.is('china') ? ofChina : ofCountry, isWanted);
}
