/*
 * Clips a guild's picture to a hexagon and lays it over a gradient of the same shape, which shows
 * as a rim. Everything scales with `--emblem`: at the default 52px the host is about 58px high and
 * the picture 52px.
 */
import { Component, input } from '@angular/core';
import { Picture } from '../ui/picture';

/** The picture of a guild, in the shape that tells it from a person's. */
@Component({
  selector: 'app-guild-emblem',
  imports: [Picture],
  template: '<ui-picture [src]="photo()" [name]="name()" />',
  styles: `
    :host {
      --hexagon: polygon(50% 0, 100% 25%, 100% 75%, 50% 100%, 0 75%, 0 25%);

      display: grid;
      place-items: center;
      flex: none;
      width: var(--emblem, 52px);
      aspect-ratio: 0.9;
      background: linear-gradient(150deg, var(--accent), var(--hpoint));
      clip-path: var(--hexagon);
    }
    ui-picture {
      --size: calc(var(--emblem, 52px) * 0.9);

      height: calc(var(--emblem, 52px) * 1);
      border-radius: 0;
      clip-path: var(--hexagon);
    }
  `,
})
export class GuildEmblem {
  /**
   * Null and undefined are both accepted, so callers can pass optional record fields on as they
   * are.
   */
  readonly photo = input<string | null>();
  readonly name = input<string | null>();
}
