import { Directive, inject } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';

/** Further in, a stroke is meant for what lies there. In px. */
const zone = 20;

/**
 * A stroke from the left edge takes the page back, but for one that draws or scrolls sideways, and never a page that is
 * half filled in.
 */
@Directive({ selector: 'ion-router-outlet', host: { '(pointerdown)': 'judge($event)' } })
export class EdgeSwipe {
  private readonly outlet = inject(IonRouterOutlet);

  protected judge({ isPrimary, clientX, target }: PointerEvent): void {
    if (isPrimary) this.outlet.swipeGesture = clientX <= zone && mayGoBack(target as Element);
  }
}

function mayGoBack(touched: Element): boolean {
  const page = touched.closest('.ion-page');
  if (page?.querySelector('.half-filled')) return false;
  for (let element: Element | null = touched; element && element !== page; element = element.parentElement) {
    const { touchAction, overflowX } = getComputedStyle(element);
    const scrolls = ['auto', 'scroll'].includes(overflowX) && element.scrollWidth > element.clientWidth;
    if (scrolls || touchAction === 'none') return false;
  }
  return true;
}
