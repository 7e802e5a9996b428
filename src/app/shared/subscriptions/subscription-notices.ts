import { Injectable, inject } from '@angular/core';
import { Observable, tap } from 'rxjs';
import { dbPath } from '../../core/realtime/database-path';
import { DataService } from '../../core/session/data.service';
import { ResultPages } from '../../core/navigation/result-pages';
import { UnseenRecords } from '../../core/user/unseen-records';

interface SubscriptionNotice {
  seen: boolean;
  productid: string | number;
}

@Injectable({ providedIn: 'root' })
export class SubscriptionNotices {
  private readonly data = inject(DataService);
  private readonly records = inject(UnseenRecords);
  private readonly pages = inject(ResultPages);

  /** Shows each new subscription; its page removes the notice. */
  follow(uid: string): Observable<unknown> {
    const notices = dbPath('users', uid, 'newsubscriptioninfo');
    return this.records.at<SubscriptionNotice>(notices, { where: ['seen', false] }).pipe(
      tap(({ key, value: { productid } }) => {
        this.data.updateNewSub(Date.now());
        void this.pages.open('subscription-success', { uid, productid, key }, { kind: 'deed' });
      }),
    );
  }
}
