import { HttpClient } from '@angular/common/http';
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Observable, catchError, filter, map, of, switchMap, take } from 'rxjs';
import { apiBaseUrl } from '../../../environments/environment';
import { Dialogs } from '../../core/overlays/dialogs';
import { ApiReply } from '../../core/http/api-reply';
import { routeUrl } from '../../core/navigation/route-url';
import { DataService } from '../../core/session/data.service';
import { stillHere } from '../../core/navigation/still-here';
import { OutletSongs } from '../outlet-songs';
import { SingHistory } from '../sing-history';
import { SongBooking } from '../song-booking';
import { songOfFile } from '../song-files';
import { SongItem, SongShelf } from '../song-item';
import { SongPreview } from '../song-preview';
import { songScript } from '../song-script';
import { Found, firstPage, songsOf } from './found-songs';
import { songListParts } from './song-list-parts';
import { SongSearchPage } from './song-search-page';

/** The song search of the international edition. */
@Component({
  selector: 'app-song-list',
  imports: songListParts,
  providers: [OutletSongs, SongPreview],
  templateUrl: './song-list.page.html',
  styleUrl: './song-list.page.css',
})
export class SongListPage extends SongSearchPage {
  private readonly http = inject(HttpClient);
  private readonly booking = inject(SongBooking);
  private readonly data = inject(DataService);
  private readonly dialogs = inject(Dialogs);
  private readonly outlet = inject(OutletSongs);
  private readonly script = songScript();

  readonly gslot = input<string>();
  /** A way back here without a number of passes leaves it as it was. */
  private readonly appliedPass = linkedSignal<string | undefined, number>({
    source: this.applyPass,
    computation: (given, former) => Math.max(0, parseInt(given ?? '', 10) || 0) || (former?.value ?? 0),
  });

  private readonly sung = toSignal(inject(SingHistory).songs, { initialValue: [] });
  protected readonly history = computed(() =>
    this.outlet.whiteList() ? this.outlet.recognise(this.sung()) : [],
  );

  private readonly recommended = toSignal(
    toObservable(this.outlet.isLimited).pipe(
      filter((limited) => !limited),
      take(1),
      switchMap(() => this.files.folder(`Recommend_${this.edition.country()}`)),
      switchMap((songs) => (songs ? of(songs) : this.files.folder('今日推荐'))),
      map((songs = []) => songs.map(songOfFile)),
      catchError(() => of([])),
    ),
  );
  protected readonly shelves = computed((): SongShelf[] | undefined => {
    const [id, title, list] = this.outlet.isLimited()
      ? ['本店推荐', 'song-list.Recommended here', this.outlet.whiteList()]
      : ['今日推荐', 'song-list.Recommended', this.recommended()];
    return list && (list.length ? [{ id, title, list }] : []);
  });
  protected readonly action = computed(() =>
    this.request() === 'true' ? 'song-list.Request' : 'song-list.Sing',
  );

  find(keyword: string, known: boolean): Observable<Found> {
    const byWords = this.http.post<ApiReply<{ path: string }[]>>(`${apiBaseUrl}/api/searchSongKeywords`, {
      keywords: keyword.toLowerCase(),
    });
    return this.files
      .search(keyword, known)
      .pipe(
        switchMap(({ matches, cursor }) =>
          byWords.pipe(map(({ data }) => ({ ...firstPage(matches, data ?? []), cursor }))),
        ),
      );
  }

  next(from: string): Observable<Found> {
    return this.files.next(from).pipe(map(({ matches, cursor }) => ({ ...songsOf(matches), cursor })));
  }

  protected async take(song: SongItem): Promise<void> {
    if (!this.outlet.offers(song)) return this.outlet.refuse();
    const visit = {
      type: this.type(),
      applyPass: this.appliedPass(),
      gslot: this.gslot() === 'true',
      uid: this.uid(),
    };
    const isHere = stillHere(this.router);
    try {
      await this.booking.book(song, visit, this.limit());
    } catch {
      if (!isHere()) return;
      await this.dialogs.message({ icon: 'error', title: 'swal.Error', text: 'swal.An error occurred' });
    }
  }

  protected async takeAgain(song: SongItem): Promise<void> {
    if (!this.outlet.offers(song)) return this.outlet.refuse();
    const isHere = stillHere(this.router);
    const isThere = await this.files.has(song);
    if (!isHere()) return;
    if (isThere) await this.take(song);
    else this.searchAgain(song.songName);
  }

  protected override searchAgain(keyword: string): void {
    this.search.search(this.script(keyword), true);
  }

  protected override propose(song: SongItem): Promise<void> {
    return super.propose(song, { userid: this.data.userInfo.value.uid });
  }

  /** Only the history has more than is shown. */
  protected seeMore(_shelf?: SongShelf): void {
    const address = routeUrl('song-more', {
      foldername: 'sing_record',
      type: this.type(),
      request: this.request() === 'true',
      database: 'history',
      applyPass: this.appliedPass(),
      gslot: this.gslot() === 'true',
      uid: this.uid(),
    });
    void this.nav.navigateForward(address);
  }

  protected override async clearRecent(): Promise<void> {
    const title = 'swal.Confirmation';
    const text = 'swal.Are you sure you want to delete all search history';
    if (await this.dialogs.confirm({ title, text, icon: 'warning' })) super.clearRecent();
  }

  /** None until the membership tiers are there. */
  private limit(): number {
    return this.data.membershipInfo.value.length ? this.booking.queueLimit() : 0;
  }
}
