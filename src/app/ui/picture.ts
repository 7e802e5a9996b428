import { Component, computed, input } from '@angular/core';
import { blankPicture } from '../../environments/environment';
import { textOf } from '../core/records/sound-records';
import { lostPicture } from './lost-picture';

/**
 * A person's picture; without one, or when it does not load, the first letter on a ground of their own. An outline
 * stands for somebody who is not known yet.
 */
@Component({
  selector: 'ui-picture',
  template: `
    @if (source(); as source) {
      <img [src]="source" alt="" loading="lazy" decoding="async" (error)="loss.note()" />
    } @else if (initial(); as letter) {
      <span aria-hidden="true">{{ letter }}</span>
    } @else {
      <svg viewBox="0 0 20 20" aria-hidden="true">
        <circle cx="10" cy="8" r="3.6" />
        <path d="M10 13.4c-4 0-7 2-7 4.8V20h14v-1.8c0-2.8-3-4.8-7-4.8Z" />
      </svg>
    }
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
      flex: none;
      width: var(--size, 44px);
      height: var(--size, 44px);
      border-radius: 50%;
      overflow: hidden;
      background: linear-gradient(140deg, hsl(var(--hue) 70% 62%), hsl(calc(var(--hue) + 50) 70% 42%));
      font: 700 calc(var(--size, 44px) * 0.42) var(--heading);
      color: #fff;
    }
    svg {
      width: 100%;
      background: var(--line);
      fill: var(--text-3);
    }
    img {
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
  `,
  host: { '[style.--hue]': 'hue()' },
})
export class Picture {
  readonly src = input<string | null>();
  readonly name = input<string | null>();
  protected readonly loss = lostPicture(this.src);
  protected readonly source = computed(() => {
    const source = this.src();
    // Some records name a picture for those who have none.
    return this.loss.isLost() || source === blankPicture ? undefined : source;
  });
  /** Guests write it, and not always as a text. */
  private readonly letters = computed(() => [...(textOf(this.name()) ?? '').trim()]);
  protected readonly initial = computed(() => this.letters()[0]?.toUpperCase());
  protected readonly hue = computed(() =>
    this.letters().reduce((sum, letter) => (sum * 31 + letter.codePointAt(0)!) % 360, 330),
  );
}
