/*
 * Turns a typed code into gems, a drink voucher and, for one edition, passes. Both routes end in
 * redeem, which checks the code, marks it as used, grants the rewards and returns a description of
 * them. The international route passes on the reward list alone, while China's route also reports
 * the passes.
 */
import { Refusal } from '../../http/answer.ts';
import { type Call, type Services, china, international } from '../../http/paths.ts';
import { aDay } from '../../world/days.ts';
import { vouchers } from '../../world/market/vouchers.ts';
import type { World } from '../../world/world.ts';

/** Who has redeemed which code. */
const redeemed = (_world: World) => new Set<string>();

/** "ENCORE" brings a drink and gems, in China passes too; "GEMS" only gems. Each works once for each guest. */
function redeem({ body, edition, user, words, world }: Call) {
  // A missing code becomes an empty string, which the list below refuses, and " encore " becomes
  // ENCORE.
  const code = String(body.code ?? '')
    .trim()
    .toUpperCase();
  if (!['ENCORE', 'GEMS'].includes(code)) throw new Refusal(400, { message: 'Invalid Code' });
  const uses = world.part(redeemed);
  if (uses.has(`${user.uid} ${code}`)) {
    throw new Refusal(400, { message: 'This Promo Code has fully redeemed' });
  }
  // The mark joins uid and code, so a guest who has used ENCORE can still redeem GEMS.
  uses.add(`${user.uid} ${code}`);

  const gems = {
    type: 'kcredit',
    thumbnail: world.picture('chest', '100 K GEM'),
    title: { English: '100 K GEM', Chinese: '100 K GEM' },
  };
  const drink = {
    type: 'voucher',
    thumbnail: world.picture('chest', 'Welcome drink'),
    title: { English: 'Welcome drink', Chinese: '迎宾饮料' },
    date: Date.now() + 30 * aDay,
  };
  const brings = code === 'ENCORE';
  // The passes are counted on a copy, so user.wallet stays as it is until people.change receives
  // wallet and gems together. A balance of 20 becomes 120.
  const wallet = { ...user.wallet };
  if (brings && edition === 'china') {
    wallet.singing_pass++;
    wallet.express_pass++;
  }
  if (brings) {
    const title = words('Welcome drink', '迎宾饮料');
    world.part(vouchers).give(user, { title, expiry: drink.date });
  }
  world.people.change(user, { kgem_balance: user.kgem_balance + 100, wallet });
  return { rewards: brings ? [drink, gems] : [gems], passes: brings };
}

export default function ({ app }: Services) {
  app.post('/api/redeempincode', international, (call) => ({
    success: 1,
    voucher: redeem(call).rewards,
  }));

  app.post('/user/redeemPromoCode', china, (call) => {
    const { rewards, passes } = redeem(call);
    return { success: 1, data: rewards, rewards: passes ? { singing_pass: 1, express_pass: 1 } : {} };
  });
}
