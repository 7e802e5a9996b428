/*
 * Shows the guest's level number and name on a button, with a thin bar below them for the
 * progress, and opens 'qidol-info' on a click. The class keeps no state of its own: the template
 * reads the level from the injected service and hands the click to the navigation.
 */
import { Component, inject } from '@angular/core';
import { Places } from '../../../core/navigation/places';
import { Standing } from '../../../shared/people/standing';

/** The guest's level as a singer, and how near the next one is. */
@Component({
  selector: 'app-level-row',
  template: `
    <button type="button" (click)="places.open('qidol-info')">
      <span class="one-line figures">LV.{{ standing.level().number }} {{ standing.level().name }}</span>
      <i aria-hidden="true"><b [style.scale]="standing.level().progress + ' 1'"></b></i>
    </button>
  `,
  styles: `
    :host {
      position: relative;
    }
    button {
      display: block;
      width: 100%;
      font-size: 0.8125rem;
      font-weight: 600;
      line-height: 1.4;
      text-align: start;
      color: var(--text-2);
    }
    /* The finger finds more than the eye sees. */
    button::after {
      content: '';
      position: absolute;
      inset: -6px 0 -16px;
    }
    i {
      display: block;
      max-width: 150px;
      height: 3px;
      margin-top: 3px;
      border-radius: 2px;
      overflow: hidden;
      background: var(--line);
    }
    b {
      display: block;
      height: 100%;
      border-radius: inherit;
      background: var(--spotlight);
      transform-origin: 0;
      transition: scale var(--move);
    }
  `,
})
export class LevelRow {
  protected readonly places = inject(Places);
  /**
   * Progress serves as a horizontal scale from the left edge, so it has to be a fraction: 0.4
   * fills 60px of a bar 150px wide. Anything above 1 is cut off by the track.
   */
  protected readonly standing = inject(Standing);
}
