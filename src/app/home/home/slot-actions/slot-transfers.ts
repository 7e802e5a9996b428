import { Injectable, inject } from '@angular/core';
import { blankPicture } from '../../../../environments/environment';
import { RealtimeDatabase, serverTime } from '../../../core/realtime/database';
import { dbPath } from '../../../core/realtime/database-path';
import { PendingSlot } from '../../../core/records/invitations';
import { SongQueueItem } from '../../../core/records/outlet';
import { Here } from '../../../core/session/here';
import { Guest } from '../../../core/user/guest';
import { isConnected } from '../../../device/network';

export interface Receiver {
  uid: string;
  name?: string;
  picture?: string;
}

/** The records by which guests offer each other their slots: a mark on the queue entry, and one for each of them. */
@Injectable({ providedIn: 'root' })
export class SlotTransfers {
  private readonly database = inject(RealtimeDatabase);
  private readonly guest = inject(Guest);
  private readonly here = inject(Here);

  /** False when the slot is no longer the guest's to give, or nobody can be told. */
  async offer(slotId: string, receiver: Receiver): Promise<boolean> {
    if (!isConnected()) return false;
    const { uid = '', name = '', rank = '' } = this.guest.user();
    const picture = this.guest.user().picture || blankPicture;
    const invitation = dbPath('users', receiver.uid, 'invitation_slot', uid);
    const followUp = dbPath('users', uid, 'pending_slot', receiver.uid);
    const former = await this.database.get<PendingSlot>(followUp);

    if (!(await this.mark(slotId, { uid, name, picture }))) return false;
    const offer = { slotId, date: serverTime, status: 'pending' };
    try {
      await this.database.set(invitation, { ...offer, uid, name, picture, rank });
    } catch (error) {
      await this.unmark(slotId);
      throw error;
    }
    // There is one offer between the same two guests: this one has taken the place of the former.
    if (former?.status === 'pending' && former.slotId !== slotId) await this.unmark(former.slotId);
    await this.database.set(followUp, {
      ...offer,
      name: receiver.name ?? '',
      picture: receiver.picture || blankPicture,
      receive_uid: receiver.uid,
      from_uid: uid,
    });
    return true;
  }

  /** In one step with the look at the entry: a mark on one that has left the queue would bring it back, empty. */
  private async mark(
    slotId: string,
    giver: { uid: string; name: string; picture: string },
  ): Promise<boolean> {
    const transfer = {
      date: serverTime,
      ori_uid: giver.uid,
      ori_name: giver.name,
      ori_pic: giver.picture,
      transfer_status: 'pending',
    };
    let sent = false;
    const step = () =>
      this.database.transaction<object>(this.entry(slotId), (entry) => {
        // A phone that does not know the entry yet asks with null, and is told.
        if (!entry) return entry;
        const { singeruid, transfer: marked } = entry as SongQueueItem;
        if (sent && marked?.ori_uid === giver.uid) return entry;
        if (marked || singeruid !== giver.uid) return undefined;
        sent = true;
        return { ...entry, transfer };
      });
    // A connection that is lost ends the step, done or not. The next one may meet its own mark.
    const { committed, value } = await step().catch(step);
    return committed && !!value;
  }

  private unmark(slotId: string): Promise<void> {
    return this.database.remove(this.entry(slotId, 'transfer'));
  }

  private entry(slotId: string, ...field: string[]) {
    return this.here.ofOutlet('SongList', slotId, ...field);
  }
}
