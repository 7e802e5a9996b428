/*
 * Turns a kind and a name into a finished SVG. `draw` in pictures.ts looks the kind up in the
 * table below and calls the entry with the name; the keys also go into the address that
 * `picturesOn` builds, so renaming one changes its address. Several drawings take colours from the
 * name through `traits`, while outlet, room, poster and banner share the scenery of `stage`. The
 * table can stand above the functions because function declarations are hoisted.
 */
import { benefit } from './benefits.ts';
import { cover as song } from './covers.ts';
import { gift, treat } from './gifts.ts';
import { product } from './products.ts';
import { scene } from './scenes.ts';
import { sticker } from './stickers.ts';
import { escaped, fill, gradient, grounds, sized, svg, traits } from './svg.ts';

/** Pictures in the look of the app: a dark room with one warm light. */
export const drawings = {
  person,
  outlet,
  room,
  poster,
  glow,
  badge,
  benefit,
  song,
  country,
  chest,
  crest,
  banner,
  // Both go through `placard`, which sizes the microphone by the height: 400 / 320 = 1.25 here,
  // 320 / 320 = 1 for the wide one.
  square: (name: string) => placard(name, 400, 400),
  wide: (name: string) => placard(name, 640, 320),
  scene,
  gift,
  product,
  sticker,
  tick,
  treat,
  gems,
  plate,
  frame,
};

const skins = ['#F6D3B5', '#EBBE98', '#D9A37C', '#B67B56', '#8C5A3E'];
const hairs = ['#1D1626', '#2E1F2B', '#4A2C2A', '#7A4630', '#3B2F57'];
const shirts = ['#2C2442', '#F7F4FF', '#FF7A9C', '#3DDC97', '#FFC94D'];

/** Without a name, nobody that one could take for a stranger. */
function person(name: string): string {
  if (!name)
    return svg(
      200,
      200,
      `<rect width="200" height="200" fill="#2C2442"/><g fill="#8F84A8"><circle cx="100" cy="80" r="36"/>
      <path d="M100 134c-40 0-70 20-70 48v18h140v-18c0-28-30-48-70-48z"/></g>`,
    );
  const [ground, skin, hair, shirt, cut] = traits(name, grounds, skins, hairs, shirts, [
    'M58 104c-6-52 16-70 43-70s48 20 41 68c-8-10-12-22-15-32-18 8-42 8-55 6-3 12-8 20-14 28z',
    'M54 150c-8-30-8-116 47-116s54 86 45 116h-16V92c-14-4-26-12-34-22-6 12-14 18-26 22v58z',
    'M60 94c-4-38 14-58 42-58 30 0 44 22 38 58-4-8-6-14-8-20-22 2-40-4-50-14-4 14-12 24-22 34z',
  ]);
  return svg(
    200,
    200,
    `${fill(ground)}<path d="M28 200c4-40 34-52 72-52s68 12 72 52z" fill="${shirt}"/>
    <path d="M84 128h32v26c-8 10-24 10-32 0z" fill="${skin}"/><path d="M84 138c10 8 22 8 32 0v8c-10 8-22 8-32 0z" opacity=".15"/>
    <ellipse cx="100" cy="100" rx="34" ry="41" fill="${skin}"/><path d="${cut}" fill="${hair}"/>`,
  );
}

/**
 * `paint-order:stroke` puts the wide pink outline beneath the letters, so it reads as a glow and
 * doesn't thin them. The name is escaped since it becomes text inside markup.
 */
function outlet(name: string): string {
  return svg(
    320,
    240,
    `${stage(name, 320, 240)}<text x="160" y="104" text-anchor="middle" font-size="${sized(name, 26)}" fill="#FFE9F0"
    style="paint-order:stroke" stroke="#FF7A9C" stroke-opacity=".35" stroke-width="7">${escaped(name)}</text>`,
  );
}

function room(name: string): string {
  return svg(390, 844, stage(name, 390, 844));
}

/** A room that says what goes on there. */
function poster(name: string): string {
  return svg(
    390,
    844,
    `${stage(name, 390, 844)}<text x="195" y="300" text-anchor="middle" font-size="${sized(name, 44)}" fill="#FFE9F0">${escaped(name)}</text>`,
  );
}

/** The ground of a button. */
function glow(): string {
  // Takes no name. `draw` passes one all the same and it is ignored, so there is a single picture
  // of this kind.
  return svg(350, 56, fill(['#E92B63', '#E8552A']));
}

/**
 * The floor lies at 220 × 0.86 = 189.2 and the microphone reaches 74 above it, to 115.2, so words
 * on the line at 92 stay clear of it.
 */
function banner(name: string): string {
  return svg(
    640,
    220,
    `${stage(name, 640, 220)}<text x="320" y="92" text-anchor="middle" font-size="${sized(name, 60)}" fill="#FFE9F0">${escaped(name)}</text>`,
  );
}

/** A microphone in the light, large enough for any crop. */
function placard(name: string, width: number, height: number): string {
  const [ground] = traits(name, grounds);
  const [x, y] = [width / 2, height / 2];
  // Sixteen wedges at 22.5 degrees close the circle, and the even count keeps strong and faint
  // ones alternating all the way round. At 600 units they pass the corners of both sizes.
  const rays = Array.from(
    { length: 16 },
    (_, ray) =>
      `<path d="M0 0-46-600h92z" transform="translate(${x} ${y}) rotate(${ray * 22.5})" opacity="${ray % 2 ? 0.06 : 0.14}"/>`,
  );
  return svg(
    width,
    height,
    `${fill(ground)}<g fill="#fff">${rays.join('')}</g><g transform="translate(${x} ${y}) rotate(28) scale(${height / 320})">
    <circle r="112" fill="#FFC94D" opacity=".22"/><path d="M-20-6h40l-9 108a11 11 0 0 1-22 0z" fill="#1F1930"/>
    <circle cy="-38" r="42" fill="#F7F4FF"/><path d="M-38-56h76M-42-38h84M-38-20h76M-18-75v74M0-80v84M18-75v74" stroke="#B5ABCB" stroke-width="3"/>
    <rect x="-27" y="-6" width="54" height="16" rx="8" fill="#FFC94D"/></g>`,
  );
}

/** Gold for a bought level, violet for a sung one, and colours of their own for titles. */
function badge(name: string): string {
  const [title] = traits(name, grounds);
  // The app sets the number of a level beside its badge.
  const text = name.replace(/^SVIP \d+$/, 'SVIP');
  // SVIP is tested first, then Lv; other names count as titles and take the ground that their name
  // picks, with white ink.
  const [ground, ink] = name.startsWith('SVIP')
    ? [['#FFE7A0', '#F5A93B'], '#2A1703']
    : name.startsWith('Lv')
      ? [['#4A3A78', '#2C2442'], '#E4D9FF']
      : [title, '#fff'];
  // Estimates the width, since nothing here measures text: 50 for the ends, 30 for a letter beyond
  // U+2E80 such as a Chinese one, 17 for the rest. SVIP gives 50 + 4 × 17 = 118. Spreading counts
  // a surrogate pair as one letter.
  const width = 50 + [...text].reduce((sum, letter) => sum + (letter > '\u2e80' ? 30 : 17), 0);
  return svg(
    width,
    72,
    `${gradient(ground)}<rect x="2" y="2" width="${width - 4}" height="68" rx="24" fill="url(#g)"/>
    <path d="M26 4h${width - 52}a22 22 0 0 1 18 16q${8 - width / 2} 20 ${16 - width} 6a22 22 0 0 1 18-22z" fill="#fff" opacity=".18"/>
    <text x="50%" y="47" text-anchor="middle" font-size="30" fill="${ink}">${escaped(text)}</text>`,
  );
}

function country(name: string): string {
  return svg(
    64,
    64,
    `<rect width="64" height="64" rx="32" fill="#2C2442"/>
    <text x="32" y="41" text-anchor="middle" font-size="25" fill="#F7F4FF">${escaped(name)}</text>`,
  );
}

/** Of a guild: the first letter of its name, over the rays of a star. */
function crest(name: string): string {
  const [ground] = traits(name, grounds);
  const rays = Array.from(
    { length: 12 },
    (_, ray) => `<path d="M100 100 84-40h32z" transform="rotate(${ray * 30} 100 100)"/>`,
  );
  // Spreading takes the first whole character and not half a surrogate pair; an empty name leaves
  // the star without a letter.
  return svg(
    200,
    200,
    `${fill(ground)}<g fill="#fff" opacity=".13">${rays.join('')}</g>
    <text x="100" y="132" text-anchor="middle" font-size="92" fill="#fff">${escaped([...name][0] ?? '')}</text>`,
  );
}

function chest(name: string): string {
  const [ground] = traits(name, grounds);
  // A name that ends in open lifts the lid: its lower edge lies at 78, clear of the box at 100.
  // Otherwise it rests at 96.
  const lid = name.endsWith('open')
    ? 'M40 78l14-44h92l14 44z'
    : 'M40 96c0-32 14-44 34-44h52c20 0 34 12 34 44z';
  return svg(
    200,
    200,
    `${gradient(ground)}<path d="${lid}" fill="url(#g)"/><path d="M36 100h128v56a12 12 0 0 1-12 12H48a12 12 0 0 1-12-12z" fill="url(#g)"/>
    <rect x="86" y="90" width="28" height="34" rx="8" fill="#FFC94D"/>`,
  );
}

/** For a word to stand on. */
function plate(): string {
  return svg(
    220,
    44,
    `${gradient(['#7B5312', '#3A2508'])}<rect x="2" y="2" width="216" height="40" rx="20" fill="url(#g)" stroke="#FFD98A" stroke-width="2"/>`,
  );
}

/** A laurel ring in the metal of an award. */
function frame(rank: string): string {
  const colour = { mvp: '#FFC94D', first: '#D5DAE4', second: '#F0925A' }[rank] ?? '#F7F4FF';
  // The right-hand rotation applies first: it tilts the leaf by 55 degrees about its own middle,
  // and the other then carries it round the ring in steps of 360 / 18 = 20.
  const leaves = Array.from(
    { length: 18 },
    (_, leaf) =>
      `<ellipse cx="100" cy="9" rx="5" ry="13" transform="rotate(${leaf * 20 + 10} 100 100) rotate(55 100 9)"/>`,
  );
  return svg(
    200,
    200,
    `<circle cx="100" cy="100" r="88" fill="none" stroke="${colour}" stroke-width="6"/><g fill="${colour}">${leaves.join('')}</g>`,
  );
}

/** A room with two beams that meet on a microphone. */
function stage(name: string, width: number, height: number): string {
  const [[warm, cool]] = traits(name, grounds);
  const middle = width / 2;
  const floor = height * 0.86;
  // Both beams end on the floor between 70 left and 70 right of the middle, so they overlap there
  // wherever they start.
  const beam = (from: number, colour: string) =>
    `<path d="M${from - 8} 0h16L${middle + 70} ${floor}H${middle - 70}z" fill="${colour}" opacity=".28"/>`;
  return `${gradient(['#1F1930', '#0B0912'])}<rect width="${width}" height="${height}" fill="url(#g)"/>
    ${beam(width * 0.2, cool)}${beam(width * 0.8, warm)}
    <ellipse cx="${middle}" cy="${floor}" rx="${width * 0.36}" ry="${width * 0.06}" fill="${warm}" opacity=".5"/>
    <path d="M${middle} ${floor}v-62" stroke="#F7F4FF" stroke-width="3"/><circle cx="${middle}" cy="${floor - 66}" r="8" fill="#F7F4FF"/>`;
}

/** Says that the house has heard and approved a singer. */
function tick(): string {
  return svg(
    40,
    40,
    `<circle cx="20" cy="20" r="18" fill="#45C7E8"/>
    <path d="m12 20.5 5.5 5.5L28.5 15" fill="none" stroke="#fff" stroke-width="4.5" stroke-linecap="round" stroke-linejoin="round"/>`,
  );
}

/** A heap of as many gems as the name begins with. */
function gems(name: string): string {
  // `parseInt` reads leading digits: '3 gems' gives 3. No number, or 0, falls back to 1; negatives
  // are raised to 1, and more than 7 are cut to 7, the number of places.
  const count = Math.min(Math.max(parseInt(name) || 1, 1), 7);
  const places = [
    [80, 86, 1],
    [44, 98, 0.8],
    [116, 98, 0.8],
    [62, 60, 0.72],
    [100, 58, 0.72],
    [80, 36, 0.66],
    [22, 112, 0.5],
  ];
  const gem = ([x, y, size]: number[]) =>
    `<g transform="translate(${x} ${y}) scale(${size * 3})"><path fill="#8af3e6" d="M-3.8-8h7.6L0-2.8z"/><path fill="#4de2d0" d="M-3.8-8-8.5-2.8H0zM3.8-8l4.7 5.2H0z"/><path fill="#1fb5a6" d="M-8.5-2.8H0V8z"/><path fill="#2bcdbc" d="M8.5-2.8H0V8z"/></g>`;
  const glow =
    '<radialGradient id="g"><stop stop-color="#4DE2D0" stop-opacity=".45"/><stop offset="1" stop-color="#4DE2D0" stop-opacity="0"/></radialGradient>';
  // The first places are the front ones, so the order is reversed to paint them last. A count of 3
  // draws the right, the left and then the large middle gem.
  const heap = places.slice(0, count).reverse().map(gem).join('');
  return svg(160, 140, `${glow}<ellipse cx="80" cy="84" rx="80" ry="54" fill="url(#g)"/>${heap}`);
}
