import { ElementRef, inject } from '@angular/core';
import { MonoTypeOperatorFunction, filter, fromEvent, map, startWith, switchMap, take } from 'rxjs';

/**
 * Holds the latest value back for as long as another page lies over the one that asks. Pages live on down there, and would
 * all load at once.
 */
export function whenInView<T>(): MonoTypeOperatorFunction<T> {
  const host = inject<ElementRef<Element>>(ElementRef, { optional: true })?.nativeElement;
  const inView$ = fromEvent(document, 'ionViewWillEnter', { capture: true }).pipe(
    startWith(undefined),
    filter(() => !host?.closest('.ion-page-hidden')),
    take(1),
  );
  return switchMap((value) => inView$.pipe(map(() => value)));
}
