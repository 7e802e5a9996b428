/*
 * Draws a row of song tiles that scrolls sideways, with a closing tile for the songs that don't
 * fit. The parent owns the data: it passes in the songs, the remaining count and the song being
 * worked on, and it hears of taps through the outputs, so nothing is loaded or stored here. Where
 * an OutletSongs is provided and reports a limit, a badge tells whether the outlet offers the
 * song.
 */
import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SongCover } from '../ui/song-cover';
import { OutletSongs } from './outlet-songs';
import { SongItem } from './song-item';
import { songScript } from './song-script';

/** A few songs side by side, and how many more there are. */
@Component({
  selector: 'app-song-tiles',
  imports: [SongCover, TranslatePipe],
  template: `
    @for (song of songs(); track $index) {
      <button type="button" [attr.aria-busy]="song === busy() || null" (click)="choose.emit(song)">
        <ui-song-cover [src]="song.thumbnail" [name]="song.songName" />
        <strong>{{ script(song.songName) }}</strong>
        <span class="singer">{{ script(song.singerName) }}</span>
        @if (outlet?.isLimited()) {
          <span class="badge">
            {{ (outlet?.offers(song) ? 'song-list.AVAILABLE' : 'song-list.NOT SUPPORTED') | translate }}
          </span>
        }
      </button>
    }
    @if (left() > 0) {
      <button type="button" class="more" (click)="more.emit()">
        <span class="figures">{{ left() }}+</span>
        {{ 'song-list.see more' | translate }}
      </button>
    }
  `,
  styles: `
    :host {
      --size: 104px;
      display: flex;
      gap: 12px;
      overflow-x: auto;
      scrollbar-width: none;
      padding-inline: var(--side);
      scroll-padding-inline: var(--side);
      scroll-snap-type: x proximity;
    }
    button {
      display: flex;
      flex: none;
      flex-direction: column;
      width: var(--size);
      text-align: start;
      scroll-snap-align: start;
      transition: opacity var(--quick);
    }
    button:active,
    [aria-busy] {
      opacity: 0.6;
    }
    strong,
    .singer {
      width: 100%;
      overflow: hidden;
      white-space: nowrap;
      text-overflow: ellipsis;
    }
    strong {
      margin-top: 8px;
      font-size: 0.875rem;
      font-weight: 600;
    }
    .singer {
      font-size: 0.8125rem;
      color: var(--text-2);
    }
    .badge {
      font-size: 0.6875rem;
      font-weight: 700;
      color: var(--text-2);
    }
    .more {
      align-items: center;
      justify-content: center;
      height: var(--size);
      border-radius: 26px;
      background: var(--raised);
      font-size: 0.8125rem;
      text-align: center;
      color: var(--accent);
    }
    .figures {
      font: 700 1.375rem var(--heading);
      color: var(--text);
    }
  `,
})
export class SongTiles {
  /**
   * Tiles are tracked by position, so a song that occurs twice in the list causes no clash of
   * keys.
   */
  readonly songs = input.required<SongItem[]>();
  /** How many there are besides. */
  readonly left = input(0);
  /**
   * Compared by identity with the entries of songs, so the parent has to hand back the very object
   * that choose emitted; an equal copy would dim nothing. A dimmed tile is not disabled and still
   * emits when tapped.
   */
  readonly busy = input<SongItem>();
  readonly choose = output<SongItem>();
  readonly more = output();

  /**
   * Null where no OutletSongs is provided; the optional calls in the template then leave the badge
   * out.
   */
  protected readonly outlet = inject(OutletSongs, { optional: true });
  protected readonly script = songScript();
}
