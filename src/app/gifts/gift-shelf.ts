/*
 * Puts a heading, an optional explanation and a grid around projected tiles. The section's id is
 * written to the host as `data-section`, and the scroll margin leaves 64px above the shelf when it
 * is scrolled to.
 */
import { Component, input } from '@angular/core';
import { Section } from '../ui/section-chips';

/** Gifts that belong together. Its content are the tiles; `ui-section-chips` leads to it. */
@Component({
  selector: 'app-gift-shelf',
  template: `
    <h2>{{ section().label }}</h2>
    @if (about()) {
      <p class="second small-text">{{ about() }}</p>
    }
    <div><ng-content /></div>
  `,
  styles: `
    :host {
      display: block;
      scroll-margin-top: 64px;
    }
    h2,
    p {
      margin-bottom: 10px;
    }
    h2 {
      font-size: 0.9375rem;
      color: var(--text-2);
    }
    div {
      --zoom: 1.2;
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(98px, 1fr));
      gap: 10px;
    }
  `,
  host: { '[attr.data-section]': 'section().id' },
})
export class GiftShelf {
  readonly section = input.required<Section>();
  /**
   * Left out or empty, it takes its paragraph with it.
   */
  readonly about = input<string>();
}
