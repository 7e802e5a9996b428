import { ApplicationRef, DestroyRef, EnvironmentInjector, Injector } from '@angular/core';
import { Type, createComponent, inject } from '@angular/core';

/**
 * Lays a component over all pages for as long as its caller lives. In the caller's own template it would be out of
 * sight, and stand still, while another page covers the caller's.
 */
export function layOverPages(component: Type<unknown>): void {
  const layer = createComponent(component, {
    environmentInjector: inject(EnvironmentInjector),
    elementInjector: inject(Injector),
  });
  inject(ApplicationRef).attachView(layer.hostView);
  (document.querySelector('ion-app') ?? document.body).append(layer.location.nativeElement);
  inject(DestroyRef).onDestroy(() => layer.destroy());
}

/**
 * Raises such a layer over the sheets that are open, which let go of the focus until the returned function is called.
 * Each sheet lies higher than the last, so those that open from now on lie over the layer.
 */
export function raiseOverSheets(layer: HTMLElement): () => void {
  const sheets = [
    ...document.querySelectorAll<HTMLElement>('ion-modal, ion-popover, ion-action-sheet, ion-alert'),
  ];
  layer.style.zIndex = String(Math.max(900, ...sheets.map(({ style }) => Number(style.zIndex) + 1)));
  const letGo = (free: boolean) =>
    sheets.forEach(({ classList }) => classList.toggle('ion-disable-focus-trap', free));
  letGo(true);
  return () => letGo(false);
}
