/*
 * Draws one button for each card, with its time, song, singers, score and supporters, in the order
 * in which the cards come. Cards are tracked by key, so keys should differ within a list. A card
 * without singers shows just time and song: its score, supporters and arrow are left out with
 * them. The buttons are disabled unless the parent says that cards lead somewhere, so open fires
 * only then.
 */
import { DecimalPipe } from '@angular/common';
import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronForward, star } from 'ionicons/icons';
import { DayPipe } from '../../core/texts/day';
import { Picture } from '../../ui/picture';
import { SongCard } from './song-cards';

/** So many of a group have room. */
const facesShown = 4;

/** What somebody has sung, with whom, and what came of it. */
@Component({
  selector: 'app-song-card-list',
  imports: [DayPipe, DecimalPipe, IonIcon, Picture, TranslatePipe],
  template: `
    @for (card of cards(); track card.key) {
      <button type="button" [disabled]="!leads()" (click)="open.emit(card)">
        <span class="when figures">{{ card.when | day: 'time' }}</span>
        <strong class="two-lines">{{ card.song }}</strong>
        @if (card.singers.length) {
          <span class="singers">
            @for (singer of card.singers.slice(0, most); track $index) {
              <span>
                <ui-picture [src]="singer.picture" [name]="singer.name" />
                <span class="one-line">{{ singer.name }}</span>
              </span>
            }
            @if (card.singers.length > most) {
              <span class="more figures">+ {{ card.singers.length - most }}</span>
            }
          </span>
          <span class="foot">
            @if (showsScore()) {
              <span class="score figures">
                <ion-icon name="star" [attr.aria-label]="'tabs.marks' | translate" />{{
                  card.score | number: '1.0-3'
                }}
              </span>
            }
            <span class="supporters">
              @for (picture of card.supporters; track $index) {
                @if ($first) {
                  {{ 'home2.Supporter' | translate }}
                }
                <ui-picture [src]="picture" />
              }
            </span>
            @if (leads()) {
              <ion-icon name="chevron-forward" aria-hidden="true" />
            }
          </span>
        }
      </button>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 10px;
    }
    button {
      display: grid;
      gap: 8px;
      padding: 14px 16px;
      border-radius: var(--corner-m);
      background: var(--card);
      text-align: start;
    }
    button:disabled {
      color: inherit;
    }
    .when,
    .foot {
      font-size: var(--size-small);
      color: var(--text-2);
    }
    .singers {
      --size: 30px;
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 6px 14px;
    }
    .singers > span {
      display: flex;
      align-items: center;
      gap: 8px;
      min-width: 0;
      max-width: 100%;
      font-size: 0.875rem;
    }
    .singers .more {
      padding: 5px 9px;
      border-radius: 999px;
      background: var(--raised);
    }
    .foot,
    .score,
    .supporters {
      --size: 22px;
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 5px;
    }
    .foot {
      flex-wrap: nowrap;
    }
    .foot > ion-icon {
      flex: none;
    }
    .score {
      font-weight: 700;
      color: var(--kpoint);
    }
    .supporters {
      flex: 1;
      justify-content: flex-end;
    }
    .supporters ui-picture + ui-picture {
      margin-left: -11px;
    }
  `,
})
export class SongCardList {
  /**
   * Neither sorted nor shortened here; songCards already puts the latest first, while
   * chinaSongCards keeps the order it receives.
   */
  readonly cards = input.required<readonly SongCard[]>();
  /** Whether a card leads to the result of its song. */
  readonly leads = input(false);
  /**
   * Set to false where the score means nothing: songCards and chinaSongCards fill in 0 for a
   * missing one, and the template would show that 0 like a real score.
   */
  readonly showsScore = input(true);
  /**
   * Hands over the whole card, whose key names the result to open.
   */
  readonly open = output<SongCard>();
  /**
   * Used twice in the template, for the cut and for the count of the rest, so that the two always
   * add up to the number of singers.
   */
  protected readonly most = facesShown;

  constructor() {
    // The template names its icons by text, and Ionicons finds them only once they are registered;
    // chevronForward is then also known as "chevron-forward".
    addIcons({ chevronForward, star });
  }
}
