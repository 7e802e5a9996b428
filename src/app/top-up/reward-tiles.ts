/*
 * Draws a row of small tiles, each with a sign, a value and a translated title. The sign is chosen
 * in order: the tile's own picture, else the gem for 'kcredit', else an icon found by type. A
 * voucher's picture fills its square and may be cropped, while pictures of other types are shown
 * whole. Tiles are tracked by their index, so a reordered list reuses the elements in place.
 */
import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { flash, mic, star } from 'ionicons/icons';
import { Gem } from '../ui/gem';
import { RewardTile } from '../shared/payments/rewards';

/** What comes with the gems, side by side. */
@Component({
  selector: 'app-reward-tiles',
  imports: [Gem, IonIcon, TranslatePipe],
  template: `
    <ul>
      @for (tile of tiles(); track $index) {
        <li>
          <span class="sign" [class.whole]="tile.type !== 'voucher'">
            @if (tile.picture; as picture) {
              <img [src]="picture" alt="" loading="lazy" />
            } @else if (tile.type === 'kcredit') {
              <ui-gem aria-hidden="true" />
            } @else {
              <ion-icon [name]="signs[tile.type] ?? 'star'" [class]="tile.type" aria-hidden="true" />
            }
          </span>
          <strong class="figures">{{ tile.value }}</strong>
          <span class="second">
            {{ tile.title | translate }}
            @if (tile.name) {
              ({{ tile.name }})
            }
          </span>
        </li>
      }
    </ul>
  `,
  styles: `
    ul {
      display: flex;
      flex-wrap: wrap;
      gap: 12px;
    }
    li {
      display: grid;
      justify-items: center;
      align-content: start;
      gap: 4px;
      width: 76px;
      text-align: center;
      line-height: 1.25;
    }
    .sign {
      display: grid;
      place-items: center;
      width: 60px;
      height: 60px;
      border-radius: var(--corner-s);
      overflow: hidden;
      background: var(--raised);
      font-size: 1.625rem;
    }
    img {
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
    .whole img {
      object-fit: contain;
    }
    .second {
      font-size: 0.75rem;
      overflow-wrap: anywhere;
    }
    ion-icon {
      color: var(--accent);
    }
    .kpoint,
    .express {
      color: var(--kpoint);
    }
  `,
})
export class RewardTiles {
  /**
   * An empty list still draws an empty ul, so a parent that wants no gap has to leave the
   * component out, as the success view does.
   */
  readonly tiles = input.required<RewardTile[]>();
  /**
   * Icon names by tile type: 'singing' gives 'mic', and a type not listed here gets 'star' in the
   * template. A name added here must also be registered below.
   */
  protected readonly signs: Record<string, string | undefined> = { express: 'flash', singing: 'mic' };

  /**
   * ion-icon finds an icon by name only once it is registered, so each name the template can ask
   * for is added before it is first drawn.
   */
  constructor() {
    addIcons({ flash, mic, star });
  }
}
