/*
 * Draws the backdrops of the stage as SVG text. A table holds two sky colours and a drawing
 * function for each name, and small helpers return markup for what scenes share, such as roofs and
 * waves. The export looks a name up, then stacks sky, drawing and footlight in that order, since
 * SVG paints later elements over earlier ones. Positions come from arithmetic on indexes rather
 * than chance, so a name gives the same picture each time.
 */
import { svg } from './svg.ts';

interface Scene {
  sky: [string, string];
  /** On a ground of 390 by 844, the stage at its foot. */
  draw: () => string;
}

/**
 * Joins with an empty string, because an array put straight into a template would bring commas
 * into the markup.
 */
const each = <T>(list: T[], draw: (item: T, index: number) => string) => list.map(draw).join('');
const steps = (count: number) => Array.from({ length: count }, (_, index) => index);

/** Roofs of different heights with lit windows. */
const city = (colour: string, light: string) =>
  each([420, 330, 470, 290, 390, 350, 450], (top, index) => {
    // Roofs are 54 wide and 58 apart, from -8 to 394, so they run past both edges with gaps of 4.
    const x = index * 58 - 8;
    const windows = each(steps(9), (place) => {
      const column = place % 3;
      const row = Math.floor(place / 3);
      // Shifts the pattern by one window per roof: the first lights places 2, 3, 6 and 7, the
      // second 1, 2, 5 and 6.
      const isLit = (place + index) % 4 > 1;
      return isLit
        ? `<rect x="${x + 9 + column * 15}" y="${top + 20 + row * 34}" width="8" height="14" fill="${light}"/>`
        : '';
    });
    return `<rect x="${x}" y="${top}" width="54" height="600" fill="${colour}"/>${windows}`;
  });

/**
 * Four arcs of 98 make 392 and so span the width; opacity falls from 0.6 in the top row to 0.18 in
 * the seventh.
 */
const water = (colour: string) =>
  each(
    steps(7),
    (row) =>
      `<path d="M0 ${560 + row * 40}q49-16 98 0t98 0 98 0 98 0" fill="none" stroke="${colour}" stroke-width="4" opacity="${0.6 - row * 0.07}"/>`,
  );

const lantern = (x: number, y: number, size: number) =>
  `<circle cx="${x}" cy="${y}" r="${size * 2}" fill="#FFB648" opacity=".18"/><rect x="${x - size * 0.7}" y="${y - size}" width="${size * 1.4}" height="${size * 2}" rx="${size * 0.6}" fill="#FFC46B"/>`;

const record = (x: number, y: number, colour: string) =>
  `<circle cx="${x}" cy="${y}" r="62" fill="#120E1D"/><circle cx="${x}" cy="${y}" r="46" fill="none" stroke="#3B3157" stroke-width="3"/><circle cx="${x}" cy="${y}" r="22" fill="${colour}"/>`;

const scenes: Record<string, Scene> = {
  'Velvet Curtain': {
    sky: ['#7A1232', '#2A0714'],
    // Folds start 40 apart and swell from 22 to about 35 at mid-height, so strips of sky stay
    // visible between them.
    draw: () =>
      each(
        steps(10),
        (fold) =>
          `<path d="M${fold * 40} 0h22q12 420 0 844H${fold * 40}q-14-420 0-844z" fill="#B3214A" opacity="${fold % 2 ? 0.5 : 0.85}"/>`,
      ),
  },
  'City Rain': {
    sky: ['#16223F', '#0B1020'],
    // The remainders scatter the drops: drop 5 starts at 15, 655. They come after the city and so
    // fall in front.
    draw: () =>
      city('#1F2D52', '#FFC94D') +
      each(
        steps(46),
        (drop) =>
          `<path d="M${(drop * 83) % 400} ${(drop * 131) % 800}l-8 40" stroke="#9CC7FF" stroke-width="2" opacity=".45"/>`,
      ),
  },
  'Lantern River': {
    sky: ['#2A1B4E', '#0D1230'],
    draw: () =>
      water('#FFB648') +
      lantern(80, 210, 26) +
      lantern(210, 130, 34) +
      lantern(310, 270, 22) +
      lantern(150, 370, 18) +
      lantern(265, 440, 14),
  },
  'Rooftop Dawn': {
    sky: ['#F2628B', '#FFB648'],
    draw: () => `<circle cx="195" cy="330" r="104" fill="#FFE7A0"/>${city('#54224F', '#FFD98A')}`,
  },
  'Neon Arcade': {
    sky: ['#1B0B3A', '#08040F'],
    draw: () =>
      each(
        steps(9),
        (line) =>
          `<path d="M195 430 ${line * 120 - 285} 844" stroke="#F23FD0" stroke-width="3"/><path d="M0 ${430 + line ** 2 * 6.4}h390" stroke="#45C7E8" stroke-width="2"/>`,
      ) +
      '<circle cx="195" cy="300" r="92" fill="none" stroke="#FF7A9C" stroke-width="10"/><path d="M160 258l74 42-74 42z" fill="#FFC94D"/>',
  },
  'Paper Moon': {
    sky: ['#33407E', '#141A3C'],
    draw: () =>
      `<path d="M236 140a130 130 0 1 0 62 190A108 108 0 0 1 236 140z" fill="#FFF1C9"/>${each(steps(24), (star) => `<circle cx="${(star * 97) % 390}" cy="${(star * 61) % 560}" r="${2 + (star % 3)}" fill="#FFF1C9" opacity=".8"/>`)}`,
  },
  'Ferry at Night': {
    sky: ['#0F2B46', '#06121F'],
    draw: () =>
      `${water('#8FD3F4')}<path d="M70 500h250l-34 60H110z" fill="#F7F4FF"/><path d="M120 440h150v60H120z" fill="#FF7A9C"/>${each(steps(4), (window) => `<circle cx="${140 + window * 36}" cy="470" r="9" fill="#FFE7A0"/>`)}`,
  },
  Greenhouse: {
    sky: ['#17594A', '#08241E'],
    draw: () =>
      each(steps(30), (leaf) => {
        const column = leaf % 6;
        const row = Math.floor(leaf / 6);
        // Leaf 13 is row 2, column 1, so its base is at 78, 620. The rotation follows the
        // translation in the list and therefore turns the leaf about its own base.
        const place = `translate(${column * 78} ${300 + row * 130 + (column % 2) * 60})`;
        const colour = (row + column) % 2 ? '#2FC79C' : '#1E8F70';
        return `<path d="M0 0q50-66 0-170-50 104 0 170z" transform="${place} rotate(${column % 2 ? 24 : -24})" fill="${colour}"/>`;
      }),
  },
  'Record Shop': {
    sky: ['#4B2A1C', '#1C0F0A'],
    draw: () =>
      each(steps(12), (place) =>
        record(
          70 + (place % 3) * 130,
          110 + Math.floor(place / 3) * 160,
          ['#FF7A9C', '#FFC94D', '#45C7E8', '#3DDC97'][place % 4],
        ),
      ),
  },
};

/** A background of the stage; an unknown name gives the curtain. */
export function scene(name: string): string {
  // Object.hasOwn keeps a name such as toString from finding an inherited member instead of a
  // scene.
  const { sky, draw } = Object.hasOwn(scenes, name) ? scenes[name] : scenes['Velvet Curtain'];
  return svg(
    390,
    844,
    `<linearGradient id="s" x2="0" y2="1"><stop stop-color="${sky[0]}"/><stop offset="1" stop-color="${sky[1]}"/></linearGradient>
    <rect width="390" height="844" fill="url(#s)"/>${draw()}
    <radialGradient id="l"><stop stop-color="#FFE9B8" stop-opacity=".6"/><stop offset="1" stop-color="#FFE9B8" stop-opacity="0"/></radialGradient>
    <ellipse cx="195" cy="790" rx="200" ry="70" fill="url(#l)"/>`,
  );
}
