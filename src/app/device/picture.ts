export async function loadPicture(url: string): Promise<HTMLImageElement> {
  const picture = new Image();
  picture.src = url;
  await picture.decode();
  return picture;
}

/** Resolves when a picture can be shown, or cannot, or takes too long: what opens with it has its full height then. */
export function pictureReady(url?: string): Promise<unknown> {
  const late = new Promise((resolve) => setTimeout(resolve, 2_000));
  return url ? Promise.race([loadPicture(url).catch(() => undefined), late]) : Promise.resolve();
}

/**
 * Draws a picture, or the present frame of a video, so that neither side is longer than `longest`. What can be seen
 * through is white: a JPEG would have it black, and a QR code on it could not be read.
 */
export function draw(source: HTMLImageElement | HTMLVideoElement, longest: number): HTMLCanvasElement {
  const video = source instanceof HTMLVideoElement;
  const width = video ? source.videoWidth : source.naturalWidth;
  const height = video ? source.videoHeight : source.naturalHeight;
  const scale = Math.min(1, longest / Math.max(width, height));
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(width * scale);
  canvas.height = Math.round(height * scale);
  const context = canvas.getContext('2d', { willReadFrequently: true });
  if (!context) return canvas;
  context.fillStyle = '#fff';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.drawImage(source, 0, 0, canvas.width, canvas.height);
  return canvas;
}
