/*
 * Draws an icon centred on a rounded, coloured tile, both described by one emblem. The emblem's
 * tint becomes a class on the host, which sets --from and --to, and the gradient behind the icon
 * is made of these two. The lengths derive from --size: at 60px the icon is 30px and the corner
 * 18px.
 */
import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { EntryEmblem } from './emblems';

/** The sign of a place that no singer's picture stands for. */
@Component({
  selector: 'app-emblem-icon',
  imports: [IonIcon],
  template: `<ion-icon [icon]="emblem().icon" />`,
  styles: `
    :host {
      display: grid;
      place-items: center;
      flex: none;
      width: var(--size, 48px);
      height: var(--size, 48px);
      border-radius: calc(var(--size, 48px) * 0.3);
      font-size: calc(var(--size, 48px) * 0.5);
      color: #170d1f;
      background: linear-gradient(140deg, var(--from), var(--to));
    }
    :host(.dim) {
      color: var(--from);
      background: color-mix(in srgb, var(--from) 14%, transparent);
    }
    :host(.warm) {
      --from: #ff8fab;
      --to: #f0683c;
    }
    :host(.gold) {
      --from: #ffd977;
      --to: #f79a3e;
    }
    :host(.cool) {
      --from: #7fd8f2;
      --to: #5b8bf7;
    }
    :host(.violet) {
      --from: #d3b9ff;
      --to: #9a6bf5;
    }
    :host(.green) {
      --from: #7ff0c0;
      --to: #2fbf9c;
    }
  `,
  host: { '[class]': 'emblem().tint', 'aria-hidden': 'true' },
})
export class EmblemIcon {
  /**
   * A tint without a class in the styles above would leave --from and --to unset here.
   */
  readonly emblem = input.required<EntryEmblem>();
}
