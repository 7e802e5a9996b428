/*
 * Draws the machine as a single inline SVG that is hidden from screen readers, with no inputs and
 * no events. Shapes that come later cover earlier ones, so the order is part of the picture: case,
 * dark window, tinted glass, bulbs, claw, prizes, and last the ledge and the controls. The claw
 * therefore passes behind the prizes. Movement is left to CSS: the claw sways 58px to either side
 * while tilting about a point near its top, and the bulbs fade to 0.3 and back.
 */
import { Component } from '@angular/core';

/** The machine: a claw that hangs over its prizes. */
@Component({
  selector: 'app-claw-scene',
  template: `
    <svg viewBox="0 0 360 460" aria-hidden="true">
      <defs>
        <linearGradient id="claw-glass" x2="0" y2="1">
          <stop stop-color="#7b5bd6" stop-opacity=".35" />
          <stop offset="1" stop-color="#1f1930" stop-opacity=".8" />
        </linearGradient>
        <linearGradient id="claw-case" x2="1" y2="1">
          <stop stop-color="#ff5c8a" />
          <stop offset="1" stop-color="#e8552a" />
        </linearGradient>
      </defs>
      <rect x="20" y="10" width="320" height="440" rx="34" fill="url(#claw-case)" />
      <rect x="42" y="64" width="276" height="270" rx="18" fill="#120e1d" />
      <rect x="42" y="64" width="276" height="270" rx="18" fill="url(#claw-glass)" />
      <g fill="#ffe7a0">
        @for (bulb of bulbs; track bulb) {
          <circle
            class="bulb"
            [attr.cx]="56 + bulb * 31"
            cy="37"
            r="6"
            [style.animation-delay.ms]="bulb * 140"
          />
        }
      </g>
      <g
        class="claw"
        fill="none"
        stroke="#f7f4ff"
        stroke-width="7"
        stroke-linecap="round"
        stroke-linejoin="round"
      >
        <path d="M180 66v70" stroke="#b5abcb" stroke-width="5" />
        <path d="M162 140h36M165 142l-22 28 12 26M195 142l22 28-12 26M180 142v50" />
      </g>
      <g>
        <circle cx="92" cy="300" r="34" fill="#ffc94d" />
        <circle cx="82" cy="294" r="4" />
        <circle cx="102" cy="294" r="4" />
        <circle cx="156" cy="306" r="30" fill="#4de2d0" />
        <circle cx="147" cy="300" r="4" />
        <circle cx="165" cy="300" r="4" />
        <circle cx="220" cy="302" r="33" fill="#ff9db0" />
        <circle cx="210" cy="296" r="4" />
        <circle cx="230" cy="296" r="4" />
        <circle cx="280" cy="306" r="29" fill="#b48cff" />
        <circle cx="271" cy="300" r="4" />
        <circle cx="289" cy="300" r="4" />
        <circle cx="124" cy="262" r="26" fill="#ff7a9c" />
        <circle cx="116" cy="257" r="3.500" />
        <circle cx="132" cy="257" r="3.500" />
        <circle cx="250" cy="262" r="27" fill="#8de8ff" />
        <circle cx="242" cy="257" r="3.500" />
        <circle cx="258" cy="257" r="3.500" />
      </g>
      <rect x="42" y="334" width="276" height="12" fill="#f7f4ff" opacity=".85" />
      <rect x="66" y="372" width="96" height="52" rx="12" fill="#120e1d" />
      <circle cx="258" cy="398" r="24" fill="#f7f4ff" />
      <circle cx="258" cy="392" r="18" fill="#e92b63" />
    </svg>
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
      min-height: 0;
      padding: 12px;
    }
    svg {
      max-width: 100%;
      height: 100%;
      max-height: 500px;
    }
    .claw {
      transform-origin: 180px 60px;
      animation: sway 3s ease-in-out infinite alternate;
    }
    .bulb {
      animation: blink 1.1s ease-in-out infinite alternate;
    }
    @keyframes sway {
      from {
        transform: translateX(-58px) rotate(4deg);
      }
      to {
        transform: translateX(58px) rotate(-4deg);
      }
    }
    @keyframes blink {
      to {
        opacity: 0.3;
      }
    }
  `,
})
export class ClawScene {
  /**
   * The numbers 0 to 8 give each bulb its place and its delay. The centres run from 56 to 56 + 8 *
   * 31 = 304, which leaves 36 to the edge of the case on both sides; a tenth bulb at 335 would
   * stick out over the edge at 340. The delays run from 0 to 1120 ms in steps of 140, so the
   * blinking travels along the row instead of happening all at once.
   */
  protected readonly bulbs = Array.from({ length: 9 }, (_, bulb) => bulb);
}
