import type { Call } from '../../http/paths.ts';
import type { Song } from './songs.ts';

/** Videos of the best matches. The app takes every address with "https" in it for one. */
export function videosOf(matches: Song[], { world, words }: Pick<Call, 'world' | 'words'>) {
  return matches.slice(0, 6).map(({ id, name, picture }) => ({
    type: 'youtube',
    id: `video-${id}`,
    name: name.replace('.mp4', words(' (Official Video)', '（官方 MV）')),
    path_display: `${world.assetHost}/videos/https/${id}`,
    path_thumbnail: picture,
  }));
}
