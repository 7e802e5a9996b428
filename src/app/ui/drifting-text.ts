/*
 * Moves a long line by styles alone, with nothing measured in script. The outer box shifts by its
 * own width and the text back by its own: in a place of 200px, a text of 300px ends at 200 - 300 =
 * -100px. A short text is stretched to the place's width, so the two cancel out. Both animations
 * need the same timing, or they would drift apart.
 */
import { Component, input } from '@angular/core';

/** A single line that drifts to and fro a few times when it is longer than its place. */
@Component({
  selector: 'ui-drifting-text',
  template: `<div>
    <span>{{ text() }}</span>
  </div>`,
  styles: `
    :host {
      display: block;
      overflow: hidden;
      height: 1.45em;
      margin-inline-start: -8px;
      padding-inline-start: 8px;
      mask-image: linear-gradient(90deg, transparent, #000 8px calc(100% - 14px), transparent);
    }
    /* The place moves right by its width and the text left by its own: together, by what does not fit. */
    div {
      --way: 100%;
      animation: drift 9s 2s ease-in-out 4 alternate;
    }
    /* The room at its end keeps the last letter out of the shade. */
    span {
      --way: -100%;
      display: inline-block;
      box-sizing: border-box;
      min-width: 100%;
      padding-inline-end: 14px;
      white-space: nowrap;
      animation: drift 9s 2s ease-in-out 4 alternate;
    }
    @keyframes drift {
      to {
        transform: translateX(var(--way));
      }
    }
  `,
})
export class DriftingText {
  readonly text = input.required<string>();
}
