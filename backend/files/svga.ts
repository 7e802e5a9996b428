import { deflateSync } from 'node:zlib';

/** Writes the messages of a protocol buffer: what is numbered 1, 2 and so on. */
const varint = (value: number): number[] =>
  value < 128 ? [value] : [(value & 127) | 128, ...varint(Math.floor(value / 128))];
const part = (field: number, content: Buffer | string) => {
  const bytes = Buffer.from(content);
  return Buffer.concat([Buffer.from([...varint(field * 8 + 2), ...varint(bytes.length)]), bytes]);
};
const whole = (field: number, value: number) => Buffer.from([...varint(field * 8), ...varint(value)]);
const floats = (...values: number[]) =>
  Buffer.concat(
    values.map((value, index) => {
      const bytes = Buffer.alloc(5);
      bytes[0] = (index + 1) * 8 + 5;
      bytes.writeFloatLE(value, 1);
      return bytes;
    }),
  );

/** The size of a film, in pixels, and its length. */
export interface Film {
  width: number;
  height: number;
  fps: number;
  frames: number;
}

export interface Pose {
  x: number;
  y: number;
  size: number;
  turn?: number;
  alpha: number;
}

/** One shape that moves. `at` runs from 0 to 1. */
export function sprite(
  { width, height, frames }: Film,
  outline: string,
  [r, g, b]: number[],
  pose: (at: number) => Pose,
): Buffer {
  const style = Buffer.concat([part(1, floats(r, g, b, 1))]);
  const shape = Buffer.concat([whole(1, 0), part(2, part(1, outline)), part(10, style)]);
  const poses = Array.from({ length: frames }, (_, frame) => {
    const { x, y, size, turn = 0, alpha } = pose(frame / (frames - 1));
    const cos = Math.cos(turn) * size;
    const sin = Math.sin(turn) * size;
    const place = [part(2, floats(0, 0, width, height)), part(3, floats(cos, sin, -sin, cos, x, y))];
    return part(2, Buffer.concat([floats(alpha), ...place, part(5, frame ? whole(1, 3) : shape)]));
  });
  return part(4, Buffer.concat([part(1, 'drawn.vector'), ...poses]));
}

/** The first of the sprites lies at the back. */
export function svgaFile({ width, height, fps, frames }: Film, sprites: Buffer[]): Buffer {
  const params = Buffer.concat([floats(width, height), whole(3, fps), whole(4, frames)]);
  return deflateSync(Buffer.concat([part(1, '2.0.0'), part(2, params), ...sprites]));
}
