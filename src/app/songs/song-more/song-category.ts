/*
 * Turns a source name and a folder or category name into one title signal and one loading list of
 * songs. Three sources are set up at once, but the two that take a name get one only while their
 * source is wanted. The result reads through the current source on each access, so a page can keep
 * the same object when its inputs change. It has to be called in an injection context.
 */
import { Signal, computed, inject } from '@angular/core';
import { translate } from '@ngx-translate/core';
import { defer, map } from 'rxjs';
import { Loading, loading } from '../../core/http/loading';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { Here } from '../../core/session/here';
import { Languages } from '../../core/texts/languages';
import { singHistory } from '../sing-history';
import { SongFile, SongFiles, songOfFile } from '../song-files';
import { SongItem, songsIn } from '../song-item';
import { songScript } from '../song-script';

/** In English, where there is such a title, and in Chinese. */
interface Title {
  en?: string;
  ch: string;
}

interface Category {
  title: Title;
  songs: SongItem[];
}

/** A category of the country's song library. */
interface LibraryRecord {
  title_en: string;
  title_ch: string;
  songList?: Record<string, SongFile & { thumbnail?: string }>;
}

export interface SongCategory {
  title: Signal<string>;
  songs: Loading<SongItem[]>;
}

/** All songs of a folder ("dropbox"), of a category of the country ("firebase"), or else of the guest's history. */
export function songCategory(source: Signal<string | undefined>, name: Signal<string>): SongCategory {
  const database = inject(RealtimeDatabase);
  const files = inject(SongFiles);
  const here = inject(Here);
  const languages = inject(Languages);
  const script = songScript();
  // Undefined when another source is wanted or the name is empty, so a folder name never reaches
  // the category query, nor the reverse.
  const nameIn = (wanted: string) => computed(() => (source() === wanted && name()) || undefined);

  const history = singHistory();
  const historyTitle = translate('song-list.Sing History');
  const folder = loading(
    (id) => files.folder(id).pipe(map((songs = []) => songs.map(songOfFile))),
    nameIn('dropbox'),
  );
  // A folder without a title record is called by its own name: "abc" gives { ch: "abc" }.
  const folderTitle = loading(
    (ch) =>
      defer(() => database.getChildren<Title>(dbPath('songCategory'), { where: ['ch', ch] })).pipe(
        map(([first]) => first?.value ?? { ch }),
      ),
    nameIn('dropbox'),
  );
  const category = loading(
    (id) =>
      defer(() => {
        const library = here.ofCountry('songLibrary');
        return database.getChildren<LibraryRecord>(library, { where: ['id', id] });
      }).pipe(map(([first]) => categoryOf(first?.value))),
    nameIn('firebase'),
  );

  const title = computed(() => {
    // Until either title is there, `ch` is empty, and so is the text handed to `script`.
    const { en, ch = '' } = folderTitle.value() ?? category.value()?.title ?? {};
    // An empty English title also falls through to the Chinese one, as does any other language.
    return (languages.current() === 'English' && en) || script(ch);
  });
  // The spread keeps the category's `state` and `again`; only `value` is narrowed from the whole
  // category to its songs.
  const all = {
    dropbox: { title, songs: folder },
    firebase: { title, songs: { ...category, value: computed(() => category.value()?.songs) } },
    history: { title: computed(() => String(historyTitle())), songs: history },
  };
  // Any unknown or undefined source means the history.
  const current = computed(() => {
    const wanted = source();
    return wanted === 'dropbox' || wanted === 'firebase' ? all[wanted] : all.history;
  });
  return {
    title: computed(() => current().title()),
    songs: {
      value: computed(() => current().songs.value()),
      state: computed(() => current().songs.state()),
      again: () => current().songs.again(),
    },
  };
}

function categoryOf(record?: LibraryRecord): Category {
  // An outlet's own list knows these by their path, not by a file.
  const songs = songsIn(record?.songList, (song) => {
    // The overrides must follow the spread, or the `id` from `songOfFile` would stay.
    return { ...songOfFile(song), id: undefined, thumbnail: song.thumbnail ?? '' };
  });
  return { title: { en: record?.title_en, ch: record?.title_ch ?? '' }, songs };
}
