/*
 * Lays pictures side by side in a snapping strip and scrolls on by one width at each tick of a
 * timer. Touching or focusing the strip stops the timer for good, as does the component's end.
 */
import { Component, DestroyRef, ElementRef, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Places } from '../../core/navigation/places';

interface News {
  url_hor?: string;
  path?: string;
}

const turnMs = 5000;

/** What the house wants to be seen, one after the other, until the guest turns it by hand. */
@Component({
  selector: 'app-news-strip',
  imports: [TranslatePipe],
  template: `
    @for (one of news(); track $index) {
      <button type="button" [attr.aria-label]="'profile2.News' | translate" (click)="places.follow(one.path)">
        <img [src]="one.url_hor" alt="" loading="lazy" />
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: 12px;
      overflow-x: auto;
      margin-inline: calc(-1 * var(--side));
      padding-inline: var(--side);
      scroll-snap-type: x mandatory;
      scroll-padding: var(--side);
      scrollbar-width: none;
    }
    button {
      flex: 0 0 100%;
      scroll-snap-align: start;
    }
    img {
      width: 100%;
      aspect-ratio: 3.4;
      border-radius: var(--corner-m);
      object-fit: cover;
      background: var(--card);
    }
  `,
  host: { '(pointerdown)': 'rest()', '(focusin)': 'rest()' },
})
export class NewsStrip {
  private readonly strip = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly places = inject(Places);
  readonly news = input.required<readonly News[]>();

  /**
   * Starts with the component and is not started again once cleared.
   */
  private readonly timer = setInterval(() => this.turn(), turnMs);

  constructor() {
    inject(DestroyRef).onDestroy(() => this.rest());
  }

  /**
   * May run several times, by touch, focus and then destruction; clearing a cleared timer does
   * nothing.
   */
  protected rest(): void {
    clearInterval(this.timer);
  }

  private turn(): void {
    if (matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    const { scrollLeft, clientWidth, scrollWidth } = this.strip;
    // The pixel of slack absorbs fractional scroll positions. With a width of 400 and 1200 in all,
    // 400 moves on to 800, and 800 goes back to 0.
    const isLast = scrollLeft + clientWidth >= scrollWidth - 1;
    this.strip.scrollTo({ left: isLast ? 0 : scrollLeft + clientWidth, behavior: 'smooth' });
  }
}
