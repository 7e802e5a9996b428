import { HttpClient } from '@angular/common/http';
import { Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { translate } from '@ngx-translate/core';
import {
  EMPTY,
  Observable,
  catchError,
  defaultIfEmpty,
  distinctUntilChanged,
  filter,
  map,
  switchMap,
  tap,
} from 'rxjs';
import { chinaApiBaseUrl } from '../../../environments/environment';
import { acceptedData } from '../../core/http/accepted-data';
import { ApiReply } from '../../core/http/api-reply';
import { routeUrl } from '../../core/navigation/route-url';
import { ChinaDataService } from '../../core/session/china-data.service';
import { stillHere } from '../../core/navigation/still-here';
import { Here } from '../../core/session/here';
import { SongNames } from '../../core/texts/song-names';
import { ChinaSongCategory, ChinaSongEntry } from '../../core/records/songs';
import { chinaSong, historyShelf, isVideo } from '../china-song';
import { ChinaSongBooking, actionOf } from '../china-song-booking';
import { SongItem, SongShelf, libraryPath } from '../song-item';
import { SongPreview } from '../song-preview';
import { SungRecord } from '../sing-history';
import { Found } from './found-songs';
import { songListParts } from './song-list-parts';
import { SongSearchPage } from './song-search-page';

/** The song search of the China edition, which also finds songs for entries that are in the queue already. */
@Component({
  selector: 'app-china-song-list',
  imports: songListParts,
  providers: [SongPreview],
  templateUrl: './song-list.page.html',
  styleUrl: './song-list.page.css',
})
export class ChinaSongListPage extends SongSearchPage {
  private readonly songNames = inject(SongNames);
  private readonly here = inject(Here);
  private readonly http = inject(HttpClient);
  private readonly booking = inject(ChinaSongBooking);
  private readonly data = inject(ChinaDataService);

  /** The queue entry that the song is for. */
  readonly key = input('', { transform: (key?: string) => key ?? '' });

  private readonly recommended = toSignal(
    toObservable(this.type).pipe(
      switchMap((type) =>
        this.ask<ChinaSongCategory[]>('getSongsRecommended', { type }).pipe(
          acceptedData(),
          defaultIfEmpty([]),
        ),
      ),
      tap((shelves) => this.data.updateSongList(shelves)),
    ),
  );
  protected readonly shelves = computed((): SongShelf[] | undefined =>
    this.recommended()?.map(({ id, category, lists }) => ({
      id,
      title: category,
      list: lists.map(chinaSong),
    })),
  );
  protected override readonly djSongs = computed(() =>
    this.type() === 'djsong' ? (this.shelves()?.[0]?.list ?? []) : undefined,
  );

  private readonly historyTitle = translate('song-list.Sing History');
  private readonly sung = toSignal(
    this.data.newUserInfo.pipe(
      map(({ uid }) => uid),
      filter((uid) => !!uid),
      distinctUntilChanged(),
      switchMap(() =>
        this.ask<Record<string, SungRecord>>('getSongHistories').pipe(
          map(({ data }) => Object.values(data ?? {})),
          catchError(() => EMPTY),
        ),
      ),
    ),
    { initialValue: [] },
  );
  protected readonly history = computed(() =>
    this.sung().map(({ oripath, history, picture }) => ({
      path_display: libraryPath(oripath),
      songName: this.songNames.title(history).trim(),
      singerName: this.songNames.singer(history).trim(),
      thumbnail: picture ?? '',
    })),
  );
  protected readonly action = computed(() =>
    this.request() === 'true' ? 'song-list.Request' : actionOf(this.type()),
  );

  find(keyword: string): Observable<Found> {
    return this.ask<ChinaSongEntry[]>('searchSongs', { keywords: keyword.toLowerCase() }).pipe(
      map(({ data }) => foundInChina(data ?? [])),
    );
  }

  protected async take(song: SongItem): Promise<void> {
    const applyPass = this.applyPass() === 'true';
    const visit = { type: this.type(), key: this.key(), applyPass, uid: this.uid() };
    // Without a word from the outlet the guest may just tap again.
    await this.booking.choose(song, visit).catch(() => undefined);
  }

  protected async takeAgain(song: SongItem): Promise<void> {
    const isHere = stillHere(this.router);
    const isThere = await this.files.has(song);
    if (!isHere()) return;
    if (isThere) await this.take(song);
    else if (isThere === false) this.searchAgain(song.songName);
  }

  protected seeMore(shelf?: SongShelf): void {
    if (!shelf) {
      const category = { id: historyShelf, category: String(this.historyTitle()), lists: this.history() };
      this.data.updateSongList([category]);
    }
    const folderId = shelf?.id ?? historyShelf;
    const query = { uid: this.uid(), key: this.key(), type: this.type(), folderId };
    void this.nav.navigateForward(routeUrl('china-song-more', query));
  }

  private ask<T>(request: string, about: object = {}): Observable<ApiReply<T>> {
    const place = this.here.place();
    return this.http.post<ApiReply<T>>(`${chinaApiBaseUrl}/user/${request}`, { ...about, ...place });
  }
}

/** Songs with short names first. */
function foundInChina(entries: ChinaSongEntry[]): Found {
  const songs = entries.filter((entry) => !isVideo(entry)).map(chinaSong);
  return {
    library: songs.sort((a, b) => a.songName.length - b.songName.length),
    youtube: entries.filter(isVideo).map(chinaSong),
  };
}
