/*
 * Answers pending invitations for those people of the house whom no phone reaches. Each change
 * under the users branch leads to a pass over all its records, and a set of names remembers what
 * has been taken up already. The answer comes after a delay in which the record may change, so it
 * is compared with the tree again before anything is written. Duets are settled in the tree
 * directly, slots through the transfers.
 */
import type { Person } from './people.ts';
import { songsOf } from '../songs/shelves.ts';
import type { Transfers } from '../stage/transfers.ts';
import type { World } from '../world.ts';

export type Decision = 'yes' | 'no' | 'none';

/** They never sing with others. */
const shy = ['my-07', 'cn-07'];
/** The phones let an answered invitation stand for so long. */
const removedAfter = 3000;

interface Invitation {
  status: string;
  date: number;
}

interface Records {
  invitations?: Record<string, Invitation>;
  invitation_slot?: Record<string, Invitation>;
}

/** The people of the house answer invitations to duets and offers of slots, after thinking for a moment. */
export class Answers {
  /** A test can decide for all of them. */
  order: { answer?: Decision; after?: number } = {};
  private readonly world: World;
  private readonly transfers: Transfers;
  private readonly seen = new Set<string>();
  private unwatch?: () => void;

  constructor(world: World, transfers: Transfers) {
    this.world = world;
    this.transfers = transfers;
  }

  start(): void {
    this.unwatch ??= this.world.tree.on('users', (users) => {
      for (const [uid, records] of Object.entries((users ?? {}) as Record<string, Records>)) {
        const invitee = this.world.people.whoever(uid);
        if (invitee && this.world.guests.isOfHouse(invitee)) this.read(invitee, records);
      }
    });
  }

  /**
   * Ends the watching only; nothing here cancels an answer that is already scheduled.
   */
  stop(): void {
    this.unwatch?.();
    this.unwatch = undefined;
  }

  /** Calls back with the answer; never when there is none. */
  ask({ uid }: Person, callback: (agrees: boolean) => void): void {
    const answer = this.order.answer ?? (shy.includes(uid) ? 'no' : 'yes');
    if (answer === 'none') return;
    // An ordered delay of 0 counts too, since only a missing one falls back to chance.
    const after = this.order.after ?? this.world.chance.whole(2500, 5000);
    this.world.later(after, () => callback(answer === 'yes'));
  }

  private read(invitee: Person, { invitations = {}, invitation_slot = {} }: Records): void {
    const { tree, chance, songs } = this.world;
    for (const [from, duet] of this.unseen(`${invitee.uid}/invitations`, invitations)) {
      const path = `users/${invitee.uid}/invitations/${from}`;
      this.ask(invitee, (agrees) => {
        if (!this.stands(path, duet)) return;
        const status = agrees ? 'approve' : 'reject';
        tree.set(`${path}/status`, status);
        this.world.later(removedAfter, () => this.stands(path, { ...duet, status }) && tree.remove(path));
      });
    }
    for (const [from, slot] of this.unseen(`${invitee.uid}/invitation_slot`, invitation_slot)) {
      const path = `users/${invitee.uid}/invitation_slot/${from}`;
      this.ask(invitee, (agrees) => {
        const offer = this.stands(path, slot) && this.transfers.offerTo(invitee);
        if (!offer) return;
        if (agrees)
          return this.transfers.accept(offer, invitee, chance.pick(songsOf(invitee.country, songs)));
        this.transfers.refuse(offer, invitee);
        // The record goes only if it reads 'rejected' by then; a declined duet reads 'reject'
        // instead.
        this.world.later(
          removedAfter,
          () => this.stands(path, { ...slot, status: 'rejected' }) && tree.remove(path),
        );
      });
    }
  }

  /**
   * Marks an invitation while filtering, before its answer, because a later change under users
   * brings the same record here again. The date is part of the name, so a new invitation from the
   * same sender is taken up.
   */
  private unseen(place: string, invitations: Record<string, Invitation>): [string, Invitation][] {
    return Object.entries(invitations).filter(([from, { status, date }]) => {
      const name = `${place}/${from} ${date}`;
      if (status !== 'pending' || this.seen.has(name)) return false;
      this.seen.add(name);
      return true;
    });
  }

  /**
   * The date tells the invitation that was asked about from a newer one by the same sender.
   */
  private stands(path: string, { status, date }: Invitation): boolean {
    const now = this.world.tree.get(path) as unknown as Invitation | null;
    return now?.status === status && now.date === date;
  }
}
