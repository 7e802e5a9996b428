import { FoundFile } from '../song-files';
import { SongItem } from '../song-item';

/** Marks of the collections that a library file may come from. */
const tags = ['[NEWAY]', '[REDMR]', '[KNET]', '[台湾钱柜]', '[SHOWMUSIC]'];
const endOfWords = /[\uFF0D\u2014.:;?!~,`"&|()<>{}[\]\r\n/\\]/;

/** The library songs and the videos of a search, in the order of the service. */
export interface Found {
  library: SongItem[];
  youtube: SongItem[];
  /** Where the next page begins, while there is one. */
  cursor?: string;
}

export const nothingFound: Found = { library: [], youtube: [] };

/** Reads singer and title out of "Singer-Title.mp4"; a name without a dash is both. */
export function namesOf(fileName: string): Pick<SongItem, 'songName' | 'singerName'> {
  const singerName = fileName.split(/[-\uFF0D\u2014]/, 1)[0].trim();
  return { singerName, songName: titleOf(fileName) || singerName };
}

function titleOf(fileName: string): string {
  const [, rest = ''] = fileName.split(/[-\uFF0D]+/, 2);
  return tags.reduce((title, tag) => title.replace(tag, ''), rest.split('.', 1)[0]).trim();
}

/** How long the title is without what follows it, as in "Title (Live)". */
function wordCount(fileName: string): number {
  return titleOf(fileName).split(endOfWords, 1)[0].length;
}

/** Library songs with short titles first; those found by a word of their text come as bare paths. */
export function firstPage(matches: FoundFile[], byWords: { path: string }[]): Found {
  const files: FoundFile[] = once([
    ...matches,
    ...byWords.map(({ path }) => ({ name: path, path_display: path })),
  ]);
  // Videos keep their order.
  const lengths = new Map(files.map((file) => [file, isVideo(file) ? 0 : wordCount(lastPart(file.name))]));
  return songsOf(files.sort((a, b) => lengths.get(a)! - lengths.get(b)!));
}

export function songsOf(files: FoundFile[]): Found {
  return {
    library: files.filter((file) => !isVideo(file)).map((file) => songOf(file, lastPart(file.name))),
    youtube: files.filter(isVideo).map((file) => ({ ...songOf(file, file.name), video: file.path_display })),
  };
}

function isVideo({ type }: FoundFile): boolean {
  return type === 'youtube';
}

function songOf({ path_display, id, path_thumbnail }: FoundFile, fileName: string): SongItem {
  return { path_display, id, thumbnail: path_thumbnail ?? '', ...namesOf(fileName) };
}

/** The first of all songs with the same path. */
export function once<T extends { path_display: string }>(songs: T[]): T[] {
  const paths = new Set<string>();
  return songs.filter(({ path_display }) => !paths.has(path_display) && paths.add(path_display));
}

function lastPart(path: string): string {
  return path.slice(path.lastIndexOf('/') + 1);
}
