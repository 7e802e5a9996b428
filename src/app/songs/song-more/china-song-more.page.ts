import { Component, computed, inject, input } from '@angular/core';
import { ChinaDataService } from '../../core/session/china-data.service';
import { sameId } from '../../core/session/session-store';
import { stillHere } from '../../core/navigation/still-here';
import { chinaSong } from '../china-song';
import { ChinaSongBooking, actionOf } from '../china-song-booking';
import { SongItem } from '../song-item';
import { MorePage, songMoreParts } from './more-page';

/** All songs of a shelf that the China edition's song search has shown. */
@Component({
  selector: 'app-china-song-more',
  imports: songMoreParts,
  templateUrl: './song-more.page.html',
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
  protected readonly songList = computed(() => this.shelf()?.lists.map(chinaSong) ?? []);
  protected readonly action = computed(() => actionOf(this.type()));

  protected async take(song: SongItem): Promise<void> {
    const visit = { type: this.type(), key: this.key(), uid: this.uid() };
    const isHere = stillHere(this.router);
    const isThere = await this.files.has(song);
    if (!isHere()) return;
    if (isThere) await this.booking.choose(song, visit).catch(() => undefined);
    else if (isThere === false) await this.searchFor(song.songName, visit.type === 'sing' ? {} : visit);
  }
}
