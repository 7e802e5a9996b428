import { playerLibraryRoot } from '../../../environments/constants';

/** Where the outlet's player finds a song: a library song lies under its root, a video at its own address. */
export function playerPath(song: string): string {
  return song.includes('https') ? song : playerLibraryRoot + song;
}

/** The same song as the library names it. */
export function libraryPath(path: string): string {
  return path.includes('https') ? path : path.replace(playerLibraryRoot, '');
}
