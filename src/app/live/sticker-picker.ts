/*
 * Draws the drawer of stickers: a row of shelves, and under it the stickers of the open shelf in
 * four columns. It keeps no state itself; tapping a shelf writes to `stickers.open`, and tapping a
 * sticker buys it straight away, without a further question. A shelf is marked as pressed by
 * identity, so the open one must be an object out of the current list. Where there is nothing to
 * list, the placeholder shows how the loading stands and can ask for it again.
 */
import { Component, inject } from '@angular/core';
import { Gem } from '../ui/gem';
import { Placeholder } from '../ui/placeholder';
import { Stickers } from './stickers';

/** The stickers, shelf by shelf, each with its price. */
@Component({
  selector: 'app-sticker-picker',
  imports: [Gem, Placeholder],
  template: `
    <div class="shelves">
      @for (shelf of stickers.shelves(); track shelf.name) {
        <button
          type="button"
          class="quiet small"
          [attr.aria-pressed]="shelf === stickers.open()"
          (click)="stickers.open.set(shelf)"
        >
          {{ shelf.name }}
        </button>
      }
    </div>
    <ul>
      @for (sticker of stickers.open()?.stickers; track sticker.no ?? sticker.id) {
        <li>
          <button type="button" (click)="stickers.buy(sticker)">
            <img [src]="sticker.sticker" alt="" loading="lazy" />
            <span class="one-line">{{ sticker.name }}</span>
            <b class="figures"><ui-gem /> {{ sticker.kc }}</b>
          </button>
        </li>
      } @empty {
        <li class="none">
          <ui-placeholder [state]="stickers.state()" [rows]="3" (again)="stickers.again()" />
        </li>
      }
    </ul>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      height: calc(100vh * 5 / 12);
      animation: open 300ms ease-out;
    }
    .shelves {
      display: flex;
      gap: 8px;
      padding: 4px 14px 8px;
      overflow-x: auto;
      scrollbar-width: none;
    }
    .shelves button {
      flex: none;
    }
    [aria-pressed='true'] {
      background: var(--text);
      color: var(--room);
    }
    ul {
      display: grid;
      grid-template-columns: repeat(4, minmax(0, 1fr));
      gap: 8px;
      padding: 0 14px 14px;
      overflow-y: auto;
    }
    .none {
      grid-column: 1 / -1;
    }
    li > button {
      display: grid;
      justify-items: center;
      gap: 2px;
      width: 100%;
      padding: 8px 4px;
      border-radius: var(--corner-s);
      font-size: 0.8125rem;
    }
    li > button:active {
      background: var(--raised);
    }
    img {
      width: 64px;
      height: 64px;
    }
    span {
      max-width: 100%;
    }
    b {
      display: inline-flex;
      align-items: center;
      gap: 4px;
    }
    @keyframes open {
      from {
        height: 0;
      }
    }
  `,
})
export class StickerPicker {
  /**
   * This component provides no `Stickers`, so one must come from a parent. The open shelf is kept
   * there, and is therefore still open when the drawer is shut and drawn again.
   */
  protected readonly stickers = inject(Stickers);
}
