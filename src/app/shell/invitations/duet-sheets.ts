import { DestroyRef, EnvironmentInjector, Injectable, effect, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, map, pairwise, take, takeUntil, timer } from 'rxjs';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { Guest } from '../../core/user/guest';
import { OutletQueue } from '../../shared/outlet/outlet-queue';
import { StageEntry } from '../../shared/outlet/stage-entry';
import { DuetRequest, DuetRequests, patience } from './duet-requests';
import { DuetSheet } from './duet-sheet';

/** Puts each duet request before the guest, whatever they are looking at; it goes when the request does. */
@Injectable()
export class DuetSheets {
  private readonly destroyRef = inject(DestroyRef);
  private readonly dialogs = inject(Dialogs);
  private readonly guest = inject(Guest);
  private readonly queue = inject(OutletQueue);
  private readonly requests = inject(DuetRequests);
  private readonly sheets = inject(Sheets);

  constructor() {
    // The shell stands still while another page lies over it. This goes on, so it belongs to the app until the end.
    const watch = effect(
      (onCleanup) => {
        const request = this.requests.current();
        if (request) onCleanup(this.show(request));
      },
      { injector: inject(EnvironmentInjector), manualCleanup: true },
    );
    this.destroyRef.onDestroy(() => watch.destroy());
  }

  /** What it returns takes the sheet away. */
  private show(request: DuetRequest): () => void {
    const { closed, close } = this.sheets.show(DuetSheet, { request }, { firm: true });
    void closed.then((answer) => {
      if (answer === 'accept') this.tellWhenQueued();
      if (answer) void this.requests.answer(request, answer === 'accept');
    });
    return close;
  }

  /** The song is booked by whoever has asked, and this guest may be on any page. */
  private tellWhenQueued(): void {
    const isOwn = ({ performers }: StageEntry) => performers.some(({ uid }) => uid === this.guest.uid());
    this.queue.entries
      .pipe(
        map((entries) => entries.filter(isOwn).length),
        pairwise(),
        filter(([before, now]) => now > before),
        take(1),
        takeUntil(timer(patience)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.dialogs.done('swal.Youve joined the queue'));
  }
}
