/*
 * Shows the guest's SVIP level with a progress bar, as one button that opens the milestones page.
 * All figures come from the shared place signal, so the bar moves by itself when the guest's
 * standing changes. Both editions see the gathered gems and the present level. The China edition
 * adds the next level, unless the guest is at the top, and from level 1 on also what keeps the
 * level and until when.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { Edition } from '../core/edition';
import { Places } from '../core/navigation/places';
import { DayPipe } from '../core/texts/day';
import { OwnSvip } from '../shared/people/svip-place';
import { Gem } from '../ui/gem';

/** How far the next SVIP level is; leads to all of them. */
@Component({
  selector: 'app-svip-bar',
  imports: [DayPipe, DecimalPipe, Gem, IonIcon, TranslatePipe],
  template: `
    <button type="button" (click)="places.open('topup-milestone')">
      @if (place().badge; as badge) {
        <img [src]="badge" alt="" />
      }
      <span class="what">
        <span class="line">
          <strong>{{ (place().level ? 'package2.my' : 'package2.unlock') | translate }}</strong>
          <span class="figures second">
            {{ place().gathered | number: '1.0-0' }}
            @if (place().goal !== undefined) {
              / {{ place().goal | number: '1.0-1' }}
            }
          </span>
        </span>
        <span class="bar" aria-hidden="true"><i [style.width.%]="progress()"></i></span>
        <span class="line second small-text">
          SVIP {{ place().level }}
          @if (isChina && !place().isTop) {
            <span>SVIP {{ place().level + 1 }}</span>
          }
        </span>
        @if (isChina && place().level) {
          <span class="line second small-text">
            {{ 'topup-milestones.maintain' | translate }}
            <b class="figures"><ui-gem /> {{ place().maintain | number: '1.0-1' }}</b>
            <span>{{ 'topup-milestones.extend' | translate }} {{ place().keptUntil | day }}</span>
          </span>
        }
      </span>
      <ion-icon name="chevron-forward" aria-hidden="true" />
    </button>
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      gap: 12px;
      width: 100%;
      padding: 12px var(--side) calc(12px + var(--ion-safe-area-bottom));
      border-top: 1px solid var(--line);
      background: var(--card);
      text-align: start;
    }
    img {
      width: 40px;
      height: 40px;
      object-fit: contain;
    }
    .what {
      flex: 1;
      display: grid;
      gap: 6px;
      min-width: 0;
    }
    .line {
      display: flex;
      justify-content: space-between;
      flex-wrap: wrap;
      gap: 0 12px;
    }
    .bar {
      height: 6px;
      border-radius: 3px;
      background: var(--line);
      overflow: hidden;
    }
    i {
      display: block;
      height: 100%;
      border-radius: 3px;
      background: linear-gradient(90deg, var(--kpoint), var(--spot-to));
    }
    ion-icon {
      color: var(--text-3);
    }
  `,
})
export class SvipBar {
  protected readonly places = inject(Places);
  /**
   * Level 0 is a valid place: the heading then reads as an invitation to unlock, and the line
   * about keeping the level stays away.
   */
  protected readonly place = inject(OwnSvip).place;
  /**
   * Read once when the bar is made; it decides only which lines the template shows, not how
   * progress is counted.
   */
  protected readonly isChina = inject(Edition).is('china');
  /**
   * A percentage for the width of the bar, from 0 to 100. With 30 gathered of 120 it is 25; with
   * 150 of 120 it would be 125 and is held at 100.
   */
  protected readonly progress = computed(() => {
    const { gathered, goal } = this.place();
    // No known goal is not the same as a goal of 0: the bar stays empty, and the template leaves
    // out the figure after the slash.
    if (goal === undefined) return 0;
    // A goal of 0 leaves nothing to gather, so the bar is full. Testing it first also keeps the
    // division from giving NaN or Infinity.
    return goal ? Math.min(100, (gathered / goal) * 100) : 100;
  });

  /**
   * The template asks for 'chevron-forward', the dashed form under which addIcons registers this
   * key.
   */
  constructor() {
    addIcons({ chevronForward });
  }
}
