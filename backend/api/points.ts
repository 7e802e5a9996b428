/*
 * Trades a guest's points for money or gems at the fixed packs listed here. Each edition finds its
 * pack in its own way, international by the cost in points and China by id, and both then go
 * through exchange, which checks and changes the balances. In each withdrawal the fee is money
 * times fee_percent, as in 50 x 0.1 = 5, and 100 points stand for one unit of money.
 */
import type { Call, Services } from '../http/paths.ts';
import { gemLedger } from '../world/gem-ledger.ts';
import { countrySettings } from '../world/settings.ts';

/** Money is counted in the country's own, for points at its rate. */
const withdrawals = [
  { id: 1, money: 50, kpoint: 5000, fee: 5, fee_percent: 0.1 },
  { id: 2, money: 100, kpoint: 10_000, fee: 7, fee_percent: 0.07 },
  { id: 3, money: 10, kpoint: 1000, fee: 1.2, fee_percent: 0.12 },
  { id: 4, money: 500, kpoint: 50_000, fee: 25, fee_percent: 0.05 },
];
/**
 * Larger packs cost less for each gem: 50 points in the first, 48 in the second and 45 in the
 * third.
 */
const conversions = [
  { id: 1, gem: 10, kpoint: 500 },
  { id: 2, gem: 50, kpoint: 2400 },
  { id: 3, gem: 100, kpoint: 4500 },
];

/** How far singers have come in the programme that pays them; all others have never applied. */
const standings: Record<string, { s2e: 0 | 1; status: string }> = {
  'my-01': { s2e: 1, status: 'Complete' },
  'my-02': { s2e: 0, status: 'Pending' },
  'sg-01': { s2e: 0, status: 'Rejected' },
  'cn-01': { s2e: 1, status: 'Complete' },
  'cn-02': { s2e: 0, status: 'Complete' },
};

/** Points that become money or gems. */
export default function ({ app, fill }: Services) {
  const international = { edition: 'international' } as const;
  const china = { edition: 'china' } as const;

  // The withdrawal terms of each country are put into the tree when the world is filled, under the
  // country's key.
  fill(({ world: { countries, tree } }) => {
    for (const { key, country_code } of countries)
      tree.set(`countries/${key}/withdrawtnc`, countrySettings(key, country_code).withdrawtnc);
  });

  // Somebody without an entry gets s2e 0 and an empty status.
  const standing = ({ user }: Call) => ({ success: 1, data: standings[user.uid] ?? { s2e: 0, status: '' } });
  app.post('/user/checkS2E', international, standing);
  app.post('/user/checkUserVerification', china, standing);

  // Any type other than "convert" gets the withdrawals. Their id is left out, since this edition
  // orders by the points a pack costs.
  app.post('/user/getPackages', international, ({ body }) => ({
    success: 1,
    data: body.type === 'convert' ? conversions : withdrawals.map(({ id: _, ...pack }) => pack),
  }));
  app.post('/user/getWithdrawPackages', china, () => ({ success: 1, data: withdrawals }));
  // China's phones read the gems under the name kgem, so the field is renamed on the way out.
  app.post('/user/getConvertPackages', china, () => ({
    success: 1,
    data: conversions.map(({ gem, ...pack }) => ({ ...pack, kgem: gem })),
  }));

  // An unknown pack and too few points get the same refusal, and a balance equal to the cost is
  // enough. With 600 points, the pack of 500 leaves 100 points and adds 10 gems.
  const exchange = ({ user, world, words }: Call, pack?: { kpoint: number; gem?: number }) => {
    if (!pack || user.kpoint_balance < pack.kpoint) return { success: 0 };
    // Both balances change in one call, which runs inside the ledger's as with the label for this
    // exchange. A withdrawal has no gem field, so it adds 0 gems and only takes the points.
    world.part(gemLedger).as(words('From K POINT', 'K POINT 兑换'), () =>
      world.people.change(user, {
        kpoint_balance: user.kpoint_balance - pack.kpoint,
        kgem_balance: user.kgem_balance + (pack.gem ?? 0),
      }),
    );
    return { success: 1 };
  };
  // Packs found by their cost need a different kpoint each within a list, or find would return the
  // first of two. Number accepts "500" as well as 500, and a missing value becomes NaN and matches
  // nothing.
  const costing = (kpoint: unknown) => (pack: { kpoint: number }) => pack.kpoint === Number(kpoint);
  const named = (id: unknown) => (pack: { id: number }) => pack.id === Number(id);

  app.post('/api/insertwithdraw', international, (call) =>
    exchange(call, withdrawals.find(costing(call.body.kpoint))),
  );
  app.post('/api/transfergem', international, (call) =>
    exchange(call, conversions.find(costing(call.body.kpoint))),
  );
  app.post('/user/convertKP2Money', china, (call) => exchange(call, withdrawals.find(named(call.body.id))));
  app.post('/user/convertKP2KG', china, (call) => exchange(call, conversions.find(named(call.body.id))));
}
