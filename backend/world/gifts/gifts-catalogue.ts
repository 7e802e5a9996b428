/*
 * Defines the gifts with their prices and derives the various forms in which they are listed,
 * looked up and stored. The sketches are the single source: points and honor are computed from the
 * gems each time, so a new price needs changing in one place. Categories, personal and lucky gifts
 * are kept apart for listing, but flow together, with their stronger levels, into one map by key
 * for `giftOf` and `formOf`. Keys must therefore be unique across all these lists, as a later
 * duplicate would replace the earlier gift in the map.
 */
import type { Picture } from '../../files/pictures.ts';
import type { Edition } from '../house/countries.ts';
import type { Outlet } from '../house/outlets.ts';

interface Sketch {
  /**
   * Also the name under which the picture is asked for, so renaming a key affects more than the
   * lookup.
   */
  key: string;
  name: [english: string, chinese: string];
  /** What is drawn, where that has another name than the key. */
  picture?: string;
  gems: number;
  /** Stronger forms of the gift, for whoever sends it again and again. */
  levels?: Pick<Sketch, 'key' | 'name' | 'gems'>[];
  /** Shown under the stage. */
  recommended?: boolean;
  /** Only for guests of this SVIP level. */
  svip?: number;
  /**
   * The earlier, higher price. `giftCategories` shows it as `orikc` beside the current one, as
   * with the cake: 188 now, 238 before.
   */
  before?: number;
  /** So many at each outlet. */
  stock?: number;
  /** The first one of a guest costs nothing at this outlet. */
  freeAt?: string;
  /** Forms to choose from before sending. */
  options?: { name: string; times: number }[];
}

type Category = [no: number, english: string, chinese: string, gifts: Sketch[]];

const categories: Category[] = [
  [
    1,
    'Cheer',
    '打气',
    [
      {
        key: 'rose',
        name: ['Rose', '玫瑰'],
        gems: 10,
        recommended: true,
        levels: [
          { key: 'bouquet', name: ['Bouquet', '花束'], gems: 30 },
          { key: 'heart of roses', name: ['Heart of roses', '玫瑰之心'], gems: 99 },
        ],
      },
      {
        key: 'glow stick',
        name: ['Glow stick', '荧光棒'],
        gems: 18,
        levels: [{ key: 'glow sticks', name: ['Glow sticks', '荧光海'], gems: 48 }],
      },
      { key: 'star', name: ['Little star', '小星星'], gems: 28, freeAt: 'MA101' },
      { key: 'heart', name: ['Heart', '爱心'], gems: 52 },
      { key: 'balloons', name: ['Balloons', '气球'], gems: 66 },
      { key: 'microphone', name: ['Golden mic', '金麦克风'], gems: 88, recommended: true },
    ],
  ],
  [
    2,
    'Party',
    '派对',
    [
      { key: 'cheers', name: ['Cheers', '干杯'], gems: 128 },
      { key: 'cake', name: ['Cake', '蛋糕'], gems: 188, before: 238 },
      { key: 'disco ball', name: ['Disco ball', '迪斯科球'], gems: 288 },
      { key: 'lantern', name: ['Wishing lantern', '许愿灯'], gems: 366, stock: 2 },
      {
        key: 'fireworks',
        name: ['Fireworks', '烟花'],
        gems: 688,
        options: [
          { name: 'x1', times: 1 },
          { name: 'x3', times: 3 },
        ],
      },
    ],
  ],
  [
    3,
    'Spotlight',
    '高光时刻',
    [
      { key: 'crown', name: ['Crown', '皇冠'], gems: 520, recommended: true },
      { key: 'golden record', name: ['Golden record', '金唱片'], gems: 888 },
      { key: 'rocket', name: ['Rocket', '火箭'], gems: 1314, recommended: true },
    ],
  ],
  [
    4,
    'SVIP',
    'SVIP',
    [
      { key: 'shooting star', name: ['Shooting star', '流星'], gems: 666, svip: 2, recommended: true },
      { key: 'palace', name: ['Palace', '梦幻城堡'], gems: 3344, svip: 5 },
    ],
  ],
];

/**
 * Belongs to no category, so neither `giftCategories` nor `giftTable` lists these; `giftOf` still
 * finds them.
 */
const personal: Sketch[] = [
  { key: 'moon', name: ['Half a moon', '半个月亮'], gems: 77 },
  { key: 'guitar', name: ['Guitar', '吉他'], gems: 233 },
];

const lucky: Sketch[] = [
  { key: 'clover', name: ['Lucky clover', '幸运草'], gems: 50 },
  { key: 'dice', name: ['Lucky dice', '幸运骰子'], gems: 100 },
  { key: 'treasure', name: ['Treasure chest', '宝箱'], gems: 300 },
];

/** What a gift is worth to whoever gets it. */
const pointsOf = (gems: number) => gems * 8;
/**
 * A tenth of the price, rounded to a whole number: 18 gems give 2 and 52 give 5.
 */
const honorOf = (gems: number) => Math.round(gems / 10);

export interface Gift {
  key: string;
  name: string;
  gems: number;
  points: number;
  freeAt?: string;
}

/** Everything that can be sent to a stage, by the key that is sent. */
const gifts = new Map<string, Sketch>(
  [...categories.flatMap(([, , , list]) => list), ...personal, ...lucky].flatMap((gift) =>
    [gift, ...(gift.levels ?? [])].map((one) => [one.key, one]),
  ),
);

/**
 * Copies the sketch, puts the English name in place of the pair and adds the points. An unknown
 * key gives undefined.
 */
export function giftOf(key: string): Gift | undefined {
  const gift = gifts.get(key);
  return gift && { ...gift, name: gift.name[0], points: pointsOf(gift.gems) };
}

/** One of the forms of a gift, told by its price: the older requests name only the gift. */
export function formOf(key: string, gems: number): Gift | undefined {
  const gift = gifts.get(key);
  // Levels have prices of their own, while an option multiplies the base price: three fireworks
  // cost 688 * 3 = 2064. Levels come first and would win if both had the same price.
  const prices = [
    ...(gift?.levels ?? []),
    ...(gift?.options ?? []).map(({ times }) => ({ gems: gift!.gems * times })),
  ];
  const form = prices.find((one) => one.gems === gems);
  const plain = giftOf(key);
  // For `rose` at 30 gems the level `bouquet` matches: the result keeps the key and name of the
  // rose, but has 30 gems and 240 points. A price that fits no form falls back to the plain gift
  // at its own price, so the caller must not assume that the given price was accepted.
  return form && plain ? { ...plain, gems: form.gems, points: pointsOf(form.gems) } : plain;
}

/** The catalogue as both editions load it. */
export function giftCategories(edition: Edition, picture: Picture) {
  const word = edition === 'china' ? 1 : 0;
  const common = ({ key, name, gems }: Sketch) => ({
    giftkey: key,
    name: name[word],
    thumbnail: picture('gift', key),
    url: '',
    kc: gems,
    hp: honorOf(gems),
  });
  const level = (gift: Sketch) => ({ ...common(gift), kp: pointsOf(gift.gems) });
  // Optional fields are spread in only when the sketch has a truthy value, so a 0 counts as not
  // set. The limits on stock and the free first gift are mentioned to the international edition
  // alone.
  const item = (gift: Sketch) => ({
    ...common(gift),
    no: gift.key,
    key: gift.key,
    kpoint: pointsOf(gift.gems),
    recommanded: gift.recommended ? 1 : 0,
    svip: gift.svip ? 1 : 0,
    svip_level: gift.svip ?? 0,
    ...(gift.before && { discount: 1, orikc: gift.before }),
    ...(gift.stock && edition === 'international' && { stockLimit: 1 }),
    ...(gift.freeAt && edition === 'international' && { temp_free: 1 }),
    ...(gift.levels && { trigger: 1, levels: byLevel([gift, ...gift.levels].map(level)) }),
  });
  // Category names go out in every language at once, unlike gift names, which are already chosen
  // by edition.
  return categories.map(([no, English, Chinese, list]) => ({
    no,
    name: { English, Chinese, Cantonese: Chinese, Traditional: Chinese },
    gift_list: list.map(item),
  }));
}

export function personalGifts(picture: Picture) {
  return personal.map(({ key, name: [name], gems }) => {
    return { no: key, name, thumbnail: picture('gift', key), kc: gems, kp: pointsOf(gems) };
  });
}

export function luckyGifts(picture: Picture) {
  const items = lucky.map(({ key, gems }) => {
    return { id: key, thumbnail_url: picture('gift', key), kgem: gems, kpoint: pointsOf(gems) };
  });
  return [
    {
      id: 'lucky',
      name: 'Lucky gifts',
      description: 'Send one, and win back up to ten times its price.',
      items,
    },
  ];
}

/** The same gifts as they lie in the realtime database, priced for each outlet. */
export function giftTable(outlets: Outlet[], picture: Picture) {
  // Each outlet gets the same price under its own id; `stock` is added only for gifts that have
  // one.
  const priced = ({ gems, stock }: Sketch) => {
    const price = { kcredit: gems, kpoint: pointsOf(gems), honorpoint: honorOf(gems), lightId: 1 };
    return Object.fromEntries(outlets.map(({ id }) => [id, { ...price, ...(stock && { stock }) }]));
  };
  const drawn = (gift: Sketch) => ({
    name: gift.name[0],
    picture: picture('gift', gift.key),
    thumbnail: picture('gift', gift.key),
    url: '',
    outlets: priced(gift),
  });
  const rows = categories.flatMap(([no, , , list]) =>
    list.map((gift) => {
      const options = gift.options?.map(({ name, times }, index) => {
        const id = `option-${index + 1}`;
        // The copy with the multiplied price goes through `drawn`, so points and honor follow from
        // it: option 2 of the fireworks has 2064 gems, 16512 points and 206 honor.
        return [id, { ...drawn({ ...gift, gems: gift.gems * times }), id, lvl: index, mul_name: name }];
      });
      const record = {
        ...drawn(gift),
        key: gift.key,
        category: String(no),
        status: 1,
        type: 'gift',
        duration: 5000,
        volume: 1,
        ...(gift.svip && { SVIP: 1, SVIP_lvl: gift.svip }),
        ...(gift.stock && { stockLimit: 1 }),
        ...(gift.freeAt && { temp_free: 1, temp_free_outlet: gift.freeAt }),
        ...(gift.levels && { trigger: 1, levels: byLevel([gift, ...gift.levels].map(drawn)) }),
        ...(options && { multiplier: 1, multiplier_list: Object.fromEntries(options) }),
      };
      // Stronger levels get no row of their own; they are found inside the record of their base
      // gift.
      return [gift.key, record];
    }),
  );
  return Object.fromEntries(rows);
}

export function categoryTable() {
  // The SVIP level of a category is read from its first gift, so the order matters: the fourth
  // gets 2 from the shooting star, not 5 from the palace. A category must have at least one gift,
  // or this destructuring throws.
  return categories.map(([no, name_en, name_ch, [{ svip }]]) => {
    return {
      id: String(no),
      name_en,
      name_ch,
      status: true,
      priority: no,
      ...(svip && { SVIP: 1, SVIP_lvl: svip }),
    };
  });
}

/**
 * Callers put the base gift first, so it becomes `l0`: for the rose, `l1` is the bouquet and `l2`
 * the heart of roses.
 */
function byLevel<T>(levels: T[]): Record<string, T> {
  return Object.fromEntries(levels.map((level, index) => [`l${index}`, level]));
}
