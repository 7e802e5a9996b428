/*
 * Decides what becomes of a song once the shared search page has let the guest choose it: it is
 * booked if the outlet offers it, or proposed in the guest's name. The base classes find the
 * songs, keep a second tap from starting another choice, and call the methods here for the last
 * step.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { DataService } from '../../core/session/data.service';
import { Dialogs } from '../../core/overlays/dialogs';
import { SongPreview } from '../../shared/songs/song-preview';
import { OutletSongs } from '../outlet-songs';
import { SongBooking } from '../song-booking';
import { SongItem, SongShelf } from '../song-item';
import { LibrarySearchPage } from './library-search-page';
import { songListParts } from './song-list-parts';

/** The song search of the international edition. */
@Component({
  selector: 'app-song-list',
  imports: songListParts,
  providers: [OutletSongs, SongPreview],
  templateUrl: './song-list.page.html',
  styleUrl: './song-list.page.css',
})
export class SongListPage extends LibrarySearchPage {
  private readonly booking = inject(SongBooking);
  private readonly data = inject(DataService);
  private readonly dialogs = inject(Dialogs);

  /** A way back here without a number of passes leaves it as it was. */
  private readonly appliedPass = linkedSignal<string | undefined, number>({
    source: this.applyPass,
    // "2" gives 2. A missing value, "0", "-3" or plain text all come to 0, and then the former
    // number stays, or 0 if there was none.
    computation: (given, former) => Math.max(0, parseInt(given ?? '', 10) || 0) || (former?.value ?? 0),
  });
  protected readonly sources = this.librarySources;
  protected readonly action = computed(() =>
    this.request() === 'true' ? 'song-list.Request' : 'song-list.Sing',
  );

  protected async take(song: SongItem): Promise<void> {
    // Songs of the history come through here as well, so one that the outlet no longer offers is
    // refused before anything is booked.
    if (!this.outlet.offers(song)) return this.outlet.refuse();
    await this.booking.book(song, {
      kind: this.kind() ?? 'song',
      applyPass: this.appliedPass(),
      uid: this.uid(),
    });
  }

  protected override propose(song: SongItem): Promise<void> {
    return super.propose(song, { userid: this.data.userInfo.value.uid });
  }

  /** Only the history has more than is shown. */
  protected seeMore(_shelf?: SongShelf): void {
    void this.places.open('song-more', {
      foldername: 'sing_record',
      type: this.type(),
      request: this.request() === 'true',
      database: 'history',
      applyPass: this.appliedPass(),
      gslot: this.gslot(),
      uid: this.uid(),
    });
  }

  protected override async clearRecent(): Promise<void> {
    const title = 'swal.Confirmation';
    const text = 'swal.Are you sure you want to delete all search history';
    const buttons = { yes: 'song-list.Clear History', no: 'swal.Keep it' };
    // The base class clears without asking, so it may be called only after a yes.
    if (await this.dialogs.confirm({ title, text, icon: 'warning', ...buttons })) super.clearRecent();
  }
}
