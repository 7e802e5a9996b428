import { isOn } from '../core/is-on';
import { byDay } from '../core/records/by-day';
import { Switch } from '../core/records/settings';
import { SongReader, songLine } from '../shared/songs/song-cards';

/** What the guest has sung on one day. */
export interface SongDay<Song = SungSong> {
  /** A moment, or the text that the China backend has for it. */
  date: number | string;
  songs: Song[];
}

export interface SungSong {
  /** Of its result. */
  key: string;
  type?: string;
  song: string;
  time: number | string;
  marks: number;
  recorded: boolean;
}

/** The China backend tells less. */
export interface Recording extends SungSong {
  title: string;
  singer: string;
  date: number;
  /** The id of the outlet. */
  location: string;
}

export interface PersonalHistoryEntry {
  date: number;
  song: string;
  song_name?: string;
  singer_name?: string;
  type?: string;
  firebase_key: string;
  recorded?: Switch;
  marks?: number;
  location?: string;
}

/** The China backend sends the days itself. */
export interface SongHistoryGroup {
  song_date: string;
  lists: { firebase_key: string; song: string; time: string; total?: number }[];
}

/** The latest day first, and in each the latest song. */
export function songDays(history: PersonalHistoryEntry[], names: SongReader): SongDay<Recording>[] {
  const recording = (entry: PersonalHistoryEntry): Recording => ({
    key: entry.firebase_key,
    type: entry.type,
    song: songLine(entry, names),
    title: entry.song_name || names.title(entry.song),
    singer: entry.singer_name || names.singer(entry.song),
    date: entry.date,
    time: entry.date,
    marks: entry.marks ?? 0,
    recorded: isOn(entry.recorded),
    location: entry.location ?? '',
  });
  return byDay(history).map(({ date, records }) => ({ date, songs: records.map(recording) }));
}

export function chinaSongDays(groups: SongHistoryGroup[], names: SongReader): SongDay[] {
  return groups.map(({ song_date: date, lists }) => ({
    date,
    songs: lists.map(({ firebase_key: key, song, time, total = 0 }) => ({
      key,
      song: songLine({ song }, names),
      time,
      marks: total,
      recorded: false,
    })),
  }));
}
