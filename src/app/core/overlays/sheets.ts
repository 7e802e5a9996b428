import {
  DestroyRef,
  ElementRef,
  Injectable,
  Injector,
  InputSignalWithTransform,
  Type,
  inject,
  injectAsync,
} from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { goBack } from '../navigation/go-back';
import { arrived, stillHere } from '../navigation/still-here';
import { isOfTap, showUnderWay } from '../under-way';
import { Dialogs } from './dialogs';
import { Overlay, closeOverlay, closeSheets, openOverlay } from './overlay';
import { restTaps } from './stray-taps';

/** What may be given to a component's inputs. */
type InputsOf<C> = {
  [K in keyof C as C[K] extends InputSignalWithTransform<infer _, infer _> ? K : never]?: GivenTo<C[K]>;
};
type GivenTo<Input> = Input extends InputSignalWithTransform<infer _, infer Value> ? Value : never;

/** What a component hands back: the argument of its own `close`. */
type ResultOf<C> = C extends { close: (result?: infer Result) => unknown } ? Result : unknown;

export interface SheetLook {
  /** A sheet as high as what it holds, a long list that takes the height there is, or a whole page. */
  size?: 'content' | 'tall' | 'page';
  /** Only its own controls close it. */
  firm?: boolean;
  /** Off for one that something else lies over, with fields of its own. */
  keepsFocus?: boolean;
}

const looks = { content: 'bottom-sheet', tall: 'tall-sheet', page: '' };

/** A sheet follows the finger: down and out, or back to where it was. */
const followsFinger = { breakpoints: [0, 1], initialBreakpoint: 1, handle: false };

/** So many sheets the guest has asked for by now, on whichever page. */
let asked = 0;

/**
 * Opens components over the page. Provided by a page, its sheets find the page's services and go when the page goes;
 * else they stay for as long as they like.
 */
@Injectable({ providedIn: 'root' })
export class Sheets {
  private readonly destroyRef = inject(DestroyRef);
  private readonly injector = inject(Injector);
  private readonly modals = injectAsync(() => import('./modals').then((m) => m.Modals));
  private readonly dialogs = inject(Dialogs);
  private readonly router = inject(Router);
  private readonly shown = new Set<unknown>();

  /**
   * Resolves, once it is gone, with what it was closed with. A second tap opens no second one. It opens where it was
   * asked for: whoever has gone on, or has asked for another, while it was on its way is left in peace.
   */
  async open<C>(
    load: () => Promise<Type<C>>,
    inputs: InputsOf<C> = {},
    look: SheetLook = {},
  ): Promise<ResultOf<C> | undefined> {
    const isHere = stillHere(this.router);
    if (isOfTap()) asked++;
    const turn = asked;
    const component = await showUnderWay(this.ready(load)).catch((error) => this.tellLost(error));
    // A firm one waits for an answer, or brings news: no other takes its place.
    const isWanted = (look.firm || turn === asked) && isHere() && !this.destroyRef.destroyed;
    if (!component || !isWanted || this.shown.has(component)) return undefined;
    this.shown.add(component);
    // Until it was in view, the guest could still tap for a page: that would come below it.
    const didPresent = () => void arrived(this.router).then(() => isHere() || close());
    let isOpen = true;
    // On its way out it takes no tap any more: the next one may open another.
    const willDismiss = () => {
      if (isOpen) this.shown.delete(component);
      isOpen = false;
    };
    const { closed, close } = this.present(component, inputs, look, { didPresent, willDismiss });
    return closed.finally(willDismiss);
  }

  /** For a sheet that comes by itself, or goes with what it is about. A tap of its first moment is not meant for it. */
  show<C>(
    component: Type<C>,
    inputs: InputsOf<C> = {},
    look: SheetLook = {},
  ): Overlay<ResultOf<C> | undefined> {
    return this.present(component, inputs, look, { willPresent: restTaps });
  }

  /** From then on nothing holds it up. A page that is on its way comes first: the sheet would lie over it. */
  private async ready<C>(load: () => Promise<Type<C>>): Promise<Type<C>> {
    const [component] = await Promise.all([load(), this.modals()]);
    await arrived(this.router);
    return component;
  }

  private present<C>(
    component: Type<C>,
    inputs: InputsOf<C>,
    { size = 'content', firm = false, keepsFocus = true }: SheetLook,
    hears: Partial<Record<'willPresent' | 'didPresent' | 'willDismiss', () => void>>,
  ): Overlay<ResultOf<C> | undefined> {
    const make = async () => {
      const modals = await this.modals();
      const sheet = await modals.create({
        component,
        componentProps: inputs,
        cssClass: looks[size],
        backdropDismiss: !firm,
        focusTrap: keepsFocus,
        injector: this.injector,
        ...(size === 'page' || firm || !keepsFocus ? {} : followsFinger),
      });
      sheet.addEventListener('didPresent', () => nameByHeading(sheet));
      if (size === 'content') sheet.addEventListener('didPresent', () => scrollFirst(sheet));
      for (const [event, hear] of Object.entries(hears)) sheet.addEventListener(event, hear);
      return sheet;
    };
    const { closed, close } = openOverlay(make());
    const free = this.destroyRef.onDestroy(close);
    return { close, closed: closed.then(({ data }) => data as ResultOf<C>).finally(free) };
  }

  /** Clears the page for the next one. A firm sheet stays: it waits for an answer. */
  closeAll(): Promise<void> {
    return closeSheets();
  }

  private tellLost(error: unknown): undefined {
    // Nobody waits for it any more.
    if (this.destroyRef.destroyed) return;
    console.warn('A sheet did not load.', error);
    this.dialogs.toast({ message: 'swal.Something Went Wrong' });
  }
}

/** For screen readers, which hear of it a moment later. */
function nameByHeading(sheet: HTMLElement): void {
  const dialog = sheet.shadowRoot?.querySelector('[role=dialog]');
  const heading = sheet.querySelector('h1, h2, header strong');
  if (dialog && heading) dialog.ariaLabelledByElements = [heading];
}

/** What is higher than the screen scrolls, and follows the finger once it is back at its top. */
function scrollFirst(sheet: HTMLElement): void {
  sheet.querySelector('.ion-page')?.classList.add('ion-content-scroll-host');
}

/**
 * How a component closes that is shown over a page, and may have a route as well: as a sheet it hands back a result,
 * as a page it goes back, or to the given one where there is none below.
 */
export function injectClose<Result = void>(otherwise = ''): (result?: Result) => Promise<void> {
  const host: HTMLElement = inject(ElementRef).nativeElement;
  const nav = inject(NavController);
  return async (result) => {
    // The guest may have closed the sheet meanwhile; the page below stays.
    if (!host.isConnected) return;
    const sheet = host.closest('ion-modal');
    if (sheet) await closeOverlay(sheet, result);
    else await goBack(nav, otherwise);
  };
}
