import { DestroyRef, Directive, ElementRef, inject, output } from '@angular/core';

/** So far the finger goes sideways before it is meant. */
const threshold = 8;

/** Drawn aside and let go, a message is taken up: it slides back, and the page answers it. */
@Directive({
  selector: '[appSwipeAside]',
  host: {
    '[style.touch-action]': '"pan-y"',
    '(pointerdown)': 'begin($event)',
    '(pointermove)': 'move($event)',
    '(pointerup)': 'end(true)',
    '(pointercancel)': 'end(false)',
  },
})
export class SwipeAside {
  readonly appSwipeAside = output();

  private readonly style = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.style;
  private start?: PointerEvent;
  private isAside = false;

  constructor() {
    this.style.transition = 'translate 300ms ease-out';
    inject(DestroyRef).onDestroy(() => this.end(false));
  }

  protected begin(press: PointerEvent): void {
    if (press.isPrimary) this.start = press;
  }

  protected move({ clientX, clientY, currentTarget, pointerId }: PointerEvent): void {
    if (!this.start || this.isAside) return;
    const x = Math.abs(clientX - this.start.clientX);
    const y = Math.abs(clientY - this.start.clientY);
    if (x < threshold || x < y) return;
    this.isAside = true;
    this.style.translate = '30px';
    // Also a finger that has left the message lets it go.
    (currentTarget as HTMLElement).setPointerCapture(pointerId);
  }

  protected end(isMeant: boolean): void {
    const wasAside = this.isAside;
    this.start = undefined;
    this.isAside = false;
    this.style.translate = '';
    if (wasAside && isMeant) this.appSwipeAside.emit();
  }
}
