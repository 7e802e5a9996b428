import { Component, input } from '@angular/core';

/** Says what a chest holds, on the plate that belongs to it. */
@Component({
  selector: 'app-reward-plate',
  template: `
    @if (frame(); as frame) {
      <img [src]="frame" alt="" />
    }
    <span>GRADE REWARD</span>
  `,
  styles: `
    :host {
      display: inline-grid;
      place-items: center;
      font: 700 0.8125rem var(--heading);
      letter-spacing: 0.1em;
    }
    img,
    span {
      grid-area: 1 / 1;
    }
    img {
      width: 220px;
      height: 44px;
      object-fit: contain;
    }
  `,
})
export class RewardPlate {
  readonly frame = input<string>();
}
