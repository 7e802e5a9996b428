import { Injectable, inject } from '@angular/core';
import { Observable, filter, mergeAll } from 'rxjs';
import { RealtimeDatabase, Child, Selection } from '../realtime/database';
import { DatabasePath } from '../realtime/database-path';

/** More are no evening's, but would hold up the phone. The next ones come as these are handled. */
const atATime = 10;

/** What the backend writes for the app to handle once: receipts, transfers, notices. */
@Injectable({ providedIn: 'root' })
export class UnseenRecords {
  private readonly database = inject(RealtimeDatabase);
  private readonly handled = new Set<string>();

  /** Each record once in this launch, in key order, however long it stays at its place. */
  at<T>(path: DatabasePath, selection: Selection = {}): Observable<Child<T>> {
    // A query takes only one limit.
    const limited = selection.first ? selection : { last: atATime, ...selection };
    return this.database.children<T>(path, limited).pipe(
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
