import { Injectable, inject, injectAsync } from '@angular/core';
import { filter, startWith } from 'rxjs';
import { RunningEdition } from '../../core/running-edition';
import { keepPageUnderKeyboard } from '../../device/keyboard';
import { connection$ } from '../../device/network';
import { darkStatusBar, limitTextZoom, lockPortrait } from '../../device/screen';

/** The first screen comes first; the push service needs a moment as well. */
const afterwardsMs = 2_000;

/** What every launch asks of the phone. */
@Injectable({ providedIn: 'root' })
export class PhoneSetUp {
  private readonly edition = inject(RunningEdition);
  private readonly dialogs = injectAsync(() => import('../../core/helper/dialogs').then((m) => m.Dialogs));
  private readonly push = injectAsync(() => import('../notices/fcm.service').then((m) => m.FcmService));
  private readonly chinaPush = injectAsync(() => import('../notices/china-push').then((m) => m.ChinaPush));

  run(): void {
    void keepPageUnderKeyboard();
    void darkStatusBar();
    void limitTextZoom();
    void lockPortrait();
    connection$
      .pipe(
        startWith(navigator.onLine),
        filter((isConnected) => !isConnected),
      )
      .subscribe(() => void this.tellOffline());
    setTimeout(() => {
      // Without a network, there would be no code to say so.
      void this.dialogs();
      void this.followNews();
    }, afterwardsMs);
  }

  private async tellOffline(): Promise<void> {
    const dialogs = await this.dialogs();
    dialogs.toast({ message: 'swal.Internet connection error', position: 'top', color: 'light' });
  }

  /** The China edition lets a guest mute these for good. */
  private async followNews(): Promise<void> {
    const topic = `global${this.edition.country()}`;
    if (this.edition.is('international')) {
      await (await this.push()).fcmSubscribe('globalSubscribe', topic);
    } else {
      const push = await this.chinaPush();
      if (localStorage.getItem('globalSubscribe') !== 'false') await push.subscribe(topic);
    }
  }
}
