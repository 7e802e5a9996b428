import { DestroyRef, EnvironmentInjector, Injectable, effect, inject } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { openOverlay } from '../../core/overlays/overlay';
import { DuetRequest, DuetRequests } from './duet-requests';
import { DuetSheet } from './duet-sheet';

/** Puts each duet request before the guest, whatever they are looking at; it goes when the request does. */
@Injectable()
export class DuetSheets {
  private readonly modals = inject(ModalController);
  private readonly requests = inject(DuetRequests);

  constructor() {
    // The shell stands still while another page lies over it. This goes on, so it belongs to the app until the end.
    const watch = effect(
      (onCleanup) => {
        const request = this.requests.current();
        if (request) onCleanup(this.show(request));
      },
      { injector: inject(EnvironmentInjector), manualCleanup: true },
    );
    inject(DestroyRef).onDestroy(() => watch.destroy());
  }

  /** What it returns takes the sheet away. */
  private show(request: DuetRequest): () => void {
    const sheet = openOverlay(
      this.modals.create({
        component: DuetSheet,
        componentProps: { request },
        cssClass: 'bottom-sheet',
        backdropDismiss: false,
      }),
    );
    void sheet.closed.then((answer) => {
      if (answer === 'accept' || answer === 'decline')
        void this.requests.answer(request, answer === 'accept');
    });
    return sheet.close;
  }
}
