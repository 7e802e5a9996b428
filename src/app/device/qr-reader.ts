import { draw, loadPicture } from './picture';

/** Reads the QR code of a still picture; undefined when it holds none. */
export async function readQrPicture(url: string): Promise<string | undefined> {
  return readQr(draw(await loadPicture(url), 1600));
}

export async function readQr(canvas: HTMLCanvasElement): Promise<string | undefined> {
  const { default: decodeQr } = await import('qr/decode.js');
  try {
    const pixels = canvas.getContext('2d')?.getImageData(0, 0, canvas.width, canvas.height);
    return pixels && decodeQr(pixels);
  } catch {
    return undefined;
  }
}
