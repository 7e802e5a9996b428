import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { Backend } from '../../core/http/backend';
import { OnlineUserEntry } from '../../core/records/people';
import { Here } from '../../core/session/here';

/** Whoever is at the outlet now, the guest included. */
@Injectable({ providedIn: 'root' })
export class GuestsHere {
  private readonly backend = inject(Backend);
  private readonly here = inject(Here);

  read(): Observable<OnlineUserEntry[]> {
    const outlet = { location_id: this.here.location };
    return this.backend
      .read<OnlineUserEntry[] | Record<string, OnlineUserEntry>>('/api/getonlineuserbybranch', outlet)
      .pipe(map((people) => Object.values(people ?? {}).filter((guest) => typeof guest?.uid === 'string')));
  }
}
