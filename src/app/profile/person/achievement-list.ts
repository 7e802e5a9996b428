/*
 * Lays out the given pictures with their titles in a grid of as many columns as fit, each at least
 * 140px wide. Rows are tracked by position, so equal entries do no harm, and the pictures have an
 * empty `alt` because the caption names them.
 */
import { Component, input } from '@angular/core';
import { Achievement } from './person';

/** The titles that somebody has earned. */
@Component({
  selector: 'app-achievement-list',
  template: `
    @for (one of achievements(); track $index) {
      <figure>
        <img [src]="one.picture" alt="" loading="lazy" />
        <figcaption class="two-lines">{{ one.title }}</figcaption>
      </figure>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(140px, 1fr));
      gap: 10px;
    }
    figure {
      display: grid;
      justify-items: center;
      gap: 10px;
      margin: 0;
      padding: 18px 12px;
      border-radius: var(--corner-m);
      background: var(--card);
      text-align: center;
    }
    img {
      height: 44px;
      max-width: 100%;
      object-fit: contain;
    }
    figcaption {
      font-size: 0.875rem;
    }
  `,
})
export class AchievementList {
  /**
   * An empty list draws nothing; `PersonLists` shows a placeholder instead.
   */
  readonly achievements = input.required<readonly Achievement[]>();
}
