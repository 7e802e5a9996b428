import { ChinaSongEntry } from '../core/records/songs';
import { SongItem } from './song-item';

/** The shelf of the songs that the guest has sung. */
export const historyShelf = 0;

export function chinaSong(entry: ChinaSongEntry): SongItem {
  return {
    path_display: entry.path_display ?? entry.path ?? entry.dropbox ?? '',
    songName: entry.songName,
    singerName: entry.singerName,
    thumbnail: entry.thumbnail ?? '',
    video: entry.type === 'youtube' ? entry.dropbox : undefined,
  };
}
