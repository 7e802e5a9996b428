import { Component, computed, input } from '@angular/core';
import { lostPicture } from './lost-picture';

/** Lists fly past: a picture of the ground costs less there than an element in it. */
const note =
  "url(\"data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 24 24' fill='%23fffffff0'%3E%3Cpath d='M8.2 6 19 3.6v12a3.3 3.3 0 1 1-1.8-2.9V7.4L10 9v8.4a3.3 3.3 0 1 1-1.8-2.9z'/%3E%3C/svg%3E\")";

/** Warm grounds, each from one colour to the next. */
const grounds = [
  ['#ff5f86', '#7b3ff2'],
  ['#b996ff', '#6a43f0'],
  ['#ffb648', '#f4555d'],
  ['#45c7e8', '#2e62f5'],
  ['#f79240', '#e0325f'],
  ['#2fc79c', '#2b6ff0'],
];

/** A song's picture; without one, or when it does not load, a note on a ground that goes with the title. */
@Component({
  selector: 'ui-song-cover',
  template: `
    @for (source of sources(); track source) {
      <img [src]="source" alt="" loading="lazy" decoding="async" (error)="loss.note()" />
    }
  `,
  styles: `
    :host {
      flex: none;
      width: var(--size, 48px);
      height: var(--size, 48px);
      border-radius: calc(var(--size, 48px) * 0.25);
      background: 50% / 58% no-repeat;
      background-size: 58%, auto;
    }
    img {
      display: block;
      width: 100%;
      height: 100%;
      border-radius: inherit;
      object-fit: cover;
    }
  `,
  host: { '[style.background-image]': 'ground()' },
})
export class SongCover {
  readonly src = input<string | null>();
  readonly name = input('');
  protected readonly loss = lostPicture(this.src);
  /** One or none; a new picture gets an element of its own, so that the last is never seen with the next title. */
  protected readonly sources = computed(() => (this.loss.isLost() ? [] : [this.src()].filter(Boolean)));
  protected readonly ground = computed(() => {
    const seed = [...this.name()].reduce((sum, letter) => (sum * 31 + letter.codePointAt(0)!) % 9973, 7);
    return `${note}, linear-gradient(140deg, ${grounds[seed % grounds.length].join(', ')})`;
  });
}
