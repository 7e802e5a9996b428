import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { openAppSettings } from '../../device/app-settings';
import { scanPermission, scanQr } from '../../device/qr-scanner';
import { Dialogs } from './dialogs';

/** Reads a QR code with the camera, and helps the guest who has not allowed it. */
@Injectable({ providedIn: 'root' })
export class QrScan {
  private readonly dialogs = inject(Dialogs);
  private readonly translate = inject(TranslateService);

  /** The text of the code; undefined when the guest closed the scanner or the camera cannot be used. */
  async scan(signal?: AbortSignal): Promise<string | undefined> {
    const permission = await scanPermission();
    if (permission === 'denied') await this.offerSettings();
    try {
      if (permission === 'granted')
        return await scanQr({
          hint: this.translate.instant('qrscan.Scan QR code here'),
          close: this.translate.instant('swal.Cancel'),
          signal,
        });
    } catch (error) {
      console.warn('The camera failed.', error);
    }
    if (permission !== 'denied') await this.dialogs.message({ text: 'swal.No Permission' });
    return undefined;
  }

  private async offerSettings(): Promise<void> {
    const wanted = await this.dialogs.confirm({
      title: 'qrscan.No Permission',
      text: 'qrscan.Please allow camera access in your settings',
      no: 'qrscan.No',
      yes: 'qrscan.Open Settings',
    });
    if (wanted) await openAppSettings();
  }
}
