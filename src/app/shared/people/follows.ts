import { Injectable, computed, inject } from '@angular/core';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { Dialogs } from '../../core/overlays/dialogs';
import { FollowEntry } from '../../core/records/people';
import { soundRecords } from '../../core/records/sound-records';
import { ChinaDataService } from '../../core/session/china-data.service';
import { DataService } from '../../core/session/data.service';

export interface Followed {
  uid: string;
  name?: string;
  picture?: string;
}

/** Whom the guest follows. The editions keep it in their own ways: internationally as uids, in China as entries. */
@Injectable({ providedIn: 'root' })
export class Follows {
  private readonly backend = inject(Backend);
  private readonly china = inject(ChinaDataService);
  private readonly data = inject(DataService);
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly isChina = this.edition.is('china');

  private readonly uids = computed(() =>
    this.isChina
      ? soundRecords<FollowEntry>(this.china.following.signal()).map(({ followid }) => followid)
      : this.data.following.signal(),
  );

  includes(uid: string): boolean {
    return this.uids().includes(uid);
  }

  /** The China shell keeps its list. Without an answer, the list stays as it is known. */
  load(): void {
    const userid = this.edition.user.value.uid;
    if (this.isChina || !userid) return;
    this.backend
      .refresh<unknown[]>('/api/getFollowering', { userid }, { verdict: 'ignored' })
      .subscribe((uids) => this.data.updateFollowing(uids.filter((uid) => typeof uid === 'string')));
  }

  /** Shown as done at once, and taken back when the backend does not do it. */
  async likeUser(person: Followed): Promise<void> {
    if (this.includes(person.uid)) return;
    this.add(person);
    const [path, field] = this.isChina ? ['/user/likeUser', 'tofollow_uid'] : ['/api/likeUser', 'followerid'];
    if (await this.isDone(path, { [field]: person.uid })) await this.tell('swal.You have followed this user');
    else this.remove(person.uid);
  }

  async unlikeUser(uid: string): Promise<void> {
    const [path, field] = this.isChina
      ? ['/user/unlikeUser', 'tounfollow_uid']
      : ['/api/unlikeUser', 'followerid'];
    if (!(await this.isDone(path, { [field]: uid }))) return;
    this.remove(uid);
    await this.tell('swal.You have unfollowed this user');
  }

  private add({ uid: followid, name = '', picture = '' }: Followed): void {
    if (!this.isChina) return this.data.updateFollowing([...this.data.following.value, followid]);
    const self = this.edition.user.value;
    const entry: FollowEntry = {
      userid: self.uid ?? '',
      followid,
      following_name: name,
      following_picture: picture,
      follower_name: self.name ?? '',
      follower_picture: self.picture ?? '',
    };
    this.china.updateFollowing([...this.china.following.value, entry]);
  }

  private remove(uid: string): void {
    this.data.updateFollowing(this.data.following.value.filter((other) => other !== uid));
    this.china.updateFollowing(this.china.following.value.filter(({ followid }) => followid !== uid));
  }

  private async isDone(path: string, body: object): Promise<boolean> {
    const outcome = await this.backend.send(path, body);
    if (outcome.is !== 'accepted') this.dialogs.toast({ message: 'swal.Something Went Wrong' });
    return outcome.is === 'accepted';
  }

  private async tell(message: string): Promise<void> {
    this.dialogs.toast({ message, icon: 'checkmark-circle', position: 'bottom' });
  }
}
