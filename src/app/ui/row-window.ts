import { DestroyRef, Directive, ElementRef, computed, inject, input, output, signal } from '@angular/core';

/** The window moves on by so many rows at a time. */
const step = 8;

/**
 * A list that draws only the rows around the view, so that ten thousand cost as much as thirty. All rows have
 * the same height; the list's own `@for` goes from `from()` to `to()`.
 */
@Directive({
  selector: '[uiRowWindow]',
  exportAs: 'rowWindow',
  host: {
    '[style.padding-top.px]': 'from() * rowHeight()',
    '[style.padding-bottom.px]': '(count() - to()) * rowHeight()',
  },
})
export class RowWindow {
  readonly count = input.required<number>({ alias: 'uiRowWindow' });
  /** Less than a view is left below, now or after the latest change. */
  readonly nearEnd = output();

  protected readonly rowHeight = signal(64);
  private readonly first = signal(0);
  private readonly inView = signal(12);
  /** How many more are drawn around the view; none until the guest has begun to scroll. */
  private readonly ahead = signal(0);

  readonly from = computed(() => Math.max(0, Math.min(this.first(), this.count()) - this.ahead()));
  /** The rows that leave on one side are used again on the other: what `@for` must track. */
  readonly slot = (index: number) => (this.from() + index) % (this.inView() + 3 * step);
  readonly to = computed(() => Math.min(this.count(), this.first() + this.inView() + 2 * this.ahead()));

  private readonly list = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);

  constructor() {
    void this.watch();
  }

  private async watch(): Promise<void> {
    // The list is not in its page yet when it is made.
    await Promise.resolve();
    const page = this.list.closest('ion-content');
    const scroller = await page?.getScrollElement?.();
    if (!scroller || this.destroyRef.destroyed) return;
    const look = () => this.look(scroller);
    const sizes = new ResizeObserver(look);
    sizes.observe(this.list);
    sizes.observe(scroller);
    scroller.addEventListener('scroll', look, { passive: true });
    this.destroyRef.onDestroy(() => {
      sizes.disconnect();
      scroller.removeEventListener('scroll', look);
    });
  }

  private look(scroller: HTMLElement): void {
    const view = scroller.clientHeight;
    // Hidden, or under another page, there is nothing to measure.
    if (!view || !this.list.checkVisibility() || !this.list.offsetHeight) return;
    const height = this.list.firstElementChild?.getBoundingClientRect().height;
    if (height) this.rowHeight.set(height);
    const { top, bottom } = this.list.getBoundingClientRect();
    const above = scroller.getBoundingClientRect().top - top;
    if (above > 0) this.ahead.set(step);
    this.inView.set(Math.ceil(view / this.rowHeight()));
    this.first.set(Math.max(0, Math.floor(above / this.rowHeight() / step) * step));
    if (bottom - scroller.getBoundingClientRect().bottom < view) this.nearEnd.emit();
  }
}
