/*
 * Draws the given treats as a row that scrolls sideways, each a square photo with its name
 * beneath.
 */
import { Component, input } from '@angular/core';
import { Treat } from './room';

/** What a package has for the table, side by side. */
@Component({
  selector: 'app-treat-strip',
  template: `
    @for (treat of treats(); track $index) {
      <figure>
        <img [src]="treat.photo" alt="" loading="lazy" />
        <figcaption class="two-lines">{{ treat.name }}</figcaption>
      </figure>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: 12px;
      overflow-x: auto;
      scrollbar-width: none;
    }
    figure {
      flex: none;
      display: grid;
      gap: 6px;
      width: 92px;
      margin: 0;
      font-size: 0.875rem;
      text-align: center;
    }
    img {
      width: 92px;
      height: 92px;
      border-radius: var(--corner-s);
      background: var(--raised);
      object-fit: cover;
    }
  `,
})
export class TreatStrip {
  /**
   * Without a value the strip stays empty. The template tracks treats by position, so two with the
   * same name or photo may stand side by side.
   */
  readonly treats = input<Treat[]>([]);
}
