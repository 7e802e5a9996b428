/*
 * Shows translated texts on SVIP membership together with pictures for each level. The three steps
 * are fixed in the code, while the levels come from `Standing` and are filtered and reshaped by
 * `levels`. The template goes through that result twice, first for the row of badges and then,
 * below the steps, for the benefit pictures. The page only reads: nothing is sent or written back.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { injectClose } from '../../core/overlays/sheets';
import { Standing } from '../../shared/people/standing';
import { PageHeader } from '../../ui/page-header';
import { StageLight } from '../../ui/stage-light';

/**
 * The order counts, as the figures beside the steps are drawn by a CSS counter from their
 * position: "svip.title2" bears a 2 because it stands second. Titles must differ, since the loop
 * tracks by them. Both fields are translation keys, not texts to show.
 */
const steps = [
  { title: 'svip.title1', text: 'svip.desc1' },
  { title: 'svip.title2', text: 'svip.desc2' },
  { title: 'svip.title3', text: 'svip.desc3' },
];

/** How guests become SVIPs, and what each level brings. */
@Component({
  selector: 'app-svip-benefits',
  imports: [IonContent, PageHeader, StageLight, TranslatePipe],
  template: `
    <ui-page-header (back)="back()" />
    <ion-content>
      <ui-stage-light slot="fixed" />
      <div class="column" tabindex="0">
        <h1>{{ 'svip.benefit' | translate }}</h1>
        <div class="badges">
          @for (level of levels(); track level.number) {
            <span>
              <img [src]="level.badge" [alt]="'SVIP ' + level.number" />
              <span class="figures" aria-hidden="true">{{ level.number }}</span>
            </span>
          }
        </div>
        <section>
          <h2>{{ 'svip.topup' | translate }}</h2>
          <p class="second">{{ 'svip.complete' | translate }}</p>
          <p class="second">{{ 'svip.guide' | translate }}</p>
        </section>
        <ol>
          @for (step of steps; track step.title) {
            <li>
              <strong>{{ step.title | translate }}</strong>
              <span class="second">{{ step.text | translate }}</span>
            </li>
          }
        </ol>
        <img class="wide" src="assets/pictures/svip-steps.svg" alt="" />
        @for (level of levels(); track level.number) {
          @if (level.benefit; as picture) {
            <img class="wide" [src]="picture" [alt]="'SVIP ' + level.number" loading="lazy" />
          }
        }
      </div>
    </ion-content>
  `,
  styles: `
    h1 {
      text-align: center;
    }
    .badges {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      gap: 8px;
    }
    .badges > span {
      display: flex;
      align-items: center;
      gap: 4px;
    }
    .badges img {
      height: 30px;
    }
    section {
      display: grid;
      gap: 6px;
    }
    ol {
      display: grid;
      gap: 12px;
      counter-reset: step;
    }
    li {
      display: grid;
      grid-template-columns: 1rem 1fr;
      gap: 2px 14px;
      padding: 14px 16px;
      border-radius: var(--corner-m);
      background: var(--card);
      counter-increment: step;
    }
    li::before {
      content: counter(step);
      grid-row: 1 / 3;
      align-self: center;
      font: 700 1.5rem var(--heading);
      color: var(--kpoint);
    }
    .wide {
      width: 100%;
      border-radius: var(--corner-m);
    }
  `,
})
export class SvipBenefitsPage {
  /**
   * Kept uncalled, as a reader and not as a value. Calling it here would fix the list as it was
   * when the page was built; called inside `levels`, it lets levels that arrive later appear.
   */
  private readonly library = inject(Standing).svipLevels;
  readonly back = injectClose(inject(Edition).path('topup-milestone'));

  /**
   * The template cannot see a constant of the module, so the list is passed on through a field.
   */
  protected readonly steps = steps;
  /**
   * Drops level 0 and below: from 0, 1 and 2 remain 1 and 2, in the order in which they came. The
   * level becomes `number`, by which both loops track, so it must not occur twice. A level without
   * a benefit still shows its badge and just has no picture further down; an empty library leaves
   * both places empty.
   */
  protected readonly levels = computed(() =>
    this.library()
      .filter(({ level }) => level > 0)
      .map(({ level, svip_badge, benefit }) => ({ number: level, badge: svip_badge, benefit })),
  );
}
