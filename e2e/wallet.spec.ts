/*
 * Walks guests through the wallet in a browser: sending and receiving gems, scanning codes of the
 * house, turning points into money, and the China edition. A test signs in as a seeded guest with
 * openAtOutlet, goes on by taps and typed text, and reads what the page shows. The services helper
 * stands behind the page: it can write data, order an answer ahead of time, move to another
 * country, and tell which requests came in. So a test can check both what the guest sees and how
 * often the app really asked.
 */
import type { Page } from '@playwright/test';
import encodeQr from 'qr';
import { tap, tapTwice } from './support/guest.ts';
import { expect, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openAtOutlet } from './support/signed-in.ts';

/** The guest takes a code from a photo: in a browser the camera stays off. */
async function scanPhoto(page: Page, code: string): Promise<void> {
  // The first tap opens an action sheet that has a button of the same name; the second tap, looked
  // up inside that sheet, opens the file chooser.
  await tap(page, 'Choose from photos');
  // The wait starts before the tap that causes the event and is awaited only after it. Awaited
  // here, it would hold up the very tap it waits for.
  const chooser = page.waitForEvent('filechooser');
  await page.locator('ion-action-sheet').getByRole('button', { name: 'Choose from photos' }).tap();
  // The picture is made in memory, so a test can scan any text without a file of its own.
  const buffer = Buffer.from(encodeQr(code, 'gif', { border: 3, scale: 8 }));
  await (await chooser).setFiles({ name: 'code.gif', mimeType: 'image/gif', buffer });
}

/** Without a tap: the next one comes so soon, and so near, that it would be taken for a slip of the finger. */
async function putAway(page: Page, sheet: string): Promise<void> {
  await page.keyboard.press('Escape');
  // The next scan starts with a tap on the page, so the sheet has to be gone first.
  await expect(page.locator(sheet)).toHaveCount(0);
}

/**
 * Leaves the guest on the open scanner, which scanPhoto takes for granted.
 */
async function openScanner(page: Page, uid: string): Promise<void> {
  await openAtOutlet(page, uid, 'Riverside 12');
  await page.locator('app-home-head button:has(ion-icon[name="scan-outline"])').tap();
  await expect(page.locator('app-qrscan')).toBeVisible();
}

/**
 * A locator looks for its element when it is used, so this may be called before the amount page is
 * there.
 */
const amount = (page: Page) => page.locator('app-transfer-amount');

test('gems reach the one who was looked for, once, however often the guest taps', async ({ page }) => {
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  await page.goto('/transfer');
  // The spaces and the small letter are on purpose: the search still has to find Joanne Tan.
  await page.getByPlaceholder('Name or phone').fill(' joanne ');
  await tap(page, 'Search');
  await page.locator('.found').getByText('Joanne Tan').tap();
  await expect(amount(page).locator('h2')).toHaveText('Joanne Tan');
  await amount(page).getByRole('radio', { name: 'K GEM 50', exact: true }).tap();
  await amount(page).getByLabel('Message').fill('Encore & more?');
  await amount(page).getByRole('button', { name: 'Send' }).tap();
  const confirm = page.getByRole('button', { name: 'Confirm' });
  // The fee of 1.25 comes off the 50 gems: 50 - 1.25 = 48.75. The receipt below shows the same sum
  // with one decimal, +48.8.
  await expect(page.locator('app-summary-sheet')).toContainText('48.75');
  // Three quick clicks stand for an impatient guest. The list compared below has one entry, and
  // lists of different lengths do not match, so a second request would fail the test.
  await confirm.click({ clickCount: 3, delay: 20 });

  const receipt = page.locator('app-transfer-success');
  await expect(receipt).toContainText('+48.8');
  await expect(receipt).toContainText('Encore & more?');
  const sent = (await services.asked('/api/p2ptransfer2')).map(({ body }) => body);
  expect(sent).toMatchObject([{ amount: 50, processing_fee: 1.25, processing_percentage: 2 }]);
  await tap(page, 'Great');
  await page.waitForURL('**/tabs/home');

  await page.goto('/transfer');
  await tap(page, 'Transfers');
  // The sender's history shows the full 50 that left the wallet, not the 48.75 that arrived.
  await expect(page.locator('app-transfer-history li')).toContainText('-50 K GEM');
});

test('whoever gets gems is told, and a lost answer is no reason to send more', async ({ page }) => {
  await openAtOutlet(page, 'my-07', 'Riverside 12');
  // The transfer is written while the guest is already in the app, and the sheet has to come up
  // without a reload.
  await services.write('users/my-07/receivep2ptransfer/t1', {
    name: 'Mei Lin',
    amount: 50,
    date: 1,
    seen: false,
  });
  await expect(page.locator('app-transfer-receive')).toContainText('+50');
  await tap(page, 'Great');

  await page.goto('/transfer-amount?useruid=my-01');
  await amount(page).getByRole('radio', { name: 'K GEM 10', exact: true }).tap();
  // The failure is ordered before the guest sends, so that this transfer meets it. The page must
  // then point to the transfers instead of inviting another try.
  await services.order('POST /api/p2ptransfer2', { status: 503, body: {} });
  await amount(page).getByRole('button', { name: 'Send' }).tap();
  await tap(page, 'Confirm');
  await expect(page.getByText('Look into your transfers before you try again')).toBeVisible();
});

test('codes of the house open what they promise, and a foreign one says so', async ({ page }) => {
  await openScanner(page, 'my-01');
  // Plain text is neither JSON nor a link. The three codes after it are two JSON objects and a
  // link, told apart by their type.
  await scanPhoto(page, 'Two songs for a dollar');
  await expect(page.getByText('Invalid QR')).toBeVisible();
  await tap(page, 'OK');

  await scanPhoto(page, '{"type":"promo","promo_code":"ENCORE"}');
  await expect(page.locator('app-promo-gift canvas')).toBeVisible();
  await page.locator('app-promo-gift button').tap();
  await expect(page.getByText('Welcome drink')).toBeVisible();
  // Back on the scanner, which stays open beneath the sheet: the next photo follows without
  // openScanner.
  await putAway(page, 'app-promo-sheet');

  await scanPhoto(page, '{"type":"friendship","friendship_id":2,"receiver_id":"my-03"}');
  await page.locator('app-chest-box button').tap();
  await expect(page.getByText('Congratulations!')).toBeVisible();
  await putAway(page, 'app-reward-sheet');

  await scanPhoto(page, 'https://app.karvio.example/open?type=luckydraw&key=paid');
  await tap(page, 'Join');
  await expect(page.getByText("You're in the draw")).toBeVisible();
  await page.waitForURL('**/tabs/home');
});

test('points become money once, and the page says what is left', async ({ page }) => {
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  await page.goto('/withdraw?type=withdraw');
  const withdraw = page.locator('app-withdraw');
  await withdraw.getByRole('radio', { name: 'RM 10 ' }).first().tap();
  await withdraw.getByRole('button', { name: 'Withdraw' }).tap();
  await tapTwice(page, 'Confirm', '/api/insertwithdraw');
  await expect(page.getByText('5 working days')).toBeVisible();
  // Two taps on Confirm, one request: a second one would pay out twice.
  expect(await services.asked('/api/insertwithdraw')).toHaveLength(1);
});

test.describe('China edition', () => {
  test.use({ locale: 'en-US' });

  test('gems go to a phone number, and the wallet remembers', async ({ page }) => {
    // The country is set before the app is opened, so the guest's visit begins in China.
    await services.moveTo('CN');
    await openAtOutlet(page, 'cn-01', '月光里');
    await page.goto('/china-transfer');
    await page.getByPlaceholder('Name or phone').fill('13912345603');
    await tap(page, 'Search');
    await page.locator('.found').getByText('许安然').tap();
    await amount(page).getByRole('button', { name: 'Send' }).tap();
    // No amount is picked here, so the 10 is what the page had chosen beforehand.
    await expect(page.locator('app-transfer-success')).toContainText('- 10');
    await page.goto('/china-wallet');
    await expect(page.locator('app-wallet li').first()).toContainText('许安然');
  });
});
