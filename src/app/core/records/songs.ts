/** One song as the China backend gives it; which fields there are depends on the request. */
export interface ChinaSongEntry {
  path?: string;
  path_display?: string;
  /** "youtube" for a video, whose address is `dropbox`. */
  type?: string;
  dropbox?: string;
  thumbnail?: string;
  songName: string;
  singerName: string;
}

/** A shelf of songs, as the China store keeps it for the page that shows all of it. */
export interface ChinaSongCategory {
  id: number | string;
  category: string;
  lists: ChinaSongEntry[];
  /** Of the evening that the songs are from. */
  photos?: string[];
}
