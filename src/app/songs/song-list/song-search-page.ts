import {
  Directive,
  Signal,
  computed,
  effect,
  inject,
  input,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { Edition } from '../../core/edition';
import { Loading, LoadingState } from '../../core/http/loading';
import { Places } from '../../core/navigation/places';
import { stillHere } from '../../core/navigation/still-here';
import { kindAsked } from '../../shared/outlet/slot-kinds';
import { friendName } from '../../shared/people/friend-name';
import { SongPreview } from '../../shared/songs/song-preview';
import { SongPrices } from '../../shared/songs/song-prices';
import { SongDemand } from '../song-demand';
import { SongFiles } from '../song-files';
import { SongItem, SongShelf } from '../song-item';
import { Found } from './found-songs';
import { RecentSearches } from './recent-searches';
import { SongSearch, SongSource } from './song-search';

/** Finding a song, as both editions do it. Each page knows where songs come from and where they go. */
@Directive()
export abstract class SongSearchPage implements SongSource {
  protected readonly edition = inject(Edition);
  protected readonly places = inject(Places);
  private readonly router = inject(Router);
  protected readonly files = inject(SongFiles);
  protected readonly preview = inject(SongPreview);
  private readonly demand = inject(SongDemand);
  private readonly slotPrices = inject(SongPrices);

  /** What the song is for, and who owns the gift slot that it goes into. */
  readonly type = input('sing', { transform: (type?: string) => type || 'sing' });
  readonly uid = input('', { transform: (uid?: string) => uid ?? '' });
  readonly gslot = input(false, { transform: (gslot?: string) => gslot === 'true' });
  readonly applyPass = input<string>();
  /** "true": songs are proposed to the outlet, not booked. */
  readonly request = input<string>();
  /** To be looked for at once. */
  readonly keyword = input<string>();
  /** Differs each time the guest is sent here, so that the same keyword is looked for again. */
  readonly sent = input<string>();

  protected readonly kind = computed(() => kindAsked(this.type(), this.edition.name, this.gslot()));
  /** Somebody else who sings it. */
  protected readonly friend = friendName(this.uid);

  private readonly content = viewChild(IonContent);
  protected readonly search = new SongSearch(this);
  protected readonly recent = new RecentSearches();
  /** The song that the guest has chosen, until it is clear what becomes of it. */
  protected readonly chosen = signal<SongItem | undefined>(undefined);

  /** What the place costs that the song is for. */
  protected readonly slotPrice = computed(() => this.slotPrices.of(this.kind())?.lower);
  protected readonly price: Signal<number | undefined> = this.slotPrice;
  /** Results come as one list, none of them to be heard first. */
  protected readonly isSingle: boolean = false;

  protected readonly isChina = this.edition.is('china');
  /** How many songs of the history are shown before "see more". */
  protected readonly historyLength = 5;
  /** What the guest has sung, newest first; undefined until it has been loaded, as the shelves are. */
  protected abstract readonly history: Signal<SongItem[] | undefined>;
  protected abstract readonly shelves: Signal<SongShelf[] | undefined>;
  /** What the guest browses in; one that fails leaves the others in view. */
  protected abstract readonly sources: Loading<unknown>[];
  /** In place of all else, when an entry of the queue gets a party song. */
  protected readonly djSongs: Signal<SongItem[] | undefined> = signal(undefined);
  /** The action beside a song, as a translation key. */
  protected abstract readonly action: Signal<string>;

  protected readonly browsing = computed(() => {
    if (this.sources.some(({ state }) => state() === 'failed')) return 'failed';
    // The history stands above the shelves: coming later, it would push them down.
    return this.shelves() && this.history() ? 'there' : 'loading';
  });
  /** How far the party songs are. */
  protected readonly partyState: Signal<LoadingState> = this.browsing;
  /** There is nothing to browse in. */
  protected readonly isBare = computed(
    () => ![this.recent.shown(), this.history(), this.shelves()].some((songs) => songs?.length),
  );

  abstract find(keyword: string, known: boolean): Promise<Found>;
  /** Does with a song what the page was opened for. */
  protected abstract take(song: SongItem): Promise<void>;
  /** Opens the whole of a shelf; without one, of the history. */
  protected abstract seeMore(shelf?: SongShelf): void;

  constructor() {
    effect(() => {
      const keyword = this.keyword();
      this.sent();
      if (keyword) untracked(() => this.searchSong(keyword));
    });
  }

  ionViewWillLeave(): void {
    this.preview.stop();
  }

  protected typeKeyword(keyword: string): void {
    this.search.type(keyword);
    if (!keyword) this.beginAnew();
  }

  /** The guest has finished a keyword, or comes with one. */
  searchSong(keyword = this.search.keyword()): void {
    if (!keyword.trim()) return;
    this.recent.add(keyword);
    this.look(keyword);
  }

  /** Looks for a song by its name, or for what the guest has looked for before. */
  protected searchAgain(keyword: string): void {
    this.searchSong(keyword);
  }

  protected look(keyword: string, known = false): void {
    this.search.search(keyword, known);
    this.beginAnew();
  }

  protected loadAgain(): void {
    this.sources.filter(({ state }) => state() === 'failed').forEach((source) => source.again());
  }

  protected clearRecent(): void {
    this.recent.clear();
  }

  protected choose(song: SongItem): Promise<void> {
    return this.lookAfter(song, () => (this.request() === 'true' ? this.propose(song) : this.take(song)));
  }

  /** The same with a song of the history, whose file may be gone. */
  protected chooseAgain(song: SongItem): Promise<void> {
    return this.lookAfter(song, async () => {
      const isHere = stillHere(this.router);
      const isThere = await this.files.has(song);
      if (!isHere()) return;
      // Where nobody says that it is gone, the next step tells.
      if (isThere === false) this.searchAgain(song.songName);
      else await this.take(song);
    });
  }

  protected propose(song: SongItem, more?: { userid?: string }): Promise<void> {
    return this.demand.propose(song, { type: this.type(), ...more });
  }

  protected askForSong(): void {
    void this.places.open('asksong', { keyword: this.search.keyword() });
  }

  protected leave(): void {
    void this.places.back();
  }

  /** What a new keyword brings begins at the top, and the song that plays may not be among it. */
  private beginAnew(): void {
    this.preview.stop();
    void this.content()?.scrollToTop();
  }

  /** One song at a time, however often the guest taps. */
  private async lookAfter(song: SongItem, step: () => Promise<void>): Promise<void> {
    if (this.chosen()) return;
    this.preview.stop();
    this.chosen.set(song);
    await step().finally(() => this.chosen.set(undefined));
  }
}
