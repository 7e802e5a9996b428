import { Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { translate } from '@ngx-translate/core';
import { EMPTY, Observable, catchError, from, map, merge, of, scan, switchMap } from 'rxjs';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { DataService } from '../../core/session/data.service';
import { stillHere } from '../../core/navigation/still-here';
import { Languages } from '../../core/texts/languages';
import { OutletSongs } from '../outlet-songs';
import { SingHistory } from '../sing-history';
import { SongBooking } from '../song-booking';
import { SongDemand } from '../song-demand';
import { SongFile, songOfFile } from '../song-files';
import { SongItem } from '../song-item';
import { songScript } from '../song-script';
import { MorePage, songMoreParts } from './more-page';

interface Category {
  /** In English, where it has such a title, and in Chinese. */
  title: { en?: string; ch: string };
  songs: SongItem[];
}

/** A category of the country's song library. */
interface LibraryRecord {
  title_en: string;
  title_ch: string;
  songList?: Record<string, SongFile & { thumbnail?: string }>;
}

/** All songs of a folder, of a category of the country, or of the guest's own history. */
@Component({
  selector: 'app-song-more',
  imports: songMoreParts,
  providers: [OutletSongs],
  templateUrl: './song-more.page.html',
})
export class SongMorePage extends MorePage {
  private readonly languages = inject(Languages);
  private readonly booking = inject(SongBooking);
  private readonly data = inject(DataService);
  private readonly demand = inject(SongDemand);
  private readonly outlet = inject(OutletSongs);
  private readonly realtime = inject(RealtimeDatabase);
  private readonly script = songScript();

  /** Where the songs come from: "dropbox", "firebase", or the guest's history. */
  readonly database = input<string>();
  /** The folder or category. */
  readonly foldername = input<string>('');
  readonly request = input<string>();
  readonly gslot = input<string>();
  readonly applyPass = input(0, { transform: (passes?: string) => Math.max(0, parseInt(passes ?? '') || 0) });

  private readonly isHistory = computed(() => !['dropbox', 'firebase'].includes(this.database() ?? ''));
  private readonly historyTitle = translate('song-list.Sing History');
  private readonly sung = toSignal(inject(SingHistory).songs);
  private readonly category = toSignal(
    toObservable(this.foldername).pipe(
      switchMap((name) => this.load(name).pipe(catchError(() => of({ songs: [] })))),
      scan((known, news) => ({ ...known, ...news }), {} as Partial<Category>),
    ),
  );

  protected readonly title = computed(() => {
    if (this.isHistory()) return String(this.historyTitle());
    const { en, ch = '' } = this.category()?.title ?? {};
    return (this.languages.current() === 'English' && en) || this.script(ch);
  });
  protected readonly songList = computed(() => {
    const songs = this.isHistory() ? this.sung() : this.category()?.songs;
    if (!songs || !this.outlet.whiteList()) return undefined;
    return this.database() === 'dropbox' ? songs : this.outlet.recognise(songs);
  });
  protected readonly action = computed(() =>
    this.request() === 'true' ? 'song-list.Request' : 'song-list.Sing',
  );

  protected async take(song: SongItem): Promise<void> {
    const type = this.type();
    if (this.request() === 'true') return this.demand.propose(song, { type });
    if (!this.outlet.offers(song)) return this.outlet.refuse();

    const [applyPass, gslot, uid] = [this.applyPass(), this.gslot() === 'true', this.uid()];
    const isHere = stillHere(this.router);
    const isThere = await this.files.has(song);
    if (!isHere()) return;
    if (isThere) {
      // Nobody is held back by a table that has not come.
      const limit = this.data.svipInfo.value.length ? this.booking.queueLimit() : Infinity;
      return this.booking.book(song, { type, applyPass, gslot, uid }, limit).catch(() => undefined);
    }
    await this.searchFor(this.script(song.songName), {
      type: type === 'sing' ? undefined : type,
      gslot: gslot || undefined,
      uid: uid || undefined,
      applyPass: applyPass || undefined,
    });
  }

  private load(name: string): Observable<Partial<Category>> {
    if (this.database() === 'dropbox') return merge(this.folderTitle(name), this.folderSongs(name));
    return this.database() === 'firebase' ? this.libraryCategory(name) : EMPTY;
  }

  private folderTitle(name: string): Observable<Partial<Category>> {
    const titles = this.realtime.getChildren<Category['title']>(dbPath('songCategory'), {
      where: ['ch', name],
    });
    return from(titles).pipe(
      map(([first]) => ({ title: first?.value ?? { ch: name } })),
      catchError(() => EMPTY),
    );
  }

  private folderSongs(name: string): Observable<Partial<Category>> {
    return this.files.folder(name).pipe(
      catchError(() => of([])),
      map((files = []) => ({ songs: files.map(songOfFile) })),
    );
  }

  private libraryCategory(id: string): Observable<Partial<Category>> {
    const path = dbPath('countries', this.edition.country(), 'songLibrary');
    return from(this.realtime.getChildren<LibraryRecord>(path, { where: ['id', id] })).pipe(
      map(([first]) => {
        if (!first) return { songs: [] };
        const { title_en: en, title_ch: ch, songList = {} } = first.value;
        const songs = Object.values(songList).map((song) => {
          return { ...songOfFile(song), thumbnail: song.thumbnail ?? '' };
        });
        return { title: { en, ch }, songs };
      }),
    );
  }
}
