/*
 * Lays out one row of a ranking: the place, the picture, the name with emblems or a line under it,
 * and the projected content at the end. The place becomes part of a class name, and only `place-1`
 * to `place-3` have a medal in the styles; a 4 gives `place-4`, which stays plain.
 */
import { Component, input } from '@angular/core';
import { Emblem, Emblems } from './emblems';
import { Picture } from './picture';

/** Somebody's place among others: the first three wear medals. What is projected stands at the end. */
@Component({
  selector: 'ui-ranked-row',
  imports: [Emblems, Picture],
  template: `
    <b class="figures" [class]="'place-' + place()">{{ place() }}</b>
    <ui-picture [src]="picture()" [name]="name()" />
    <span class="who">
      <strong class="one-line">{{ name() }}</strong>
      @if (emblems().length) {
        <ui-emblems [emblems]="emblems()" />
      } @else if (line(); as line) {
        <span class="one-line second small-text">{{ line }}</span>
      }
    </span>
    <span class="end figures"><ng-content /></span>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 12px;
      min-height: 68px;
      text-align: start;
    }
    b {
      flex: none;
      display: grid;
      place-items: center;
      min-width: 30px;
      height: 30px;
      border-radius: 50%;
      font-family: var(--heading);
      color: var(--text-2);
    }
    .place-1,
    .place-2,
    .place-3 {
      color: #2a1703;
      background: linear-gradient(140deg, #fff0b0, #f2a51f);
    }
    .place-2 {
      background: linear-gradient(140deg, #fff, #a9a3bd);
    }
    .place-3 {
      background: linear-gradient(140deg, #ffd0a8, #c4713a);
    }
    .who {
      flex: 1;
      min-width: 0;
    }
    .end {
      display: flex;
      align-items: center;
      gap: 5px;
      font-weight: 700;
      white-space: nowrap;
    }
    /* The name needs the room. */
    @media (max-width: 359px) {
      :host {
        gap: 8px;
      }
      ui-picture {
        --size: 36px;
      }
    }
  `,
})
export class RankedRow {
  /** Counts from 1; who wears no medal may have it written otherwise. */
  readonly place = input.required<number | string>();
  /**
   * Also goes to `ui-picture`, which takes the letter and the colour from it. Without a name or a
   * picture, the outline of a person is drawn there.
   */
  readonly name = input<string>();
  readonly picture = input<string | null>();
  /**
   * Appears only while `emblems` is empty; an empty text leaves no gap, since the element is not
   * drawn at all.
   */
  readonly line = input<string>();
  /** In the place of the line. */
  readonly emblems = input<readonly Emblem[]>([]);
}
