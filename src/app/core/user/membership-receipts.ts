/*
 * Turns each unseen receipt of a paid membership package into what the user notices: an alert, the
 * new membership in their record and the page of the package. UnseenRecords finds the receipts and
 * lets each key through once in a launch, so a receipt is handled once even if the list is emitted
 * again. Nothing runs until follow is subscribed to.
 */
import { Injectable, inject } from '@angular/core';
import { AlertController } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';
import { Observable, map, tap } from 'rxjs';
import { RealtimeDatabase } from '../realtime/database';
import { dbPath } from '../realtime/database-path';
import { DataService } from '../session/data.service';
import { ResultPages } from './result-pages';
import { UnseenRecords } from './unseen-records';
import { changeUser } from './user-record';

/** What the backend writes after a paid membership package. */
export interface MembershipReceipt {
  seen: boolean;
  country: string;
  /** Number of the package. */
  no: number;
}

@Injectable({ providedIn: 'root' })
export class MembershipReceipts {
  private readonly data = inject(DataService);
  private readonly database = inject(RealtimeDatabase);
  private readonly records = inject(UnseenRecords);
  private readonly pages = inject(ResultPages);
  private readonly alerts = inject(AlertController);
  private readonly texts = inject(TranslateService);

  /** Tells of each purchase, removes its receipt and opens the package; emits the receipt. */
  follow(uid: string): Observable<MembershipReceipt> {
    const receipts = dbPath('users', uid, 'membershipackageinvoice');
    return this.records.at<MembershipReceipt>(receipts, { where: ['seen', false] }).pipe(
      tap(({ key, value: { no } }) => {
        // None of these calls is awaited, so the page opens without the alert being confirmed
        // first.
        void this.successAlert('swal.Success', 'swal.Subscription Purchased');
        // Removing the receipt also makes room for others, as UnseenRecords reads a limited number
        // at a time.
        void this.database.remove(dbPath('users', uid, 'membershipackageinvoice', key));
        changeUser(this.data, { membershipid: no });
        void this.pages.open('my-subscription-detail', { id: no });
      }),
      map(({ value }) => value),
    );
  }

  private async successAlert(title: string, text: string): Promise<void> {
    const alert = await this.alerts.create({
      cssClass: 'success',
      header: this.texts.instant(title),
      message: this.texts.instant(text),
      buttons: ['OK'],
    });
    // Resolves once the alert is on screen, not when it is closed.
    await alert.present();
  }
}
