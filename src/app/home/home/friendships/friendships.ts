import { Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, catchError, defer, distinctUntilChanged, switchMap } from 'rxjs';
import { Edition } from '../../../core/edition';
import { DabboService } from '../../../core/helper/dabbo.service';
import { Rounds } from '../../../core/http/rounds';
import { FriendshipChest } from '../../../core/records/people';
import { Here } from '../../../core/session/here';
import { inTurn } from '../../../shared/rewards/chest';

/** The friendship chests that wait for the guest. */
@Injectable()
export class Friendships {
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly rounds = inject(Rounds);
  private readonly store = this.edition.store;

  private readonly all = this.store.friendship_listInfo.signal;
  readonly tiers = this.store.friendshipchestInfo.signal;
  private readonly now = signal(Date.now());
  readonly chests = computed(() => inTurn(this.all(), this.now()));

  constructor() {
    // In the China edition the shell keeps the list, and whoever comes back to Home sees whose turn it is.
    if (this.edition.is('china'))
      this.store.eventInfo.pipe(takeUntilDestroyed()).subscribe(() => this.turn());
    else this.follow(inject(DabboService));
  }

  pictureOf({ tier }: FriendshipChest): string | undefined {
    return this.tiers()[tier - 1]?.chest;
  }

  /** A chest has expired: the next one's turn. */
  turn(): void {
    this.now.set(Date.now());
  }

  private follow(helper: DabboService): void {
    const load = defer(() => helper.getFriendship(this.here.location, helper.lang));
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
