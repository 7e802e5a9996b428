/*
 * Holds the router outlet and the layers above it. The pages turn inert while pagesRest or a
 * guest-loading scene asks for it, and the banner and the offline mark wait until the first page
 * is up.
 */
import { Component, inject, signal } from '@angular/core';
import { IonApp } from '@ionic/angular/ion-app';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { EdgeSwipe } from './shell/edge-swipe';
import { GuestLoading } from './shell/guest-loading/guest-loading';
import { FirstPage } from './shell/launch/first-page';
import { StartUp } from './shell/launch/start-up';
import { OfflineMark } from './shell/offline-mark';
import { pagesRest } from './shell/over-pages';
import { UpdateBanner } from './shell/update/update-banner';

/** The pages, and what lies over all of them. */
@Component({
  selector: 'app-root',
  imports: [IonApp, IonRouterOutlet, EdgeSwipe, GuestLoading, OfflineMark, UpdateBanner],
  template: `
    <ion-app>
      <ion-router-outlet [inert]="pagesRest() || !!guestLoading.scene()" />
      @defer (when isUp()) {
        <app-update-banner />
        <app-offline-mark />
      }
      <app-guest-loading #guestLoading />
    </ion-app>
  `,
})
export class App {
  protected readonly pagesRest = pagesRest;
  /**
   * Goes to true once; a deferred block that has been shown stays.
   */
  protected readonly isUp = signal(false);

  /**
   * Both services are injected synchronously, as inject needs the constructor's context.
   */
  constructor() {
    void inject(FirstPage).isUp.then(() => this.isUp.set(true));
    void inject(StartUp).run();
  }
}
