import { ApiReply, accepted } from '../core/http/api-reply';
import { SongQueueItem } from '../core/records/outlet';
import { Franchise } from '../core/records/settings';
import { SvipLevel } from '../core/records/user';
import { SlotKind } from '../shared/outlet/slot-kinds';

interface Tables {
  outlets: Franchise[];
  location: string | null;
  svipTable: SvipLevel[];
  level?: number;
}

/** How many songs the guest may have in the queue: the outlet's number, and more for the SVIP level. */
export function queueLimit({ outlets, location, svipTable, level }: Tables): number {
  const ofOutlet = outlets.find(({ id }) => id === location)?.songlimit ?? 0;
  const ofLevel = svipTable.find((entry) => entry.level === level)?.songLimit ?? 1;
  return Number(ofOutlet) + (svipTable.length ? Number(ofLevel) : 0);
}

/** Entries of every kind count, gift slots too. */
export function songsInQueue(queue: Pick<SongQueueItem, 'singeruid'>[], uid: string): number {
  return queue.filter(({ singeruid }) => singeruid === uid).length;
}

/** The China backend's answer to whether a song may be booked now. */
export interface MicCheck extends ApiReply {
  /** "micclose" when the outlet's microphone is closed. */
  type?: string;
  /** Why not, as translation keys. */
  data?: { title?: string; description?: string };
}

/** A gift slot is booked for later: only a closed microphone stands in its way. */
export function mayBook(check: MicCheck, kind: SlotKind): boolean {
  return accepted(check) || (kind === 'gift' && check.type !== 'micclose');
}
