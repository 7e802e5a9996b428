/*
 * Draws one button per level, each with a badge, a bar and the figures behind it, and opens the
 * matching page on a tap. Level numbers come from the shared standing, while the progress comes
 * from whichever own profile the page provides for its edition. The country's settings decide
 * whether the singer's card appears at all, or a picture in its place.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { isOn } from '../../core/is-on';
import { Places } from '../../core/navigation/places';
import { Guest } from '../../core/user/guest';
import { Standing } from '../../shared/people/standing';
import { OwnProfile } from './own-profile';

/** How far the next levels are: as a singer, and as an SVIP. */
@Component({
  selector: 'app-level-cards',
  imports: [DecimalPipe],
  template: `
    @for (card of cards(); track card.name) {
      <button type="button" (click)="places.open(card.route)">
        <span class="name">
          @if (card.way.badge; as badge) {
            <img [src]="badge" alt="" />
          }
          <span
            >{{ card.name }}&nbsp;<b class="figures">{{ card.level }}</b></span
          >
        </span>
        <i aria-hidden="true"><b [style.scale]="card.way.percent / 100 + ' 1'"></b></i>
        <span class="small-text second figures">
          @if (isKnown()) {
            {{ card.way.now | number: '1.0-1' }} / {{ card.way.goal | number: '1.0-1' }}
          }
        </span>
      </button>
    }
    @if (showsStar()) {
      <img class="star" src="assets/pictures/star.svg" alt="" />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(140px, 1fr));
      gap: 10px;
    }
    button {
      display: grid;
      align-content: end;
      gap: 8px;
      min-height: 96px;
      padding: 14px;
      border-radius: var(--corner-m);
      background: var(--card);
      text-align: start;
    }
    .name {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 2px 6px;
      font: 700 1rem var(--heading);
    }
    .name img {
      height: 25px;
    }
    i {
      display: block;
      height: 5px;
      border-radius: 3px;
      overflow: hidden;
      background: var(--line);
    }
    i b {
      display: block;
      height: 100%;
      border-radius: inherit;
      background: var(--spotlight);
      transform-origin: 0;
      transition: scale var(--move);
    }
    .small-text {
      min-height: 1.2em;
    }
    .star {
      width: 100%;
      height: 96px;
      order: -1;
      border-radius: var(--corner-m);
      object-fit: cover;
    }
  `,
})
export class LevelCards {
  private readonly guest = inject(Guest);
  private readonly profile = inject(OwnProfile);
  private readonly standing = inject(Standing);
  protected readonly places = inject(Places);

  /**
   * Without a uid the figures stay blank, while the cards and their bars are drawn all the same.
   * The line keeps its minimum height, so nothing jumps when the figures come.
   */
  protected readonly isKnown = computed(() => !!this.guest.uid());
  /** Where a country hides the level, a picture takes its room; nothing does where it says neither. */
  protected readonly showsStar = computed(() => {
    // Three cases: undefined shows no picture, a setting that is on shows the card instead, and
    // one that is present but off shows the picture. This keeps the picture from flashing up
    // before the country's settings are there.
    const { showQIdol } = this.guest.country();
    return showQIdol !== undefined && !isOn(showQIdol);
  });
  /**
   * The singer's card comes first when shown, and SVIP is there in either case. Names serve as the
   * track key in the template, so they must differ. The bar scales by percent / 100, so 25 percent
   * draws it at 0.25 of its width.
   */
  protected readonly cards = computed(() => [
    ...(isOn(this.guest.country().showQIdol)
      ? [
          {
            name: 'Q.IDOL',
            level: this.standing.level().number,
            way: this.profile.singer(),
            route: 'qidol-info',
          },
        ]
      : []),
    { name: 'SVIP', level: this.standing.svipLevel(), way: this.profile.svip(), route: 'topup-milestone' },
  ]);
}
