import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RowWindow } from '../ui/row-window';
import { SongCover } from '../ui/song-cover';
import { OutletSongs } from './outlet-songs';
import { SongItem } from './song-item';
import { SongPreview } from './song-preview';
import { songScript } from './song-script';

/** A disc with the sign cut out. */
const disc = 'M12 0a12 12 0 1 0 0 24 12 12 0 1 0 0-24z';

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

  protected readonly playMark = `${disc}M9.4 7.2v9.6l7.6-4.8z`;
  protected readonly stopMark = `${disc}M8 8v8h8V8z`;
  protected readonly outlet = inject(OutletSongs, { optional: true });
  protected readonly preview = inject(SongPreview, { optional: true });
  protected readonly script = songScript();
}
