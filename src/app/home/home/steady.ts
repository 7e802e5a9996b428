import { DestroyRef, Directive, ElementRef, afterNextRender, afterRenderEffect, inject } from '@angular/core';
import { HomeQueue } from './queue/home-queue';

/** Each moves as one. */
const parts = [
  ':scope > :not(app-stage-and-queue)',
  'app-stage-and-queue > :not(app-song-queue)',
  'app-song-queue > :not(ul)',
  'app-song-queue li',
].join();
/** While the page scrolls, a frame can come before the first one of the slide. */
const slide = { duration: 380, easing: 'cubic-bezier(0.2, 0, 0, 1)', fill: 'backwards' } as const;
/** What changes so soon after a tap is the work of that tap. */
const soonMs = 1000;

/**
 * Keeps Home steady: what the middle of the screen shows stays where it is, or what the guest has just tapped. All else
 * slides to its new place, once.
 */
@Directive({ selector: '[appSteady]', host: { '(click)': 'note($event)' } })
export class Steady {
  private readonly column: HTMLElement = inject(ElementRef).nativeElement;
  private readonly queue = inject(HomeQueue);

  private scroller?: HTMLElement;
  /** How far the page was scrolled, how high it was, and where in it each part stood when it last changed. */
  private scrolled = 0;
  private height = 0;
  private places = new Map<Element, number>();
  private isAway = false;
  private resting?: ReturnType<typeof setTimeout>;
  private tapped?: { part?: Element; at: number };

  constructor() {
    const sizes = new ResizeObserver(() => this.settle());
    inject(DestroyRef).onDestroy(() => sizes.disconnect());
    /** Once all that comes and goes has its size, and before it is seen. */
    const settleSoon = () => {
      sizes.unobserve(this.column);
      sizes.observe(this.column);
    };
    afterNextRender(async () => {
      this.scroller = await this.column.closest('ion-content')!.getScrollElement();
      this.scroller.addEventListener('scroll', () => this.follow(), { passive: true });
      settleSoon();
    });
    afterRenderEffect(() => {
      // Rows can change places in a page that stays as high as it is.
      this.queue.rows();
      settleSoon();
    });
  }

  protected note({ target, timeStamp: at }: Event): void {
    this.tapped = { part: [...this.places.keys()].find((part) => part.contains(target as Node)), at };
  }

  /** A page that has become too short for its place scrolls by itself: only what the guest does counts. */
  private follow(): void {
    if (this.column.offsetHeight === this.height) this.scrolled = this.scroller!.scrollTop;
  }

  private settle(): void {
    const { column, scroller, scrolled, places: former } = this;
    if (!scroller || this.queue.length() === undefined) return;
    // Under another page nothing stands anywhere, and nobody sees it move.
    const wasAway = this.isAway;
    this.isAway = !column.offsetHeight;
    if (this.isAway) return;

    const shown = [...column.querySelectorAll<HTMLElement>(parts)].filter((part) => part.offsetHeight);
    const { top } = column.getBoundingClientRect();
    this.places = new Map(shown.map((part) => [part, part.getBoundingClientRect().top - top - wayOf(part)]));
    this.height = column.offsetHeight;
    // Only whoever is at the very top sees what comes there.
    const held = scrolled > 0 && this.held(former);
    const by = held ? this.places.get(held)! - former.get(held)! : 0;
    // It would end a scroll that is under way.
    if (Math.abs(by) >= 1) scroller.scrollTop = scrolled + by;
    this.scrolled = scroller.scrollTop;
    if (!former.size || wasAway) return;

    const moves = shown.flatMap((part) => {
      const now = this.places.get(part)! - this.scrolled;
      const before = former.has(part) ? former.get(part)! - scrolled : now;
      const isSeen = Math.min(before, now) < innerHeight && Math.max(before, now) + part.offsetHeight > 0;
      if (!isSeen || (former.has(part) && Math.abs(before - now) < 1)) return [];
      return { part, from: before - now + wayOf(part) };
    });
    const slides = !matchMedia('(prefers-reduced-motion: reduce)').matches;
    for (const { part, from } of moves) {
      if (slides && from) part.animate({ transform: [`translateY(${from}px)`, 'none'] }, slide);
    }
    if (moves.length) this.rest(moves.map(({ part }) => part));
  }

  /** A tap was meant for what stood there before: the part itself takes it, so that it reaches nothing below. */
  private rest(moved: Element[]): void {
    for (const { classList } of moved) classList.add('resting');
    clearTimeout(this.resting);
    this.resting = setTimeout(() => {
      for (const { classList } of this.column.querySelectorAll('.resting')) classList.remove('resting');
    }, slide.duration);
  }

  /** What stays where it stood; when that has gone, what stood above it. */
  private held(former: ReadonlyMap<Element, number>): Element | undefined {
    const stays = (part?: Element) =>
      !!part && former.has(part) && this.places.has(part) && !part.matches('.leaving');
    const { part: tapped, at = 0 } = this.tapped ?? {};
    if (stays(tapped) && performance.now() - at < soonMs) return tapped;
    const middle = this.scrolled + this.scroller!.clientHeight / 2;
    return [...former].findLast(([part, top]) => top <= middle && stays(part))?.[0];
  }
}

/** How far a part still has to slide. */
const wayOf = (part: Element) => new DOMMatrixReadOnly(getComputedStyle(part).transform).f;
