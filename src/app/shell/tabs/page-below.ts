import { ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent, skip } from 'rxjs';

const entering = 'ionViewWillEnter';

/** When a page that lay over the tabs is left, the framework tells only the tabs: this tells the page that is open there. */
export function tellPageBelow(): void {
  const tabs = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  // At first the page hears of it by itself.
  fromEvent(tabs, entering)
    .pipe(skip(1), takeUntilDestroyed())
    .subscribe(() => {
      const open = tabs.querySelector('ion-router-outlet > .ion-page:not(.ion-page-hidden)');
      open?.dispatchEvent(new CustomEvent(entering));
    });
}
