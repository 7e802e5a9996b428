import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SongPreview } from '../shared/songs/song-preview';
import { RowWindow } from '../ui/row-window';
import { SongCover } from '../ui/song-cover';
import { OutletSongs } from './outlet-songs';
import { SongItem } from './song-item';
import { songScript } from './song-script';

/** Songs to choose from, one below the other; any number of them. */
@Component({
  selector: 'app-song-rows',
  imports: [RowWindow, SongCover, TranslatePipe],
  templateUrl: './song-rows.html',
  styleUrl: './song-rows.css',
})
export class SongRows {
  readonly songs = input.required<SongItem[]>();
  /** What choosing does, as a translation key. */
  readonly action = input('song-list.Sing');
  /** Offers to listen first. */
  readonly previews = input(false);
  /** The song that is being looked after. */
  readonly busy = input<SongItem>();
  readonly choose = output<SongItem>();
  readonly nearEnd = output();

  protected readonly outlet = inject(OutletSongs, { optional: true });
  protected readonly preview = inject(SongPreview, { optional: true });
  protected readonly script = songScript();
}
