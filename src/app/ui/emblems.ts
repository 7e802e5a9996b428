import { Component, Directive, input } from '@angular/core';
import { lostPicture } from './lost-picture';

/** The picture of something that a person has earned. */
export interface Emblem {
  picture: string;
  label?: string;
  /** Stands as a figure beside the picture. */
  level?: number;
}

/** A level counts from 1; zero is none. */
export function levelEmblem(name: 'SVIP' | 'LV.', level?: number | null, picture?: string | null): Emblem[] {
  return level && picture ? [{ picture, level, label: `${name} ${level}` }] : [];
}

/** Its room stays empty while it cannot load. */
@Directive({
  selector: 'img[uiEmblemPicture]',
  host: { '[attr.src]': 'loss.isLost() ? null : uiEmblemPicture()', '(error)': 'loss.note()' },
})
export class EmblemPicture {
  readonly uiEmblemPicture = input.required<string>();
  protected readonly loss = lostPicture(this.uiEmblemPicture);
}

/** What somebody has earned, as large as one can read it in the dark, on as many lines as it takes. */
@Component({
  selector: 'ui-emblems',
  imports: [EmblemPicture],
  template: `
    @for (emblem of emblems(); track $index) {
      <span>
        <img [uiEmblemPicture]="emblem.picture" [alt]="emblem.label ?? ''" />
        @if (emblem.level) {
          <b class="figures" aria-hidden="true">{{ emblem.level }}</b>
        }
      </span>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      justify-content: var(--align, start);
      gap: 2px 8px;
    }
    :host:empty {
      display: none;
    }
    /* A level stays beside its picture when the line breaks. */
    span {
      display: flex;
      align-items: center;
      gap: 3px;
    }
    /* Until a picture has come, it has the room that most of them take. */
    img {
      height: 25px;
      max-width: 96px;
      aspect-ratio: auto 3.6;
      object-fit: contain;
    }
    img:has(+ b) {
      aspect-ratio: auto 2;
    }
    b {
      font: 700 0.8125rem var(--body);
      color: var(--text-2);
    }
  `,
})
export class Emblems {
  readonly emblems = input.required<readonly Emblem[]>();
}
