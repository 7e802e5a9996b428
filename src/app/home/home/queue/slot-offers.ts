import { arrowUp, close, giftOutline, musicalNotes } from 'ionicons/icons';
import { StageEntry } from '../../../shared/outlet/stage-entry';
import { QueueRow } from './home-queue';
import { SlotActions } from '../slot-actions/slot-actions';

/** Whose phone it is, and what the outlet lets its guests do. */
export interface QueueTerms {
  uid?: string;
  international: boolean;
  /** Songs may be moved up the queue. */
  arranges: boolean;
  /** Everybody may open everybody's options. */
  shared: boolean;
  /** Whom the guest has offered their places, by the entry's key. */
  offered: ReadonlyMap<string, string>;
}

export interface Offer {
  label: string;
  icon: string;
  fits(row: QueueRow, terms: QueueTerms): boolean;
  start(actions: SlotActions, entry: StageEntry): Promise<unknown>;
}

/** What can be done with a queued song, in the order of its buttons. */
export const offers: Offer[] = [
  {
    label: 'home2.Change',
    icon: musicalNotes,
    fits: ({ entry }) => entry.kind !== 'party',
    start: (actions, entry) => actions.changeSong(entry),
  },
  {
    label: 'home2.Cut Queue',
    icon: arrowUp,
    fits: ({ first }, { international, arranges }) => international && arranges && !first,
    start: (actions, entry) => actions.moveFront(entry),
  },
  {
    label: 'home2.Give Slot',
    icon: giftOutline,
    fits: ({ entry }, { international, uid }) => international && isOwn(entry, uid) && !entry.transfer,
    start: (actions, entry) => actions.giveSlot(entry),
  },
  {
    label: 'home2.Cancel song',
    icon: close,
    fits: () => true,
    start: (actions, entry) => actions.cancelSong(entry),
  },
];

/** Only the first singer of a duet decides about it. */
export function hasOptions(entry: StageEntry, { uid, international, shared }: QueueTerms): boolean {
  return entry.look === 'singers' && (isOwn(entry, uid) || (international && shared));
}

export function isOwn({ performers }: StageEntry, uid?: string): boolean {
  return !!uid && performers[0]?.uid === uid;
}
