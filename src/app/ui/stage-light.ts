import { Component } from '@angular/core';

/** The warm light that falls into the room from above; the page's first words stand in it. */
@Component({
  selector: 'ui-stage-light',
  template: `<span class="beam left"></span><span class="beam right"></span>`,
  styles: `
    :host {
      position: absolute;
      inset: 0 0 auto;
      height: 340px;
      overflow: hidden;
      pointer-events: none;
      background:
        radial-gradient(120% 90% at 50% -10%, #5b1a4a 0%, transparent 65%),
        radial-gradient(70% 60% at 85% 0%, #35185c 0%, transparent 70%);
      mask-image: linear-gradient(#000 30%, transparent);
    }
    .beam {
      position: absolute;
      top: -30px;
      left: calc(50% - 60px);
      width: 120px;
      height: 380px;
      background: linear-gradient(#ff9db855, transparent 85%);
      clip-path: polygon(42% 0, 58% 0, 100% 100%, 0 100%);
      transform-origin: 50% 0;
      filter: blur(6px);
      animation: sway 9s ease-in-out infinite alternate;
    }
    .left {
      rotate: 24deg;
    }
    .right {
      rotate: -24deg;
      background: linear-gradient(#b48cff55, transparent 85%);
      animation-delay: -4s;
    }
    @keyframes sway {
      from {
        transform: rotate(-7deg);
      }
      to {
        transform: rotate(7deg);
      }
    }
  `,
  host: { 'aria-hidden': 'true' },
})
export class StageLight {}
