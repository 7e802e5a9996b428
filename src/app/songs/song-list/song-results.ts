import {
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  inject,
  input,
  output,
  untracked,
  viewChild,
} from '@angular/core';
import { TranslatePipe, translate } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { beginAt } from '../../core/overlays/last-focus';
import { Placeholder } from '../../ui/placeholder';
import { Segment } from '../../ui/segment';
import { SongItem } from '../song-item';
import { SongRows } from '../song-rows';
import { SongSearch } from './song-search';

/** What a search has found, what it is about to find, or what to do when there is nothing. */
@Component({
  selector: 'app-song-results',
  imports: [Placeholder, Segment, SongRows, TranslatePipe],
  templateUrl: './song-results.html',
  styleUrl: './song-results.css',
})
export class SongResults {
  readonly search = input.required<SongSearch>();
  /** What choosing does, as a translation key. */
  readonly action = input.required<string>();
  /** One list of library songs and videos, none of them to be heard first. */
  readonly single = input(false);
  readonly busy = input<SongItem>();
  readonly choose = output<SongItem>();
  /** The guest wants the outlet to get the song. */
  readonly ask = output();

  protected readonly settings = inject(Edition).store.countrySettings.signal;
  private readonly library = translate('song-list.Library');
  private readonly youtube = translate('song-list.Youtube');
  protected readonly tabs = computed(() => {
    const { library, youtube, cursor } = this.search().found();
    return [
      { value: 'library', label: `${this.library()} (${library.length}${cursor ? '+' : ''})` },
      { value: 'youtube', label: `${this.youtube()} (${youtube.length})` },
    ];
  });
  protected readonly songs = computed(() => {
    const { library, youtube } = this.search().found();
    if (this.single()) return [...library, ...youtube];
    return this.search().tab() === 'library' ? library : youtube;
  });
  protected readonly hasMore = computed(
    () => !!this.search().found().cursor && (this.single() || this.search().tab() === 'library'),
  );
  /** Until the last page is there, nobody knows how many there are. */
  protected readonly count = computed(() => this.songs().length + (this.hasMore() ? '+' : ''));
  /** Nothing is there yet to look at. */
  protected readonly isWaiting = computed(
    () => this.search().state() === 'searching' && !this.songs().length,
  );

  private readonly heading = viewChild<ElementRef<HTMLElement>>('heading');

  constructor() {
    // The search field lets go of the focus, so that the phone's keyboard closes.
    afterRenderEffect(() => {
      const isFound = this.search().state() === 'found';
      const heading = untracked(this.heading)?.nativeElement;
      if (isFound && heading && document.activeElement === document.body) beginAt(heading);
    });
  }

  protected show(tab: string): void {
    this.search().tab.set(tab === 'youtube' ? tab : 'library');
  }
}
