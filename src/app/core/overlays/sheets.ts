import {
  DestroyRef,
  ElementRef,
  Injectable,
  Injector,
  InputSignalWithTransform,
  Type,
  inject,
} from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { goBack } from '../navigation/go-back';

/** What may be given to a component's inputs. */
type InputsOf<C> = {
  [
    K in keyof C as C[K] extends InputSignalWithTransform<infer _, infer _> ? K : never
  ]?: C[K] extends InputSignalWithTransform<infer _, infer Value> ? Value : never;
};

/** What a component hands back: the argument of its own `close`. */
type ResultOf<C> = C extends { close: (result?: infer Result) => unknown } ? Result : unknown;

export interface SheetLook {
  /** A sheet as high as what it holds, a long list that takes the height there is, or a whole page. */
  size?: 'content' | 'tall' | 'page';
  /** Only its own controls close it. */
  firm?: boolean;
}

const classes = { content: 'bottom-sheet', tall: 'tall-sheet', page: '' };

/**
 * Opens components over the page. Provided by a page, its sheets find the page's services and go when the page goes;
 * else they stay for as long as they like.
 */
@Injectable({ providedIn: 'root' })
export class Sheets {
  private readonly destroyRef = inject(DestroyRef);
  private readonly injector = inject(Injector);
  private readonly modals = inject(ModalController);
  private readonly shown = new Set<unknown>();

  /** Resolves, once it is gone, with what it was closed with. A second tap opens no second one. */
  async open<C>(
    load: () => Promise<Type<C>>,
    inputs: InputsOf<C> = {},
    { size = 'content', firm = false }: SheetLook = {},
  ): Promise<ResultOf<C> | undefined> {
    const component = await load();
    if (this.shown.has(component)) return undefined;
    this.shown.add(component);
    try {
      const sheet = await this.modals.create({
        component,
        componentProps: inputs,
        cssClass: classes[size],
        backdropDismiss: !firm,
        injector: this.injector,
      });
      // The guest may have left the page while the sheet was being made.
      if (this.destroyRef.destroyed) return void sheet.remove();
      this.destroyRef.onDestroy(() => void sheet.dismiss());
      await sheet.present();
      return (await sheet.onDidDismiss<ResultOf<C>>()).data;
    } finally {
      this.shown.delete(component);
    }
  }
}

/**
 * How a component closes that is shown over a page, and may have a route as well: as a sheet it hands back a result,
 * as a page it goes back.
 */
export function injectClose<Result = void>(): (result?: Result) => Promise<void> {
  const host: HTMLElement = inject(ElementRef).nativeElement;
  const nav = inject(NavController);
  return async (result) => {
    const sheet = host.closest('ion-modal');
    if (sheet) await sheet.dismiss(result);
    else await goBack(nav, '');
  };
}
