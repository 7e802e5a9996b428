import { Injectable, inject } from '@angular/core';
import { distinctUntilChanged, filter, map, switchMap } from 'rxjs';
import { apiBaseUrl } from '../../../environments/environment';
import { Dialogs } from '../../core/overlays/dialogs';
import { Backend } from '../../core/http/backend';
import { FollowEntry } from '../../core/records/people';
import { DataService } from '../../core/session/data.service';

/** Whom the guest follows. International edition. */
@Injectable({ providedIn: 'root' })
export class Follows {
  private readonly data = inject(DataService);
  private readonly dialogs = inject(Dialogs);
  private readonly backend = inject(Backend);
  private readonly following = this.data.following.signal;

  constructor() {
    // Once for everybody who signs in.
    this.data.userInfo
      .pipe(
        map(({ uid }) => uid),
        distinctUntilChanged(),
        filter((uid) => !!uid),
        switchMap((userid) =>
          this.backend.refresh<FollowEntry[]>(`${apiBaseUrl}/api/getFollowing`, { userid }),
        ),
        filter((rows) => Array.isArray(rows)),
      )
      .subscribe((rows) => this.data.updateFollowing(rows));
  }

  includes(uid: string): boolean {
    return this.following().some(({ followid }) => followid === uid);
  }

  /** Shown as done at once, and taken back when the backend does not do it. */
  async likeUser(uid: string): Promise<void> {
    if (this.includes(uid)) return;
    const userid = this.data.userInfo.value.uid ?? '';
    this.data.updateFollowing([...this.following(), { userid, followid: uid, date: Date.now() }]);
    if (await this.isDone('/api/likeUser', uid)) await this.tell('swal.You have followed this user');
    else this.remove(uid);
  }

  async unlikeUser(uid: string): Promise<void> {
    if (!(await this.isDone('/api/unlikeUser', uid))) return;
    this.remove(uid);
    await this.tell('swal.You have unfollowed this user');
  }

  private remove(uid: string): void {
    this.data.updateFollowing(this.following().filter(({ followid }) => followid !== uid));
  }

  private async isDone(path: string, followerid: string): Promise<boolean> {
    return (await this.backend.send(apiBaseUrl + path, { followerid })).is === 'accepted';
  }

  private tell(text: string): Promise<void> {
    return this.dialogs.message({ icon: 'success', text });
  }
}
