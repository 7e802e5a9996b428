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
