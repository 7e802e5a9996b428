/*
 * Reads the songs that a user has sung and turns them into the items of the song pages. The reply
 * is a record whose values become a list, which a computed signal then orders and maps. Callers
 * get those songs together with the state and the repeat call of the underlying read. It has to be
 * called where Angular allows inject.
 */
import { computed, inject } from '@angular/core';
import { map } from 'rxjs';
import { Edition } from '../core/edition';
import { Backend } from '../core/http/backend';
import { Loading, loading } from '../core/http/loading';
import { SongNames } from '../core/texts/song-names';
import { libraryPath } from '../shared/songs/song-path';
import { SongItem, songsIn } from './song-item';

interface SungRecord {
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

/** What the guest has sung, newest first. */
export function singHistory(
  path = inject(Edition).is('china') ? '/getSingerHistory' : '/api/getSingerHistory',
): Loading<SongItem[]> {
  const backend = inject(Backend);
  const edition = inject(Edition);
  const names = inject(SongNames);
  const user = edition.user.signal;
  const isChina = edition.is('china');

  const read = (userid: string) => {
    const whose = { userid, country: edition.country() };
    return backend
      .read<Record<string, SungRecord> | undefined>(path, whose, { verdict: 'ignored' })
      .pipe(map((sung) => Object.values(sung ?? {})));
  };
  const sung = loading(
    read,
    computed(() => user().uid || undefined),
  );
  // Stays undefined until there is a value, so that callers can tell "not read yet" from an empty
  // history.
  const songs = computed(() => {
    const records = sung.value();
    if (!records) return undefined;
    // The China backend gives them in their order.
    const ordered = isChina ? records : records.toSorted((a, b) => Number(b?.date) - Number(a?.date));
    // An empty name falls back on the file name just as a missing one does. A null entry makes the
    // destructuring throw, and songsIn then drops it.
    return songsIn(ordered, ({ oripath, history, song_name, singer_name, picture }) => ({
      path_display: libraryPath(oripath),
      songName: song_name || names.title(history).trim(),
      singerName: singer_name || names.singer(history).trim(),
      thumbnail: picture ?? '',
    }));
  });
  return { value: songs, state: sung.state, again: sung.again };
}
