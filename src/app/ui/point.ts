import { Component } from '@angular/core';

/** The sign of K POINT, or in another `--coin` of HONOR POINT, as high as the text beside it. */
@Component({
  selector: 'ui-point',
  template: '',
  styles: `
    :host {
      display: inline-block;
      flex: none;
      width: 1em;
      height: 1em;
      border-radius: 50%;
      background: radial-gradient(circle at 35% 30%, #fff8, transparent 60%), var(--coin, var(--kpoint));
      box-shadow: inset 0 0 0 0.11em #0002;
      vertical-align: -0.12em;
    }
  `,
  host: { 'aria-hidden': 'true' },
})
export class Point {}
