/*
 * Turns a packed animation file into the object that the player mounts. loadFilm fetches and
 * unpacks it as a stream, and filmOf builds the film. In between, read walks the bytes by the
 * tables of fields below, calling itself through contentOf for nested messages. Limits on unpacked
 * bytes, messages and pixels end the work with an error before a small file can fill the memory.
 */
import type { Player } from 'svga';

/** An animation as the player takes it. */
export type Film = Parameters<Player['mount']>[0];

/** A field by its number in the file: its name, what it holds, and whether it comes many times. */
type Field = readonly [name: string, holds: 'number' | 'text' | 'bytes' | Fields, isList?: true];
type Fields = Readonly<Record<number, Field>>;

/**
 * Numbers the names from 1 on, as the file does: in the matrix below, 'tx' is field 5.
 */
const numbers = (...names: string[]): Fields =>
  Object.fromEntries(names.map((name, index) => [index + 1, [name, 'number']]));

const matrix = numbers('a', 'b', 'c', 'd', 'tx', 'ty');
const colour = numbers('r', 'g', 'b', 'a');
/**
 * In the styles, the first two places only hold the count, so that strokeWidth lands on 3. The
 * colours written after the spread replace them.
 */
const shape: Fields = {
  1: ['type', 'number'],
  2: ['shape', { 1: ['d', 'text'] }],
  3: ['rect', numbers('x', 'y', 'width', 'height', 'cornerRadius')],
  4: ['ellipse', numbers('x', 'y', 'radiusX', 'radiusY')],
  10: [
    'styles',
    {
      ...numbers('', '', 'strokeWidth', 'lineCap', 'lineJoin', 'miterLimit', 'dash1', 'dash2', 'dash3'),
      1: ['fill', colour],
      2: ['stroke', colour],
    },
  ],
  11: ['transform', matrix],
};
const frame: Fields = {
  1: ['alpha', 'number'],
  2: ['layout', numbers('x', 'y', 'width', 'height')],
  3: ['transform', matrix],
  4: ['clipPath', 'text'],
  5: ['shapes', shape, true],
};
const movie: Fields = {
  1: ['version', 'text'],
  2: ['params', numbers('width', 'height', 'fps', 'frames')],
  3: ['images', { 1: ['name', 'text'], 2: ['file', 'bytes'] }, true],
  4: ['sprites', { 1: ['imageKey', 'text'], 2: ['frames', frame, true] }, true],
};

type Numbers = Partial<Record<string, number>>;
type Sizes = 'strokeWidth' | 'lineCap' | 'lineJoin' | 'miterLimit' | 'dash1' | 'dash2' | 'dash3';
type Styles = Partial<Record<'fill' | 'stroke', Numbers> & Record<Sizes, number>>;
interface Shape {
  type?: number;
  shape?: { d?: string };
  rect?: Numbers;
  ellipse?: Numbers;
  styles?: Styles;
  transform?: Numbers;
}
interface Frame {
  alpha?: number;
  layout?: Numbers;
  transform?: Numbers;
  clipPath?: string;
  shapes?: Shape[];
}
interface Movie {
  version?: string;
  params?: Numbers;
  images?: { name?: string; file?: Uint8Array }[];
  sprites?: { imageKey?: string; frames?: Frame[] }[];
}

const origin = { x: 0, y: 0, width: 0, height: 0 };
const inPlace = { a: 1, b: 0, c: 0, d: 1, tx: 0, ty: 0 };
const caps = ['butt', 'round', 'square'];
const joins = ['miter', 'round', 'bevel'];
/** The shapes of the frame before stay. */
const keep = 3;

/** Far more than a gift needs. Whoever sends one in a chat names its film, and a small file can unpack to any size. */
const mostBytes = 16 * 2 ** 20;
/**
 * Counted over the whole file, nested messages included, since even an empty one of two bytes
 * becomes an object.
 */
const mostMessages = 300_000;
const mostPixels = 8_000_000;
const tooLarge = 'This animation is too large.';
/** Each piece of a file is unpacked whole, to a thousand times its size at most. */
const pieceBytes = 4_096;

/**
 * Loads an animation. The player's own reader writes code while it runs, which this app allows nobody.
 */
export async function loadFilm(address: string): Promise<Film> {
  const answer = await fetch(address);
  if (!answer.ok || !answer.body) throw new Error(`No animation: ${answer.status}`);
  // The order matters: cutting comes before unpacking, so that one step yields a bounded amount,
  // and upTo counts what comes out. Its error breaks the stream before the rest is unpacked.
  const file = answer.body
    .pipeThrough(inPieces())
    .pipeThrough(new DecompressionStream('deflate'))
    .pipeThrough(upTo(mostBytes));
  return filmOf(new Uint8Array(await new Response(file).arrayBuffer()));
}

function inPieces(): TransformStream<Uint8Array<ArrayBuffer>> {
  return new TransformStream({
    transform(chunk, controller) {
      for (let at = 0; at < chunk.length; at += pieceBytes)
        controller.enqueue(chunk.subarray(at, at + pieceBytes));
    },
  });
}

/**
 * Passes chunks through until their sum exceeds the limit. The throw makes the stream fail, and
 * with it the promise in loadFilm.
 */
function upTo(most: number): TransformStream<Uint8Array<ArrayBuffer>> {
  let size = 0;
  return new TransformStream({
    transform(chunk, controller) {
      size += chunk.length;
      if (size > most) throw new Error(tooLarge);
      controller.enqueue(chunk);
    },
  });
}

/**
 * Fields that are missing from the file get defaults here, because the format leaves out what has
 * its default value. Throws for broken bytes as well as for films that are too large.
 */
export function filmOf(bytes: Uint8Array): Film {
  const { version = '', params = {}, images = [], sprites = [] } = read(bytes, movie) as Movie;
  const { width = 0, height = 0, fps = 20, frames = 0 } = params;
  if (width * height > mostPixels) throw new Error(tooLarge);
  return {
    version,
    size: { width, height },
    fps,
    frames,
    replaceElements: {},
    dynamicElements: {},
    images: Object.fromEntries(images.map(({ name = '', file }) => [name, base64(file)])),
    sprites: sprites.map((sprite) => {
      // Lives as long as one sprite's frames are mapped, in order, so that a frame can take over
      // the shapes of the one before it.
      let shapes: object[] = [];
      return {
        imageKey: sprite.imageKey ?? '',
        frames: (sprite.frames ?? []).map(({ alpha = 0, clipPath = '', ...one }) => {
          // A frame that keeps its shapes leaves the variable alone and shares the same array. A
          // frame without shapes empties it.
          if (one.shapes?.[0]?.type !== keep) shapes = (one.shapes ?? []).flatMap(drawn);
          const maskPath = clipPath ? { d: clipPath, transform: undefined, styles: look({}, '#0000') } : null;
          const layout = { ...origin, ...one.layout };
          const transform = { ...inPlace, ...one.transform };
          return { alpha, layout, transform, clipPath, maskPath, shapes, nx: 0, ny: 0 };
        }),
      };
    }),
  } as Film;
}

/**
 * The type picks the pair by its place: 1 is a rect. A type beyond the list, or one whose outline
 * is missing, yields an empty list, which flatMap drops.
 */
function drawn({ type = 0, shape: path, rect, ellipse, styles = {}, transform }: Shape): object[] {
  const [name, outline] =
    (
      [
        ['shape', path],
        ['rect', rect],
        ['ellipse', ellipse],
      ] as const
    )[type] ?? [];
  if (!outline) return [];
  return [{ type: name, path: outline, styles: look(styles), transform: { ...inPlace, ...transform } }];
}

/**
 * A mask hands in its own transparent fill; otherwise the fill comes from the styles.
 */
function look(styles: Styles, fill = ink(styles.fill)): object {
  const {
    strokeWidth = 0,
    lineCap = 0,
    lineJoin = 0,
    miterLimit = 0,
    dash1 = 0,
    dash2 = 0,
    dash3 = 0,
  } = styles;
  return {
    fill,
    stroke: ink(styles.stroke),
    strokeWidth,
    miterLimit,
    lineCap: caps[lineCap],
    lineJoin: joins[lineJoin],
    lineDash: dash1 || dash2 ? [dash1, dash2, dash3] : [],
  };
}

/**
 * Colour parts run from 0 to 1 in the file: r 1 and a 0.5 become rgba(255, 0, 0, 0.5). Without a
 * colour the result is null, not black.
 */
function ink(colour?: Numbers): string | null {
  if (!colour) return null;
  const { r = 0, g = 0, b = 0, a = 0 } = colour;
  return `rgba(${[r, g, b].map((part) => Math.round(part * 255)).join(', ')}, ${a})`;
}

function base64(file?: Uint8Array): string {
  let text = '';
  // One character for each byte keeps the codes at 255 or below, beyond which btoa throws.
  for (const byte of file ?? []) text += String.fromCharCode(byte);
  return btoa(text);
}

/** One message of a protocol buffer; fields that nobody has named are passed over. */
function read(bytes: Uint8Array, fields: Fields, budget = { left: mostMessages }): Record<string, unknown> {
  // The budget is one object shared by the nested calls. A copy for each would limit only a single
  // branch.
  if (!budget.left--) throw new Error(tooLarge);
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  const message: Record<string, unknown> = {};
  let at = 0;
  // Seven bits a byte, the lowest first, and a byte below 128 is the last: 172, 2 gives 44 + 2 *
  // 128 = 300. Multiplying avoids the 32-bit limit of shifts. Past the end, getUint8 throws.
  const whole = () => {
    let value = 0;
    for (let weight = 1; ; weight *= 128) {
      const byte = view.getUint8(at++);
      value += (byte & 127) * weight;
      if (byte < 128) return value;
    }
  };
  // Moves past the content before anything is decided about it, so that an unknown field can be
  // skipped.
  const value = (kind: number): number | Uint8Array => {
    if (kind === 0) return whole();
    const length = kind === 5 ? 4 : kind === 1 ? 8 : kind === 2 ? whole() : NaN;
    const start = at;
    at += length;
    // Written as a negation because an unknown kind makes the length NaN, and every comparison
    // with NaN is false.
    if (!(at <= bytes.length)) throw new Error('This is no animation.');
    return kind === 5 ? view.getFloat32(start, true) : bytes.subarray(start, at);
  };
  while (at < bytes.length) {
    const tag = whole();
    const found = value(tag & 7);
    // The tag holds the field's number above three bits of kind: 42 is field 5, kind 2.
    const [name, holds, isList] = fields[tag >>> 3] ?? [];
    if (!name || !holds || (holds === 'number') !== (typeof found === 'number')) continue;
    const content = typeof found === 'number' ? found : contentOf(found, holds, budget);
    // Lists collect in the order of the file; of other fields that come twice, the last one stays.
    if (isList) ((message[name] ??= []) as unknown[]).push(content);
    else message[name] = content;
  }
  return message;
}

function contentOf(part: Uint8Array, holds: Field[1], budget: { left: number }): unknown {
  if (holds === 'text') return new TextDecoder().decode(part);
  return typeof holds === 'object' ? read(part, holds, budget) : part;
}
