import { isNative } from './platform';

/**
 * Hands a picture (a data URL) to the share sheet. A browser that has none, or refuses it, copies the picture:
 * the answer tells which. Rejects when the guest closes the sheet, and when neither worked.
 */
export async function sharePicture(dataUrl: string, fileName: string): Promise<'shared' | 'copied'> {
  const shared = await (isNative() ? shareOnPhone(dataUrl, fileName) : shareInBrowser(dataUrl, fileName));
  if (shared) return 'shared';
  const { Clipboard } = await import('@capacitor/clipboard');
  await Clipboard.write({ image: dataUrl });
  return 'copied';
}

/** The phone shares files, not data: the picture goes through the cache, which the system empties. */
async function shareOnPhone(dataUrl: string, path: string): Promise<true> {
  const { Directory, Filesystem } = await import('@capacitor/filesystem');
  const { Share } = await import('@capacitor/share');
  const data = dataUrl.slice(dataUrl.indexOf(',') + 1);
  const { uri } = await Filesystem.writeFile({ path, data, directory: Directory.Cache });
  await Share.share({ files: [uri] });
  return true;
}

async function shareInBrowser(dataUrl: string, fileName: string): Promise<boolean> {
  const picture = await (await fetch(dataUrl)).blob();
  const files = [new File([picture], fileName, { type: picture.type })];
  if (!navigator.canShare?.({ files })) return false;
  try {
    await navigator.share({ files });
    return true;
  } catch (error) {
    // The tap that allows it can be too long ago by the time the picture is drawn.
    if ((error as DOMException).name === 'NotAllowedError') return false;
    throw error;
  }
}
