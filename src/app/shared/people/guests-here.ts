/*
 * Asks the backend who is online and leaves out entries that are of no use. One way hands the
 * outlet's list to the caller, one puts it into the shared store without the guest, and one looks
 * beyond the outlet. The first two take the location from Here at the moment they are called, not
 * when somebody subscribes.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, defer, map, switchMap, tap } from 'rxjs';
import { apiBaseUrl } from '../../../environments/environment';
import { ApiReply, accepted } from '../../core/http/api-reply';
import { Backend, askAgain } from '../../core/http/backend';
import { routeUrl } from '../../core/navigation/route-url';
import { OnlineUserEntry } from '../../core/records/people';
import { soundRecords } from '../../core/records/sound-records';
import { DataService } from '../../core/session/data.service';
import { Here } from '../../core/session/here';
import { Guest } from '../../core/user/guest';

/** Whoever is at the outlet now, the guest included. */
@Injectable({ providedIn: 'root' })
export class GuestsHere {
  private readonly backend = inject(Backend);
  private readonly data = inject(DataService);
  private readonly guest = inject(Guest);
  private readonly here = inject(Here);

  read(): Observable<OnlineUserEntry[]> {
    const outlet = { location_id: this.here.location };
    // The answer may be a list, an object of entries or nothing; Object.values makes a list of
    // each. { a: { uid: "x" }, b: null } gives one entry, and null gives an empty list.
    return this.backend
      .read<OnlineUserEntry[] | Record<string, OnlineUserEntry>>('/api/getonlineuserbybranch', outlet)
      .pipe(map((people) => Object.values(people ?? {}).filter((guest) => typeof guest?.uid === 'string')));
  }

  /** Puts all others into the store, for every page that shows them. International edition. */
  meetOthers(): Observable<unknown> {
    const outlet = { location_id: this.here.location };
    // Another guest drops the request of the one before, so the answer is filtered by the uid it
    // was asked for. The store gets an object with the uids as keys: of two entries with one uid
    // the later stays.
    return this.guest.known$.pipe(
      switchMap(({ uid }) =>
        this.backend.refresh('/api/getonlineuserbybranch', outlet, { verdict: 'ignored' }).pipe(
          map((people) => soundRecords<OnlineUserEntry>(people, 'uid').filter((one) => one.uid !== uid)),
          tap((others) => this.data.updateOnline(Object.fromEntries(others.map((one) => [one.uid, one])))),
        ),
      ),
    );
  }

  /** Whoever is online at any outlet, of one country or of all. International edition. */
  everywhere(country?: string): Observable<OnlineUserEntry[]> {
    const url = routeUrl(`${apiBaseUrl}/api/getonlineuser`, { country });
    // defer makes a new request for each subscription, which repeating needs. The check for a
    // refusal comes after askAgain, so a refusal is not asked again.
    return defer(() => this.backend.get<ApiReply<object>>(url)).pipe(
      askAgain(),
      map((reply) => {
        // A refusal comes as an ordinary reply; thrown, it reaches the subscriber as an error and
        // cannot pass for an empty list.
        if (!accepted(reply)) throw new Error('Refused.');
        return soundRecords<OnlineUserEntry>(reply.data, 'uid');
      }),
    );
  }
}
