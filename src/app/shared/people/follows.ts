import { Injectable, inject } from '@angular/core';
import { apiBaseUrl } from '../../../environments/environment';
import { Dialogs } from '../../core/overlays/dialogs';
import { Backend } from '../../core/http/backend';
import { DataService } from '../../core/session/data.service';

/** Whom the guest follows, by uid. International edition. */
@Injectable({ providedIn: 'root' })
export class Follows {
  private readonly data = inject(DataService);
  private readonly dialogs = inject(Dialogs);
  private readonly backend = inject(Backend);
  private readonly following = this.data.following.signal;

  includes(uid: string): boolean {
    return this.following().includes(uid);
  }

  /** Shown as done at once, and taken back when the backend does not do it. */
  async likeUser(uid: string): Promise<void> {
    if (this.includes(uid)) return;
    this.data.updateFollowing([...this.following(), uid]);
    if (await this.isDone('/api/likeUser', uid)) await this.tell('swal.You have followed this user');
    else this.remove(uid);
  }

  async unlikeUser(uid: string): Promise<void> {
    if (!(await this.isDone('/api/unlikeUser', uid))) return;
    this.remove(uid);
    await this.tell('swal.You have unfollowed this user');
  }

  private remove(uid: string): void {
    this.data.updateFollowing(this.following().filter((other) => other !== uid));
  }

  private async isDone(path: string, followerid: string): Promise<boolean> {
    return (await this.backend.send(apiBaseUrl + path, { followerid })).is === 'accepted';
  }

  private tell(text: string): Promise<void> {
    return this.dialogs.message({ icon: 'success', text });
  }
}
