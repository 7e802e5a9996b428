/*
 * Lets the guest search the library for a song to put into an entry that is in the queue already,
 * with the search itself inherited from the base page. The kind of entry steers the rest: it
 * selects the price, decides whether the party folder is loaded, and tells whether the outlet's
 * own list limits the choice. A chosen song goes to the song change together with the entry and
 * the prices known at that moment.
 */
import { Component, computed, forwardRef, inject, input } from '@angular/core';
import { map } from 'rxjs';
import { loading } from '../../core/http/loading';
import { Here } from '../../core/session/here';
import { actionOf } from '../../shared/outlet/slot-kinds';
import { SongPreview } from '../../shared/songs/song-preview';
import { changePrices } from '../change-prices';
import { OutletSongs, songPlace } from '../outlet-songs';
import { SongChange } from '../song-change';
import { songOfFile } from '../song-files';
import { SongItem, SongShelf } from '../song-item';
import { LibrarySearchPage } from '../song-list/library-search-page';
import { songListParts } from '../song-list/song-list-parts';

/** Finds a song for an entry that is in the queue already. */
@Component({
  selector: 'app-changesong',
  imports: songListParts,
  providers: [
    { provide: songPlace, useExisting: forwardRef(() => ChangesongPage) },
    OutletSongs,
    SongPreview,
  ],
  templateUrl: '../song-list/song-list.page.html',
  styleUrl: '../song-list/song-list.page.css',
})
export class ChangesongPage extends LibrarySearchPage {
  private readonly here = inject(Here);
  private readonly songChange = inject(SongChange);

  /** The queue entry. */
  readonly songid = input('', { transform: (key?: string) => key ?? '' });
  /** Its outlet. */
  readonly location = input(this.here.location, {
    // An empty string falls back to the current outlet as well, not just a missing value.
    transform: (location?: string) => location || this.here.location,
  });
  /** Where the party songs lie. */
  readonly foldername = input<string>();

  private readonly prices = changePrices(this.location);
  /**
   * The folder is named only for a party entry with a folder in the address; for the rest the
   * request is undefined. A folder that yields undefined becomes an empty list, so the mapping
   * does not fail.
   */
  private readonly party = loading(
    (folder) => this.files.folder(folder).pipe(map((songs = []) => songs.map(songOfFile))),
    computed(() => (this.kind() === 'party' && this.foldername()) || undefined),
  );
  /**
   * Undefined means that this is no party entry, while an empty list means a party entry whose
   * songs have not come or are none.
   */
  protected override readonly djSongs = computed(() =>
    this.kind() === 'party' ? (this.party.value() ?? []) : undefined,
  );
  protected override readonly partyState = this.party.state;
  protected readonly sources = [...this.librarySources, this.party];
  protected override readonly isSingle = true;
  /**
   * These two kinds are also the property names of the prices, so the kind serves as the index.
   * The price stays undefined until it is known.
   */
  protected override readonly price = computed(() => {
    const kind = this.kind();
    return kind === 'change' || kind === 'party' ? this.prices()[kind] : this.slotPrice();
  });
  protected readonly action = computed(() => actionOf(this.kind()));

  protected async take(song: SongItem): Promise<void> {
    const purpose = { kind: this.kind(), songid: this.songid(), location: this.location() };
    // A place that a friend has given takes any song.
    const isFree = purpose.kind === 'transfer' || purpose.kind === 'party';
    // The outlet's own list is asked before anything is changed, so a refused song never reaches
    // the song change.
    if (!isFree && !this.outlet.offers(song)) return this.outlet.refuse();
    await this.songChange.choose(song, purpose, this.prices());
  }

  /**
   * Without a shelf the guest's history opens. The entry travels as "key" here, because that is
   * the input the other page reads, though this page calls it "songid".
   */
  protected seeMore(shelf?: SongShelf): void {
    void this.places.open('changesong-more', {
      foldername: shelf?.id ?? 'sing_record',
      type: this.type(),
      key: this.songid(),
      location: this.location(),
      request: false,
      database: shelf ? 'dropbox' : 'history',
    });
  }
}
