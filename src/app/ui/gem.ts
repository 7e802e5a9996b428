import { Component } from '@angular/core';

/** The sign of K GEM, as high as the text beside it. Where that names them, too, it is `aria-hidden`. */
@Component({
  selector: 'ui-gem',
  template: `
    <svg viewBox="0 0 20 20" aria-hidden="true">
      <path fill="#8af3e6" d="M6.2 2h7.6L10 7.2z" />
      <path fill="#4de2d0" d="M6.2 2 1.5 7.2H10zM13.8 2l4.7 5.2H10z" />
      <path fill="#1fb5a6" d="M1.5 7.2H10V18z" />
      <path fill="#2bcdbc" d="M18.5 7.2H10V18z" />
    </svg>
  `,
  styles: `
    :host {
      display: inline-flex;
      flex: none;
      vertical-align: -0.2em;
    }
    svg {
      width: 1.15em;
      height: 1.15em;
    }
  `,
  host: { role: 'img', 'aria-label': 'K GEM' },
})
export class Gem {}
