import { Injectable, computed, inject, signal } from '@angular/core';
import { EMPTY, catchError, defer, distinctUntilChanged, switchMap } from 'rxjs';
import { Edition } from '../../../core/edition';
import { DabboService } from '../../../core/helper/dabbo.service';
import { FriendshipChest } from '../../../core/records/people';
import { HomeVisit } from '../home-visit';
import { inTurn } from './chest';

/** The friendship chests that wait for the guest. */
@Injectable()
export class Friendships {
  private readonly edition = inject(Edition);
  private readonly visit = inject(HomeVisit);
  private readonly store = this.edition.store;

  private readonly all = this.store.friendship_listInfo.signal;
  private readonly tiers = this.store.friendshipchestInfo.signal;
  private readonly now = signal(Date.now());
  readonly chests = computed(() => inTurn(this.all(), this.now()));

  constructor() {
    // In the China edition the shell keeps the list.
    if (this.edition.is('international')) this.follow(inject(DabboService));
  }

  pictureOf({ tier }: FriendshipChest): string | undefined {
    return this.tiers()[tier - 1]?.chest;
  }

  /** A chest has expired: the next one's turn. */
  turn(): void {
    this.now.set(Date.now());
  }

  private follow(helper: DabboService): void {
    const load = defer(() => helper.getFriendship(this.visit.location, helper.lang));
    this.visit
      .eachRound(() => this.store.eventInfo.pipe(distinctUntilChanged()))
      .pipe(switchMap(() => load.pipe(catchError(() => EMPTY))))
      .subscribe(this.store.updateFriendshiplist);
  }
}
