/*
 * Draws the places as an ordered list and lets the styles move them: in the document they stand as
 * first, second, third, on the screen as second, first, third. All share one grid row and are
 * aligned at its foot, so the extra padding of 34, 18 and 6 pixels makes the steps. A tap on a
 * step sends the holder's id to the parent.
 */
import { Component, input, output } from '@angular/core';
import { Emblem, Emblems } from './emblems';
import { Picture } from './picture';

/**
 * One step of the podium. Its rank is not part of it, but comes from its position in the list.
 */
export interface PodiumPlace {
  /** A place that nobody holds has none. */
  id?: string;
  /**
   * Missing or empty, the step shows a plain disc and a dash, and `picture` is not used even when
   * there is one.
   */
  name?: string;
  /**
   * With a name but no picture, `ui-picture` shows the first letter of the name.
   */
  picture?: string | null;
  /** What has brought them there. */
  sum: string;
  /**
   * Shown only when `emblems` is missing or empty.
   */
  line?: string;
  /** In the place of the line. */
  emblems?: readonly Emblem[];
}

/** The first three: the first stands in the middle, and highest. */
@Component({
  selector: 'ui-podium',
  imports: [Emblems, Picture],
  template: `
    <ol>
      @for (place of places(); track $index) {
        <li>
          <button type="button" [disabled]="!place.id" (click)="choose.emit(place.id!)">
            @if (place.name) {
              <ui-picture [src]="place.picture" [name]="place.name" />
            } @else {
              <i></i>
            }
            <span class="step">
              <b class="figures" aria-hidden="true">{{ $index + 1 }}</b>
              <span class="one-line name">{{ place.name || '-' }}</span>
              <span class="figures second">{{ place.sum }}</span>
              @if (place.emblems?.length) {
                <ui-emblems [emblems]="place.emblems!" />
              } @else if (place.line) {
                <span class="second line">{{ place.line }}</span>
              }
            </span>
          </button>
        </li>
      }
    </ol>
  `,
  styles: `
    ol {
      display: grid;
      grid-template-columns: repeat(3, minmax(0, 1fr));
      gap: 8px;
      align-items: end;
      margin: 8px 0 0;
    }
    li {
      --metal: #c9c4d8;
      --rise: 18px;

      grid-row: 1;
      grid-column: 1;
    }
    li:first-child {
      --metal: var(--kpoint);
      --rise: 34px;

      grid-column: 2;
    }
    li:nth-child(3) {
      --metal: #f0925a;
      --rise: 6px;

      grid-column: 3;
    }
    button {
      display: grid;
      justify-items: center;
      width: 100%;
    }
    ui-picture,
    i {
      --size: 56px;

      z-index: 1;
      margin-bottom: -20px;
      box-shadow: 0 0 0 3px var(--metal);
    }
    li:first-child :is(ui-picture, i) {
      --size: 68px;
    }
    i {
      width: var(--size);
      height: var(--size);
      border-radius: 50%;
      background: var(--raised);
      opacity: 0.6;
    }
    .step {
      display: grid;
      justify-items: center;
      width: 100%;
      padding: 26px 8px calc(12px + var(--rise));
      border-radius: var(--corner-s) var(--corner-s) 0 0;
      background: linear-gradient(color-mix(in srgb, var(--metal) 20%, var(--card)), transparent);
      font-size: 0.875rem;
      font-weight: 600;
    }
    .name {
      max-width: 100%;
    }
    .line {
      font-size: 0.75rem;
    }
    b {
      font: 700 1.25rem/1.4 var(--heading);
      color: var(--metal);
    }
  `,
})
export class Podium {
  /**
   * Best first, and at most three: a fourth would get the column of the second and lie over it.
   * With fewer, the columns of the others stay free.
   */
  readonly places = input.required<readonly PodiumPlace[]>();
  /**
   * The id of the chosen place. A button without one is disabled, so `undefined` is never sent.
   */
  readonly choose = output<string>();
}
