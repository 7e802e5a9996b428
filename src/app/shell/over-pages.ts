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
import { leaveFocus } from '../core/overlays/last-focus';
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

  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly below = openOverlays().filter((overlay) => !isCover(overlay));
  private isTouched = false;

  constructor() {
    const destroyRef = inject(DestroyRef);
    const goBack = () => {
      this.isTouched = true;
      this.goBack.emit();
    };
    this.host.addEventListener('click', () => (this.isTouched = true), { capture: true });
    destroyRef.onDestroy(onBackButton('layer', goBack, () => this.isOnTop()));

    const onOverlay = (event: string, act: (overlay: HTMLIonModalElement) => void) => {
      const hear = ({ target }: Event) => act(target as HTMLIonModalElement);
      addEventListener(event, hear, { capture: true });
      destroyRef.onDestroy(() => removeEventListener(event, hear, { capture: true }));
    };
    onOverlay('willPresent', (overlay) => {
      if (this.staysOnTop() && !this.isTouched && overlay.matches(overlays) && !isCover(overlay))
        this.putBelow(overlay);
    });
    onOverlay('didPresent', (overlay) => {
      // Whatever has just come is woken by the framework, and takes the focus.
      if (this.below.includes(overlay)) queueMicrotask(() => this.takeOver());
    });

    layers.update((count) => count + 1);
    destroyRef.onDestroy(() => this.leave());
    this.rise();
    // The view of a camera lies over everything, however high that is.
    document.querySelectorAll('dialog').forEach((view) => view.close());
    restTaps();
    // A call that goes as the remote control comes wakes what lies below: this is after it.
    afterNextRender(() => this.takeOver());
  }

  private isOnTop(): boolean {
    return openOverlays().every((overlay) => isCover(overlay) || this.below.includes(overlay));
  }

  private putBelow(overlay: HTMLIonModalElement): void {
    this.below.push(overlay);
    this.rise();
    this.letRest(true);
  }

  private rise(): void {
    const heights = this.below.map(({ style }) => Number(style.zIndex) + 1);
    this.host.style.zIndex = String(Math.max(900, ...heights));
  }

  private letRest(rests: boolean): void {
    for (const overlay of this.below) {
      overlay.inert = rests;
      overlay.classList.toggle('ion-disable-focus-trap', rests);
    }
  }

  private takeOver(): void {
    this.letRest(true);
    // Not to a button: whoever is typing would press it.
    this.host.focus({ preventScroll: true });
  }

  private leave(): void {
    layers.update((count) => count - 1);
    this.letRest(false);
    leaveFocus(this.host);
  }
}
