/*
 * Prepares the phone for the app: keyboard, status bar, text zoom, orientation and the way back at
 * once, and whatever can wait once the first page is up. Nothing here is awaited, so a slow step
 * does not hold up the others.
 */
import { Injectable, inject, injectAsync } from '@angular/core';
import { filter, startWith } from 'rxjs';
import { Edition } from '../../core/edition';
import { Dialogs } from '../../core/overlays/dialogs';
import { keepPageUnderKeyboard } from '../../device/keyboard';
import { connection$, isConnected } from '../../device/network';
import { darkStatusBar, limitTextZoom, lockPortrait } from '../../device/screen';
import { WayBack } from '../way-back';
import { DeviceRegistration } from './device-registration';
import { FirstPage } from './first-page';

/** What every launch asks of the phone. */
@Injectable({ providedIn: 'root' })
export class PhoneSetUp {
  private readonly edition = inject(Edition);
  private readonly device = inject(DeviceRegistration);
  private readonly firstPage = inject(FirstPage);
  private readonly wayBack = inject(WayBack);
  private readonly dialogs = inject(Dialogs);
  /**
   * The push code is fetched on the first call, which keeps it out of the first load.
   */
  private readonly push = injectAsync(() =>
    import('../../core/notices/fcm.service').then((m) => m.FcmService),
  );

  /**
   * The connection is watched without an end, so a second run would show each offline toast twice.
   */
  run(): void {
    void keepPageUnderKeyboard();
    void darkStatusBar();
    void limitTextZoom();
    void lockPortrait();
    this.wayBack.follow();
    // Starting with the present state tells a guest who opens the app offline, without waiting for
    // a change.
    connection$
      .pipe(
        startWith(isConnected()),
        filter((isConnected) => !isConnected),
      )
      .subscribe(() => this.tellOffline());
    void this.firstPage.isUp.then(() => {
      void this.device.register();
      // Without a network, there would be no code to say so.
      void import('../../core/overlays/dialog-parts');
      void this.followNews();
    });
  }

  private tellOffline(): void {
    this.dialogs.toast({ message: 'swal.Internet connection error', position: 'top', color: 'light' });
  }

  /**
   * Loads the service first and reads the country after that, so it gets the country of that
   * moment.
   */
  private async followNews(): Promise<void> {
    await (await this.push()).followNews(this.edition.country());
  }
}
