/*
 * Loads the friendship chests that wait for the guest and puts them in the store. `follow` decides
 * when, `load` does it once and can be used alone; both do their work only when subscribed to.
 */
import { Injectable, inject } from '@angular/core';
import { EMPTY, Observable, catchError, defer, filter, merge, of, switchMap, tap } from 'rxjs';
import { Edition } from '../../core/edition';
import { missedInView } from '../../core/missed';
import { Here } from '../../core/session/here';
import { Languages } from '../../core/texts/languages';
import { UserLoader } from '../../core/user/user-loader';
import { WaitingChests } from '../../shared/rewards/waiting-chests';

/** Keeps the store's list of the friendship chests that wait for the guest. */
@Injectable()
export class FriendshipList {
  private readonly chests = inject(WaitingChests);
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly languages = inject(Languages);
  private readonly loader = inject(UserLoader);
  private readonly missed$ = missedInView();
  private readonly store = this.edition.store;

  /** At the start and whenever something may have been missed, once the tiers are known. */
  follow(): Observable<unknown> {
    // `of(true)` stands for the start. Each `switchMap` drops what still runs from an earlier
    // signal, so an older answer cannot overwrite a newer one.
    return merge(of(true), this.missed$).pipe(
      switchMap(() => this.store.friendshipchestInfo),
      filter((tiers) => tiers.length > 0),
      switchMap(() => this.load()),
    );
  }

  load(): Observable<unknown> {
    const waiting = this.edition.is('china')
      ? this.chests.load()
      : defer(() => this.loader.getFriendship(this.here.location, this.languages.current()));
    // The error is caught inside the single load: the store keeps its former list, and `follow`
    // lives on for the next signal.
    return waiting.pipe(
      tap(this.store.updateFriendshiplist),
      catchError(() => EMPTY),
    );
  }
}
