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

  find(points: Points, id: unknown): Item | undefined {
    return this.shelf(points).find((item) => String(item.id) === String(id));
  }

  /** As a list or a page shows it. */
  product(item: Item, edition: Edition) {
    const words = wordsOf(edition);
    const title = words(...item.name);
    const common = {
      title,
      thumbnail: this.world.picture('product', `${item.motif}: ${item.name[0]}`),
      type: item.atOnce ? 'Counter' : 'Voucher',
      category: item.category,
      havediscount: item.discount ? 1 : 0,
      discount_rate: item.discount ?? 0,
      stock_limit: item.stock === undefined ? 0 : 1,
      stock: item.stock ?? null,
      delivery_method: item.delivered ? 'Delivery' : 'Self Pickup',
      description: words(
        `<p><strong>${title}</strong>, from the house to you.</p>`,
        `<p><strong>${title}</strong>，本店特选。</p>`,
      ),
      tnc: words(
        '<ul><li>Good for 30 days.</li><li>Points are not paid back.</li></ul>',
        '<ul><li>30 天内有效。</li><li>积分不予退还。</li></ul>',
      ),
    };
    if (edition === 'china') {
      return {
        ...common,
        id: item.id,
        payment_method: item.points,
        amount: item.price,
        discount_amount: priceOf(item),
      };
    }
    return {
      ...common,
      [item.points === 'kpoint' ? 'id' : 'no']: item.id,
      [item.points]: item.price,
      [`discount_${item.points}`]: priceOf(item),
    };
  }

  /** What the guest has now, or why not. */
  buy(person: Person, item: Item, { location, address }: { location: string; address: string }) {
    const words = wordsOf(person.edition);
    if (item.stock === 0) return words('This one is sold out.', '该商品已售罄。');
    if (item.delivered && !address) return words('Where shall we send it?', '请填写收货地址。');
    const price = priceOf(item);
    if (!this.charge(person, item.points, price))
      return words('You do not have enough points.', '积分不足。');
    if (item.stock) item.stock--;
    const { title, thumbnail, description, tnc, delivery_method } = this.product(item, person.edition);
    const bag = this.world.part(vouchers);
    const voucher = bag.give(person, {
      title,
      picture: thumbnail,
      description,
      tnc,
      delivery_method,
      location,
      kpoint: price,
      paymentmethod: item.points,
      delivery_status: item.delivered ? 'Pending' : 'Redeem',
    });
    if (!item.atOnce) return voucher;
    return bag.redeem(person, voucher.id)!;
  }

  /** False, and nothing taken, when there is too little. */
  charge(person: Person, points: Points, price: number): boolean {
    const balance = `${points}_balance` as const;
    if (person[balance] < price) return false;
    this.world.people.change(person, { [balance]: person[balance] - price });
    return true;
  }
}

export const shop = (world: World) => new Shop(world);
