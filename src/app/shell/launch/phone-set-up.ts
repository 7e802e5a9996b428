import { Injectable, inject, injectAsync } from '@angular/core';
import { filter, startWith } from 'rxjs';
import { DataService } from '../../core/session/data.service';
import { keepPageUnderKeyboard } from '../../device/keyboard';
import { connection$ } from '../../device/network';
import { darkStatusBar, limitTextZoom, lockPortrait } from '../../device/screen';

/** The push service needs a moment after the start, and the first screen does not need it. */
const pushReadyMs = 1_000;

/** What every launch asks of the phone. */
@Injectable({ providedIn: 'root' })
export class PhoneSetUp {
  private readonly data = inject(DataService);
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
    setTimeout(() => void this.followNews(), pushReadyMs);
  }

  private async tellOffline(): Promise<void> {
    const dialogs = await this.dialogs();
    dialogs.toast({ message: 'swal.Internet connection error', position: 'top', color: 'light' });
  }

  /** The China edition lets a guest mute these for good. */
  private async followNews(): Promise<void> {
    const usual = this.data.isInternational ? 'malaysia' : 'china';
    const topic = `global${localStorage.getItem('k_country') || usual}`;
    if (this.data.isInternational) await (await this.push()).fcmSubscribe('globalSubscribe', topic);
    else if (localStorage.getItem('globalSubscribe') !== 'false')
      await (await this.chinaPush()).subscribe(topic);
  }
}
