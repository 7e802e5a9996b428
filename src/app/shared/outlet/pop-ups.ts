import { DestroyRef, Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { NEVER, combineLatest, firstValueFrom, switchMap } from 'rxjs';
import { Edition } from '../../core/edition';
import { loggable } from '../../core/http/api-reply';
import { pastEntrance } from '../../core/navigation/past-entrance';
import { uncovered } from '../../core/overlays/page-lock';
import { Singing } from '../../core/session/singing';

/** What opens by itself over the tabs of a visit: one after another, each once the last has closed. */
@Injectable()
export class PopUps {
  private readonly destroyRef = inject(DestroyRef);
  private readonly router = inject(Router);
  private readonly singing = inject(Singing);
  private readonly tabs = `/${inject(Edition).path('tabs')}/`;
  private last: Promise<unknown> = Promise.resolve();

  /** What it shows is loaded before its turn: while it is on its way, the guest could go elsewhere. */
  add(open: () => Promise<unknown>, load?: () => Promise<unknown>): void {
    // It says so itself when it does not come.
    const loaded = load?.().catch(() => undefined);
    const opened = this.last.then(async () => {
      await loaded;
      await this.guestIsFree();
      // The guest may have come to the tabs of another outlet.
      if (!this.destroyRef.destroyed) await open();
    });
    this.last = opened.catch((error) => console.warn('A pop-up did not open.', loggable(error)));
  }

  /** Whoever sings or books a song is not held up, and what lies over the page is read first. */
  private guestIsFree(): Promise<void> {
    const here$ = combineLatest([this.singing.isOn, pastEntrance(this.router)]);
    return firstValueFrom(
      here$.pipe(switchMap(([sings, path]) => (!sings && path.startsWith(this.tabs) ? uncovered() : NEVER))),
    );
  }
}
