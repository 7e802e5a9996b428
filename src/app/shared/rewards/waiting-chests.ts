/*
 * Asks the backend for the guest's friendship chests, keeps those that are pending and not yet
 * expired, and sorts them by expiry. Place and language are read when load is called, not when the
 * result is subscribed to.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { Backend } from '../../core/http/backend';
import { FriendshipChest } from '../../core/records/people';
import { soundRecords } from '../../core/records/sound-records';
import { Here } from '../../core/session/here';
import { Languages } from '../../core/texts/languages';

/** The friendship chests of the China edition that wait for the guest, the next to expire first. */
@Injectable({ providedIn: 'root' })
export class WaitingChests {
  private readonly backend = inject(Backend);
  private readonly here = inject(Here);
  private readonly languages = inject(Languages);

  load(): Observable<FriendshipChest[]> {
    const body = { ...this.here.place(), language: this.languages.current() };
    // The clock is read as the answer is filtered, not when it is requested; a chest that expires
    // at that very millisecond is out.
    const isWaiting = ({ status, expiry }: FriendshipChest) => status === 'Pending' && expiry > Date.now();
    return this.backend.refresh('/user/getFriendshipList', body, { verdict: 'needed' }).pipe(
      map((chests) => soundRecords<FriendshipChest>(chests).filter(isWaiting)),
      map((chests) => chests.toSorted((a, b) => a.expiry - b.expiry)),
    );
  }
}
