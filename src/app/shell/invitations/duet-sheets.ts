import { DestroyRef, EnvironmentInjector, Injectable, effect, inject } from '@angular/core';
import { Sheets } from '../../core/overlays/sheets';
import { Singing } from '../../core/session/singing';
import { DuetRequest, DuetRequests } from './duet-requests';
import { DuetSheet } from './duet-sheet';

/** Puts each duet request before the guest, whatever they are looking at; it goes when the request does. */
@Injectable()
export class DuetSheets {
  private readonly sheets = inject(Sheets);
  private readonly requests = inject(DuetRequests);

  constructor() {
    const isCalled = inject(Singing).isCalled.signal;
    // The shell stands still while another page lies over it. This goes on, so it belongs to the app until the end.
    const watch = effect(
      (onCleanup) => {
        const request = this.requests.current();
        // START comes first; whoever still waits for the guest is asked about after it.
        if (request && !isCalled()) onCleanup(this.show(request));
      },
      { injector: inject(EnvironmentInjector), manualCleanup: true },
    );
    inject(DestroyRef).onDestroy(() => watch.destroy());
  }

  /** What it returns takes the sheet away. */
  private show(request: DuetRequest): () => void {
    const { closed, close } = this.sheets.show(DuetSheet, { request }, { firm: true });
    void closed.then((answer) => answer && this.requests.answer(request, answer === 'accept'));
    return close;
  }
}
