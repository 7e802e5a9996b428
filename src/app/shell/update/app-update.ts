import { Injectable, inject, signal } from '@angular/core';
import { filter } from 'rxjs';
import { apiBaseUrl } from '../../../environments/environment';
import { ApiReply, loggable } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { Modals } from '../../core/overlays/modals';
import { resumed$ } from '../../device/app-state';
import { activateBundle, bundleStarted, downloadBundle, listBundles } from '../../device/live-update';
import { isNative } from '../../device/platform';
import { thisBuild } from '../../core/this-build';

interface VersionReply extends ApiReply {
  /** The version of the app's pages and scripts that should run now. */
  inAppVersion?: string;
  downloadUrl?: { downloadurl?: string };
}

interface Offer {
  version: string;
  link: string;
}

/**
 * Keeps the app current. A build that the backend no longer accepts is replaced from the store; between builds,
 * new pages and scripts come by themselves, and show with the app's next start.
 */
@Injectable({ providedIn: 'root' })
export class AppUpdate {
  private readonly backend = inject(Backend);
  private readonly modals = inject(Modals);

  /** What the banner shows. */
  readonly showLoader = signal(false);
  readonly showFail = signal(false);
  readonly percent = signal(0);

  private inAppVersion?: Offer;

  /** Called once, at launch. */
  start(): void {
    // Only then is a bundle that failed known as one, and not activated again.
    const started = bundleStarted().catch(report);
    void started.then(() => this.checkVersioning()).catch(report);
    resumed$.pipe(filter(() => this.showFail())).subscribe(() => void this.checkForUpdate());
  }

  hideBanner(): void {
    this.showLoader.set(false);
  }

  private async checkVersioning(): Promise<void> {
    const { success, inAppVersion, downloadUrl } = await this.backend.ask<VersionReply>(
      `${apiBaseUrl}/user/checkVersioning`,
      thisBuild(),
      { patience: 15_000 },
    );
    if (success === 0 || success === false) return this.showUpdate();
    if (!inAppVersion || !downloadUrl?.downloadurl || !isNative()) return;
    this.inAppVersion = { version: inAppVersion, link: downloadUrl.downloadurl };
    await this.checkForUpdate();
  }

  /** Nothing but the store closes it. */
  private async showUpdate(): Promise<void> {
    const { UpdatePage } = await import('./update.page');
    const modal = await this.modals.create({
      component: UpdatePage,
      cssClass: 'updateModal',
      backdropDismiss: false,
      canDismiss: false,
    });
    await modal.present();
  }

  /** A bundle that is active already, or that failed to start, is left alone. */
  private async checkForUpdate(): Promise<void> {
    if (!this.inAppVersion) return;
    const { version, link } = this.inAppVersion;
    this.showFail.set(false);
    this.showLoader.set(false);
    try {
      const downloaded = (await listBundles()).find((bundle) => bundle.version === version);
      if (!downloaded) {
        this.percent.set(0);
        this.showLoader.set(true);
        await downloadBundle(version, link, (percent) => this.percent.set(Math.round(percent)));
      }
      if (!downloaded || downloaded.status === 'pending') await activateBundle(version);
      this.showLoader.set(false);
    } catch (error) {
      report(error);
      this.showFail.set(true);
    }
  }
}

const report = (error: unknown) => console.warn('The app was not updated.', loggable(error));
