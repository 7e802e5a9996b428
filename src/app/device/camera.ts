import type { MediaResult } from '@capacitor/camera';
import { draw, loadPicture } from './picture';
import { isNative } from './platform';

export interface PhotoPrompt {
  header: string;
  camera: string;
  library: string;
  cancel: string;
}

export interface PhotoOptions {
  /** Of the JPEG, 0 to 100. */
  quality?: number;
  /** Whether a phone lets the guest crop the picture. */
  edit?: boolean;
  /** The longest that a side may be, in pixels; without it, what a crowded network can carry. */
  longest?: number;
}

/** Lets the guest take a photo or choose one. Gives a JPEG in Base64; rejects when the guest cancels. */
export async function choosePhoto(prompt: PhotoPrompt, options: PhotoOptions = {}): Promise<string> {
  const { askSource } = await import('./photo-source');
  const take = (await askSource(prompt)) === 'camera';
  const editable = (options.edit ?? true) ? 'in-app' : 'no';
  if (isNative()) {
    const { Camera } = await import('@capacitor/camera');
    const photo = take
      ? await Camera.takePhoto({ editable })
      : (await Camera.chooseFromGallery({ editable })).results[0];
    return fromPhone(photo, options);
  }
  const { chooseFiles, takeWithCamera } = await import('./browser-photos');
  return toJpeg(take ? await takeWithCamera(prompt) : (await chooseFiles(false))[0], options);
}

/** The same for up to `limit` pictures of the library. */
export async function choosePhotos(limit: number, options: PhotoOptions = {}): Promise<string[]> {
  if (isNative()) {
    const { Camera } = await import('@capacitor/camera');
    const { results } = await Camera.chooseFromGallery({ allowMultipleSelection: true, limit });
    return Promise.all(results.slice(0, limit).map((photo) => fromPhone(photo, options)));
  }
  const { chooseFiles } = await import('./browser-photos');
  return Promise.all((await chooseFiles(true)).slice(0, limit).map((photo) => toJpeg(photo, options)));
}

/** The plugin leaves a copy with the app, be it of somebody's papers. What lies in the album stays there. */
async function fromPhone({ uri = '', webPath }: MediaResult, options: PhotoOptions): Promise<string> {
  try {
    return await toJpeg(webPath, options);
  } finally {
    const { Filesystem } = await import('@capacitor/filesystem');
    if (/^file:.*\/(tmp|cache)\//.test(uri))
      await Filesystem.deleteFile({ path: uri }).catch(() => undefined);
  }
}

/** Whether there is no photo because the guest does not let the app use the camera. */
export function isCameraRefused(error: unknown): boolean {
  const { code, name } = error as { code?: string; name?: string };
  return code === 'OS-PLUG-CAMR-0003' || name === 'NotAllowedError';
}

/** Phones give photos in several formats, some turned by a note in the file. Everyone can show what comes out. */
async function toJpeg(url = '', { quality = 90, longest = 1600 }: PhotoOptions): Promise<string> {
  try {
    const jpeg = draw(await loadPicture(url), longest).toDataURL('image/jpeg', quality / 100);
    return jpeg.slice(jpeg.indexOf(',') + 1);
  } finally {
    URL.revokeObjectURL(url);
  }
}
