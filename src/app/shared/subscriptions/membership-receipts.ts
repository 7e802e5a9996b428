import { Injectable, inject } from '@angular/core';
import { Observable, map, tap } from 'rxjs';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { DataService } from '../../core/session/data.service';
import { ResultPages } from '../../core/navigation/result-pages';
import { UnseenRecords } from '../../core/user/unseen-records';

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
  private readonly dialogs = inject(Dialogs);
  /** One dialog tells of all that come together. */
  private readonly tell = oneAtATime(() =>
    this.dialogs.message({ icon: 'success', title: 'swal.Success', text: 'swal.Subscription Purchased' }),
  );

  /** Tells of each purchase, removes its receipt and opens the package; emits the receipt. */
  follow(uid: string): Observable<MembershipReceipt> {
    const receipts = dbPath('users', uid, 'membershipackageinvoice');
    return this.records.at<MembershipReceipt>(receipts, { where: ['seen', false] }).pipe(
      tap(({ key, value: { no } }) => {
        void this.tell();
        void this.database.remove(dbPath('users', uid, 'membershipackageinvoice', key));
        this.data.changeUser({ membershipid: no });
        void this.pages.open('my-subscription-detail', { id: no }, { kind: 'deed' });
      }),
      map(({ value }) => value),
    );
  }
}
