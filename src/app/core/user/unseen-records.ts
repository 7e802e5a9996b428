import { Injectable, inject } from '@angular/core';
import { Observable, filter, mergeAll } from 'rxjs';
import { RealtimeDatabase, Child, Selection } from '../realtime/database';
import { DatabasePath } from '../realtime/database-path';

/** What the backend writes for the app to handle once: receipts, transfers, notices. */
@Injectable({ providedIn: 'root' })
export class UnseenRecords {
  private readonly database = inject(RealtimeDatabase);
  private readonly handled = new Set<string>();

  /** Each record once in this launch, in key order, however long it stays at its place. */
  at<T>(path: DatabasePath, selection?: Selection): Observable<Child<T>> {
    return this.database.children<T>(path, selection).pipe(
      mergeAll(),
      filter(({ key }) => {
        const record = `${path}/${key}`;
        const isNew = !this.handled.has(record);
        this.handled.add(record);
        return isNew;
      }),
    );
  }

  /** What could not be shown, because the session ended first, is handled when the user is back. */
  forget(record: DatabasePath): void {
    this.handled.delete(record);
  }
}
