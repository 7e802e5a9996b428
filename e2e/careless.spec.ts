import { tap } from './support/guest.ts';
import { expect, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openAtOutlet } from './support/signed-in.ts';

const visits = [
  { uid: 'my-01', outlet: 'Riverside 12', id: 'MA101', singer: 'my-05', name: 'Kavitha Nair' },
  { uid: 'cn-01', outlet: '月光里', id: 'china-1', singer: 'cn-06', name: '唐景行' },
];

for (const { uid, outlet, id, singer, name } of visits) {
  test(`answers with nulls, empty records and numbers as texts spoil no evening (${uid})`, async ({
    page,
  }) => {
    await services.steer('/night', { still: true });
    await services.steer('/queue', { outlet: id, slots: [{ singers: [singer] }] });
    for (const path of ['user', 'api', 'get'])
      await services.order(`POST /${path}*`, { careless: true }, 1000);
    await openAtOutlet(page, uid, outlet);
    await expect(page.locator('app-balances')).toContainText('5,000');
    await expect(page.getByText(name).first()).toBeVisible();

    await tap(page, 'Send support');
    await page.locator('app-gift button[uiGiftTile]').filter({ hasText: '88' }).first().tap();
    await page.locator('app-gift-confirm').getByRole('button', { name: 'Send' }).tap();
    await expect(page.locator('app-gift button[uiBalance]')).toContainText('4,912');
  });
}
