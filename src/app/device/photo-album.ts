import { isNative } from './platform';

/**
 * Saves a picture (a data URL) into the phone's album of that name, which is made when it is missing. A browser
 * downloads it. The answer tells which of the three it was.
 */
export async function savePicture(
  dataUrl: string,
  fileName: string,
  album = 'KARVIO',
): Promise<'saved' | 'album made' | 'downloaded'> {
  if (!isNative()) {
    Object.assign(document.createElement('a'), { href: dataUrl, download: fileName }).click();
    return 'downloaded';
  }
  const { Media } = await import('@capacitor-community/media');
  const find = async () => (await Media.getAlbums()).albums.find(({ name }) => name === album);
  let found = await find();
  const missing = !found;
  if (missing) {
    await Media.createAlbum({ name: album });
    found = await find();
  }
  // The plugin adds the ending itself.
  const name = fileName.replace(/\.\w+$/, '');
  await Media.savePhoto({ path: dataUrl, albumIdentifier: found?.identifier, fileName: name });
  return missing ? 'album made' : 'saved';
}
