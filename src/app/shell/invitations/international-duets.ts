/*
 * Follows the invitations of whoever is logged in and shows one of them as `current`. Each change
 * to the list, the clock's lead or the blocked guests runs the choice again: pending ones pass the
 * filter, and `OpenedRequests` picks one. `answer` clears nothing itself; the changed entry comes
 * back through the same stream and drops out there.
 */
import { Injectable, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EMPTY, catchError, combineLatest, distinctUntilChanged, filter, map, switchMap } from 'rxjs';
import { Child, RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { DuetInvitation } from '../../core/records/invitations';
import { DataService } from '../../core/session/data.service';
import { sameId } from '../../core/session/session-store';
import { answerDuet } from '../../shared/outlet/duet-answer';
import { DuetRequest, DuetRequests, patience, sameRequest } from './duet-requests';
import { OpenedRequests } from './opened-requests';

/** Requests in the realtime database, where the one who asks watches for the answer. */
@Injectable()
export class InternationalDuets extends DuetRequests {
  private readonly data = inject(DataService);
  private readonly database = inject(RealtimeDatabase);
  /**
   * Stands above `current`, whose stream is subscribed to at once and may need it right away.
   */
  private readonly opened = new OpenedRequests();

  readonly current = toSignal(
    this.data.userInfo.pipe(
      map(({ uid }) => uid),
      filter((uid) => !!uid),
      distinctUntilChanged(),
      switchMap((uid) =>
        combineLatest([
          this.database.children<DuetInvitation>(dbPath('users', uid!, 'invitations')),
          this.database.clockLead(),
          this.data.blockUserInfo,
        ]),
      ),
      map(([all, lead, blocked]) => {
        // One that was answered may be left over; it must not hide the others.
        const pending = all.filter(
          ({ key, value }) =>
            value.status === 'pending' && !blocked.some(({ blockuid }) => sameId(blockuid, key)),
        );
        // Gets the filtered list, so blocked guests use up no openings and answered requests are
        // forgotten.
        return requestOf(this.opened.next(pending, Date.now()), lead);
      }),
      catchError(() => EMPTY),
    ),
    { equal: sameRequest },
  );

  answer({ id, date }: DuetRequest, accepts: boolean): Promise<void> {
    // Only a yes resets the count; after a no it goes on.
    if (accepts) this.opened.welcome(String(id));
    const invitation = dbPath('users', this.data.userInfo.value.uid ?? '', 'invitations', id);
    // The date tells which request was meant, should a newer one have taken its place.
    return answerDuet(this.database, invitation, date, accepts);
  }
}

function requestOf(last: Child<DuetInvitation> | undefined, lead: number): DuetRequest | undefined {
  if (!last) return undefined;
  const { name, picture, song, date } = last.value;
  // Brings the date to the phone's clock: with date 100,000 and a lead of 5,000, the wait ends at
  // 125,000.
  return { id: last.key, name, picture, song, date, until: date - lead + patience };
}
