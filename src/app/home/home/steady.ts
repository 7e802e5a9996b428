import { Component, DestroyRef, ElementRef, afterNextRender, inject, input, viewChild } from '@angular/core';

/** What opens so soon after a tap is what the guest wants to see. */
const soonMs = 1000;

/**
 * Holds its place on the page: what stands below stays under the thumb while its content grows and shrinks. Room that is
 * left over goes out of sight, and where there is none to fill, the page scrolls along for whoever has scrolled down.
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
    });
  }

  private fit(scroller: HTMLElement): void {
    const needed = this.content().nativeElement.offsetHeight;
    // Under another page it stands nowhere, and begins anew.
    const height = needed && this.fitting(needed, scroller);
    if (height === this.height) return;
    this.height = height;
    this.host.style.minHeight = `${height}px`;
  }

  private fitting(needed: number, scroller: HTMLElement): number {
    const roomy = needed + this.spare();
    if (!this.height) return roomy;
    const inSight = scroller.getBoundingClientRect().bottom - this.host.getBoundingClientRect().top;
    const isBelowSeen = this.height < inSight;
    if (needed > this.height) {
      const isOpened = performance.now() - this.tappedAt < soonMs;
      if (isBelowSeen && !isOpened && scroller.scrollTop > 0) scroller.scrollTop += roomy - this.height;
      return roomy;
    }
    return isBelowSeen ? this.height : Math.max(roomy, Math.min(this.height, inSight));
  }
}
