import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { Backend } from '../../core/http/backend';
import { Here } from '../../core/session/here';

/** Somebody who is at an outlet. */
export interface GuestHere {
  uid: string;
  name: string;
  picture?: string;
  /** 1 for a verified singer. */
  status?: number;
  followers?: number;
  following?: number;
}

/** Whoever is at the outlet now, the guest included. */
@Injectable({ providedIn: 'root' })
export class GuestsHere {
  private readonly backend = inject(Backend);
  private readonly here = inject(Here);

  read(): Observable<GuestHere[]> {
    const outlet = { location_id: this.here.location };
    return this.backend
      .read<GuestHere[] | Record<string, GuestHere>>('/api/getonlineuserbybranch', outlet)
      .pipe(map((people) => Object.values(people ?? {}).filter((guest) => typeof guest?.uid === 'string')));
  }
}
