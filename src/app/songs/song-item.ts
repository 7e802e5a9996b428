/** One song as the song pages show it. */
export interface SongItem {
  /** The library path, or the address of a video. */
  path_display: string;
  songName: string;
  singerName: string;
  /** Empty where the song has no picture of its own. */
  thumbnail: string;
  /** The library file; songs of a history, of a video or found by a word of the text have none. */
  id?: string;
  /** Where a video is to be seen. */
  video?: string;
}

/** A titled row of songs. */
export interface SongShelf {
  id: string | number;
  /** A translation key, or the title as the backend gives it. */
  title: string;
  list: SongItem[];
  /** Of the evening that the songs are from. */
  photos?: string[];
}

/** The songs in a list or record of a service. An odd one is left out. */
export function songsIn<T>(
  entries: Record<string, T> | T[] | null | undefined,
  read: (entry: T) => SongItem,
) {
  return Object.values(entries ?? {}).flatMap((entry) => {
    try {
      const song = read(entry);
      return [song.path_display, song.songName].every((text) => typeof text === 'string') ? [song] : [];
    } catch {
      return [];
    }
  });
}
