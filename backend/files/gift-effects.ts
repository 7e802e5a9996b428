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

const [width, height] = [390, 700];
const fps = 20;
const frames = 50;

interface Pose {
  x: number;
  y: number;
  size: number;
  turn?: number;
  alpha: number;
}

/** One shape that moves. */
function sprite(outline: string, [r, g, b]: number[], pose: (at: number) => Pose): Buffer {
  const style = Buffer.concat([part(1, floats(r, g, b, 1))]);
  const shape = Buffer.concat([whole(1, 0), part(2, part(1, outline)), part(10, style)]);
  const poses = Array.from({ length: frames }, (_, frame) => {
    const { x, y, size, turn = 0, alpha } = pose(frame / (frames - 1));
    const [cos, sin] = [Math.cos(turn) * size, Math.sin(turn) * size];
    const place = [part(2, floats(0, 0, width, height)), part(3, floats(cos, sin, -sin, cos, x, y))];
    return part(2, Buffer.concat([floats(alpha), ...place, part(5, frame ? whole(1, 3) : shape)]));
  });
  return part(4, Buffer.concat([part(1, 'drawn.vector'), ...poses]));
}

const heart =
  'M 0 34 C -46 6 -46 -32 -22 -34 C -10 -35 -3 -27 0 -19 C 3 -27 10 -35 22 -34 C 46 -32 46 6 0 34 Z';
const star = 'M 0 -40 L 12 -14 L 40 -11 L 19 8 L 25 36 L 0 22 L -25 36 L -19 8 L -40 -11 L -12 -14 Z';
const colours = [
  [1, 0.48, 0.61],
  [1, 0.79, 0.3],
  [0.3, 0.89, 0.82],
  [0.71, 0.55, 1],
];

/** The animation of a gift that somebody gets: it springs up in a shower of hearts or stars. */
export function giftEffect(name: string): Buffer {
  const seed = [...name].reduce((sum, letter) => sum + letter.charCodeAt(0), 0);
  const outline = seed % 2 ? heart : star;
  const spring = (at: number) => 1 + Math.exp(-7 * at) * Math.cos(16 * at) * -1;
  const main = sprite(outline, colours[seed % colours.length], (at) => ({
    ...{ x: width / 2, y: height * 0.5, size: 2.3 * spring(at) + 0.1 * Math.sin(at * 14) },
    alpha: Math.min(1, at * 8),
  }));
  const shower = Array.from({ length: 22 }, (_, index) => {
    const angle = (index / 22) * 2 * Math.PI;
    const reach = 130 + ((index * 67) % 120);
    return sprite(outline, colours[index % colours.length], (at) => {
      const way = Math.max(0, at - 0.12);
      const out = 1 - Math.exp(-5 * way);
      return {
        x: width / 2 + Math.cos(angle) * reach * out,
        y: height * 0.5 + Math.sin(angle) * reach * out + 260 * way * way,
        ...{ size: 0.3 + (index % 3) * 0.12, turn: way * (index % 2 ? 5 : -5) },
        alpha: way ? Math.max(0, 1 - way * 1.15) : 0,
      };
    });
  });
  const params = Buffer.concat([floats(width, height), whole(3, fps), whole(4, frames)]);
  return deflateSync(Buffer.concat([part(1, '2.0.0'), part(2, params), ...shower, main]));
}
