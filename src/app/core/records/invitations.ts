/** One guest asks another to sing along: `users/<invitee>/invitations/<inviter>`. */
export interface DuetInvitation {
  /** Of the one who asks, as the other person fields. */
  uid: string;
  name: string;
  picture?: string;
  rank?: string;
  /** The song's path. */
  song: string;
  date: number;
  status: 'pending' | 'approve' | 'reject';
}

/** A queued slot offered to another guest, for the one who gets it: `users/<receiver>/invitation_slot/<giver>`. */
export interface SlotTransferInvitation {
  /** Of the giver, as the other person fields. */
  uid: string;
  name: string;
  picture?: string;
  rank?: string;
  /** The key of the queue entry. */
  slotId: string;
  date: number;
  status: 'pending' | 'rejected';
}

/** What became of the offer, for the giver: `users/<giver>/pending_slot/<receiver>`. */
export interface PendingSlot {
  /** Of the receiver. */
  name: string;
  picture?: string;
  receive_uid: string;
  from_uid: string;
  slotId: string;
  date: number;
  status: 'pending' | 'accepted' | 'rejected';
}
