import { Injectable, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, distinctUntilChanged, from, map, of, startWith, switchMap } from 'rxjs';
import { Edition } from '../core/edition';
import { Dialogs } from '../core/overlays/dialogs';
import { isOn } from '../core/is-on';
import { RealtimeDatabase } from '../core/realtime/database';
import { dbPath } from '../core/realtime/database-path';
import { DataService } from '../core/session/data.service';
import { storedOutlet } from '../core/session/here';
import { SongItem } from './song-item';

/** One song of an outlet's own list, as the database holds it. */
export interface WhitelistEntry {
  id: string;
  oripath: string;
  songName: string;
  singerName: string;
  thumbnail?: string;
  /** In milliseconds. */
  date_added: number;
}

/** Some outlets offer only the songs of a list of their own. */
@Injectable()
export class OutletSongs {
  private readonly database = inject(RealtimeDatabase);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly limited$ = inject(DataService).outletSettings.pipe(
    map(({ read_whitelist }) => isOn(read_whitelist)),
    distinctUntilChanged(),
  );

  readonly isLimited = toSignal(this.limited$, { requireSync: true });
  /** The outlet's own list, newest first; undefined until it has been read. */
  readonly whiteList = toSignal(this.limited$.pipe(switchMap((limited) => (limited ? this.read() : of([])))));
  private readonly ids = computed(() => new Set(this.whiteList()?.map(({ id }) => id)));
  private readonly byPath = computed(
    () => new Map(this.whiteList()?.map(({ path_display, id }) => [path_display, id])),
  );

  offers({ id }: SongItem): boolean {
    return !this.isLimited() || this.ids().has(id);
  }

  /** Songs known by their path alone get the library file that the outlet's list names for it. */
  recognise(songs: SongItem[]): SongItem[] {
    return songs.map((song) => ({ ...song, id: this.byPath().get(song.path_display) }));
  }

  refuse(): Promise<void> {
    const title = 'swal.Song not support';
    return this.dialogs.message({ icon: 'error', title, text: 'swal.Please select' });
  }

  private read() {
    const location = storedOutlet.read();
    const path = dbPath('countries', this.edition.country(), 'outlets', location, 'white_list');
    return from(this.database.getChildren<WhitelistEntry>(path)).pipe(
      map((children) => newestFirst(children.map(({ value }) => value))),
      catchError(() => of([])),
      startWith(undefined),
    );
  }
}

function newestFirst(entries: WhitelistEntry[]): SongItem[] {
  return entries
    .sort((a, b) => b.date_added - a.date_added)
    .map(({ id, oripath, songName, singerName, thumbnail }) => {
      return { id, path_display: oripath, songName, singerName, thumbnail: thumbnail ?? '' };
    });
}
