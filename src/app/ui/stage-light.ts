import { Component } from '@angular/core';

/** The warm light that falls into the room from above; the page's first words stand in it. */
@Component({
  selector: 'ui-stage-light',
  template: `<span class="beam left"></span><span class="beam right"></span>`,
  styles: `
    /* Reaches up behind the head of the page, which is see-through above it. */
    :host {
      position: absolute;
      inset: calc(-60px - var(--ion-safe-area-top, 0px)) 0 auto;
      height: 500px;
      overflow: hidden;
      pointer-events: none;
      background:
        radial-gradient(95% 62% at 50% 0, #55173f, transparent),
        radial-gradient(80% 50% at 92% 0, #2f1655, transparent), var(--room);
    }
    :host::after {
      position: absolute;
      inset: 0;
      background: linear-gradient(transparent 45%, var(--room));
      content: '';
    }
    .beam {
      position: absolute;
      top: -30px;
      left: 50%;
      width: 800px;
      height: 520px;
      margin-left: -400px;
      transform-origin: 50% 0;
      /* It begins once the page is up. */
      animation: sway 11s ease-in-out 2s infinite alternate;
    }
    /* Drawn once, and then moved as a picture. A mask on what moves is worked out anew for each frame. */
    .beam::before {
      position: absolute;
      inset: 0;
      background: conic-gradient(from 166deg at 50% 0, transparent, var(--light), transparent 28deg);
      mask-image: linear-gradient(#000, transparent 88%);
      content: '';
    }
    .left {
      --light: #b48cff4d;
      rotate: 21deg;
    }
    .right {
      --light: #ff9db859;
      rotate: -26deg;
      animation-duration: 13s;
    }
    @keyframes sway {
      to {
        transform: rotate(12deg);
      }
    }
  `,
  host: { 'aria-hidden': 'true' },
})
export class StageLight {}
