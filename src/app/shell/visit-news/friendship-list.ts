import { Injectable, inject } from '@angular/core';
import { EMPTY, Observable, catchError, defer, filter, map, merge, of, switchMap, tap } from 'rxjs';
import { DabboService } from '../../core/helper/dabbo.service';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { FriendshipChest } from '../../core/records/people';
import { Here } from '../../core/session/here';
import { Languages } from '../../core/texts/languages';
import { resumed$ } from '../../device/app-state';

/** Keeps the store's list of the friendship chests that wait for the guest. */
@Injectable()
export class FriendshipList {
  private readonly backend = inject(Backend);
  private readonly edition = inject(Edition);
  private readonly helper = inject(DabboService);
  private readonly here = inject(Here);
  private readonly languages = inject(Languages);
  private readonly store = this.edition.store;

  /** At the start and whenever the app comes back, once the tiers are known. */
  follow(): Observable<unknown> {
    return merge(of(true), resumed$).pipe(
      switchMap(() => this.store.friendshipchestInfo),
      filter((tiers) => tiers.length > 0),
      switchMap(() => this.load()),
    );
  }

  load(): Observable<unknown> {
    const waiting = this.edition.is('china')
      ? this.ofChina()
      : defer(() => this.helper.getFriendship(this.here.location, this.helper.lang));
    return waiting.pipe(
      tap(this.store.updateFriendshiplist),
      catchError(() => EMPTY),
    );
  }

  private ofChina(): Observable<FriendshipChest[]> {
    const body = { language: this.languages.current() };
    const options = { here: true, verdict: 'needed' } as const;
    return this.backend
      .refresh<FriendshipChest[]>('/user/getFriendshipList', body, options)
      .pipe(
        map((chests) =>
          chests
            .filter(({ status, expiry }) => status === 'Pending' && expiry > Date.now())
            .toSorted((a, b) => a.expiry - b.expiry),
        ),
      );
  }
}
