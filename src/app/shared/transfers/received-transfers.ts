import { Injectable, inject } from '@angular/core';
import { Observable, tap } from 'rxjs';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { ResultPages } from '../../core/navigation/result-pages';
import { UnseenRecords } from '../../core/user/unseen-records';

@Injectable({ providedIn: 'root' })
export class ReceivedTransfers {
  private readonly database = inject(RealtimeDatabase);
  private readonly records = inject(UnseenRecords);
  private readonly pages = inject(ResultPages);

  /** Shows each transfer that reached the user; it is removed once its page is open. */
  follow(uid: string): Observable<unknown> {
    return this.records
      .at<object>(dbPath('users', uid, 'receivep2ptransfer'))
      .pipe(tap(({ key, value }) => void this.show(uid, key, value)));
  }

  private async show(uid: string, key: string, user: object): Promise<void> {
    const transfer = dbPath('users', uid, 'receivep2ptransfer', key);
    if (await this.pages.open('transfer-receive', { user })) await this.database.remove(transfer);
    else this.records.forget(transfer);
  }
}
