/*
 * Starts everything that belongs to an arrival as soon as the service is created, so injecting it
 * is enough. The packages and the guest's presence need no user and begin at once. The rest waits
 * for `known$` and runs for each user it emits: the question for a phone number, the meeting with
 * others, the home ground, the rewards and the check-in.
 */
import { DestroyRef, Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, switchMap, take } from 'rxjs';
import { Backend } from '../../../core/http/backend';
import { Places } from '../../../core/navigation/places';
import { DataService } from '../../../core/session/data.service';
import { Here } from '../../../core/session/here';
import { Guest } from '../../../core/user/guest';
import { UserLoader } from '../../../core/user/user-loader';
import { Missions } from '../missions/missions';
import { Presence } from './presence';

/** What the arrival of a guest sets off in the international edition, once for each visit. */
@Injectable()
export class Arrival {
  private readonly backend = inject(Backend);
  private readonly data = inject(DataService);
  /**
   * Handed to takeUntilDestroyed() in askForNumber(), which may run after the constructor, where
   * there is no injection context to take it from.
   */
  private readonly destroyRef = inject(DestroyRef);
  private readonly here = inject(Here);
  private readonly loader = inject(UserLoader);
  private readonly missions = inject(Missions);
  private readonly places = inject(Places);
  private readonly presence = inject(Presence);

  constructor() {
    const { country } = this.here;
    this.loader.getRedemptionAndVoucher(country);
    this.loader.getMemberShipPackage(country);
    this.presence.show();
    inject(Guest)
      .known$.pipe(takeUntilDestroyed())
      .subscribe((user) => {
        if (!user.phone_number) this.askForNumber();
        this.presence.meetOthers();
        this.presence.recordHomeGround(user);
        this.loader.getAllRewardList();
        this.checkIn();
      });
  }

  /** Only guests without an account need none. */
  private askForNumber(): void {
    // The account may still be an empty record when the user is known, so the first filled one
    // decides. After that the wait is over, and later account changes don't navigate.
    this.data.SSOuserInfo.pipe(
      filter((account) => Object.keys(account).length > 0),
      take(1),
      takeUntilDestroyed(this.destroyRef),
    ).subscribe(({ is_guest }) => {
      // An account that doesn't mention `is_guest` counts as a full one and is sent to
      // verification.
      if (!is_guest) void this.places.leaveFor('verification');
    });
  }

  /** The visit may fulfil a mission. */
  private checkIn(): void {
    const { location } = this.here;
    // The missions load after the reply, not beside it, so that they can reflect this check-in.
    this.backend
      .refreshReply(
        '/api/lastCheckpoint',
        { location, time: Date.now(), multi_title: [] },
        { verdict: 'ignored' },
      )
      .pipe(switchMap(() => this.missions.load()))
      .subscribe();
  }
}
