const timing = { duration: 380, easing: 'cubic-bezier(0.2, 0, 0, 1)' };

/** Lets the children of a list slide from where they stood to where they stand. */
export class Slide {
  private places = new Map<Element, number>();
  private readonly slides = new WeakMap<Element, Animation>();

  /** To be called after each change of the list. */
  settle(list: HTMLElement | undefined): void {
    const former = this.places;
    // Under another page nothing stands anywhere, and nobody sees it move.
    const rows = list?.offsetParent ? ([...list.children] as HTMLElement[]) : [];
    this.places = new Map(rows.map((row) => [row, row.offsetTop]));
    if (!list || matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    const { top } = list.getBoundingClientRect();
    const moves = rows.flatMap((row) => {
      const place = this.places.get(row)!;
      const before = former.get(row) ?? place;
      // A row that goes from one place off the screen to another needs no slide.
      if (before === place || top + Math.min(before, place) > innerHeight) return [];
      return { row, from: before - place + this.underWay(row) };
    });
    for (const { row, from } of moves) {
      this.slides.set(row, row.animate({ transform: [`translateY(${from}px)`, 'none'] }, timing));
    }
  }

  /** How far a row still is from where its last slide leads, so that it goes on from there. */
  private underWay(row: Element): number {
    const isMoving = this.slides.get(row)?.playState === 'running';
    return isMoving ? new DOMMatrixReadOnly(getComputedStyle(row).transform).f : 0;
  }
}
