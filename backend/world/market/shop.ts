/*
 * Lists what can be had for the two kinds of points and carries out the purchase. The same item is
 * shaped into a different record for a shelf, for its own page or for the China edition, all built
 * from the private helpers `look`, `onShelf` and `about`. `buy` checks the item, takes the points
 * through `charge` and then hands a voucher to the guest's bag. Stock is the one thing about an
 * item that changes, and it changes in `buy`.
 */
import type { Edition } from '../house/countries.ts';
import type { Person } from '../people/people.ts';
import { wordsOf } from '../words.ts';
import type { World } from '../world.ts';
import { vouchers } from './vouchers.ts';

export type Points = 'kpoint' | 'hpoint';

interface Item {
  id: number;
  points: Points;
  name: [english: string, chinese: string];
  motif: string;
  category: number;
  price: number;
  /** A fraction. */
  discount?: number;
  /** How many are left; without it there is no end. */
  stock?: number;
  delivered?: boolean;
  /** Handed over at the counter, without a voucher. */
  atOnce?: boolean;
}

/**
 * Items refer to these by `no` in their `category`.
 */
export const categories = [
  {
    no: 1,
    name: {
      English: 'Drinks',
      Chinese: '饮品',
      Traditional: '飲品',
      Cantonese: '飲品',
      Japanese: 'ドリンク',
    },
  },
  {
    no: 2,
    name: { English: 'Food', Chinese: '小吃', Traditional: '小吃', Cantonese: '小食', Japanese: 'フード' },
  },
  {
    no: 3,
    name: {
      English: 'For fans',
      Chinese: '周边',
      Traditional: '周邊',
      Cantonese: '周邊',
      Japanese: 'グッズ',
    },
  },
];

const kpoint = 'kpoint';
const hpoint = 'hpoint';

/**
 * A function and not a constant, so that every `Shop` gets objects of its own: `buy` lowers
 * `stock` on them directly.
 */
const items = (): Item[] => [
  { id: 1, points: kpoint, name: ['Lemon soda', '柠檬苏打水'], motif: 'soda', category: 1, price: 120 },
  {
    id: 2,
    points: kpoint,
    name: ['Beer for the table', '全桌啤酒'],
    motif: 'beer',
    category: 1,
    price: 880,
    discount: 0.07,
  },
  {
    id: 3,
    points: kpoint,
    name: ['Late supper', '深夜小吃'],
    motif: 'supper',
    category: 2,
    price: 420,
    discount: 0.25,
  },
  {
    id: 4,
    points: kpoint,
    name: ['Singer mug', '歌手马克杯'],
    motif: 'mug',
    category: 3,
    price: 600,
    delivered: true,
  },
  {
    id: 5,
    points: kpoint,
    name: ['Tour shirt', '巡演 T 恤'],
    motif: 'shirt',
    category: 3,
    price: 950,
    stock: 0,
  },
  {
    id: 6,
    points: kpoint,
    name: ['Bar snack', '下酒小碟'],
    motif: 'supper',
    category: 2,
    price: 60,
    atOnce: true,
  },
  {
    id: 7,
    points: kpoint,
    name: ['Studio headphones', '录音棚耳机'],
    motif: 'headphones',
    category: 3,
    price: 48_000,
    stock: 3,
  },
  {
    id: 21,
    points: hpoint,
    name: ['Stage lamp', '舞台小灯'],
    motif: 'lamp',
    category: 3,
    price: 300,
    delivered: true,
  },
  {
    id: 22,
    points: hpoint,
    name: ['Front table for a night', '前排座位一晚'],
    motif: 'ticket',
    category: 3,
    price: 200,
    discount: 0.1,
  },
];

/** What the shop takes for an item now. */
const priceOf = ({ price, discount = 0 }: Item) => Math.round(price * (1 - discount));

/** Everything that points buy. */
class Shop {
  private readonly items = items();
  private readonly world: World;

  constructor(world: World) {
    this.world = world;
  }

  shelf(points: Points): Item[] {
    return this.items.filter((item) => item.points === points);
  }

  /**
   * Looks on one shelf only, so the id of an item sold for the other points gives undefined. Ids
   * are compared as text.
   */
  find(points: Points, id: unknown): Item | undefined {
    return this.shelf(points).find((item) => String(item.id) === String(id));
  }

  /** As a shelf of the international edition shows it. */
  listed(item: Item) {
    const { id, points, price, category } = item;
    // The keys depend on the points: a kpoint item has `id` and `kpoint`, an hpoint item `no` and
    // `hpoint`. The price here is the one before any discount, with the rate beside it.
    return {
      ...this.look(item, 'international'),
      ...this.onShelf(item),
      [points === 'kpoint' ? 'id' : 'no']: id,
      [points]: price,
      category,
    };
  }

  /** As its page shows it, which knows the id already. */
  detailed(item: Item) {
    const { points, price, atOnce } = item;
    // Both prices are given, the full one under the name of the points and the reduced one under
    // `discount_`. Without a discount they are equal.
    return {
      ...this.look(item, 'international'),
      ...this.about(item, 'international'),
      type: atOnce ? 'Counter' : 'Voucher',
      [points]: price,
      [`discount_${points}`]: priceOf(item),
    };
  }

  /** The China edition has one record for both. */
  chinaProduct(item: Item) {
    const { id, points, price, category } = item;
    return {
      ...this.look(item, 'china'),
      ...this.onShelf(item),
      ...this.about(item, 'china'),
      id,
      category,
      payment_method: points,
      amount: price,
      discount_amount: priceOf(item),
    };
  }

  private look({ name, motif, discount }: Item, edition: Edition) {
    // The picture is described with the English name in both editions, while the title follows the
    // edition.
    return {
      title: wordsOf(edition)(...name),
      thumbnail: this.world.picture('product', `${motif}: ${name[0]}`),
      havediscount: discount ? 1 : 0,
    };
  }

  private onShelf({ discount = 0, stock }: Item) {
    // `stock_limit` tells "no limit" from "none left": without `stock` it is 0, and for a stock of
    // 0 it is 1.
    return { discount_rate: discount, stock_limit: stock === undefined ? 0 : 1, stock };
  }

  private about({ name, delivered }: Item, edition: Edition) {
    const words = wordsOf(edition);
    const title = words(...name);
    return {
      delivery_method: delivered ? 'Delivery' : 'Self Pickup',
      description: words(
        `<p><strong>${title}</strong>, from the house to you.</p>`,
        `<p><strong>${title}</strong>，本店特选。</p>`,
      ),
      tnc: words(
        '<ul><li>Good for 30 days.</li><li>Points are not paid back.</li></ul>',
        '<ul><li>30 天内有效。</li><li>积分不予退还。</li></ul>',
      ),
    };
  }

  /** What the guest has now, or why not. */
  buy(person: Person, item: Item, { location, address }: { location: string; address: string }) {
    // A refusal comes back as a text in the guest's language, a success as an object, so callers
    // tell them apart by type. The checks for stock and address stand before the charge because
    // points are not given back further down.
    const words = wordsOf(person.edition);
    if (item.stock === 0) return words('This one is sold out.', '该商品已售罄。');
    if (item.delivered && !address) return words('Where shall we send it?', '请填写收货地址。');
    // Rounded to whole points: 880 with 0.07 off is 818.4, and so 818.
    const price = priceOf(item);
    if (!this.charge(person, item.points, price))
      return words('You do not have enough points.', '积分不足。');
    // Skipped for items without a limit, whose `stock` is undefined; 0 has been turned away above.
    if (item.stock) item.stock--;
    const { title, thumbnail: picture } = this.look(item, person.edition);
    const bag = this.world.part(vouchers);
    // `kpoint` holds the price paid in either kind of points; `paymentmethod` says which kind it
    // was.
    const voucher = bag.give(person, {
      ...this.about(item, person.edition),
      title,
      picture,
      location,
      kpoint: price,
      paymentmethod: item.points,
      delivery_status: item.delivered ? 'Pending' : 'Redeem',
    });
    if (!item.atOnce) return voucher;
    // Moves the new voucher straight to the used ones. The `!` holds because it was given a moment
    // ago, with the default expiry of 30 days and a status that counts as active.
    return bag.redeem(person, voucher.id)!;
  }

  /** False, and nothing taken, when there is too little. */
  charge(person: Person, points: Points, price: number): boolean {
    const balance = `${points}_balance` as const;
    // A balance equal to the price is enough and goes down to 0.
    if (person[balance] < price) return false;
    this.world.people.change(person, { [balance]: person[balance] - price });
    return true;
  }
}

export const shop = (world: World) => new Shop(world);
