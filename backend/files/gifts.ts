/*
 * Draws a gift as an SVG of 200 by 141 with a light behind it. `gift` finds the recipe by name,
 * turns its colour pairs into gradients under the ids a, b and c, and lays the recipe's drawing
 * over the glow. Many drawings are put together from small parts sketched around 0 0, which `at`
 * scales, turns and moves into place. They refer to the gradients by id, so a recipe's paints and
 * its markup have to agree. `treat` sets a finished gift on a poster with a title.
 */
import { escaped, sized, svg } from './svg.ts';

interface Art {
  glow: string;
  /** Filled as `url(#a)`, `url(#b)` and so on, from above to below. */
  paints: [string, string][];
  draw: () => string;
}

/**
 * Hands over the angle without applying it, so the callback has to do the turning: 4 copies get 0,
 * 90, 180 and 270.
 */
const around = (count: number, draw: (turn: number, index: number) => string) =>
  Array.from({ length: count }, (_, index) => draw((index * 360) / count, index)).join('');
/**
 * SVG applies these from right to left: scale, then turn, then move. Parts must be drawn around 0
 * 0, otherwise size and turn would also shift them.
 */
const at = (x: number, y: number, size: number, turn: number, content: string) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size})">${content}</g>`;

const sparks = (...places: [x: number, y: number, size: number][]) =>
  places
    .map(([x, y, size]) =>
      at(x, y, size, 0, '<path d="M0-8Q1-1 8 0 1 1 0 8-1 1-8 0-1-1 0-8z" fill="#fff" opacity=".9"/>'),
    )
    .join('');

/**
 * Needs paints a and b in each recipe that uses it: a for the flower, b for its shaded folds.
 */
const bloom = `<circle r="19" fill="url(#a)"/><path d="M-19 2C-17 18-6 21 0 20 9 21 18 15 19 1 10 12-9 13-19 2z" fill="url(#b)"/>
  <path d="M-14-9c8-9 22-10 28 0-5 9-20 11-28 0z" fill="url(#b)" opacity=".75"/><path d="M-7-7c5-5 12-5 15 0-4 5-11 5-15 0z" fill="#FFD0DC"/>`;
/**
 * Grows to the right from 0 0, so the turn is its direction: -22 points up to the right, 204 up to
 * the left.
 */
const leaf = '<path d="M0 0q14-12 26-2Q14 10 0 0z" fill="url(#c)"/>';
const stem = (x: number, y: number, bend: number) =>
  `<path d="M${x} ${y}q${bend} 26 ${bend} 56" fill="none" stroke="url(#c)" stroke-width="5" stroke-linecap="round"/>`;
/**
 * The order matters: blooms use the first two as a and b, leaves and stems the green third as c.
 */
const rosePaints: [string, string][] = [
  ['#FF8FAB', '#F0386B'],
  ['#F24C7C', '#B3174A'],
  ['#5BE3A2', '#1C8F62'],
];

/**
 * Takes a plain colour and not a gradient, which is why the glow sticks list no paints. The wide,
 * faint bar under the narrow one gives the neon halo.
 */
const tube = (colour: string) =>
  `<rect x="-8" y="-58" width="16" height="70" rx="8" fill="${colour}" opacity=".35"/><rect x="-5" y="-55" width="10" height="64" rx="5" fill="${colour}"/>
  <rect x="-1.5" y="-51" width="3" height="54" rx="1.5" fill="#fff" opacity=".85"/><rect x="-6" y="10" width="12" height="30" rx="5" fill="#F7F4FF"/><rect x="-6" y="16" width="12" height="4" fill="#B5ABCB"/>`;

/**
 * Its point lies at 0 34, a fact that the clover relies on.
 */
const heart = 'M0 34C-46 6-46-32-22-34-10-35-3-27 0-19 3-27 10-35 22-34 46-32 46 6 0 34z';
const star = 'M0-40 12-14 40-11 19 8 25 36 0 22-25 36-19 8-40-11-12-14z';

const glass = `<path d="M-15-34h30l-3 30a12 12 0 0 1-24 0z" fill="#fff" opacity=".22"/><path d="M-13.500-20h27l-2 17a11.500 11.500 0 0 1-23 0z" fill="url(#a)"/>
  <path d="M-15-34h30l-3 30a12 12 0 0 1-24 0zM0 8v26M-11 35h22" fill="none" stroke="#FFF4DA" stroke-width="2.500" stroke-linecap="round"/>
  <circle cx="-4" cy="-8" r="2" fill="#fff"/><circle cx="4" cy="-14" r="1.600" fill="#fff"/>`;

const balloon = (paint: string) =>
  `<path d="M0 30q8 18-2 40" fill="none" stroke="#F7F4FF" stroke-width="1.500" opacity=".7"/><ellipse rx="22" ry="27" fill="${paint}"/><path d="M-5 33 0 25 5 33z" fill="${paint}"/><ellipse cx="-8" cy="-10" rx="5" ry="8" fill="#fff" opacity=".5" transform="rotate(24 -8 -10)"/>`;

/**
 * Odd rays are shorter: with size 42 they end at 33.6 and even ones at 42, with the dots at 41.16
 * and 49.56. The minus signs are written into the markup, so size has to be above zero.
 */
const burst = (colour: string, size: number) =>
  around(
    12,
    (turn, index) =>
      `<g transform="rotate(${turn})"><path d="M0-${size * 0.35}V-${size * (index % 2 ? 0.8 : 1)}" stroke="${colour}" stroke-width="3" stroke-linecap="round"/><circle cy="-${size * (index % 2 ? 0.98 : 1.18)}" r="2.200" fill="#fff"/></g>`,
  );

/**
 * The keys are the names that `gift` is asked for, spaces included. Star must stay, as unknown
 * names fall back to it.
 */
const gifts: Record<string, Art> = {
  rose: {
    glow: '#FF5C8A',
    paints: rosePaints,
    draw: () =>
      stem(100, 62, 2) + at(101, 92, 1, -22, leaf) + at(101, 104, 1, 204, leaf) + at(100, 47, 1.25, 0, bloom),
  },
  bouquet: {
    glow: '#FF5C8A',
    paints: rosePaints,
    // The outer stems bend inwards, from 82 to 96 and from 118 to 104, so that the paper, which
    // narrows to 91–109 at its foot, hides their ends. It is drawn last for that reason.
    draw: () =>
      `${stem(82, 66, 14)}${stem(118, 66, -14)}${stem(100, 60, 0)}${at(66, 72, 1, 200, leaf)}${at(134, 72, 1, -20, leaf)}
      ${at(74, 53, 0.95, -14, bloom)}${at(126, 53, 0.95, 14, bloom)}${at(100, 38, 1.1, 0, bloom)}
      <path d="M76 80h48l-15 45H91z" fill="#F7F4FF" opacity=".92"/><path d="M84 96h32l-4 9H88z" fill="#FF7A9C"/>`,
  },
  'heart of roses': {
    glow: '#FF3D74',
    paints: rosePaints,
    // Ten roses form the outline and the last three fill the middle, overlapping those before
    // them. Turning each by a further 47 degrees gives no two the same angle, which hides that one
    // bloom is repeated.
    draw: () =>
      [
        [100, 112],
        [81, 96],
        [119, 96],
        [66, 75],
        [134, 75],
        [64, 49],
        [136, 49],
        [83, 36],
        [117, 36],
        [100, 55],
        [100, 84],
        [84, 66],
        [116, 66],
      ]
        .map(([x, y], index) => at(x, y, 0.68, index * 47, bloom))
        .join('') + sparks([48, 30, 1], [154, 98, 0.8]),
  },
  'glow stick': {
    glow: '#45E0FF',
    paints: [],
    draw: () => at(104, 78, 1.15, 18, tube('#45E0FF')) + sparks([140, 40, 0.9], [66, 52, 0.7]),
  },
  'glow sticks': {
    glow: '#B48CFF',
    paints: [],
    // The outer sticks lean apart while their handles meet: a handle's end is 40 × 1.05 = 42 below
    // the pivot, and a turn of 28 degrees moves it about 20 sideways, from 80 and 120 to 100. The
    // middle one is painted over them.
    draw: () =>
      at(80, 84, 1.05, -28, tube('#FF7AD9')) +
      at(120, 84, 1.05, 28, tube('#7CFFB2')) +
      at(100, 80, 1.15, 0, tube('#45E0FF')),
  },
  star: {
    glow: '#FFC94D',
    paints: [['#FFEFA8', '#FFAE2B']],
    draw: () =>
      at(
        100,
        70,
        1.15,
        -8,
        `<path d="${star}" fill="url(#a)" stroke="url(#a)" stroke-width="9" stroke-linejoin="round"/><path d="M-18-8Q-6-12 0-28" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round" opacity=".7"/>`,
      ) + sparks([150, 36, 1], [48, 100, 0.8]),
  },
  heart: {
    glow: '#FF4D6D',
    paints: [['#FF9DB0', '#E92B63']],
    // Both hearts use paint a, yet each shows the whole run of colour, because a gradient is
    // stretched over the box of the shape it fills.
    draw: () =>
      at(
        100,
        72,
        1.2,
        0,
        `<path d="${heart}" fill="url(#a)"/><path d="M-29-10q0-13 10-15" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round" opacity=".75"/>`,
      ) + at(152, 40, 0.3, 14, `<path d="${heart}" fill="url(#a)"/>`),
  },
  balloons: {
    glow: '#FF8A5C',
    paints: [
      ['#FF9DB0', '#E92B63'],
      ['#FFE08A', '#F59A23'],
      ['#8DE8FF', '#2E8DF5'],
    ],
    draw: () =>
      at(72, 58, 0.95, -10, balloon('url(#b)')) +
      at(130, 54, 0.95, 12, balloon('url(#c)')) +
      at(100, 44, 1.1, 0, balloon('url(#a)')),
  },
  microphone: {
    glow: '#FFB648',
    paints: [
      ['#FFE7A0', '#F0912B'],
      ['#8F7BC4', '#3A2D63'],
    ],
    draw: () =>
      at(
        104,
        66,
        1.1,
        32,
        `<path d="M-11 8h22l-6 52a5 5 0 0 1-10 0z" fill="url(#b)"/><rect x="-16" y="2" width="32" height="9" rx="4" fill="#FFF1C9"/><circle cy="-16" r="22" fill="url(#a)"/>
        <path d="M-20-24h40M-22-14h44M-19-4h38M-10-35v38M0-38v42M10-35v38" stroke="#B5641A" stroke-width="1.800" opacity=".55"/><ellipse cx="-8" cy="-24" rx="5" ry="7" fill="#fff" opacity=".6"/>`,
      ) + sparks([58, 44, 0.9], [152, 92, 0.7]),
  },
  cheers: {
    glow: '#FFC94D',
    paints: [['#FFE08A', '#F2A93B']],
    // Tilted towards each other by 14 degrees, the rims meet near x 100, below the larger spark.
    draw: () =>
      at(76, 74, 1.15, 14, glass) + at(124, 74, 1.15, -14, glass) + sparks([100, 24, 1.3], [120, 14, 0.6]),
  },
  cake: {
    glow: '#FF9DB0',
    paints: [
      ['#FFD3DF', '#FF8FAB'],
      ['#FFF4DA', '#F2C68A'],
    ],
    // The drips of the icing must add up to the width of their tier: 14 + 4 × 15 + 14 = 88 leads
    // back from 144 to 56, and 4 × 15 = 60 from 130 to 70.
    draw: () =>
      `<ellipse cx="100" cy="120" rx="54" ry="7" fill="#F7F4FF" opacity=".85"/><rect x="56" y="84" width="88" height="34" rx="8" fill="url(#b)"/>
      <path d="M56 92a8 8 0 0 1 8-8h72a8 8 0 0 1 8 8v6q-7 10-14 0-8 12-15 0-7 10-15 0-8 12-15 0-7 10-15 0-7 10-14 0z" fill="url(#a)"/>
      <rect x="70" y="56" width="60" height="28" rx="7" fill="url(#b)"/><path d="M70 64a8 8 0 0 1 8-8h44a8 8 0 0 1 8 8v3q-8 9-15 0-8 10-15 0-8 9-15 0-7 9-15 0z" fill="url(#a)"/>
      ${[84, 100, 116].map((x) => `<rect x="${x - 2.5}" y="38" width="5" height="18" rx="2" fill="#8DE8FF"/><path d="M${x} 22q7 8 0 15-7-7 0-15z" fill="#FFC94D"/>`).join('')}`,
  },
  'disco ball': {
    glow: '#B48CFF',
    paints: [['#F2E9FF', '#7B5BD6']],
    // Ellipses of the ball's height but less width pass for meridians and make the flat circle
    // look round.
    draw: () =>
      `<path d="M100 6v22" stroke="#F7F4FF" stroke-width="2.500"/><circle cx="100" cy="74" r="46" fill="url(#a)"/>
      <g fill="none" stroke="#3A2D63" stroke-width="1.800" opacity=".55"><path d="M56 62q44 12 88 0M54 76q46 12 92 0M58 92q42 11 84 0M66 46q34 9 68 0M70 107q30 7 60 0"/><ellipse cx="100" cy="74" rx="16" ry="46"/><ellipse cx="100" cy="74" rx="33" ry="46"/><path d="M100 28v92"/></g>
      <path d="M84 50h14v12H82z" fill="#fff" opacity=".9"/><path d="M117 66h13v12h-13z" fill="#FF9DD6" opacity=".8"/><path d="M69 80h13v12H71z" fill="#8DE8FF" opacity=".8"/><path d="M101 94h14v11h-14z" fill="#FFE08A" opacity=".85"/>
      ${sparks([48, 30, 1.1], [158, 48, 0.9], [150, 112, 0.7])}`,
  },
  lantern: {
    glow: '#FF8A3D',
    paints: [
      ['#FFD98A', '#E8552A'],
      ['#FFE7A0', '#D98A1F'],
    ],
    // The two caps come after the body because they cover its top and bottom edges, at 29 and 105.
    draw: () =>
      `<path d="M100 4v18M100 112v18" stroke="#FFD98A" stroke-width="2.500"/><ellipse cx="100" cy="67" rx="48" ry="38" fill="url(#a)"/>
      <g fill="none" stroke="#8E2B12" stroke-width="2" opacity=".45"><ellipse cx="100" cy="67" rx="16" ry="38"/><ellipse cx="100" cy="67" rx="33" ry="38"/></g>
      <ellipse cx="100" cy="68" rx="14" ry="20" fill="#FFF4DA" opacity=".65"/><rect x="80" y="22" width="40" height="10" rx="4" fill="url(#b)"/><rect x="80" y="102" width="40" height="10" rx="4" fill="url(#b)"/>
      <path d="M94 112v18M106 112v18" stroke="#E92B63" stroke-width="3" stroke-linecap="round"/>`,
  },
  crown: {
    glow: '#FFC94D',
    paints: [
      ['#FFF0B0', '#F2A51F'],
      ['#FF9DB0', '#E92B63'],
    ],
    // The jewels sit 4 above the tips of the outline, at x 42, 100 and 158, so moving a tip means
    // moving its jewel.
    draw: () =>
      `<path d="M50 104 42 44l30 24 28-42 28 42 30-24-8 60z" fill="url(#a)" stroke="url(#a)" stroke-width="6" stroke-linejoin="round"/><rect x="49" y="100" width="102" height="15" rx="6" fill="#FFDF7A"/>
      <circle cx="42" cy="40" r="7" fill="url(#b)"/><circle cx="100" cy="22" r="8" fill="url(#b)"/><circle cx="158" cy="40" r="7" fill="url(#b)"/>
      <path d="m100 62 12 15-12 15-12-15z" fill="#4DE2D0"/><circle cx="68" cy="84" r="6" fill="url(#b)"/><circle cx="132" cy="84" r="6" fill="url(#b)"/><path d="M56 96 51 60l10 8 3 28z" fill="#fff" opacity=".4"/>`,
  },
  'golden record': {
    glow: '#FFC94D',
    paints: [['#FFF0B0', '#D98A1F']],
    draw: () =>
      `<circle cx="100" cy="70" r="54" fill="url(#a)"/><g fill="none" stroke="#8A5210" stroke-width="1.500" opacity=".5"><circle cx="100" cy="70" r="47"/><circle cx="100" cy="70" r="40"/><circle cx="100" cy="70" r="33"/><circle cx="100" cy="70" r="26"/></g>
      <path d="M100 70 62 32a54 54 0 0 1 26-15zM100 70l38 38a54 54 0 0 1-26 15z" fill="#fff" opacity=".4"/><circle cx="100" cy="70" r="18" fill="#E92B63"/><circle cx="100" cy="70" r="4" fill="#1F1930"/>`,
  },
  rocket: {
    glow: '#7B8CFF',
    paints: [
      ['#FFFFFF', '#B9C4FF'],
      ['#FF7A9C', '#D9214F'],
      ['#FFE08A', '#F2552A'],
    ],
    // Flames and fins come first, and the hull covers their inner ends. Drawn upright, the rocket
    // gets its slant of 32 degrees from `at` alone.
    draw: () =>
      at(
        102,
        64,
        1.1,
        32,
        `<path d="M-10 30Q0 74 10 30z" fill="url(#c)"/><path d="M-5 30Q0 54 5 30z" fill="#fff"/><path d="M-16 8-32 32l16-4zM16 8l16 24-16-4z" fill="url(#b)"/>
        <path d="M0-56C22-34 20 8 14 30h-28C-20 8-22-34 0-56z" fill="url(#a)"/><path d="M0-56c9 9 14 20 16 30h-32c2-10 7-21 16-30z" fill="url(#b)"/><circle cy="-8" r="9" fill="#2E62F5" stroke="#fff" stroke-width="4"/>`,
      ) + sparks([46, 36, 1], [160, 96, 0.8], [60, 62, 0.5]),
  },
  fireworks: {
    glow: '#FF7AD9',
    paints: [],
    // A burst reaches 1.18 × size + 2.2 from its middle. The largest goes about 51.8 up from 58
    // and stays 6.2 inside the upper edge.
    draw: () =>
      at(84, 58, 1, 0, burst('#FF7A9C', 42)) +
      at(144, 44, 1, 12, burst('#4DE2D0', 25)) +
      at(138, 104, 1, 6, burst('#FFC94D', 22)) +
      at(40, 110, 1, 0, burst('#B48CFF', 15)),
  },
  'shooting star': {
    glow: '#8DB8FF',
    paints: [
      ['#FFFFFF', '#FFD45C'],
      ['#8DB8FF', '#B48CFF'],
    ],
    draw: () =>
      `<path d="M122 44 22 118q22-10 40-8l62-38z" fill="url(#b)" opacity=".55"/><path d="M128 38 44 78q16-4 26 0l56-14z" fill="#fff" opacity=".35"/>
      ${at(134, 50, 0.78, 14, `<path d="${star}" fill="url(#a)" stroke="url(#a)" stroke-width="10" stroke-linejoin="round"/>`)}${sparks([70, 34, 0.8], [166, 108, 1], [104, 112, 0.6])}`,
  },
  palace: {
    glow: '#FF9DD6',
    paints: [
      ['#FFE9F5', '#D98BFF'],
      ['#FFC94D', '#E8552A'],
    ],
    draw: () =>
      `${[52, 148].map((x) => `<path d="M${x - 15} 62 ${x} 30l15 32z" fill="url(#b)"/><rect x="${x - 12}" y="62" width="24" height="54" fill="url(#a)"/><rect x="${x - 4}" y="72" width="8" height="14" rx="4" fill="#FFC94D"/>`).join('')}
      <path d="M74 48 100 6l26 42z" fill="url(#b)"/><rect x="79" y="48" width="42" height="68" fill="url(#a)"/><rect x="62" y="84" width="76" height="32" fill="url(#a)"/><path d="M88 116V96a12 12 0 0 1 24 0v20z" fill="#54224F"/><circle cx="100" cy="64" r="7" fill="#FFC94D"/>
      <rect x="34" y="114" width="132" height="8" rx="4" fill="#F7F4FF"/>${sparks([30, 34, 0.9], [172, 26, 1])}`,
  },
  moon: {
    glow: '#FFE7A0',
    paints: [['#FFF8DC', '#F2B84B']],
    draw: () =>
      `<path d="M112 18a54 54 0 1 0 40 74 46 46 0 0 1-40-74z" fill="url(#a)"/><circle cx="84" cy="84" r="7" fill="#D9962F" opacity=".35"/><circle cx="74" cy="58" r="5" fill="#D9962F" opacity=".35"/>
      ${sparks([146, 40, 1.2], [132, 66, 0.7], [164, 66, 0.6])}`,
  },
  guitar: {
    glow: '#FF8A5C',
    paints: [['#FFC07A', '#C4491B']],
    draw: () =>
      at(
        96,
        80,
        1.08,
        38,
        `<rect x="-5" y="-74" width="10" height="62" fill="#5B2C14"/><rect x="-8" y="-84" width="16" height="14" rx="3" fill="#8E4A22"/><path d="M0-20c22-4 18 14 16 20 14 6 16 38-16 38s-30-32-16-38c-2-6-6-24 16-20z" fill="url(#a)"/>
        <circle cy="2" r="8" fill="#3B1A0C"/><rect x="-10" y="20" width="20" height="4" rx="2" fill="#3B1A0C"/><path d="M-2.500-74v96M2.500-74v96" stroke="#FFF4DA" stroke-width="1"/>`,
      ) + sparks([48, 40, 0.9], [156, 104, 0.8]),
  },
  clover: {
    glow: '#3DDC97',
    paints: [['#8DF5BE', '#1C9F67']],
    // Each leaf is a heart, lifted by 34 so that its point comes to 0 0. The turns of 45, 135, 225
    // and 315 then swing round that point; without the lift the hearts would pile up on one
    // another.
    draw: () =>
      `<path d="M100 62q4 34 24 56" fill="none" stroke="#1C9F67" stroke-width="6" stroke-linecap="round"/>${around(4, (turn) => at(100, 58, 0.64, turn + 45, `<path transform="translate(0 -34)" d="${heart}" fill="url(#a)"/>`))}${sparks([52, 26, 0.9], [154, 84, 0.8])}`,
  },
  dice: {
    glow: '#FF6A8E',
    paints: [
      ['#FFFFFF', '#D9CCF5'],
      ['#FF9DB0', '#E92B63'],
    ],
    // One list gives three spots on a diagonal, as x and y are equal; the other is paired with
    // itself for 2 × 2 = 4 corners.
    draw: () =>
      at(
        76,
        66,
        1,
        -14,
        `<rect x="-30" y="-30" width="60" height="60" rx="14" fill="url(#a)"/>${[-14, 0, 14].map((place) => `<circle cx="${place}" cy="${place}" r="6" fill="#E92B63"/>`).join('')}`,
      ) +
      at(
        130,
        86,
        0.86,
        16,
        `<rect x="-30" y="-30" width="60" height="60" rx="14" fill="url(#b)"/>${[-13, 13].map((x) => [-13, 13].map((y) => `<circle cx="${x}" cy="${y}" r="6" fill="#fff"/>`).join('')).join('')}`,
      ),
  },
  treasure: {
    glow: '#FFC94D',
    paints: [
      ['#C77A3A', '#6B3413'],
      ['#FFF0B0', '#F2A51F'],
    ],
    // The gold is painted before the chest, whose box from 66 down hides the lower part of the
    // heap.
    draw: () =>
      `<ellipse cx="100" cy="64" rx="40" ry="20" fill="url(#b)"/><circle cx="78" cy="54" r="9" fill="url(#b)"/><circle cx="104" cy="46" r="10" fill="url(#b)"/><circle cx="126" cy="56" r="8" fill="url(#b)"/><path d="m92 34 8 10-8 10-8-10z" fill="#4DE2D0"/>
      <path d="M50 46c2-26 16-32 50-32s48 6 50 32l-10-2c-6-16-16-18-40-18s-34 2-40 18z" fill="url(#a)"/><rect x="48" y="66" width="104" height="50" rx="8" fill="url(#a)"/><path d="M48 74h104M66 66v50M134 66v50" stroke="url(#b)" stroke-width="6"/><rect x="90" y="66" width="20" height="24" rx="5" fill="#FFDF7A"/><circle cx="100" cy="77" r="4" fill="#6B3413"/>${sparks([60, 28, 1], [146, 34, 0.9])}`,
  },
};

/** What a table gets for the whole room, on a poster. */
export function treat(name: string): string {
  // A name such as 'cake: Party' draws the cake and writes Party. Anything after a second colon
  // and space is left out.
  const [motif, title] = name.split(': ');
  // At 1.4 a gift 200 wide fills 280 and leaves 10 on either side. The backdrop's id p differs
  // from a, b, c and l, because ids are shared by the whole document, nested pictures included.
  return svg(
    300,
    380,
    `<linearGradient id="p" x2="0" y2="1"><stop stop-color="#4A1A52"/><stop offset="1" stop-color="#15111F"/></linearGradient>
    <rect width="300" height="380" rx="26" fill="url(#p)"/><g transform="translate(10 66) scale(1.4)">${gift(motif)}</g>
    <text x="150" y="322" text-anchor="middle" font-size="${sized(title, 30)}" fill="#FFE9F0">${escaped(title)}</text>`,
  );
}

/** A gift in its own light, for a dark ground. */
export function gift(name: string): string {
  // `Object.hasOwn` keeps words such as 'constructor' from finding something inherited; these get
  // the star as well.
  const { glow, paints, draw } = Object.hasOwn(gifts, name) ? gifts[name] : gifts['star'];
  // The place in the list decides the id, and the three letters allow three paints at most.
  const gradients = paints.map(
    ([from, to], index) =>
      `<linearGradient id="${'abc'[index]}" x2="0" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`,
  );
  return svg(
    200,
    141,
    `${gradients.join('')}<radialGradient id="l"><stop stop-color="${glow}" stop-opacity=".55"/><stop offset="1" stop-color="${glow}" stop-opacity="0"/></radialGradient>
    <ellipse cx="100" cy="70" rx="98" ry="69" fill="url(#l)"/>${draw()}`,
  );
}
