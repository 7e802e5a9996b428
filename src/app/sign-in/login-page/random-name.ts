const firstNames = [
  'Scarlet',
  'Velvet',
  'Golden',
  'Midnight',
  'Lucky',
  'Neon',
  'Cosmic',
  'Silver',
  'Sunny',
  'Electric',
];

const lastNames = [
  'Echo',
  'Comet',
  'Melody',
  'Panda',
  'Firefly',
  'Lantern',
  'Breeze',
  'Rhythm',
  'Starlight',
  'Dolphin',
];

const anyOf = (words: string[]) => words[Math.floor(Math.random() * words.length)];

/** A name to sing under, for guests who would rather not think of one. */
export function randomName(): string {
  return `${anyOf(firstNames)} ${anyOf(lastNames)}`;
}
