/*
 * Lets a singer turn points into money or gems at fixed packages. The routes differ in how they
 * find a package, by money, points or id, and hand it to exchange, which checks the balance,
 * changes both balances in one step and gives the two ledgers their wording. Lists and routes read
 * the same tables, so a package on offer can also be found again.
 */
import { type Call, type Services, china, international } from '../../http/paths.ts';
import { gemLedger } from '../../world/money/gem-ledger.ts';
import { pointLedger } from '../../world/money/point-ledger.ts';
import { countrySettings } from '../../world/house/settings.ts';

/**
 * Fits rows of both tables: withdrawals bring money and fee, conversions bring gem.
 */
interface Package {
  id: number;
  kpoint: number;
  money?: number;
  fee?: number;
  gem?: number;
}

/** Money is counted in the country's own, for points at its rate. */
const withdrawals = [
  { id: 1, money: 50, kpoint: 5000, fee: 5, fee_percent: 0.1 },
  { id: 2, money: 100, kpoint: 10_000, fee: 7, fee_percent: 0.07, bonus: 10 },
  { id: 3, money: 10, kpoint: 1000, fee: 1, fee_percent: 0.1 },
  { id: 4, money: 500, kpoint: 50_000, fee: 25, fee_percent: 0.05 },
];
/**
 * The price per gem falls with size, from 50 points to 48 and 45. Costs have to differ, since
 * /api/transfergem finds a row by its kpoint.
 */
const conversions = [
  { id: 1, gem: 10, kpoint: 500 },
  { id: 2, gem: 50, kpoint: 2400 },
  { id: 3, gem: 100, kpoint: 4500 },
];

/** Points that become money or gems. */
export default function ({ app, fill }: Services) {
  fill(({ world: { countries, tree } }) => {
    for (const { key, country_code } of countries)
      tree.set(`countries/${key}/withdrawtnc`, countrySettings(key, country_code).withdrawtnc);
  });

  // Withdrawals leave without their id here; /api/insertwithdraw finds them again by money, which
  // therefore has to be unique.
  app.post('/user/getPackages', international, ({ body }) => ({
    success: 1,
    data: body.type === 'convert' ? conversions : withdrawals.map(({ id: _, ...pack }) => pack),
  }));
  app.post('/user/getWithdrawPackages', china, () => ({
    success: 1,
    data: withdrawals.map(({ bonus: _, ...pack }) => pack),
  }));
  app.post('/user/getConvertPackages', china, () => ({
    success: 1,
    data: conversions.map(({ gem, ...pack }) => ({ ...pack, kgem: gem })),
  }));

  const exchange = ({ user, world, words }: Call, pack?: Package) => {
    // An unknown package gets the same answer as too few points. A balance equal to the cost is
    // enough.
    if (!pack || user.kpoint_balance < pack.kpoint)
      return { success: 0, message: words("You don't have enough points for this.", '你的积分不足。') };
    const { money = 0, fee = 0, gem = 0 } = pack;
    // A package with gems is a transfer, any other a withdrawal. For 100 in money with a fee of 7,
    // amount_actual is 93.
    const reason = gem
      ? ({ type: 'transfer', kgem: gem } as const)
      : ({ type: 'withdraw', amount_actual: money - fee, fee, status: 'Pending' } as const);
    // Wrapped in a function so that it runs inside both ledgers' as calls below, which hold the
    // title and the reason for it. For a withdrawal gem is 0 and the gem balance stays the same.
    const change = () =>
      world.people.change(user, {
        kpoint_balance: user.kpoint_balance - pack.kpoint,
        kgem_balance: user.kgem_balance + gem,
      });
    world
      .part(gemLedger)
      .as(words('From K POINT', 'K POINT 兑换'), () => world.part(pointLedger).as(reason, change));
    return { success: 1 };
  };
  // Number lets a cost sent as text match too.
  const costing = (kpoint: unknown) => (pack: Package) => pack.kpoint === Number(kpoint);
  const named = (id: unknown) => (pack: Package) => pack.id === Number(id);

  app.post('/api/insertwithdraw', (call) => {
    const pack = withdrawals.find(({ money }) => money === Number(call.body.amount));
    const outcome = exchange(call, pack);
    // The test for pack is there for the type checker, as exchange has already failed without one.
    if (!pack || !outcome.success) return outcome;
    // The amount is what remains after the fee: 50 becomes 45.
    return { ...outcome, data: { amount: pack.money - pack.fee, date: Date.now() } };
  });
  app.post('/api/transfergem', international, (call) =>
    exchange(call, conversions.find(costing(call.body.kpoint))),
  );
  app.post('/user/convertKP2Money', china, (call) => exchange(call, withdrawals.find(named(call.body.id))));
  app.post('/user/convertKP2KG', china, (call) => exchange(call, conversions.find(named(call.body.id))));
}
