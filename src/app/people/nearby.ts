/*
 * Supplies the other people at the guest's outlet as a signal of pairs of uid and record, with the
 * loading state and a retry. One of two sources is picked by edition, and both are brought to the
 * same shape of key and value, so that filtering and sorting need not know which it was. Call it
 * where injection is possible.
 */
import { inject, linkedSignal } from '@angular/core';
import { Observable, map } from 'rxjs';
import { Edition } from '../core/edition';
import { loading } from '../core/http/loading';
import { Child, RealtimeDatabase, beginsInTime } from '../core/realtime/database';
import { dbPath } from '../core/realtime/database-path';
import { settled } from '../core/records/settled';
import { Here } from '../core/session/here';
import { Guest } from '../core/user/guest';
import { GuestsHere } from '../shared/people/guests-here';

/** Somebody who is online at the guest's outlet. */
export interface NearbyUser {
  name?: string;
  picture?: string;
  location?: string;
  /** Since when. China's backend does not tell. */
  date?: number;
}

/**
 * By uid, the latest first, without the guest. People come and go by themselves; the China edition loads them once.
 */
export function nearbyUsers() {
  const database = inject(RealtimeDatabase);
  const guests = inject(GuestsHere);
  const { location } = inject(Here);
  const { uid } = inject(Guest);
  const isChina = inject(Edition).is('china');
  const all = loading(
    (): Observable<Child<NearbyUser>[]> =>
      isChina
        ? guests
            .read()
            .pipe(
              map((people) =>
                people.map(({ uid: key, name, picture }) => ({ key, value: { name, picture } })),
              ),
            )
        : database
            .children<NearbyUser>(dbPath('onlineuser'), { where: ['location', location] })
            .pipe(beginsInTime()),
    uid,
  );
  const others = linkedSignal<Child<NearbyUser>[] | undefined, [string, NearbyUser][]>({
    source: all.value,
    computation: (people = [], last) => {
      // Dates of 300, none and 500 come out as 500, 300, none. Where nobody has a date all compare
      // equal, and the sort keeps the order of the source.
      const now = people
        .filter(({ key }) => key !== uid())
        .map(({ key, value }): [string, NearbyUser] => [key, value])
        .sort(([, a], [, b]) => (b.date ?? 0) - (a.date ?? 0));
      // The list shown before goes in along with the new one, matched by uid; on the first run
      // there is none.
      return settled(last?.value ?? [], now, ([key]) => key);
    },
  });
  return { others, state: all.state, again: all.again };
}
