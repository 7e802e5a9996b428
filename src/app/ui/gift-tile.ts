/*
 * Draws one gift as a button from its inputs alone; the tap itself is left to whoever places the
 * button. The line at the bottom has one of three contents, and the first that applies wins: what
 * unlocks the gift, the words for a free one, or the price. The picture passes through
 * lostPicture, which takes its address away after a failed load and gives it back once the network
 * returns.
 */
import { DecimalPipe } from '@angular/common';
import { Component, ElementRef, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { flash, lockClosed } from 'ionicons/icons';
import { Gem } from './gem';
import { lostPicture } from './lost-picture';

/** A gift to tap: its picture and price, or what unlocks it. Its content names it for whoever cannot see it. */
@Component({
  selector: 'button[uiGiftTile]',
  imports: [DecimalPipe, Gem, IonIcon],
  template: `
    @if (burst()) {
      <!-- Beside the other mark there is room for the sign alone. -->
      <b class="burst">
        <ion-icon name="flash" aria-hidden="true" /><span [class.unseen]="combo()">{{ burst() }}</span>
      </b>
    }
    <span class="unseen"><ng-content /></span>
    <img
      [attr.src]="loss.isLost() ? null : picture()"
      alt=""
      loading="lazy"
      decoding="async"
      (error)="loss.note()"
    />
    @if (combo()) {
      <b class="combo figures">{{ combo() }}</b>
    }
    <span class="price figures">
      @if (locked()) {
        <ion-icon name="lock-closed" aria-hidden="true" />{{ locked() }}
      } @else if (free()) {
        {{ free() }}
      } @else {
        <ui-gem />{{ price() | number: '1.0-0' }}
        @if (before(); as before) {
          <s aria-hidden="true">{{ before | number: '1.0-0' }}</s>
        }
      }
    </span>
  `,
  styles: `
    :host {
      position: relative;
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: 2px;
      min-width: 0;
      padding: 8px 6px 10px;
      border: 1px solid transparent;
      border-radius: var(--corner-m);
      background: var(--card);
      transition:
        transform var(--quick),
        border-color var(--quick);
    }
    :host:active {
      transform: scale(0.94);
      border-color: var(--accent);
    }
    img {
      width: 100%;
      aspect-ratio: 200 / 141;
      object-fit: contain;
      scale: var(--zoom, 1);
    }
    :host(.locked) img {
      filter: grayscale(0.8);
      opacity: 0.7;
    }
    .price {
      display: inline-flex;
      align-items: center;
      gap: 5px;
      max-width: 100%;
      font-size: var(--price-size, 0.9375rem);
      font-weight: 700;
      white-space: nowrap;
    }
    :host(.locked) .price {
      font-size: 0.8125rem;
      color: var(--careful);
    }
    s {
      font-size: 0.8125rem;
      font-weight: 500;
      color: var(--text-3);
    }
    /* On the edge, where they leave the picture free. */
    .burst,
    .combo {
      position: absolute;
      z-index: 1;
      top: -7px;
      left: 8px;
      display: inline-flex;
      align-items: center;
      gap: 3px;
      padding: 1px 8px;
      border-radius: 999px;
      font-size: min(0.6875rem, 3.4vw);
      white-space: nowrap;
      color: #2a1703;
      background: linear-gradient(96deg, #ffe7a0, #ffb33b);
    }
    .combo {
      right: 8px;
      left: auto;
      color: var(--accent);
      background: var(--raised);
    }
    @media (max-width: 359px) {
      .combo {
        right: 0;
        padding-inline: 4px;
      }
    }
  `,
  host: { type: 'button', '[class.locked]': '!!locked()' },
})
export class GiftTile {
  /**
   * For callers that need the button itself, for instance to measure where it stands.
   */
  readonly element: HTMLElement = inject(ElementRef).nativeElement;
  readonly picture = input<string>();
  /**
   * Has to stand below picture, since fields are set in order and this one reads it. It also
   * injects, so it must be made while the component is constructed. A new picture clears the loss
   * at once.
   */
  protected readonly loss = lostPicture(this.picture);
  /**
   * Shown without decimals, so 1999.6 reads 2,000 in English. An earlier price of 0 is not drawn
   * beside it, just like none.
   */
  readonly price = input(0);
  /** What it cost before. */
  readonly before = input<number>();
  /** What the guest must reach first, in words. */
  readonly locked = input('');
  /** In the place of the price. */
  readonly free = input('');
  /**
   * When this is set, the words of burst get the class unseen and only the flash remains beside
   * it.
   */
  readonly combo = input('');
  /**
   * Empty means no mark at all, not even the flash.
   */
  readonly burst = input('');

  constructor() {
    // Registers both under the names that the template asks for, flash and lock-closed. The
    // registry is shared by the whole app, so each further tile merely sets the same entries
    // again.
    addIcons({ flash, lockClosed });
  }
}
