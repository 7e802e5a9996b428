import { StageEntry } from '../../../shared/outlet/stage-entry';

/** Stands where the next gift slot would enter the queue. */
export const giftSlotEntry: StageEntry = {
  key: '',
  type: 'gslot',
  kind: 'gift',
  card: 'none',
  look: 'open',
  performers: [],
  song: '',
  byGifts: false,
  singingPass: false,
  repeated: false,
};

/** How many entries must follow the last gift slot before another is offered, whatever the spacing. */
const leastBehind = 3;

/** The queue, stage included, with the place of the next gift slot: `spacing` entries after the last one. */
export function withGiftSlot(queue: StageEntry[], spacing: number): StageEntry[] {
  const last = queue.findLastIndex(({ byGifts }) => byGifts);
  const behind = queue.length - 1 - last;
  const enough = last < 0 && behind >= spacing;
  if (!enough && behind < leastBehind) return queue;
  return queue.toSpliced(last + 1 + Math.min(spacing, behind), 0, giftSlotEntry);
}

const topSvipLevel = 5;

/** The second song that a singer of the highest SVIP level has in the queue; a third is not marked. */
export function repeatedKeys(queue: StageEntry[]): Set<string> {
  const counts = new Map<string, number>();
  const repeated = new Set<string>();
  for (const { key, type, performers } of queue) {
    const [singer] = performers;
    if (singer?.svipLevel !== topSvipLevel || !['single', 'duet'].includes(type)) continue;
    const count = (counts.get(singer.uid) ?? 0) + 1;
    counts.set(singer.uid, count);
    if (count === 2) repeated.add(key);
  }
  return repeated;
}
