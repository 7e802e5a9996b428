import type { Song } from './songs.ts';
import type { World } from './world.ts';

/** Videos of the best matches. The app takes every address with "https" in it for one. */
export function videosOf(matches: Song[], { assetHost }: Pick<World, 'assetHost'>) {
  return matches.slice(0, 6).map(({ id, name, picture }) => ({
    type: 'youtube',
    id: `video-${id}`,
    name: name.replace('.mp4', ' (Official Video)'),
    path_display: `${assetHost}/videos/https/${id}`,
    path_thumbnail: picture,
  }));
}
