/*
 * Offers the friendship chests and their tiers from the store of the current edition. Outside
 * China it also keeps the list up to date: in each round it follows eventInfo, loads the list for
 * each new value and writes it to the store, from where the signals pick it up.
 */
import { Injectable, computed, inject } from '@angular/core';
import { EMPTY, catchError, defer, distinctUntilChanged, switchMap } from 'rxjs';
import { Clock } from '../../../core/clock';
import { Edition } from '../../../core/edition';
import { Rounds } from '../../../core/http/rounds';
import { FriendshipChest } from '../../../core/records/people';
import { Here } from '../../../core/session/here';
import { Languages } from '../../../core/texts/languages';
import { UserLoader } from '../../../core/user/user-loader';
import { inTurn } from '../../../shared/rewards/chest';

/** The friendship chests that wait for the guest. */
@Injectable()
export class Friendships {
  private readonly clock = inject(Clock);
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly languages = inject(Languages);
  private readonly rounds = inject(Rounds);
  private readonly store = this.edition.store;

  private readonly all = this.store.friendship_listInfo.signal;
  readonly tiers = this.store.friendshipchestInfo.signal;
  /**
   * What others get is the selection that inTurn makes for the present time, not the stored list.
   */
  readonly chests = computed(() => inTurn(this.all(), this.clock.now()));

  constructor() {
    // In the China edition the shell keeps the list.
    if (this.edition.is('international')) this.follow(inject(UserLoader));
  }

  pictureOf({ tier }: FriendshipChest): string | undefined {
    // Tiers count from 1 and the array from 0: tier 1 reads index 0. A tier beyond the list gives
    // undefined.
    return this.tiers()[tier - 1]?.chest;
  }

  private follow(loader: UserLoader): void {
    // Deferred, so that place and language are read anew at each load and not once at the start.
    const load = defer(() => loader.getFriendship(this.here.location, this.languages.current()));
    // A repeated event loads nothing, and a new one drops a load still under way. The error is
    // caught inside switchMap: caught further out, one failed load would end the updates for that
    // round.
    this.rounds
      .each(() =>
        this.store.eventInfo.pipe(
          distinctUntilChanged(),
          switchMap(() => load.pipe(catchError(() => EMPTY))),
        ),
      )
      .subscribe(this.store.updateFriendshiplist);
  }
}
