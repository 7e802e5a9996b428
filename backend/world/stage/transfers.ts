import type { Tree } from '../../database/tree.ts';
import type { Person } from '../people/people.ts';
import { type QueuedSlot, type Queues, type SongOnStage, queuePath } from './queues.ts';

interface Offer extends QueuedSlot {
  giver: string;
}

/** Places in the queue that guests give to each other. The phones write and answer the offers in the database. */
export class Transfers {
  private readonly tree: Tree;
  private readonly queues: Queues;

  constructor(tree: Tree, queues: Queues) {
    this.tree = tree;
    this.queues = queues;
  }

  /** The offer that waits for an answer; of several, the one that the phone shows. */
  offerTo(receiver: Person): Offer | undefined {
    const offers = this.tree.get(`users/${receiver.uid}/invitation_slot`) ?? {};
    const pending = Object.entries(offers as Record<string, { slotId: string; status: string }>)
      .filter(([, { status }]) => status === 'pending')
      .at(-1);
    const queued = pending && this.queues.locate(pending[1].slotId);
    return queued?.slot.singers[0]?.uid === pending?.[0] && queued
      ? { giver: pending![0], ...queued }
      : undefined;
  }

  /** The receiver sings instead of the giver, who hears of it. */
  accept({ giver, outlet, slot }: Offer, receiver: Person, song: SongOnStage, theme?: number): void {
    this.queues.change(outlet, slot, { singers: [receiver], song, theme, refund: undefined });
    this.tree.remove(`users/${receiver.uid}/invitation_slot/${giver}`);
    this.tell(giver, receiver, 'accepted');
  }

  /** The giver keeps the slot, and may offer it again. */
  refuse({ giver, outlet, slot }: Offer, receiver: Person): void {
    this.tree.remove(`${queuePath(outlet)}/${slot.key}/transfer`);
    this.tree.set(`users/${receiver.uid}/invitation_slot/${giver}/status`, 'rejected');
    this.tell(giver, receiver, 'rejected');
  }

  private tell(giver: string, { uid }: Person, status: string): void {
    const followUp = `users/${giver}/pending_slot/${uid}`;
    if (this.tree.get(followUp)) this.tree.set(`${followUp}/status`, status);
  }
}
