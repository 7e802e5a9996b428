import { Injectable, inject } from '@angular/core';
import { imageUploadBaseUrl } from '../../../environments/environment';
import { DataService } from '../session/data.service';
import { hasAppRole } from './checks';
import { ToastPosition } from './dialogs';
import { daysBetween, daysLeft, ranking, shortNumber } from './formats';
import { megabytes } from './pictures';
import { SharedHelper } from './shared-helper';

/** The helpers of the international edition. */
@Injectable({ providedIn: 'root' })
export class DabboService extends SharedHelper {
  protected readonly pictureStore = { url: `${imageUploadBaseUrl}/dev/upload`, folder: 'karvio' };

  readonly numConvert = shortNumber;
  readonly getRanking = ranking;
  readonly calculateDaysBetween = daysBetween;
  readonly calculateDaysLeft = (until: number) => daysLeft(until);
  readonly roleChecker = hasAppRole;

  constructor() {
    super(inject(DataService));
  }

  mightyToast(message: string, position: ToastPosition, color: string): void {
    this.presentToast(message, position, color);
  }

  /** Covers the screen for a second at most. */
  mightyLoading(logText: string, message: string): void {
    console.debug(logText);
    this.dialogs.load(message, 1000);
  }

  mightyLoadCreator(message: string): void {
    this.dialogs.load(message);
  }

  mightyLoadDismiss(): void {
    this.dialogs.endLoad();
  }

  uploadPhoto() {
    return this.photos.forGift();
  }

  getBlobSizeInMB(blob: Blob): number {
    return megabytes(blob.size);
  }
}
