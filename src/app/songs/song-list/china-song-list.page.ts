/*
 * Finds songs for guests of the China edition, by keyword or from shelves of recommended songs and
 * the guest's own history. The recommendations for the current type are shown as shelves and also
 * copied into the China data store, where the page for a whole shelf looks them up. A chosen song
 * is handed to ChinaSongBooking together with the purpose that the page's inputs describe. Inputs
 * such as the type, and what is common to song searches, come from SongSearchPage.
 */
import { Component, computed, effect, inject, input, untracked } from '@angular/core';
import { translate } from '@ngx-translate/core';
import { map } from 'rxjs';
import { ApiReply } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { soundRecords } from '../../core/records/sound-records';
import { ChinaDataService } from '../../core/session/china-data.service';
import { ChinaSongCategory, ChinaSongEntry } from '../../core/records/songs';
import { actionOf } from '../../shared/outlet/slot-kinds';
import { SongPreview } from '../../shared/songs/song-preview';
import { chinaSong, historyShelf } from '../china-song';
import { ChinaSongBooking } from '../china-song-booking';
import { singHistory } from '../sing-history';
import { SongItem, SongShelf, songsIn } from '../song-item';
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
  private readonly backend = inject(Backend);
  private readonly booking = inject(ChinaSongBooking);
  private readonly data = inject(ChinaDataService);

  /** The queue entry that the song is for. */
  readonly key = input('', { transform: (key?: string) => key ?? '' });

  /**
   * Keeps the categories as the backend gives them, because the store needs them in that form; the
   * shelves are derived from them.
   */
  private readonly recommended = loading(
    (type) =>
      this.backend
        .read('/user/getSongsRecommended', { type }, { here: true, verdict: 'needed' })
        .pipe(map((shelves) => soundRecords<ChinaSongCategory>(shelves, 'id'))),
    this.type,
  );
  protected readonly shelves = computed((): SongShelf[] | undefined =>
    this.recommended.value()?.map(({ id, category, lists, photos }) => {
      return { id, title: category, list: songsIn(lists, chinaSong), photos };
    }),
  );
  /**
   * A party shows the songs of the first shelf, or an empty list while there is none. For other
   * kinds the value is undefined, not empty.
   */
  protected override readonly djSongs = computed(() =>
    this.kind() === 'party' ? (this.shelves()?.[0]?.list ?? []) : undefined,
  );

  private readonly historyTitle = translate('song-list.Sing History');
  /**
   * The path given here replaces the one that singHistory would pick by edition.
   */
  private readonly sung = singHistory('/user/getSongHistories');
  protected readonly history = this.sung.value;
  protected readonly sources = [this.sung, this.recommended];
  /**
   * The input is text, so it is compared with "true"; a plain truth test would take "false" for a
   * yes.
   */
  protected readonly action = computed(() =>
    this.request() === 'true' ? 'song-list.Request' : actionOf(this.kind()),
  );

  constructor() {
    super();
    // The page that shows all of a shelf reads it in the store.
    effect(() => {
      // Read outside untracked, so that the effect runs again when the recommendations change, but
      // not for signals that updateSongList may read. Nothing is stored until there is a value.
      const shelves = this.recommended.value();
      if (shelves) untracked(() => this.data.updateSongList(shelves));
    });
  }

  async find(keyword: string): Promise<Found> {
    const { data } = await this.backend.ask<ApiReply<ChinaSongEntry[]>>(
      '/user/searchSongs',
      { keywords: keyword.toLowerCase() },
      { here: true },
    );
    return foundInChina(data ?? []);
  }

  protected async take(song: SongItem): Promise<void> {
    await this.booking.choose(song, {
      kind: this.kind(),
      key: this.key(),
      applyPass: this.applyPass() === 'true',
      uid: this.uid(),
    });
  }

  /**
   * Without a shelf the history is meant. It is not among the recommendations, so it is wrapped as
   * a category under the id historyShelf and stored before the page opens that will look for this
   * id.
   */
  protected seeMore(shelf?: SongShelf): void {
    if (!shelf) {
      const category = {
        id: historyShelf,
        category: String(this.historyTitle()),
        lists: this.history() ?? [],
      };
      this.data.updateSongList([category]);
    }
    void this.places.open('song-more', {
      uid: this.uid(),
      key: this.key(),
      type: this.type(),
      folderId: shelf?.id ?? historyShelf,
    });
  }
}

/** Songs with short names first. */
function foundInChina(entries: ChinaSongEntry[]): Found {
  // The filter makes a new array, so sorting in place does not disturb the songs. Equal lengths
  // keep the backend's order: titles of 5, 2 and 5 characters come as 2, first 5, second 5. Videos
  // are not sorted.
  const songs = songsIn(entries, chinaSong);
  return {
    library: songs.filter(({ video }) => !video).sort((a, b) => a.songName.length - b.songName.length),
    youtube: songs.filter(({ video }) => video),
  };
}
