import { Injectable, InjectionToken, Signal, computed, inject } from '@angular/core';
import { defer, map } from 'rxjs';
import { Loading, loading } from '../core/http/loading';
import { injectLater } from '../core/inject-later';
import { isOn } from '../core/is-on';
import { Dialogs } from '../core/overlays/dialogs';
import { RealtimeDatabase } from '../core/realtime/database';
import { DataService } from '../core/session/data.service';
import { Here } from '../core/session/here';
import { SongItem, songsIn } from './song-item';

/** One song of an outlet's own list, as the database holds it. */
interface WhitelistEntry {
  id: string;
  oripath: string;
  songName: string;
  singerName: string;
  thumbnail?: string;
  /** In milliseconds. */
  date_added: number;
}

/** Where the songs are sung: here, unless the page was opened for an entry elsewhere. */
export const songPlace = new InjectionToken<{ location: () => string }>('songPlace', {
  factory: () => {
    const here = inject(Here);
    return { location: () => here.location };
  },
});

/** Some outlets offer only the songs of a list of their own. */
@Injectable()
export class OutletSongs {
  private readonly database = inject(RealtimeDatabase);
  private readonly dialogs = inject(Dialogs);
  private readonly here = inject(Here);
  private readonly settings = inject(DataService).outletSettings.signal;

  private readonly place = injectLater(songPlace);
  readonly location = computed(() => this.place().location());
  readonly isLimited = computed(() => isOn(this.settings().read_whitelist));
  readonly own = loading(
    (location) => this.read(location),
    computed(() => (this.isLimited() ? this.location() : undefined)),
  );
  /** The outlet's own list, newest first; undefined until it has been read. */
  readonly whiteList: Signal<SongItem[] | undefined> = computed(() =>
    this.isLimited() ? this.own.value() : [],
  );
  private readonly names = computed(
    () => new Set(this.whiteList()?.flatMap(({ id, path_display }) => [id, path_display])),
  );

  /** Songs without a library file are known by their path. */
  offers({ id, path_display }: SongItem): boolean {
    return !this.isLimited() || this.names().has(id || path_display);
  }

  /** A list that is being loaded waits for the outlet's own. */
  among(songs: Loading<SongItem[]>): Loading<SongItem[]> {
    const isReady = computed(() => !!this.whiteList());
    return {
      value: computed(() => (isReady() ? songs.value() : undefined)),
      state: computed(() => (isReady() ? songs.state() : this.own.state())),
      again: () => (isReady() ? songs.again() : this.own.again()),
    };
  }

  refuse(): Promise<void> {
    const title = 'swal.Song not support';
    return this.dialogs.message({ icon: 'error', title, text: 'swal.Please select' });
  }

  private read(location: string) {
    return defer(() => {
      const path = this.here.ofCountry('outlets', location, 'white_list');
      return this.database.getChildren<WhitelistEntry>(path);
    }).pipe(
      map((children) => {
        const newestFirst = children
          .map(({ value }) => value)
          .sort((a, b) => Number(b?.date_added) - Number(a?.date_added));
        return songsIn(newestFirst, ({ id, oripath, songName, singerName, thumbnail }) => {
          return { id, path_display: oripath, songName, singerName, thumbnail: thumbnail ?? '' };
        });
      }),
    );
  }
}
