import { computed, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter } from 'rxjs';
import { reconnected$ } from '../../device/network';
import { Found, nothingFound, once } from './found-songs';

/** Where an edition looks for songs. */
export interface SongSource {
  /** `known` says that the keyword is the name of a song, or was looked for before. */
  find(keyword: string, known: boolean): Promise<Found>;
  next?(cursor: string): Promise<Found>;
}

interface Wanted {
  keyword: string;
  known: boolean;
}

/** A search by keyword. Only the latest is answered, however late an earlier answer comes. */
export class SongSearch {
  /** What stands in the field. */
  readonly keyword = signal('');
  /** Off while the guest browses; what was found before stays in view until the next answer. */
  readonly state = signal<'off' | 'searching' | 'found' | 'failed'>('off');
  readonly found = signal(nothingFound);
  readonly tab = signal<'library' | 'youtube'>('library');

  /** All that the keyword brings is there. */
  readonly isAtEnd = computed(() => this.state() === 'found' && !this.found().cursor);

  private wanted?: Wanted;
  private isPaging = false;

  constructor(private readonly source: SongSource) {
    const isBack = reconnected$.pipe(filter(() => this.state() === 'failed'));
    isBack.pipe(takeUntilDestroyed()).subscribe(() => this.again());
  }

  /** The guest types; an empty field leads back to browsing, and so does the next try after one that found nothing. */
  type(keyword: string): void {
    this.keyword.set(keyword);
    const { library, youtube } = this.found();
    const isVain = this.state() === 'found' && !library.length && !youtube.length;
    if (keyword && !isVain) return;
    this.wanted = undefined;
    this.state.set('off');
    this.found.set(nothingFound);
  }

  search(keyword: string, known = false): void {
    this.keyword.set(keyword);
    if (keyword.trim()) void this.look({ keyword, known });
  }

  again(): void {
    if (this.wanted) void this.look({ ...this.wanted });
  }

  /** The guest comes to the end of what is there. */
  async more(): Promise<void> {
    if (this.isPaging || this.state() !== 'found') return;
    this.isPaging = true;
    const { wanted } = this;
    try {
      const found = await this.withNext(this.found());
      if (wanted === this.wanted) this.found.set(found);
    } catch {
      // The guest asks again by scrolling on.
    } finally {
      this.isPaging = false;
    }
  }

  private async look(wanted: Wanted): Promise<void> {
    this.wanted = wanted;
    this.state.set('searching');
    const found = await this.source.find(wanted.keyword, wanted.known).catch(() => undefined);
    if (wanted !== this.wanted) return;
    this.state.set(found ? 'found' : 'failed');
    this.found.set(found ?? nothingFound);
    this.tab.set(found?.youtube.length && !found.library.length ? 'youtube' : 'library');
  }

  /**
   * With the songs of the next page. Songs that are there already would leave the guest at the end of the list, so the
   * page after that follows at once, unless the service repeats itself.
   */
  private async withNext(found: Found): Promise<Found> {
    if (!found.cursor) return found;
    const all = joined(found, await this.source.next!(found.cursor));
    const isNew = all.library.length > found.library.length;
    return isNew || all.cursor === found.cursor ? all : this.withNext(all);
  }
}

function joined(found: Found, { library, youtube, cursor }: Found): Found {
  return {
    library: once([...found.library, ...library]),
    youtube: once([...found.youtube, ...youtube]),
    cursor,
  };
}
