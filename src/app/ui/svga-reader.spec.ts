/*
 * Builds small animation files byte by byte and checks what filmOf makes of them. The helpers
 * nest: the bytes that one returns are the content of the next. Covered are a film that reads
 * well, one that is cut short and two that are too large.
 */
import { filmOf } from './svga-reader';

/**
 * The length is written as one byte, so the content has to stay below 128 bytes.
 */
const part = (field: number, ...bytes: number[]) => [field * 8 + 2, bytes.length, ...bytes];
const text = (field: number, words: string) => part(field, ...new TextEncoder().encode(words));
const number = (field: number, value: number) => [
  field * 8 + 5,
  ...new Uint8Array(new Float32Array([value]).buffer),
];

describe('an animation', () => {
  const red = part(1, ...number(1, 1), ...number(4, 0.5));
  const drawn = part(5, ...part(2, ...text(1, 'M 0 0')), ...part(10, ...red));
  // Field 1 as a whole number (tag 8) with the value 3: a shape that stands for those of the frame
  // before.
  const kept = part(5, 8, 3);
  const file = [
    ...text(1, '2.0.0'),
    ...part(2, ...number(1, 300), ...number(2, 200), 24, 20, 32, 2),
    ...part(3, ...text(1, 'star'), ...part(2, 255, 0)),
    ...part(4, ...text(1, 'star'), ...part(2, ...number(1, 1), ...drawn), ...part(2, ...kept)),
    ...text(9, 'from a later version'),
  ];

  it('keeps its shapes until others come, and its pictures as text', () => {
    const film = filmOf(new Uint8Array(file));
    expect(film).toMatchObject({ size: { width: 300, height: 200 }, fps: 20, frames: 2 });
    expect(film.images).toEqual({ star: btoa('\u00ff\u0000') });
    const [first, second] = film.sprites[0].frames;
    expect(first.shapes).toMatchObject([
      {
        type: 'shape',
        path: { d: 'M 0 0' },
        styles: { fill: 'rgba(255, 0, 0, 0.5)' },
        transform: { a: 1, d: 1 },
      },
    ]);
    expect(second).toMatchObject({ alpha: 0, shapes: first.shapes });
  });

  it('that was cut short is none', () => {
    expect(() => filmOf(new Uint8Array(file.slice(0, 40)))).toThrow();
  });

  // Sixty empty frames. Ten thousand such sprites make over 600,000 messages out of little more
  // than a megabyte.
  const sprite = part(4, ...Array<number[]>(60).fill(part(2)).flat());

  it.each([
    { has: 'more frames', film: Array<number[]>(10_000).fill(sprite).flat() },
    { has: 'larger pictures', film: part(2, ...number(1, 16_000), ...number(2, 16_000)) },
  ])('that has $has than a phone can hold is none', ({ film }) => {
    expect(() => filmOf(new Uint8Array(film))).toThrow('too large');
  });
});
