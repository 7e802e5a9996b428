import {
  ApplicationRef,
  DestroyRef,
  Directive,
  ElementRef,
  EnvironmentInjector,
  Injector,
  Type,
  afterNextRender,
  booleanAttribute,
  createComponent,
  inject,
  input,
  output,
} from '@angular/core';
import { openOverlays, overlays } from '../core/overlays/page-lock';
import { restTaps } from '../core/overlays/stray-taps';
import { onBackButton } from '../device/back-button';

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

/** It lies higher than all others, and is out of sight for as long as such a layer is there. */
const isCover = (overlay: Element) => overlay.matches('ion-loading');

/**
 * What such a layer shows lies over the sheets and questions that are open, too. Without it they are as they were; until
 * then they let go of the focus and of the phone's back button. Each overlay lies higher than the last, so those that open
 * from now on lie over it.
 */
@Directive({
  selector: '[appOnTop]',
  host: { role: 'dialog', 'aria-modal': 'true', tabindex: '-1' },
})
export class OnTop {
  readonly goBack = output();
  /** What opens before the guest has touched it lies below, too: it answers to an earlier tap. */
  readonly staysOnTop = input(false, { transform: booleanAttribute });

  constructor() {
    const host: HTMLElement = inject(ElementRef).nativeElement;
    const destroyRef = inject(DestroyRef);
    const below = openOverlays().filter((overlay) => !isCover(overlay));
    const rise = () =>
      (host.style.zIndex = String(Math.max(900, ...below.map(({ style }) => Number(style.zIndex) + 1))));
    rise();
    const letGo = (free: boolean) =>
      below.forEach(({ classList }) => classList.toggle('ion-disable-focus-trap', free));
    destroyRef.onDestroy(() => letGo(false));

    const stayOnTop = ({ target }: Event) => {
      const late = target as HTMLIonModalElement;
      if (!this.staysOnTop() || !late.matches(overlays) || isCover(late)) return;
      below.push(late);
      rise();
      letGo(true);
    };
    const yieldToOwn = () => removeEventListener('willPresent', stayOnTop, { capture: true });
    addEventListener('willPresent', stayOnTop, { capture: true });
    host.addEventListener('click', yieldToOwn, { capture: true });
    destroyRef.onDestroy(yieldToOwn);

    const isOnTop = () => openOverlays().every((overlay) => isCover(overlay) || below.includes(overlay));
    const goBack = () => {
      yieldToOwn();
      this.goBack.emit();
    };
    destroyRef.onDestroy(onBackButton('layer', goBack, isOnTop));

    // The view of a camera lies over everything, however high that is.
    document.querySelectorAll('dialog').forEach((view) => view.close());

    restTaps();
    // The call goes when the remote control has come.
    afterNextRender(() => {
      letGo(true);
      // Not to a button: whoever is typing would press it.
      host.focus({ preventScroll: true });
    });
  }
}
