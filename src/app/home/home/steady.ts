import { Component, DestroyRef, ElementRef, afterNextRender, inject, input, viewChild } from '@angular/core';

/** What opens so soon after a tap is what the guest wants to see. */
const soonMs = 1000;
/** A queue that is replaced is empty for a moment. */
const patienceMs = 500;
/** What has moved takes no tap for so long: it was meant for what stood there before. */
const arrivalMs = 700;

/**
 * Holds its place on the page: while its content grows and shrinks, what the middle of the screen shows stays under the
 * thumb, be it that content or what stands below it. Room that is left over goes out of sight.
 */
@Component({
  selector: 'app-steady',
  template: `<div #content><ng-content /></div>`,
  styles: ':host { display: block; }',
  host: { '(click)': 'tappedAt = $event.timeStamp' },
})
export class Steady {
  private readonly destroyRef = inject(DestroyRef);
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly content = viewChild.required<ElementRef<HTMLElement>>('content');

  /** So many px more than it needs, for the next change. */
  readonly spare = input(0);

  private height = 0;
  private shrinking?: ReturnType<typeof setTimeout>;
  protected tappedAt = -Infinity;

  constructor() {
    afterNextRender(() => void this.follow());
  }

  private async follow(): Promise<void> {
    const scroller = await this.host.closest('ion-content')?.getScrollElement?.();
    if (!scroller) return;
    const fit = () => this.fit(scroller);
    const sizes = new ResizeObserver(fit);
    sizes.observe(this.content().nativeElement);
    scroller.addEventListener('scroll', fit, { passive: true });
    this.destroyRef.onDestroy(() => {
      sizes.disconnect();
      scroller.removeEventListener('scroll', fit);
      clearTimeout(this.shrinking);
    });
  }

  private fit(scroller: HTMLElement): void {
    clearTimeout(this.shrinking);
    const needed = this.content().nativeElement.offsetHeight;
    if (needed > this.height) this.grow(needed + this.spare(), scroller);
    // Under another page it stands nowhere, and keeps its room for when the guest is back.
    else if (needed) this.shrinking = setTimeout(() => this.shrink(scroller), patienceMs);
  }

  private grow(height: number, scroller: HTMLElement): void {
    const isOpened = performance.now() - this.tappedAt < soonMs;
    const movesAlong = this.height && this.endsAboveMiddle(this.height, scroller) && !isOpened;
    const more = height - this.height;
    this.take(height);
    if (movesAlong) scroller.scrollTop += more;
  }

  private shrink(scroller: HTMLElement): void {
    const { offsetHeight: needed, style } = this.content().nativeElement;
    if (!needed) return;
    const fitting = needed + this.spare();
    const inSight = scroller.getBoundingClientRect().bottom - this.host.getBoundingClientRect().top;
    if (inSight < this.height) return this.take(Math.max(fitting, inSight));
    // Nobody looks at an empty screen: the content comes down to what stands below it.
    if (!this.endsAboveMiddle(needed, scroller)) return;
    const { scrollTop } = scroller;
    const less = Math.min(this.height - fitting, scrollTop);
    if (less <= 0) return;
    this.take(this.height - less);
    scroller.scrollTop = scrollTop - less;
    style.pointerEvents = 'none';
    setTimeout(() => (style.pointerEvents = ''), arrivalMs);
  }

  private endsAboveMiddle(height: number, scroller: HTMLElement): boolean {
    const { top, height: seen } = scroller.getBoundingClientRect();
    return this.host.getBoundingClientRect().top + height < top + seen / 2;
  }

  private take(height: number): void {
    this.height = height;
    this.host.style.minHeight = `${height}px`;
  }
}
