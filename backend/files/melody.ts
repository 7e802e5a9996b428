/*
 * Synthesises a WAV: `Chance`, made from the song, picks 16 pitches, `note` renders each as bytes,
 * and a 44-byte header precedes them.
 */
import { Chance } from '../world/random.ts';

const rate = 8000;
const scale = [262, 294, 330, 392, 440, 523, 587];
const noteLength = rate / 2.5;

/** An invented tune, the same for the same song: mono sound of 8 bits in a WAV file. */
export function melody(song: string, seconds = 12): Buffer {
  const chance = Chance.of(song);
  const phrase = Array.from({ length: 16 }, () => note(chance.pick(scale)));
  const size = seconds * rate;
  const header = Buffer.alloc(44);
  header.write('RIFF');
  header.writeUInt32LE(36 + size, 4);
  header.write('WAVEfmt ', 8);
  header.writeUInt32LE(16, 16);
  header.writeUInt16LE(1, 20);
  header.writeUInt16LE(1, 22);
  header.writeUInt32LE(rate, 24);
  header.writeUInt32LE(rate, 28);
  header.writeUInt16LE(1, 32);
  header.writeUInt16LE(8, 34);
  header.write('data', 36);
  header.writeUInt32LE(size, 40);
  // Filling from the phrase repeats it: 16 × 3200 = 51200 bytes last 6.4 seconds, then the tune
  // starts again.
  return Buffer.concat([header, Buffer.alloc(size, Buffer.concat(phrase))]);
}

function note(pitch: number): Buffer {
  // The fade ends each note near zero, and 128 ± 90 fits a byte.
  const wave = (at: number) => (1 - at / noteLength) * Math.sin((2 * Math.PI * pitch * at) / rate);
  return Buffer.from(Array.from({ length: noteLength }, (_, at) => 128 + Math.round(90 * wave(at))));
}
