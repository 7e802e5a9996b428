import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { CameraViewOptions } from '../device/camera-view';
import { Dialogs } from './overlays/dialogs';

/** Reads QR codes with the camera, and says what to do when the camera is refused. */
@Injectable({ providedIn: 'root' })
export class Scanner {
  private readonly dialogs = inject(Dialogs);
  private readonly translate = inject(TranslateService);

  /**
   * The text of one code; undefined when the guest closed the view or the camera may not be used. The view lies over
   * the whole screen, with a way out, or within a page that has its own.
   */
  async scan(view: Pick<CameraViewOptions, 'within' | 'signal'> = {}): Promise<string | undefined> {
    if (!(await this.permissionScan()) || view.signal?.aborted) return undefined;
    const { scanQr } = await import('../device/qr-scanner');
    const hint = this.translate.instant('qrscan.Scan QR code here');
    const close = view.within ? undefined : this.translate.instant('qrscan.Close');
    return scanQr({ ...view, hint, close }).catch(() => this.tellNoCamera());
  }

  async permissionScan(): Promise<boolean> {
    const { scanPermission } = await import('../device/qr-scanner');
    const permission = await scanPermission();
    if (permission === 'denied') void this.offerSettings();
    if (permission === 'other') this.tellNoCamera();
    return permission === 'granted';
  }

  /** There is none, another app holds it, or the guest did not answer. */
  private tellNoCamera(): undefined {
    void this.dialogs.message({ icon: 'warning', title: 'qrscan.No Permission' });
  }

  /** The phone asks only once: whoever has refused the camera can allow it there alone. */
  async offerSettings(): Promise<void> {
    const wanted = await this.dialogs.confirm({
      icon: 'warning',
      title: 'qrscan.No Permission',
      text: 'qrscan.Please allow camera access in your settings',
      no: 'qrscan.No',
      yes: 'qrscan.Open Settings',
    });
    if (wanted) await (await import('../device/app-settings')).openAppSettings();
  }
}
