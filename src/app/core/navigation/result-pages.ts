import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Subscription, filter, firstValueFrom } from 'rxjs';
import { QueryValues, routeUrl } from './route-url';
import { SessionScope } from '../session/session-scope';
import { pastEntrance } from './past-entrance';

/** Opens the pages that tell the user of a payment, a transfer or a new level, in the order of the events. */
@Injectable({ providedIn: 'root' })
export class ResultPages {
  private readonly nav = inject(NavController);
  private readonly router = inject(Router);
  private readonly scope = inject(SessionScope);

  private last: Promise<unknown> = Promise.resolve();
  private readonly waiting = new Set<string>();

  /**
   * Resolves with whether the page has opened; what still waits when the session ends never does. `isDue` is asked when
   * its turn has come.
   */
  open(page: string, query?: QueryValues, isDue?: () => Promise<boolean>): Promise<boolean> {
    // Without values it shows what is stored by then: announced twice, it opens once.
    if (!query && this.waiting.has(page)) return Promise.resolve(false);
    this.waiting.add(page);
    const turn = new Subscription(() => this.waiting.delete(page));
    this.scope.add(turn);
    const opened = this.last
      .then(async () => {
        await this.otherThan(page);
        if (isDue && !(await isDue())) return false;
        return !turn.closed && !!(await this.nav.navigateForward(routeUrl(page, query)));
      })
      .finally(() => turn.unsubscribe());
    // One page shows one event: the next waits until the user has left it.
    this.last = opened.then((isOpen) => isOpen && this.otherThan(page)).catch(() => undefined);
    return opened;
  }

  /** Resolves once the user stands on another page. */
  private otherThan(page: string): Promise<unknown> {
    return firstValueFrom(pastEntrance(this.router).pipe(filter((path) => path !== `/${page}`)));
  }
}
