/*
 * Turns the outlet's entries into song cards, with the type of each entry deciding whose names and
 * pictures the card carries.
 */
import { Singer, SongCard, SongReader, groupOf, songLine } from '../../shared/songs/song-cards';

/** A song of the night, as the outlet's list has it. */
interface DailyPerformanceEntry {
  date: number;
  song: string;
  type: string;
  name: string;
  picture?: string;
  name2?: string;
  picture2?: string;
  /** The singers of a group, as JSON text. */
  uids?: string;
  score?: number;
  gifter?: { picture: string }[];
  firebase_key: string;
  receiveruid: string;
}

/**
 * Adds the uid to the shared card, since the key alone is not enough to ask for a song's result.
 */
export interface TonightCard extends SongCard {
  uid: string;
}

/** The latest first. */
export function tonight(entries: DailyPerformanceEntry[], names: SongReader): TonightCard[] {
  // toSorted works on a copy, so the caller's array keeps its order.
  return entries
    .toSorted((a, b) => b.date - a.date)
    .map((entry) => ({
      key: entry.firebase_key,
      uid: entry.receiveruid,
      when: entry.date,
      song: songLine({ song: entry.song }, names),
      singers: singersOf(entry),
      score: entry.score ?? 0,
      supporters: (entry.gifter ?? []).map(({ picture }) => picture),
    }));
}

/**
 * A duet gives two singers even if the second has no name, which then is blank. Only a group has
 * its JSON text read, and an unknown type gives nobody.
 */
function singersOf({
  type,
  name,
  picture,
  name2 = '',
  picture2,
  uids = '',
}: DailyPerformanceEntry): Singer[] {
  const first = { name, picture };
  const second = { name: name2, picture: picture2 };
  if (type === 'single') return [first];
  if (type === 'duet' || type === 'duo') return [first, second];
  return type === 'multi' ? groupOf(uids) : [];
}
