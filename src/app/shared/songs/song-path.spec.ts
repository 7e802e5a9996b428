/*
 * Checks that libraryPath undoes playerPath, and that a video address passes through both
 * unchanged.
 */
import { libraryPath, playerPath } from './song-path';

it('names a library song by its place on the player, and a video by its address', () => {
  expect(playerPath('/English/Ada-Moon.mp4')).toMatch(/^D:\/.+ K\/English\/Ada-Moon\.mp4$/);
  for (const path of ['/English/Ada-Moon.mp4', 'https://video.example/1'])
    expect(libraryPath(playerPath(path))).toBe(path);
});
