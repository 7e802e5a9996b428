/*
 * Sells treat packages that a guest buys for an outlet. The packages are written to the realtime
 * tree for each country at the start, and the China edition reads them through a route instead.
 * International purchases find the package by its price, China purchases by its place in the list.
 * Both end in the same buying step, which charges the guest.
 */
import { type Call, type Services, china, international } from '../../http/paths.ts';
import { givenGifts } from '../../world/gifts/gifts.ts';
import type { World } from '../../world/world.ts';

interface Treat {
  name: string;
  name_en: string;
  motif: string;
  amount: number;
  drinks: number;
  minutes: number;
}

interface Order {
  location: string;
}

/**
 * No two prices may be equal, because the international lookup takes the first match. The order
 * matters as well: it sets the China ids, the package keys and the lightID.
 */
const treats: Treat[] = [
  { name: '举杯同庆', name_en: 'Cheers to you', motif: 'cheers', amount: 288, drinks: 6, minutes: 3 },
  { name: '生日之光', name_en: 'Birthday lights', motif: 'cake', amount: 688, drinks: 12, minutes: 5 },
  {
    name: '烟花之夜',
    name_en: 'Night of fireworks',
    motif: 'fireworks',
    amount: 1688,
    drinks: 24,
    minutes: 10,
  },
];

/** Rounds for the room and films for the outlet's screen. A package is known by its price. */
export default function ({ app, fill }: Services) {
  fill(({ world }) => {
    for (const { key } of world.countries) world.tree.set(`countries/${key}/beerPackage`, packages(world));
  });

  for (const path of ['/api/celebration', '/api/treatBear']) {
    app.post<Order & { amount: number }>(path, international, (call) => {
      // An amount of 688 finds Birthday lights; an amount that is no package's price finds nothing
      // and buy answers 0.
      const treat = treats.find(({ amount }) => amount === call.body.amount);
      return buy(treat, call);
    });
  }

  /** What the market should have. */
  app.post('/api/requestGift', china, ({ body }) => ({ success: body.title ? 1 : 0 }));

  app.post('/user/getBeerPackages', china, ({ world }) => ({
    success: 1,
    data: treats.map(({ name, name_en, motif, amount }, index) => ({
      id: index + 1,
      thumbnail: world.picture('treat', `${motif}: ${name}`),
      description: { English: name_en, Chinese: name, Cantonese: name, Traditional: name },
      amount,
    })),
  }));
  app.post<Order & { id: number }>('/user/buyBeerPackages', china, (call) =>
    buy(treats[call.body.id - 1], call),
  );
}

function buy(treat: Treat | undefined, { body, user, world }: Call<Order>) {
  // The checks run from left to right, so nobody is charged for an unknown package or outlet.
  const isPaid =
    treat && world.outlet(body.location) && world.part(givenGifts).charge(user, treat.amount, 'outlet');
  return { success: isPaid ? 1 : 0 };
}

/**
 * Gives an object keyed package-1, package-2 and so on, not a list. picture is taken off the world
 * and called on its own, so it must work without its owner.
 */
function packages({ picture }: World) {
  const records = treats.map(({ name, name_en, motif, amount, drinks, minutes }, index) => {
    const thumbnail = picture('treat', `${motif}: ${name_en}`);
    const record = {
      name,
      name_en,
      amount,
      thumbnail,
      picture: thumbnail,
      intro_url: '',
      outro_url: '',
      lightning: { lightID: index + 1, duration: minutes },
      song: '/English/Party of the Year.mp4',
      beer: { beer_name: 'Lager', qty: drinks },
    };
    return [`package-${index + 1}`, record];
  });
  return Object.fromEntries(records);
}
