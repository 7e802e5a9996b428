/** Lets the children of a list slide from where they stood to where they stand. */
export class Slide {
  private places = new Map<Element, number>();

  /** To be called after each change of the list. */
  settle(list: HTMLElement | undefined): void {
    const former = this.places;
    // Under another page nothing stands anywhere, and nobody sees it move.
    const rows = list?.offsetParent ? ([...list.children] as HTMLElement[]) : [];
    this.places = new Map(rows.map((row) => [row, row.offsetTop]));
    if (!list || matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    const { top } = list.getBoundingClientRect();
    for (const [row, place] of this.places) {
      const before = former.get(row) ?? place;
      // A row that goes from one place off the screen to another needs no slide.
      if (before === place || top + Math.min(before, place) > innerHeight) continue;
      // Added to a slide that is still under way, so that nothing jumps.
      row.animate([{ transform: `translateY(${before - place}px)` }, { transform: 'none' }], timing);
    }
  }
}

const timing: KeyframeAnimationOptions = {
  duration: 380,
  easing: 'cubic-bezier(0.2, 0, 0, 1)',
  composite: 'add',
};
