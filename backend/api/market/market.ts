/*
 * Lists the products that points buy, sells them, and serves a few plain pages for the partner and
 * for parcels. Two kinds of points have their own shelf and routes, while stock and purchases live
 * in the shop part of the world. Purchases of both kinds meet in one function that turns a failure
 * into a 400. The rest adds a banner to the country settings and expiry times to the user.
 */
import { Refusal } from '../../http/answer.ts';
import { type Call, type Services, china, international } from '../../http/paths.ts';
import { webPage } from '../../http/web-page.ts';
import { type Points, categories, shop } from '../../world/market/shop.ts';

interface Purchase {
  id: number | string;
  location: string;
  delivery_address?: string;
}

/** The shop where points are spent, and the partner's. */
export default function ({ app, files, share }: Services) {
  const shelves: [points: Points, list: string, detail: string][] = [
    ['kpoint', '/user/getKPProducts', '/user/getKPProductsdetail'],
    ['hpoint', '/user/getHPProducts', '/user/getHPProductsdetial'],
  ];
  // A find is limited to the shelf of its points, so an id from the other shelf does not count
  // here. The path spellings are the routes themselves, so correcting one would move its address.
  for (const [points, list, detail] of shelves) {
    app.post(list, international, ({ world }) => ({
      success: true,
      data: world
        .part(shop)
        .shelf(points)
        .map((item) => world.part(shop).listed(item)),
    }));
    app.post(detail, international, ({ body, world }) => {
      const item = world.part(shop).find(points, body.id);
      return item ? { success: 1, data: world.part(shop).detailed(item) } : { success: 0 };
    });
  }
  app.post('/user/getKPProductsCategory', international, () => ({ success: true, data: categories }));

  app.post('/user/getProducts', china, ({ world }) => ({
    success: 1,
    data: categories.map(({ no, name }) => ({
      category_id: no,
      category_name: name,
      lists: world
        .part(shop)
        .shelf('kpoint')
        .filter(({ category }) => category === no)
        .map((item) => world.part(shop).chinaProduct(item)),
    })),
  }));

  app.post<Purchase>('/user/getKPVoucher', (call) => buy(call, 'kpoint'));
  app.post<Purchase>('/user/getHPVoucher', (call) => buy(call, 'hpoint'));

  /** The partner knows the guest by the phone number. */
  const page = (assetHost: string, mobile: string) =>
    `${assetHost}/partner?guest=${encodeURIComponent(mobile)}`;
  app.post('/redirectRudozaWebsite', ({ body, world }) => ({
    success: 1,
    url: page(world.assetHost, body.mobile),
  }));
  app.post('/user/redirectRudozaWebsite', china, ({ body, world }) => ({
    success: 1,
    data: page(world.assetHost, body.mobile),
  }));
  const pages = {
    '/partner': ['Partner rewards', 'Here the partner shows what your points buy.'],
    '/partner/my/:text': ['The partner’s terms', 'Be kind, and read the small print.'],
    '/parcels': ['Where is my parcel?', 'Enter the tracking number from the app.'],
  };
  for (const [path, [title, text]] of Object.entries(pages))
    files.get(path, () => webPage(title, `<h1>${title}</h1><p>${text}</p>`));

  share('countrySettings', (country, { world }) => ({
    prestoBanner: world.picture('banner', country.key === 'china' ? 'Presto 好礼' : 'Presto rewards'),
  }));
  // Both kinds of points expire together with the user's level.
  share('user', ({ user_level_expiry: expiry }) => ({ kpoint_expiry: expiry, hpoint_expiry: expiry }));
}

function buy({ body, edition, user, world }: Call<Purchase>, points: Points) {
  const item = world.part(shop).find(points, body.id);
  const { location, delivery_address: address = '' } = body;
  // Three results are possible: undefined when the product was not found, a text when the shop
  // refuses, and otherwise the thing bought.
  const bought = item && world.part(shop).buy(user, item, { location, address });
  if (!bought || typeof bought === 'string') {
    const error = bought ?? 'There is no such product.';
    // The same text goes out as message and as error.
    throw new Refusal(400, { message: error, error });
  }
  if (edition === 'international') return { success: 1 };
  // Only China learns what was bought; a product marked atOnce is reported as "redemption", the
  // others as "voucher".
  return { success: 1, type: item.atOnce ? 'redemption' : 'voucher', data: bought };
}
