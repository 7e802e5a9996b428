import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Edition } from '../core/edition';
import { Places } from '../core/navigation/places';
import { isCovered } from '../core/overlays/page-lock';
import { leaveApp } from '../device/app-state';
import { onBackButton, takeBackButton } from '../device/back-button';
import { placeOf } from './launch/place';

/** Before these a signed-in guest has been nowhere. */
const beginnings = /^\/(china-)?(landing|verification|form|update)$/;

/** Android's back button on a page: one page back, from a tab to Home, and from where the way begins out of the app. */
@Injectable({ providedIn: 'root' })
export class WayBack {
  private readonly edition = inject(Edition);
  private readonly nav = inject(NavController);
  private readonly places = inject(Places);
  private readonly router = inject(Router);

  follow(): void {
    onBackButton('page', () => this.back());
    void takeBackButton();
  }

  private async back(): Promise<unknown> {
    // What lies over the page and has no answer to the button waits for one of its own.
    if (isCovered()) return undefined;
    const tabs = `/${this.edition.path('tabs')}/`;
    const [page] = this.router.url.split(/[?#]/);
    const isHome = page === tabs + this.edition.path('home');
    if (page.startsWith(tabs) && !isHome) return this.places.goHome();
    if (isHome) return leaveApp();
    const isInside = placeOf(page) === 'inside' && !beginnings.test(page);
    return isInside ? this.places.back() : (await this.nav.pop()) || leaveApp();
  }
}
