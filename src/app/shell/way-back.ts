import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Edition } from '../core/edition';
import { isCovered } from '../core/overlays/page-lock';
import { leaveApp } from '../device/app-state';
import { onBackButton, takeBackButton } from '../device/back-button';

/** Android's back button on a page: one page back, from a tab to Home, and from where the way begins out of the app. */
@Injectable({ providedIn: 'root' })
export class WayBack {
  private readonly edition = inject(Edition);
  private readonly nav = inject(NavController);
  private readonly router = inject(Router);

  follow(): void {
    onBackButton('page', () => this.back());
    void takeBackButton();
  }

  private async back(): Promise<unknown> {
    // What lies over the page and has no answer to the button waits for one of its own.
    if (isCovered()) return undefined;
    const tabs = `/${this.edition.path('tabs')}/`;
    const home = tabs + this.edition.path('home');
    const [page] = this.router.url.split(/[?#]/);
    if (page.startsWith(tabs) && page !== home) return this.nav.navigateRoot(home, { animated: false });
    const isBack = page !== home && (await this.nav.pop());
    return isBack || leaveApp();
  }
}
