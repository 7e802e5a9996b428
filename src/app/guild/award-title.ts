/*
 * Colours a title through two class names: the award's own sets the gradient of the letters, and
 * band, placed on the host, sets the strip behind them. The letters are transparent and the
 * background is clipped to them, so the gradient shows through. A class without a rule here gives
 * white letters.
 */
import { Component, input } from '@angular/core';
import { GuildAchievement } from './guild-milestone/milestones';

/** The name of an award in the metal of its rank. On a card, it stands over a band. */
@Component({
  selector: 'app-award-title',
  template: '<b [class]="award().class_name">{{ award().title }}</b>',
  host: { '[class]': 'band()' },
  styles: `
    :host {
      display: block;
      background: linear-gradient(90deg, transparent, var(--band, transparent), transparent);
    }
    b {
      background: linear-gradient(var(--metal, #fff, #fff));
      background-clip: text;
      color: transparent;
    }
    .mvp {
      --metal: #fff0bb, #d8a94f;
    }
    .first {
      --metal: #eeeff1, #bdc3cd;
    }
    .second {
      --metal: #ffba8f, #fb763e;
    }
    :host(.mvp_banner) {
      --band: #8a6420b3;
    }
    :host(.first_banner) {
      --band: #5d6470b3;
    }
    :host(.second_banner) {
      --band: #8a3c1ab3;
    }
    :host(.consolation_banner) {
      --band: #ffffff40;
    }
  `,
})
export class AwardTitle {
  readonly award = input.required<Pick<GuildAchievement, 'title' | 'class_name'>>();
  /**
   * Left out, the strip stays transparent.
   */
  readonly band = input<string>();
}
