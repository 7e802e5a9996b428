import { Component, computed, inject, input, signal } from '@angular/core';
import { LoadingState } from '../../core/http/loading';
import { stillHere } from '../../core/navigation/still-here';
import { ChinaDataService } from '../../core/session/china-data.service';
import { actionOf } from '../../shared/outlet/slot-kinds';
import { sameId } from '../../core/session/session-store';
import { chinaSong } from '../china-song';
import { ChinaSongBooking } from '../china-song-booking';
import { SongItem, songsIn } from '../song-item';
import { MorePage, songMoreParts } from './more-page';

/** All songs of a shelf that the China edition's song search has shown. */
@Component({
  selector: 'app-china-song-more',
  imports: songMoreParts,
  templateUrl: './song-more.page.html',
  styleUrl: './song-more.page.css',
})
export class ChinaSongMorePage extends MorePage {
  private readonly booking = inject(ChinaSongBooking);

  readonly folderId = input<string>();
  /** The queue entry that the song is for. */
  readonly key = input('', { transform: (key?: string) => key ?? '' });

  private readonly shelves = inject(ChinaDataService).songList.signal;
  /** Of shelves with the same id, the last is the guest's own and the newest. */
  private readonly shelf = computed(() => this.shelves().findLast(({ id }) => sameId(id, this.folderId())));
  protected readonly title = computed(() => this.shelf()?.category ?? '');
  protected readonly songs = {
    value: computed(() => songsIn(this.shelf()?.lists, chinaSong)),
    state: signal<LoadingState>('there'),
    again: () => undefined,
  };
  protected readonly action = computed(() => actionOf(this.kind()));

  protected async take(song: SongItem): Promise<void> {
    const type = this.type();
    const key = this.key();
    const uid = this.uid();
    const isHere = stillHere(this.router);
    const isThere = await this.files.has(song);
    if (!isHere()) return;
    // Where nobody says that it is gone, the booking tells.
    if (isThere !== false) await this.booking.choose(song, { kind: this.kind(), key, uid });
    else await this.searchFor(song.songName, type === 'sing' ? {} : { type, key, uid });
  }
}
