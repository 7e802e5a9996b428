import { singersOf } from '../outlet/slot-kinds';

export interface Singer {
  uid?: string;
  name: string;
  picture?: string;
}

/** A song that somebody has sung. */
export interface SongCard {
  /** Of its result. */
  key: string;
  type?: string;
  /** A moment, or the text that the China backend has for it. */
  when: number | string;
  song: string;
  singers: Singer[];
  /** Uid of the first of them, where the backend tells. */
  singer?: string;
  score: number;
  /** Pictures of those who gave gifts. */
  supporters: string[];
}

/** A performance as the international backend lists it. */
export interface PerformanceRecordEntry {
  date: number;
  song: string;
  song_name?: string;
  singer_name?: string;
  type: string;
  receiver?: Singer[];
  score?: number;
  gifter?: { picture: string }[];
  /** The singers of a group, as JSON text. */
  uids?: string;
  firebase_key: string;
}

/** The same in the China edition, whose dates are texts. */
export interface ChinaTopHistoryEntry {
  firebase_key: string;
  song_date: string;
  time: string;
  song: string;
  slot: string;
  singers?: Singer[];
  total?: number;
  receivers?: string[];
}

/** Reads the singer and the title from the path of a song. */
export interface SongReader {
  singer(path?: string): string;
  title(path?: string): string;
}

/** The latest first. */
export function songCards(records: PerformanceRecordEntry[], names: SongReader): SongCard[] {
  return [...records]
    .sort((a, b) => b.date - a.date)
    .map((record) => ({
      key: record.firebase_key,
      type: record.type,
      when: record.date,
      song: songLine(record, names),
      singers: (record.uids ? groupOf(record.uids) : (record.receiver ?? [])).slice(
        0,
        singersOf(record.type) ?? 1,
      ),
      singer: record.receiver?.[0]?.uid,
      score: record.score ?? 0,
      supporters: (record.gifter ?? []).slice(0, 3).map(({ picture }) => picture),
    }));
}

/** In the order received. */
export function chinaSongCards(records: ChinaTopHistoryEntry[], names: SongReader): SongCard[] {
  return records.map((record) => ({
    key: record.firebase_key,
    when: `${record.song_date} · ${record.time}`,
    song: songLine(record, names),
    singers: (record.singers ?? []).slice(0, singersOf(record.slot) ?? 1),
    score: record.total ?? 0,
    supporters: (record.receivers ?? []).slice(0, 3),
  }));
}

/** "Singer - Title", by the backend's names or by the path. */
export function songLine(
  record: { song: string; song_name?: string; singer_name?: string },
  names: SongReader,
): string {
  const singer = record.singer_name || names.singer(record.song);
  return `${singer} - ${record.song_name || names.title(record.song)}`;
}

/** The singers of a group; nobody when the text cannot be read. */
export function groupOf(uids: string): Singer[] {
  try {
    const singers: unknown = JSON.parse(uids);
    return Array.isArray(singers) ? singers.map(({ singer, picture }) => ({ name: singer, picture })) : [];
  } catch {
    return [];
  }
}
