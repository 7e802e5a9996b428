import { Injectable, inject } from '@angular/core';
import { EMPTY, Observable, catchError, defer } from 'rxjs';
import { Here } from '../session/here';
import { RealtimeDatabase } from './database';
import { DatabasePath, dbPath } from './database-path';

/**
 * What a page shows of the realtime database beside other things, for as long as it is subscribed. A place that
 * cannot be read, or has no address, never says anything.
 */
@Injectable({ providedIn: 'root' })
export class LiveValues {
  private readonly database = inject(RealtimeDatabase);
  private readonly here = inject(Here);

  at<T>(...keys: string[]): Observable<T | null> {
    return this.value(() => dbPath(...keys));
  }

  ofCountry<T>(...keys: string[]): Observable<T | null> {
    return this.value(() => this.here.ofCountry(...keys));
  }

  ofOutlet<T>(...keys: string[]): Observable<T | null> {
    return this.value(() => this.here.ofOutlet(...keys));
  }

  private value<T>(path: () => DatabasePath): Observable<T | null> {
    return defer(() => this.database.value<T>(path())).pipe(catchError(() => EMPTY));
  }
}
