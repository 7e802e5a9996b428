/*
 * Holds the list of those the guest follows and changes it on demand. Outside China the list is
 * loaded whenever another uid signs in; it lives in the edition's store, and the signals here read
 * it from there. A change starts its request first and then hands the store both the new list and
 * the promise of the outcome, so that pages show it at once and a failure can undo it. Requests
 * about the same person go out one after another.
 */
import { Injectable, computed, inject } from '@angular/core';
import { EMPTY, Observable, distinctUntilChanged, map, switchMap } from 'rxjs';
import { Edition, EditionName } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { oneAfterAnother } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { FollowEntry } from '../../core/records/people';
import { DataService } from '../../core/session/data.service';
import { without } from '../../core/session/session-store';
import { Followed, followedIn } from './follow-entry';

/** A path, and the field that names the other guest. */
type Request = readonly [path: string, field: string];

/** How a page asks the backend to follow somebody, and no longer. */
export interface FollowRequests {
  /**
   * The field carries the uid of the person to be followed, whatever it is called: for "singer"
   * the international request is /api/likeUser with { followerid: "singer" }.
   */
  follow: Request;
  unfollow: Request;
}

interface FollowWay {
  /** Shows a follow only when the backend has taken it. */
  waits?: boolean;
  requests?: FollowRequests;
}

export const followRequests: Record<EditionName, FollowRequests> = {
  international: { follow: ['/api/likeUser', 'followerid'], unfollow: ['/api/unlikeUser', 'followerid'] },
  china: { follow: ['/user/likeUser', 'tofollow_uid'], unfollow: ['/user/unlikeUser', 'tounfollow_uid'] },
};

/** Whom the guest follows. */
@Injectable({ providedIn: 'root' })
export class Follows {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly isChina = this.edition.is('china');
  private readonly store = this.edition.store;
  private readonly usual = followRequests[this.edition.name];
  /**
   * isDone passes the uid as the key, so a follow and an unfollow of one person reach the backend
   * in the order of the taps.
   */
  private readonly inOrder = oneAfterAnother<boolean>();

  readonly all = this.store.following.signal;
  /**
   * Can be shorter than the list above: an entry with an empty json_agg gives no row here, yet
   * includes still counts that person as followed.
   */
  readonly people = computed(() => this.all().flatMap(followedIn));

  constructor() {
    // The China edition's list comes with the sign-in.
    if (this.isChina) return;
    // The record can be published again with the same uid, which must not load the list anew. When
    // the uid changes or goes, switchMap drops a load still under way, so a late answer cannot
    // fill the next guest's list.
    inject(DataService)
      .userInfo.pipe(
        map(({ uid }) => uid),
        distinctUntilChanged(),
        // Nobody gets the list of who was here before.
        switchMap((userid) => (userid ? this.load(userid) : EMPTY)),
      )
      .subscribe();
  }

  includes(uid: string): boolean {
    return this.all().some(({ followid }) => followid === uid);
  }

  /** Shown as done at once, and taken back when the backend does not do it. */
  async likeUser(person: Followed, { waits, requests = this.usual }: FollowWay = {}): Promise<void> {
    // Somebody already followed causes no request and no toast.
    if (this.includes(person.uid)) return;
    const entry = this.entryOf(person);
    // A function and not a finished list, so it can be applied to whatever list the store has at
    // that moment. An entry with the same followid goes first, which keeps each person in the list
    // once: [friend] becomes [friend, singer], and stays so when applied again.
    const follow = (people: FollowEntry[]) => [...without('followid', entry)(people), entry];
    const deed = this.isDone(requests.follow, person.uid);
    if (!waits) this.store.changeFollowing(follow, deed);
    if (!(await deed)) return;
    // Nothing was shown before, so there is no promise to pass along and nothing to take back.
    if (waits) this.store.changeFollowing(follow);
    this.tell('swal.You have followed this user');
  }

  /**
   * Sends the request even when the uid is not in the list, and takes no notice of `waits`: the
   * entry goes at once.
   */
  async unlikeUser(uid: string, { requests = this.usual }: FollowWay = {}): Promise<void> {
    const deed = this.isDone(requests.unfollow, uid);
    this.store.changeFollowing(without('followid', { followid: uid }), deed);
    if (await deed) this.tell('swal.You have unfollowed this user');
  }

  private load(userid: string): Observable<unknown> {
    return this.backend
      .refresh<FollowEntry[]>('/api/getFollowing', { userid })
      .pipe(this.store.loadFollowing((people) => people));
  }

  /** Follows, or no longer. */
  toggle(person: Followed, way?: FollowWay): Promise<void> {
    return this.includes(person.uid) ? this.unlikeUser(person.uid, way) : this.likeUser(person, way);
  }

  /**
   * Makes the entry that stands in the list until a load brings another. Its shape follows the
   * edition, and followedIn reads both: names directly in the entry for China, one profile in
   * json_agg elsewhere. That array must not be empty, or followedIn would leave the person out.
   */
  private entryOf({ uid: followid, name = '', picture = '' }: Followed): FollowEntry {
    const self = this.edition.user.value;
    const whom = this.isChina
      ? {
          following_name: name,
          following_picture: picture,
          follower_name: self.name ?? '',
          follower_picture: self.picture ?? '',
        }
      : { json_agg: [{ name, picture }] };
    return { userid: self.uid ?? '', followid, date: Date.now(), ...whom };
  }

  /**
   * Resolves to true only for an accepted request. Any other outcome shows the error toast here,
   * so callers just stop on false.
   */
  private isDone([path, field]: Request, uid: string): Promise<boolean> {
    return this.inOrder(uid, async () => {
      const { is } = await this.backend.send(path, { [field]: uid }, { repeats: true });
      if (is !== 'accepted') this.dialogs.toast({ message: 'swal.Something Went Wrong' });
      return is === 'accepted';
    });
  }

  private tell(message: string): void {
    this.dialogs.toast({ message, icon: 'checkmark-circle' });
  }
}
