import { loadPicture } from '../../device/picture';

export interface Size {
  width: number;
  height: number;
}

/** Fits a picture into a square, also a smaller one, which grows. */
export function fitted({ width, height }: Size, side: number): Size {
  const scale = Math.min(side / width, side / height);
  return { width: width * scale, height: height * scale };
}

/** Bounds a wide picture by its width and any other by its height; a smaller one stays. */
export function bounded({ width, height }: Size, maxWidth: number, maxHeight: number): Size {
  const scale =
    width > height && width > maxWidth ? maxWidth / width : height > maxHeight ? maxHeight / height : 1;
  return { width: width * scale, height: height * scale };
}

/** Draws a picture anew and resolves it as a data URL; rejects when the source is no picture. */
export async function redraw(
  source: string,
  resize: (size: Size) => Size,
  type: string,
  quality?: number,
): Promise<string> {
  const image = await loadPicture(source);
  const { width, height } = resize({ width: image.naturalWidth, height: image.naturalHeight });

  const canvas = document.createElement('canvas');
  canvas.width = Math.max(1, Math.round(width));
  canvas.height = Math.max(1, Math.round(height));
  const brush = canvas.getContext('2d')!;
  if (type === 'image/jpeg') {
    // JPEG has no transparency and would turn it black.
    brush.fillStyle = '#fff';
    brush.fillRect(0, 0, canvas.width, canvas.height);
  }
  brush.drawImage(image, 0, 0, canvas.width, canvas.height);
  return canvas.toDataURL(type, quality);
}

export const base64Of = (dataUrl: string) => dataUrl.slice(dataUrl.indexOf(',') + 1);

/** The bytes of the picture that a data URL holds. */
export const sizeOf = (dataUrl: string) => atob(base64Of(dataUrl)).length;

export const megabytes = (bytes: number) => bytes / 1_048_576;
