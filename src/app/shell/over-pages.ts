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
  computed,
  createComponent,
  inject,
  input,
  output,
  signal,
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

/** The next one may come before the last goes. */
const layers = signal(0);
/** Whether such a layer is there: nobody can use the pages until it goes. */
export const pagesRest = computed(() => layers() > 0);

/** It lies higher than all others, and is out of sight for as long as such a layer is there. */
const isCover = (overlay: Element) => overlay.matches('ion-loading');

/**
 * What such a layer shows lies over the sheets and questions that are open, too. Without it they are as they were; until
 * then nobody can use them, and they let go of the focus and of the phone's back button. Each overlay lies higher than the
 * last, so those that open from now on lie over it.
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
    const letRest = (rests: boolean) =>
      below.forEach((overlay) => {
        overlay.inert = rests;
        overlay.classList.toggle('ion-disable-focus-trap', rests);
      });
    const takeOver = () => {
      letRest(true);
      // Not to a button: whoever is typing would press it.
      host.focus({ preventScroll: true });
    };
    layers.update((count) => count + 1);
    destroyRef.onDestroy(() => {
      layers.update((count) => count - 1);
      letRest(false);
      // What lies below gets the focus back, as when an overlay has gone.
      const { activeElement: active } = document;
      if (host.contains(active)) (active as HTMLElement).blur();
      document.dispatchEvent(new CustomEvent('didDismiss'));
    });

    const stayOnTop = ({ target }: Event) => {
      const late = target as HTMLIonModalElement;
      if (!this.staysOnTop() || !late.matches(overlays) || isCover(late)) return;
      below.push(late);
      rise();
      letRest(true);
    };
    const yieldToOwn = () => removeEventListener('willPresent', stayOnTop, { capture: true });
    addEventListener('willPresent', stayOnTop, { capture: true });
    host.addEventListener('click', yieldToOwn, { capture: true });
    destroyRef.onDestroy(yieldToOwn);

    // Whatever has just come is woken by the framework, and takes the focus.
    const takeOverAgain = ({ target }: Event) => {
      if (below.includes(target as HTMLIonModalElement)) queueMicrotask(takeOver);
    };
    addEventListener('didPresent', takeOverAgain, { capture: true });
    destroyRef.onDestroy(() => removeEventListener('didPresent', takeOverAgain, { capture: true }));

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
    afterNextRender(takeOver);
  }
}
