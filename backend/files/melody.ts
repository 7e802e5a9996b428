import { Chance } from '../world/random.ts';

const rate = 8000;
const scale = [262, 294, 330, 392, 440, 523, 587];

/** A few seconds of an invented tune, the same for the same song: mono sound of 8 bits in a WAV file. */
export function melody(song: string): Buffer {
  const chance = new Chance([...song].reduce((sum, letter) => sum * 31 + letter.charCodeAt(0), 7) | 0);
  const notes = Array.from({ length: 16 }, () => chance.pick(scale));
  const length = rate / 2.5;
  const sound = notes.flatMap((pitch) =>
    Array.from({ length }, (_, at) => {
      const fading = 1 - at / length;
      return 128 + Math.round(90 * fading * Math.sin((2 * Math.PI * pitch * at) / rate));
    }),
  );
  const header = Buffer.alloc(44);
  header.write('RIFF');
  header.writeUInt32LE(36 + sound.length, 4);
  header.write('WAVEfmt ', 8);
  header.writeUInt32LE(16, 16);
  header.writeUInt16LE(1, 20);
  header.writeUInt16LE(1, 22);
  header.writeUInt32LE(rate, 24);
  header.writeUInt32LE(rate, 28);
  header.writeUInt16LE(1, 32);
  header.writeUInt16LE(8, 34);
  header.write('data', 36);
  header.writeUInt32LE(sound.length, 40);
  return Buffer.concat([header, Buffer.from(sound)]);
}
