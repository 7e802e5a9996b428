import { Injectable, computed, inject } from '@angular/core';
import { distinctUntilChanged, filter, map, switchMap } from 'rxjs';
import { Edition, EditionName } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { Dialogs } from '../../core/overlays/dialogs';
import { FollowEntry } from '../../core/records/people';
import { DataService } from '../../core/session/data.service';
import { Followed, followedIn } from './follow-entry';

/** A path, and the field that names the other guest. */
type Request = readonly [path: string, field: string];

/** How a page asks the backend to follow somebody, and no longer. */
export interface FollowRequests {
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

  readonly all = this.store.following.signal;
  readonly people = computed(() => this.all().flatMap(followedIn));

  constructor() {
    // The China edition's list comes with the sign-in.
    if (this.isChina) return;
    inject(DataService)
      .userInfo.pipe(
        map(({ uid }) => uid),
        distinctUntilChanged(),
        filter((uid) => !!uid),
        switchMap((userid) => this.backend.refresh<FollowEntry[]>('/api/getFollowing', { userid })),
      )
      .subscribe(this.store.updateFollowing);
  }

  includes(uid: string): boolean {
    return this.all().some(({ followid }) => followid === uid);
  }

  /** Shown as done at once, and taken back when the backend does not do it. */
  async likeUser(person: Followed, { waits, requests = this.usual }: FollowWay = {}): Promise<void> {
    if (this.includes(person.uid)) return;
    if (!waits) this.add(person);
    const isDone = await this.isDone(requests.follow, person.uid);
    if (isDone && waits) this.add(person);
    if (isDone) await this.tell('swal.You have followed this user');
    else this.remove(person.uid);
  }

  async unlikeUser(uid: string, { requests = this.usual }: FollowWay = {}): Promise<void> {
    const ended = this.store.following.value.filter(({ followid }) => followid === uid);
    this.remove(uid);
    if (await this.isDone(requests.unfollow, uid)) await this.tell('swal.You have unfollowed this user');
    else this.store.updateFollowing([...this.store.following.value, ...ended]);
  }

  /** Follows, or no longer. */
  toggle(person: Followed, way?: FollowWay): Promise<void> {
    return this.includes(person.uid) ? this.unlikeUser(person.uid, way) : this.likeUser(person, way);
  }

  private add({ uid: followid, name = '', picture = '' }: Followed): void {
    const self = this.edition.user.value;
    const whom = this.isChina
      ? {
          following_name: name,
          following_picture: picture,
          follower_name: self.name ?? '',
          follower_picture: self.picture ?? '',
        }
      : { json_agg: [{ name, picture }] };
    const entry: FollowEntry = { userid: self.uid ?? '', followid, date: Date.now(), ...whom };
    this.store.updateFollowing([...this.store.following.value, entry]);
  }

  private remove(uid: string): void {
    this.store.updateFollowing(this.store.following.value.filter(({ followid }) => followid !== uid));
  }

  private async isDone([path, field]: Request, uid: string): Promise<boolean> {
    const outcome = await this.backend.send(path, { [field]: uid }, { repeats: true });
    if (outcome.is !== 'accepted') this.dialogs.toast({ message: 'swal.Something Went Wrong' });
    return outcome.is === 'accepted';
  }

  private async tell(message: string): Promise<void> {
    this.dialogs.toast({ message, icon: 'checkmark-circle' });
  }
}
