import { Component, computed, inject, input } from '@angular/core';
import { stillHere } from '../../core/navigation/still-here';
import { DataService } from '../../core/session/data.service';
import { OutletSongs } from '../outlet-songs';
import { SongBooking } from '../song-booking';
import { SongDemand } from '../song-demand';
import { SongItem } from '../song-item';
import { songScript } from '../song-script';
import { MorePage, songMoreParts } from './more-page';
import { songCategory } from './song-category';

/** All songs of a folder, of a category of the country, or of the guest's own history. */
@Component({
  selector: 'app-song-more',
  imports: songMoreParts,
  providers: [OutletSongs],
  templateUrl: './song-more.page.html',
  styleUrl: './song-more.page.css',
})
export class SongMorePage extends MorePage {
  private readonly booking = inject(SongBooking);
  private readonly data = inject(DataService);
  private readonly demand = inject(SongDemand);
  private readonly outlet = inject(OutletSongs);
  private readonly script = songScript();

  /** Where the songs come from: "dropbox", "firebase", or the guest's history. */
  readonly database = input<string>();
  /** The folder or category. */
  readonly foldername = input<string>('');
  readonly request = input<string>();
  readonly applyPass = input(0, { transform: (passes?: string) => Math.max(0, parseInt(passes ?? '') || 0) });

  private readonly category = songCategory(this.database, this.foldername);
  protected readonly title = this.category.title;
  protected readonly songs = this.outlet.among(this.category.songs);
  protected readonly action = computed(() =>
    this.request() === 'true' ? 'song-list.Request' : 'song-list.Sing',
  );

  protected async take(song: SongItem): Promise<void> {
    const type = this.type();
    if (this.request() === 'true') return this.demand.propose(song, { type });
    if (!this.outlet.offers(song)) return this.outlet.refuse();

    const applyPass = this.applyPass();
    const gslot = this.gslot();
    const uid = this.uid();
    const isHere = stillHere(this.router);
    const isThere = await this.files.has(song);
    if (!isHere()) return;
    // Where nobody says that it is gone, the booking tells.
    if (isThere !== false) {
      // Nobody is held back by a table that has not come.
      const limit = this.data.svipInfo.value.length ? this.booking.queueLimit() : Infinity;
      return this.booking.book(song, { kind: this.kind() ?? 'song', applyPass, uid }, limit);
    }
    await this.searchFor(this.script(song.songName), {
      type: type === 'sing' ? undefined : type,
      gslot: gslot || undefined,
      uid: uid || undefined,
      applyPass: applyPass || undefined,
    });
  }
}
