import { Directive, Signal, effect, inject, input, signal, untracked, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { Observable } from 'rxjs';
import { Edition } from '../../core/edition';
import { goBack } from '../../core/navigation/go-back';
import { routeUrl } from '../../core/navigation/route-url';
import { SongDemand, homeOf } from '../song-demand';
import { SongFiles } from '../song-files';
import { SongItem, SongShelf } from '../song-item';
import { SongPreview } from '../song-preview';
import { Found } from './found-songs';
import { RecentSearches } from './recent-searches';
import { SongSearch, SongSource } from './song-search';

/** Finding a song, as both editions do it. Each edition's page knows where songs come from and where they go. */
@Directive()
export abstract class SongSearchPage implements SongSource {
  protected readonly edition = inject(Edition);
  protected readonly nav = inject(NavController);
  protected readonly router = inject(Router);
  protected readonly files = inject(SongFiles);
  protected readonly preview = inject(SongPreview);
  private readonly demand = inject(SongDemand);

  /** What the song is for. */
  readonly type = input('sing', { transform: (type?: string) => type || 'sing' });
  readonly uid = input('', { transform: (uid?: string) => uid ?? '' });
  readonly applyPass = input<string>();
  /** "true": songs are proposed to the outlet, not booked. */
  readonly request = input<string>();
  /** To be looked for at once. */
  readonly keyword = input<string>();
  /** Differs each time the guest is sent here, so that the same keyword is looked for again. */
  readonly sent = input<string>();

  private readonly content = viewChild(IonContent);
  protected readonly search = new SongSearch(this);
  protected readonly recent = new RecentSearches();
  /** The song that the guest has chosen, until it is clear what becomes of it. */
  protected readonly chosen = signal<SongItem | undefined>(undefined);

  protected readonly isChina = this.edition.is('china');
  /** How many songs of the history are shown before "see more". */
  protected readonly historyLength = 5;
  /** What the guest has sung, newest first. */
  protected abstract readonly history: Signal<SongItem[]>;
  /** Undefined until they have been loaded. */
  protected abstract readonly shelves: Signal<SongShelf[] | undefined>;
  /** In place of all else, when an entry of the queue gets a dance track. */
  protected readonly djSongs: Signal<SongItem[] | undefined> = signal(undefined);
  /** The action beside a song, as a translation key. */
  protected abstract readonly action: Signal<string>;

  abstract find(keyword: string, known: boolean): Observable<Found>;
  /** Does with a song what the page was opened for. */
  protected abstract take(song: SongItem): Promise<void>;
  /** The same with a song of the history, whose file may be gone. */
  protected abstract takeAgain(song: SongItem): Promise<void>;
  /** Opens the whole of a shelf; without one, of the history. */
  protected abstract seeMore(shelf?: SongShelf): void;

  constructor() {
    effect(() => {
      const keyword = this.keyword();
      this.sent();
      if (keyword) untracked(() => this.searchSong(keyword));
    });
    // What a new keyword brings begins at the top, and the song that plays may not be among it.
    effect(() => {
      this.search.keyword();
      this.preview.stop();
      void this.content()?.scrollToTop();
    });
  }

  ionViewWillLeave(): void {
    this.preview.stop();
  }

  /** The guest has finished a keyword, or comes with one. */
  searchSong(keyword = this.search.keyword()): void {
    this.recent.add(keyword);
    this.search.search(keyword);
  }

  /** Looks for a song by its name, or for what the guest has looked for before. */
  protected searchAgain(keyword: string): void {
    this.searchSong(keyword);
  }

  protected clearRecent(): void {
    this.recent.clear();
  }

  protected choose(song: SongItem): Promise<void> {
    if (this.search.state() !== 'off') this.recent.add(this.search.keyword());
    return this.lookAfter(song, () => (this.request() === 'true' ? this.propose(song) : this.take(song)));
  }

  protected chooseAgain(song: SongItem): Promise<void> {
    return this.lookAfter(song, () => this.takeAgain(song));
  }

  protected propose(song: SongItem, more?: { userid?: string }): Promise<void> {
    return this.demand.propose(song, { type: this.type(), ...more });
  }

  protected askForSong(): void {
    const query = { keyword: this.search.keyword() };
    void this.nav.navigateForward(routeUrl(this.edition.path('asksong'), query));
  }

  protected leave(): void {
    void goBack(this.nav, homeOf(this.edition));
  }

  /** One song at a time, however often the guest taps. */
  private async lookAfter(song: SongItem, step: () => Promise<void>): Promise<void> {
    if (this.chosen()) return;
    this.preview.stop();
    this.chosen.set(song);
    await step().finally(() => this.chosen.set(undefined));
  }
}
