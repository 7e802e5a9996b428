/*
 * Tests how guests spend points and use what they have bought: the market, the bag, vouchers
 * redeemed by the staff, a free flow, the partner's offers and the honor market. Most tests open
 * an outlet and go to a page by its path; `foot` then finds the main button and `answer` deals
 * with the dialogs that follow. The checks look at the page and also at the backend, through the
 * requests it was asked and the data it holds, so that a purchase or a voucher is not counted
 * twice.
 */
import type { Page } from '@playwright/test';
import { answer, tap } from './support/guest.ts';
import { expect, store, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openAtOutlet } from './support/signed-in.ts';

/**
 * Pages that were left can stay in the document with a foot button of their own, so the hidden
 * ones are filtered out.
 */
const foot = (page: Page) => page.locator('button[foot]').locator('visible=true');

// The last column is the address as the order has to send it: street, postcode and state joined by
// commas, with the leading zero of 01000 kept.
for (const [uid, outlet, mug, shirt, delivery_address] of [
  ['my-01', 'Riverside 12', 'Singer mug', 'Tour shirt', '7 Jalan Seroja, Kangar, 01000, Perlis'],
  ['cn-01', '月光里', '歌手马克杯', '巡演 T 恤', '黄浦区南京东路 218 号 3 楼, 200001, 上海市'],
]) {
  test(`what a guest gets for points stands in the bag (${uid})`, async ({ page }) => {
    await openAtOutlet(page, uid, outlet);
    await page.goto(uid === 'cn-01' ? '/china-marketplace2' : '/marketplace2');
    await tap(page, 'For fans');
    await page.getByRole('button', { name: shirt }).tap();
    await answer(page, 'is sold out');
    // Searches by the last three characters, so a part of a name must be enough: "mug" for "Singer
    // mug", 马克杯 for 歌手马克杯.
    await page.getByRole('searchbox').fill(mug.slice(-3));
    await expect(page.locator('[appProductCard], app-marketplace2 .grid button')).toHaveCount(1);
    await page.getByRole('button', { name: mug }).tap();
    // The recipient has to be there before the purchase, because the order is checked below for
    // the delivery address.
    await expect(page.getByText(/Mei Lin|林晓雯/).last()).toBeVisible();
    await foot(page).tap();

    // Two quick clicks must make one order. The list of requests is checked for it below, where
    // `more` has to be undefined.
    await page.getByRole('button', { name: 'Confirm' }).dblclick();
    await answer(page, "It's yours");
    await page.waitForURL('**/*marketplacereward');
    await expect(page.getByRole('button', { name: mug })).toHaveCount(2);
    const [order, more] = await services.asked('/user/getKPVoucher');
    expect(order.body).toMatchObject({ id: '4', delivery_address });
    expect(more).toBeUndefined();
  });
}

test('a purchase whose answer is lost is not made a second time unseen', async ({ page }) => {
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  await page.goto('/productdetails?product_id=1&type=kp');
  // The backend may have made the purchase although no answer arrives, and this holds for repeated
  // requests too. So the app must point to the bag and take the Confirm button away, rather than
  // invite another try.
  await services.order('POST /user/getKPVoucher', { drop: true }, 9);
  await foot(page).tap();
  await tap(page, 'Confirm');
  await answer(page, 'It may be in your bag already');
  await expect(page.getByRole('button', { name: 'Confirm' })).toHaveCount(0);
});

test('the staff redeem a voucher with their passcode; a wrong one can be typed again', async ({ page }) => {
  await store(page, { k_country: 'singapore' });
  await openAtOutlet(page, 'sg-01', 'Quay Nine');
  // The passes stand above the vouchers: until they are there, nothing can slip under the thumb.
  await services.order('POST /api/getSingingPass', { hold: true }, 9);
  // Home has asked for them, too, and may leave before its answer is whole.
  await page.goto('/marketplacereward', { waitUntil: 'commit' });
  // The vouchers have arrived whole and the page has had time to paint, yet none may be shown
  // while the passes are missing. Without these waits the count of zero would also pass because
  // nothing had loaded.
  await (await page.waitForResponse('**/api/getAllVoucher')).finished();
  await page.evaluate(
    () => new Promise((painted) => requestAnimationFrame(() => requestAnimationFrame(painted))),
  );
  await expect(page.getByRole('button', { name: 'Lemon soda' })).toHaveCount(0);
  await services.release();
  await page.getByRole('button', { name: 'Lemon soda' }).tap();
  // Goes through the whole dialog from the foot button on, so each call needs the voucher still
  // open on the page. That is how the test shows that a wrong passcode and a failed request leave
  // it there.
  const redeem = async (code: string) => {
    await foot(page).tap();
    await answer(page, 'Where are you?');
    await page.getByPlaceholder('Staff passcode').fill(code);
    await answer(page, 'Hand your phone to our staff');
  };
  await redeem('0000');
  await answer(page, 'Wrong passcode');
  // After a 503 nobody can tell whether the voucher was used, so the message must say that it may
  // be done already. The same code is then tried once more.
  await services.order('POST /user/completeVoucher', { status: 503 });
  await redeem('1234');
  await answer(page, 'it may be done already');
  await redeem('1234');
  await answer(page, 'Used. Enjoy!');

  await expect(page.getByRole('button', { name: 'Lemon soda' })).toHaveCount(0);
  await page.getByRole('radio', { name: 'Past' }).tap();
  await expect(page.locator('app-voucher-card').first()).toContainText('Lemon soda');
});

test('a bar without limit opens with the voucher, and stays shut when that is refused', async ({ page }) => {
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  await page.goto('/marketplacereward');
  await page.getByRole('button', { name: 'Freeflow beer' }).tap();
  // Sets a known state, so that the check after the refusal can tell whether the app wrote
  // anything.
  await services.write('users/my-01/freeflow', { order_status: 'None' });
  await services.order('POST /api/removeVoucher', { body: { success: 0 } });
  await foot(page).tap();
  await answer(page, 'The free flow ends at', 'Start it');
  await answer(page, 'This voucher has been used already');
  // `toEqual` allows no further fields, so even a partly started free flow would fail here. After
  // the success below `toMatchObject` is enough, as other fields may have been added.
  expect(await services.read('users/my-01/freeflow')).toEqual({ order_status: 'None' });

  await foot(page).tap();
  await answer(page, 'The free flow ends at', 'Start it');
  await answer(page, 'The free flow is on');
  expect(await services.read('users/my-01/freeflow')).toMatchObject({ order_status: 'Complete' });
  await page.waitForURL('**/marketplacereward');
  // Another voucher is waited for first, so the missing beer is not just a bag that is still
  // empty.
  await expect(page.getByRole('button', { name: 'Lemon soda' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Freeflow beer' })).toHaveCount(0);
});

test('the partner learns a phone number only with consent', async ({ page }) => {
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  await page.goto('/marketplace2');
  const banner = page.getByRole('button', { name: 'Rewards of our partner' });
  await banner.tap();
  await page.locator('app-partner-consent').getByRole('button', { name: 'Close' }).tap();
  await expect(page.locator('app-partner-consent')).toHaveCount(0);
  await banner.tap();
  // Neither closing the sheet nor opening it again counts as consent: up to here the partner's
  // address must not have been asked for.
  expect(await services.asked('/redirectRudozaWebsite')).toEqual([]);
  // Set up before the tap, since the new page may open at once and the event would be missed.
  const opened = page.context().waitForEvent('page');
  await tap(page, 'Agree and go on');
  await expect((await opened).getByRole('heading')).toHaveText('Partner rewards');
});

test('honor points buy a prize, which waits in the bag', async ({ page }) => {
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  await page.goto('/honormarket');
  await page.getByRole('button', { name: 'A jug for the table' }).last().tap();
  await answer(page, 'Get this prize?', 'Get it');
  await tap(page, 'Go to my bag');
  await page.waitForURL('**/marketplacereward');
  await expect(page.getByRole('button', { name: 'A jug for the table' })).toContainText('Ready to use');
});
