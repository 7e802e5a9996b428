/*
 * Brings the guest to the page of a friendship by one of two paths: socket frames in the China
 * edition, database records in the others. Both end in `show`, which opens a page only at the
 * outlet where the friendship was made. A record is removed after its page has opened and is
 * otherwise given back with `forget`; a frame has no record behind it.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, filter, map, mergeMap, take } from 'rxjs';
import { Edition } from '../../core/edition';
import { ResultPages } from '../../core/navigation/result-pages';
import { ChinaSocketService } from '../../core/realtime/china-socket.service';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { onEach } from '../../core/realtime/on-each';
import { Here } from '../../core/session/here';
import { sameId } from '../../core/session/session-store';
import { UnseenRecords } from '../../core/user/unseen-records';
import { UserLoader } from '../../core/user/user-loader';
import { FriendshipList } from './friendship-list';

/** A friendship that a gift has made. */
interface NewFriendship {
  location: string;
  /** Counts from 1. */
  tier: number;
  gift_worth: number;
  gifter_uid: string;
  gifter_name: string;
  gifter_picture: string;
  singer_uid: string;
  singer_name: string;
  singer_picture: string;
}

/** Opens the page of each new friendship, at the outlet where it was made. */
@Injectable()
export class NewFriendships {
  private readonly database = inject(RealtimeDatabase);
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly list = inject(FriendshipList);
  private readonly pages = inject(ResultPages);
  private readonly records = inject(UnseenRecords);
  private readonly socket = inject(ChinaSocketService);
  private readonly user = inject(UserLoader);
  private readonly tiers = this.edition.store.friendshipchestInfo;

  follow(uid: string): Observable<unknown> {
    return this.edition.is('china') ? this.announced() : this.recorded(uid);
  }

  /** What was made elsewhere waits until the guest is there again, and holds up no other. */
  private recorded(uid: string): Observable<unknown> {
    const all = dbPath('users', uid, 'newFriendship');
    // Each record waits by itself for the first list of tiers that is not empty, because `show`
    // looks up the chest there. `take(1)` lets a record through once, however often the tiers
    // change later.
    return this.records.at<NewFriendship>(all).pipe(
      mergeMap((record) =>
        this.tiers.pipe(
          filter((tiers) => tiers.length > 0),
          take(1),
          map(() => record),
        ),
      ),
      onEach(({ key, value }) => void this.showRecord(dbPath('users', uid, 'newFriendship', key), value)),
    );
  }

  private async showRecord(path: ReturnType<typeof dbPath>, friendship: NewFriendship): Promise<void> {
    // The removal waits for the page: a record whose page did not open stays in the database.
    if (await this.show(friendship)) await this.database.remove(path);
    else this.records.forget(path);
  }

  private announced(): Observable<unknown> {
    return this.socket.newFrames.pipe(
      filter(({ action }) => action === 'inappnotification'),
      map(({ data }) => data as { type?: string; data?: NewFriendship } | null),
      onEach((notice) => {
        // A frame does not wait for the tiers as a record does; while their list is empty it is
        // passed over.
        if (notice?.type === 'friendship' && notice.data && this.tiers.value.length)
          void this.show(notice.data);
      }),
    );
  }

  /** Whether its page has opened. */
  private async show(friendship: NewFriendship): Promise<boolean> {
    if (!sameId(friendship.location, this.here.location)) return false;
    // Tiers count from 1 and the list from 0, so tier 1 takes the entry at 0 and tier 3 the one at
    // 2.
    const chest = this.tiers.value[friendship.tier - 1];
    const page = this.edition.path('friendship-trigger');
    // Neither the list nor the rewards are awaited, so the page opens without waiting for them.
    this.list.load().subscribe();
    if (this.edition.is('international')) this.user.getAllRewardList();
    return this.pages.open(page, { ...friendship, chest });
  }
}
