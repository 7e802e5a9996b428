import { Injectable, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Edition } from '../edition';
import { openUrl } from '../../device/browser';
import { goBack } from './go-back';
import { QueryValues, routeUrl } from './route-url';

/** The ways from page to page, whatever the edition. */
@Injectable({ providedIn: 'root' })
export class Places {
  private readonly edition = inject(Edition);
  private readonly nav = inject(NavController);

  open(route: string, query?: QueryValues): Promise<boolean> {
    return this.nav.navigateForward(routeUrl(this.edition.path(route), query));
  }

  /** In place of this page: no way leads back to it. What lies below stays, as the outlet calls its singers there. */
  openInstead(route: string, query?: QueryValues): Promise<boolean> {
    return this.nav.navigateForward(routeUrl(this.edition.path(route), query), { replaceUrl: true });
  }

  /** Another tab of the outlet visit. */
  openTab(name: string): Promise<boolean> {
    return this.nav.navigateForward(this.edition.tab(name));
  }

  /** What the backend names: a page with its query, or a place on the web. */
  follow(address: string | undefined): void {
    if (!address) return;
    if (/^https?:/.test(address)) void openUrl(address);
    else void this.nav.navigateForward(this.edition.path(address.replace(/^\//, '')));
  }

  /** To the stage of the outlet, from wherever the guest is. */
  goHome(): Promise<boolean> {
    return this.nav.navigateRoot(this.home);
  }

  /** To the page below; where there is none, home. */
  back(): Promise<void> {
    return goBack(this.nav, this.home);
  }

  /** Asked each time: the shell holds this service before the edition is settled. */
  private get home(): string {
    return this.edition.tab('home');
  }

  /** Out of the visit: there is no way back from there. */
  leaveFor(route: string): Promise<boolean> {
    return this.nav.navigateRoot(this.edition.path(route));
  }
}
