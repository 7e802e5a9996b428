import { Recording, SongDay } from '../song-days';

/** What has the keyword in its title or in its singer's name; days without any are left out. */
export function daysMatching(days: SongDay<Recording>[], keyword: string): SongDay<Recording>[] {
  const wanted = keyword.trim().toLowerCase();
  return days
    .map(({ date, songs }) => ({
      date,
      songs: songs.filter(({ title, singer }) =>
        [title, singer].some((name) => name.toLowerCase().includes(wanted)),
      ),
    }))
    .filter(({ songs }) => songs.length);
}
