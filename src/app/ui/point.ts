import { Component, input } from '@angular/core';

const names = { kpoint: 'K POINT', hpoint: 'HONOR POINT' };

/** The sign of a kind of points, as high as the text beside it. Where that names them, too, it is `aria-hidden`. */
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
      background: radial-gradient(circle at 35% 30%, #fff8, transparent 60%), var(--coin);
      box-shadow: inset 0 0 0 0.11em #0002;
      vertical-align: -0.12em;
    }
  `,
  host: {
    role: 'img',
    '[attr.aria-label]': 'names[coin()]',
    '[style.--coin]': "'var(--' + coin() + ')'",
  },
})
export class Point {
  readonly coin = input<keyof typeof names>('kpoint');
  protected readonly names = names;
}
