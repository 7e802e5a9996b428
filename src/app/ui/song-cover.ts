import { Component, computed, input, linkedSignal } from '@angular/core';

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
      <img [src]="source" alt="" loading="lazy" decoding="async" (error)="failed.set(true)" />
    } @empty {
      <svg viewBox="0 0 24 24" aria-hidden="true">
        <path
          fill="none"
          stroke="#fff"
          stroke-width="1.7"
          stroke-linejoin="round"
          d="M9 17.2V6.6l9-1.9v10.6"
        />
        <circle cx="6.7" cy="17.3" r="2.5" fill="#fff" />
        <circle cx="15.7" cy="15.4" r="2.5" fill="#fff" />
      </svg>
    }
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
      flex: none;
      width: var(--size, 48px);
      height: var(--size, 48px);
      border-radius: calc(var(--size, 48px) * 0.25);
      overflow: hidden;
    }
    svg {
      width: 56%;
      opacity: 0.92;
    }
    img {
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
  `,
  host: { '[style.background]': 'ground()' },
})
export class SongCover {
  readonly src = input<string | null>();
  readonly name = input('');
  protected readonly failed = linkedSignal({ source: this.src, computation: () => false });
  /** One or none; a new picture gets an element of its own, so that the last is never seen with the next title. */
  protected readonly sources = computed(() => (this.failed() ? [] : [this.src()].filter(Boolean)));
  protected readonly ground = computed(() => {
    const seed = [...this.name()].reduce((sum, letter) => (sum * 31 + letter.codePointAt(0)!) % 9973, 7);
    return `linear-gradient(140deg, ${grounds[seed % grounds.length].join(', ')})`;
  });
}
