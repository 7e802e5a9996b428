import { Component, computed, forwardRef, inject, input } from '@angular/core';
import { stillHere } from '../../core/navigation/still-here';
import { Here } from '../../core/session/here';
import { actionOf } from '../../shared/outlet/slot-kinds';
import { changePrices } from '../change-prices';
import { OutletSongs, songPlace } from '../outlet-songs';
import { SongChange } from '../song-change';
import { SongItem } from '../song-item';
import { MorePage, songMoreParts } from '../song-more/more-page';
import { songCategory } from '../song-more/song-category';
import { songScript } from '../song-script';

/** All songs of a folder or of the guest's history, for an entry that is in the queue already. */
@Component({
  selector: 'app-changesong-more',
  imports: songMoreParts,
  providers: [{ provide: songPlace, useExisting: forwardRef(() => ChangesongMorePage) }, OutletSongs],
  templateUrl: '../song-more/song-more.page.html',
  styleUrl: '../song-more/song-more.page.css',
})
export class ChangesongMorePage extends MorePage {
  private readonly here = inject(Here);
  private readonly outlet = inject(OutletSongs);
  private readonly script = songScript();
  private readonly songChange = inject(SongChange);
  protected override readonly searchPage = 'changesong';

  /** Where the songs come from: "dropbox", "firebase", or the guest's history. */
  readonly database = input<string>();
  /** The folder or category. */
  readonly foldername = input<string>('');
  /** The queue entry. */
  readonly key = input('', { transform: (key?: string) => key ?? '' });
  /** Its outlet. */
  readonly location = input(this.here.location, {
    transform: (location?: string) => location || this.here.location,
  });

  private readonly prices = changePrices(this.location);
  private readonly category = songCategory(this.database, this.foldername);
  protected readonly title = this.category.title;
  protected readonly songs = this.outlet.among(this.category.songs);
  protected readonly action = computed(() => actionOf(this.kind()));

  protected async take(song: SongItem): Promise<void> {
    const entry = { songid: this.key(), location: this.location() };
    if (this.kind() !== 'transfer' && !this.outlet.offers(song)) return this.outlet.refuse();
    const isHere = stillHere(this.router);
    const isThere = await this.files.has(song);
    if (!isHere()) return;
    // Where nobody says that it is gone, the next step tells.
    if (isThere === false) await this.searchFor(this.script(song.songName), { type: this.type(), ...entry });
    else await this.songChange.choose(song, { kind: this.kind(), ...entry }, this.prices());
  }
}
