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

  /**
   * Resolves with whether the page has opened; what still waits when the session ends never does. `isDue` is asked when
   * its turn has come.
   */
  open(page: string, query?: QueryValues, isDue?: () => Promise<boolean>): Promise<boolean> {
    // What has no page yet is no news.
    if (!this.router.config.some(({ path }) => path === page)) return Promise.resolve(false);
    const session = new Subscription();
    this.scope.add(session);
    const opened = this.last.then(async () => {
      await this.placeFor(page);
      if (isDue && !(await isDue())) return false;
      return !session.closed && !!(await this.nav.navigateForward(routeUrl(page, query)));
    });
    this.last = opened.catch(() => undefined);
    return opened;
  }

  /** One page shows one event: the next of its kind waits until the user has left it. */
  private placeFor(page: string): Promise<unknown> {
    return firstValueFrom(pastEntrance(this.router).pipe(filter((path) => path !== `/${page}`)));
  }
}
