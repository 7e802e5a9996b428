/*
 * Offers a fixed list of prizes for honor points, writes it to the tree of each country and sells
 * from it. An order is matched against the same list that was published, then charged, then turned
 * into a voucher. Nothing is kept here: the balance sits with the user, and the vouchers with
 * their own part of the world.
 */
import type { Services } from '../../http/paths.ts';
import { aDay } from '../../world/days.ts';
import { shop } from '../../world/market/shop.ts';
import { vouchers } from '../../world/market/vouchers.ts';
import type { World } from '../../world/world.ts';

/** What honor points buy, by its place in the list. */
const prizes = ({ picture }: World, isChina: boolean) =>
  (
    [
      ['Dinner with the band', '与乐队共进晚餐', 'supper', 600, 0],
      ['A night at the front table', '前排座位一晚', 'ticket', 270, 0.1],
      ['Studio headphones', '录音棚耳机', 'headphones', 450, 0],
      ['A jug for the table', '一壶啤酒', 'beer', 90, 0.25],
    ] as const
  ).map(([english, chinese, motif, hp, discount]) => ({
    title: isChina ? chinese : english,
    picture: picture('product', `${motif}: honor ${english}`),
    hp,
    haveDiscount: discount ? 1 : 0,
    discount,
    original: Math.round(hp / (1 - discount)),
    duration: 30 * aDay,
    type: 'voucher',
    by: 'Karvio',
    description: isChina ? '<p>感谢你对歌手的支持。</p>' : '<p>Thank you for your support on stage.</p>',
  }));

interface Order {
  title: string;
  point: number;
  country: string;
}

/** Prizes for those who support singers, and what a song has brought them. */
export default function ({ app, fill }: Services) {
  fill(({ world }) => {
    for (const { key } of world.countries) {
      // The position makes the key, from "prize-1" on, so reordering the list moves prizes to
      // other keys.
      const list = prizes(world, key === 'china').map((prize, place) => [`prize-${place + 1}`, prize]);
      world.tree.set(`countries/${key}/honorMarket`, Object.fromEntries(list));
    }
  });

  // This only compares the balance; no points are taken until the order itself.
  app.post<{ points: number }>('/api/enufHpoint', ({ body, user }) => ({
    success: user.hpoint_balance >= body.points,
  }));

  app.post<Order>('/api/newVoucher', ({ body, edition, user, world }) => {
    // Title and price must both match, and the title in the language of the caller's edition. The
    // price charged below is the list's own.
    const prize = prizes(world, edition === 'china').find(
      ({ title, hp }) => title === body.title && hp === body.point,
    );
    // Charging comes before giving, so a refused charge leaves the guest without a voucher.
    if (!prize || !world.part(shop).charge(user, 'hpoint', prize.hp)) return { success: 0 };
    const { title, picture, description, duration } = prize;
    const expiry = Date.now() + duration;
    world.part(vouchers).give(user, { title, picture, description, expiry, paymentmethod: 'hp' });
    return { success: 1 };
  });

  app.post<{ uid: string }>('/api/getPersonalHonor', ({ body, world }) => {
    const singer = world.people.whoever(body.uid);
    // An unknown uid still counts as success, with an empty list. Known singers all get the same
    // fixed figures.
    if (!singer) return { success: 1, data: [] };
    const { name, picture } = singer;
    const honor = { originalkp: 1200, bonuskp: 60, honorpoint: 45, bonushonorpoint: 5, giftpoints: 520 };
    return { success: 1, data: [{ name, picture, ...honor }] };
  });
}
