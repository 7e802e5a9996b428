import { Directive, computed, inject } from '@angular/core';
import { ApiReply } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { Loading } from '../../core/http/loading';
import { libraryShelves } from '../library-shelves';
import { OutletSongs } from '../outlet-songs';
import { singHistory } from '../sing-history';
import { SongShelf } from '../song-item';
import { songScript } from '../song-script';
import { Found, firstPage, songsOf } from './found-songs';
import { SongSearchPage } from './song-search-page';

/** Songs out of the files of the song library, as far as the outlet offers them. */
@Directive()
export abstract class LibrarySearchPage extends SongSearchPage {
  private readonly backend = inject(Backend);
  protected readonly outlet = inject(OutletSongs);
  protected readonly script = songScript();

  private readonly sung = singHistory();
  protected readonly history = computed(() => this.outlet.whiteList() && this.sung.value());
  private readonly recommended = libraryShelves(
    computed(() => (this.outlet.isLimited() || this.djSongs() ? undefined : (true as const))),
  );
  protected readonly shelves = computed((): SongShelf[] | undefined => {
    if (!this.outlet.isLimited()) return this.recommended.value();
    const list = this.outlet.whiteList();
    return list && (list.length ? [{ id: '本店推荐', title: 'song-list.Recommended here', list }] : []);
  });
  protected readonly librarySources: Loading<unknown>[] = [this.sung, this.outlet.own, this.recommended];

  async find(keyword: string, known: boolean): Promise<Found> {
    const wanted = this.isChina ? keyword.toLowerCase() : keyword;
    const { matches, cursor } = await this.files.search(wanted, known, this.outlet.location());
    const byWords = await this.findByWords(keyword);
    return { ...firstPage(matches, byWords), cursor };
  }

  async next(from: string): Promise<Found> {
    const { matches, cursor } = await this.files.next(from);
    return { ...songsOf(matches), cursor };
  }

  /** A song of the history or a recent search: its name is known, and is not noted once more. */
  protected override searchAgain(keyword: string): void {
    this.look(this.script(keyword), true);
  }

  /** Songs whose words or singers fit; what the files have brought does not depend on them. */
  private async findByWords(keyword: string): Promise<{ path: string }[]> {
    try {
      const about = { keywords: keyword.toLowerCase() };
      const { data } = await this.backend.ask<ApiReply<{ path: string }[]>>('/api/searchSongKeywords', about);
      return (data ?? []).filter((song) => typeof song?.path === 'string');
    } catch {
      return [];
    }
  }
}
