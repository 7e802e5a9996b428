import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe, translate } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { Segment } from '../../ui/segment';
import { SongItem } from '../song-item';
import { SongRows } from '../song-rows';
import { SongSearch } from './song-search';

/** What a search has found, what it is about to find, or what to do when there is nothing. */
@Component({
  selector: 'app-song-results',
  imports: [Segment, SongRows, TranslatePipe],
  templateUrl: './song-results.html',
  styleUrl: './song-results.css',
})
export class SongResults {
  readonly search = input.required<SongSearch>();
  /** What choosing does, as a translation key. */
  readonly action = input.required<string>();
  readonly busy = input<SongItem>();
  readonly choose = output<SongItem>();
  readonly again = output();
  /** The guest wants the outlet to get the song. */
  readonly ask = output();

  protected readonly settings = inject(Edition).store.countrySettings.signal;
  private readonly library = translate('song-list.Library');
  private readonly youtube = translate('song-list.Youtube');
  protected readonly tabs = computed(() => {
    const { library, youtube } = this.search().found();
    return [
      { value: 'library', label: `${this.library()} (${library.length})` },
      { value: 'youtube', label: `${this.youtube()} (${youtube.length})` },
    ];
  });
  protected readonly songs = computed(() => this.search().found()[this.search().tab()]);
  /** Nothing is there yet to look at. */
  protected readonly isWaiting = computed(
    () => this.search().state() === 'searching' && !this.songs().length,
  );

  protected show(tab: string): void {
    this.search().tab.set(tab === 'youtube' ? tab : 'library');
  }
}
