/*
 * Lets the services answer carelessly, with nulls, gaps and numbers as texts, and checks that an
 * evening still works: balance and singer at Home, a gift, then the shop up to the total. The
 * careless answers are ordered before the guest signs in, so that the first requests meet them
 * too.
 */
import { shopIsFull, tap } from './support/guest.ts';
import { expect, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openAtOutlet } from './support/signed-in.ts';

const visits = [
  {
    uid: 'my-01',
    outlet: 'Riverside 12',
    id: 'MA101',
    singer: 'my-05',
    name: 'Kavitha Nair',
    shop: '/package2?tab=package',
    price: 'RM 114.80',
  },
  {
    uid: 'cn-01',
    outlet: '月光里',
    id: 'china-1',
    singer: 'cn-06',
    name: '唐景行',
    shop: '/china-package2',
    price: 'HK$ 186.80',
  },
];

for (const { uid, outlet, id, singer, name, shop, price } of visits) {
  test(`answers, frames and records with nulls, gaps and numbers as texts spoil no evening (${uid})`, async ({
    page,
  }) => {
    await services.steer('/reset', { careless: true });
    await services.steer('/night', { still: true });
    await services.steer('/queue', { outlet: id, slots: [{ singers: [singer] }] });
    // Three patterns cover the paths that begin with these words; the high count makes the orders
    // last for the whole test.
    for (const path of ['user', 'api', 'get'])
      await services.order(`POST /${path}*`, { careless: true }, 1000);
    await openAtOutlet(page, uid, outlet);
    await expect(page.locator('app-balances')).toContainText('5,000');
    await expect(page.getByText(name).first()).toBeVisible();

    await tap(page, 'Send support');
    await page.locator('app-gift button[uiGiftTile]').filter({ hasText: '88' }).first().tap();
    await page.locator('app-gift-confirm').getByRole('button', { name: 'Send' }).tap();
    // The balance of 5,000 less the gift of 88.
    await expect(page.locator('app-gift button[uiBalance]')).toContainText('4,912');

    await page.goto(shop);
    // The part before the blank is the currency, so RM 114.80 keeps the tiles priced in RM.
    const packs = page.locator('app-pack-tile').filter({ hasText: price.split(' ')[0] });
    await shopIsFull(page);
    await packs
      .filter({ has: page.getByText('1,100', { exact: true }) })
      .last()
      .getByRole('button')
      .tap();
    const additions = page.locator('app-payment-sheet').getByRole('radio');
    await expect(additions).toHaveCount(3);
    await additions.first().tap();
    await expect(page.locator('[data-total]')).toHaveText(price);
  });
}
