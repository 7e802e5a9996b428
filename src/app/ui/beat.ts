import { Component } from '@angular/core';

/** Bars that dance while there is music. */
@Component({
  selector: 'ui-beat',
  template: '<i></i><i></i><i></i><i></i>',
  styles: `
    :host {
      display: flex;
      flex: none;
      gap: 3px;
      height: 18px;
    }
    i {
      width: 3px;
      border-radius: 2px;
      background: var(--accent);
      transform-origin: bottom;
      animation: beat 620ms ease-in-out infinite alternate;
    }
    i:nth-child(2) {
      animation-delay: -310ms;
    }
    i:nth-child(3) {
      animation-delay: -120ms;
    }
    i:nth-child(4) {
      animation-delay: -460ms;
    }
    :host-context(.offline) i {
      animation-play-state: paused;
    }
    @keyframes beat {
      from {
        transform: scaleY(0.25);
      }
    }
  `,
  host: { 'aria-hidden': 'true' },
})
export class Beat {}
