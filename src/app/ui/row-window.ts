import { DestroyRef, Directive, ElementRef, computed, inject, input, output, signal } from '@angular/core';

/** The window moves on by so many rows at a time: each move costs more than the rows it brings. */
const step = 3;
/** So many rows are drawn above the view, and twice as many below. */
const margin = 3;

export interface DrawnRow<Item> {
  item: Item;
  /** Where in the list it lies. */
  top: number;
  slot: number;
}

/**
 * A list that draws only the rows around the view, so that ten thousand cost as much as twenty. All rows have
 * the same height and lie at their `top`; the list's own `@for` goes through `drawn(...)` and tracks the `slot`.
 */
@Directive({
  selector: '[uiRowWindow]',
  exportAs: 'rowWindow',
  host: { '[style.height.px]': 'count() * rowHeight()' },
})
export class RowWindow {
  readonly count = input.required<number>({ alias: 'uiRowWindow' });
  /** Less than a view is left below, now or after the latest change. */
  readonly nearEnd = output();

  protected readonly rowHeight = signal(68);
  /** The first row in view; below zero while the list begins further down. */
  private readonly first = signal(0);
  private readonly inView = signal(12);
  /** How many more are drawn around the view; none until the guest has begun to scroll. */
  private readonly ahead = signal(0);

  private readonly from = computed(() => Math.max(0, Math.min(this.first(), this.count()) - this.ahead()));
  private readonly to = computed(() =>
    Math.max(0, Math.min(this.count(), this.first() + this.inView() + step + 2 * this.ahead())),
  );
  private readonly slots = computed(() => this.inView() + step + 3 * margin);
  /** The slot whose row comes first in the document. */
  private readonly foremost = signal(0);
  private resting?: ReturnType<typeof setTimeout>;

  private readonly list = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);

  constructor() {
    void this.watch();
  }

  /**
   * The rows to be drawn. One that leaves on one side gives its slot to one that comes on the other, and no row
   * changes its place in the document until the list rests: then they are in order again, for whoever has them
   * read out.
   */
  drawn<Item>(items: readonly Item[]): DrawnRow<Item>[] {
    const from = this.from();
    const height = this.rowHeight();
    const slots = this.slots();
    const foremost = this.foremost();
    const place = ({ slot }: DrawnRow<Item>) => (slot - foremost + slots) % slots;
    return items
      .slice(from, this.to())
      .map((item, index) => ({ item, top: (from + index) * height, slot: (from + index) % slots }))
      .sort((a, b) => place(a) - place(b));
  }

  private async watch(): Promise<void> {
    // The list is not in its page yet when it is made.
    await Promise.resolve();
    const page = this.list.closest('ion-content');
    const scroller = await page?.getScrollElement?.();
    if (!scroller || this.destroyRef.destroyed) return;
    const look = () => this.look(scroller);
    const sizes = new ResizeObserver(() => {
      this.measure(scroller);
      look();
    });
    sizes.observe(this.list);
    sizes.observe(scroller);
    // What stands above the list may grow or shrink.
    for (const part of page!.children) sizes.observe(part);
    // The page may have been scrolled while the list was hidden.
    const sight = new IntersectionObserver(look);
    sight.observe(this.list);
    scroller.addEventListener('scroll', look, { passive: true });
    this.destroyRef.onDestroy(() => {
      sizes.disconnect();
      sight.disconnect();
      scroller.removeEventListener('scroll', look);
      clearTimeout(this.resting);
    });
  }

  private measure(scroller: HTMLElement): void {
    // Hidden, or under another page, there is nothing to measure.
    const height = this.list.firstElementChild?.getBoundingClientRect().height;
    if (!height || !scroller.clientHeight) return;
    this.rowHeight.set(height);
    this.inView.set(Math.ceil(scroller.clientHeight / height));
  }

  private look(scroller: HTMLElement): void {
    if (!this.list.checkVisibility()) return;
    const { top, bottom, height } = this.list.getBoundingClientRect();
    const view = scroller.getBoundingClientRect();
    if (!height || !view.height) return;
    const above = view.top - top;
    if (scroller.scrollTop > 0) this.ahead.set(margin);
    this.first.set(Math.floor(above / this.rowHeight() / step) * step);
    if (bottom - view.bottom < view.height) this.nearEnd.emit();

    clearTimeout(this.resting);
    this.resting = setTimeout(() => this.foremost.set(this.from() % this.slots()), 200);
  }
}
