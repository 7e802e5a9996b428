/*
 * Plays the ways a guest turns points into money and applies to be a singer, mostly with the
 * network or a service failing at a chosen moment. Each test first opens the app as one of the
 * cast at an outlet, then taps through the pages and at the end often reads back what the services
 * were asked. Orders and holds on a service have to be placed before the tap that causes the
 * request. The helpers for photos and for the signature serve the application forms.
 */
import type { Page } from '@playwright/test';
import { goBack, tap, tapTwice } from './support/guest.ts';
import { expect, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openAtOutlet } from './support/signed-in.ts';

const photo = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
);

/** One photo for each box of the step. */
async function addPhotos(page: Page): Promise<void> {
  const boxes = page.locator('app-document-photo .box');
  await boxes.first().waitFor();
  // The count is read anew on each turn, so a box that only appears after an earlier photo is
  // filled as well.
  for (let index = 0; index < (await boxes.count()); index++) {
    await boxes.nth(index).tap();
    // The wait begins before the tap that opens the chooser and is awaited after it. Begun later,
    // it could miss the event.
    const chooser = page.waitForEvent('filechooser');
    await tap(page, 'Choose from photos');
    await (await chooser).setFiles({ name: 'card.png', mimeType: 'image/png', buffer: photo });
    // A visible picture does not mean that the upload is over: the test that holds /dev/upload
    // gets past this line too.
    await expect(boxes.nth(index).locator('img')).toBeVisible();
  }
}

/**
 * Draws one stroke with the mouse. The box is measured against the window, so the canvas has to be
 * scrolled into view first, or the coordinates would point outside the screen. The steps give the
 * canvas several moves between press and release, not a single jump.
 */
async function sign(page: Page): Promise<void> {
  await page.locator('canvas').scrollIntoViewIfNeeded();
  const { x, y } = (await page.locator('canvas').boundingBox())!;
  await page.mouse.move(x + 60, y + 60);
  await page.mouse.down();
  await page.mouse.move(x + 160, y + 120, { steps: 5 });
  await page.mouse.up();
}

test('points become money once, and the tab says so', async ({ page }) => {
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  await page.goto('/tabs/singearn');
  const tiles = page.locator('app-payouts .tiles button');
  // The last tile asks for more points than this guest has, the first one is within reach.
  await tiles.last().tap();
  await expect(page.getByText("You don't have enough points")).toBeVisible();
  await tap(page, 'OK');
  await tiles.first().tap();
  await page.locator('app-summary-sheet').waitFor();
  await page.context().setOffline(true);
  await tap(page, 'Confirm');
  await expect(page.getByRole('alertdialog')).toContainText('nothing was sent');
  await page.context().setOffline(false);
  // The sheet must still be open after this alert, since Confirm is tapped next without choosing a
  // tile again.
  await tap(page, 'OK');
  await tapTwice(page, 'Confirm', '/api/insertwithdraw');
  await tap(page, 'OK');
  await expect(page.locator('app-payout-receipt')).toContainText('+RM 9');
  // One request in total: the attempt without a network left no trace, and the double tap counted
  // once.
  expect(await services.asked('/api/insertwithdraw')).toHaveLength(1);

  // Without an answer the points may have gone: the same exchange is not offered again.
  await page.locator('app-payout-receipt .quiet').tap();
  await services.order('POST /api/insertwithdraw', { drop: true });
  await tiles.first().tap();
  await tap(page, 'Confirm');
  await expect(page.getByRole('alertdialog')).toContainText('Look at your balance');
  // Here the sheet is gone, while after the offline attempt it stayed. There it was certain that
  // nothing had left the phone; here it is not.
  await expect(page.locator('app-summary-sheet')).toHaveCount(0);
});

test('a singer applies step by step, and a failure loses nothing', async ({ page }) => {
  await openAtOutlet(page, 'my-05', 'Riverside 12');
  await page.goto('/tabs/singearn');
  await page.locator('app-payouts .tiles button').first().tap();
  await tap(page, 'Get verified');
  const next = page.getByRole('button', { name: 'Next' });
  await tap(page, 'I am a citizen here');
  await expect(next).toBeDisabled();
  await addPhotos(page);
  await next.tap();

  await page.getByLabel('tax number').first().fill('IG123456789');
  // The list is taken at once, without waiting for boxes to appear; filling the tax number before
  // it makes sure that the step is there. With force, Playwright skips its checks on whether the
  // box can be clicked, but still makes sure that it ends up ticked.
  for (const box of await page.getByRole('checkbox').all()) await box.check({ force: true });
  await next.tap();

  await page.getByLabel('Full name').fill('Kavitha Nair');
  await page.getByLabel('Identity card').fill('900101145678');
  // Twelve digits are typed and the field groups them by six, two and four: 900101145678 becomes
  // 900101-14-5678.
  await expect(page.getByLabel('Identity card')).toHaveValue('900101-14-5678');
  await page.getByLabel('Date of birth').tap();
  await tap(page, 'OK');
  await page.getByLabel('Registered address').fill('1 Jalan Melodi');
  await page.getByLabel('State').selectOption('Penang');
  await page.getByLabel('City').selectOption('George Town');
  await page.getByLabel('Postcode').fill('10200');
  // George Town belongs to the state chosen before. Changing the state has to drop the city, so
  // Next stays shut until Muar is chosen, though all other fields are filled.
  await page.getByLabel('State').selectOption('Johor');
  await expect(next).toBeDisabled();
  await page.getByLabel('City').selectOption('Muar');
  await next.tap();

  await addPhotos(page);
  await page.getByLabel('Account number').fill('5123');
  // Without exact, a label that merely contains the word would match as well.
  await page.getByLabel('Bank', { exact: true }).tap();
  await page.locator('app-bank-picker').getByText('Banyan Bank').tap();
  await page.getByLabel('Branch').fill('Muar');
  await next.tap();

  await sign(page);
  await page.getByRole('checkbox').check({ force: true });
  const send = page.locator('app-apply-form2').getByRole('button', { name: 'Send' });
  // Only the first attempt meets this refusal. The second one goes through with nothing filled in
  // or signed again between the two.
  await services.order('POST /api/insertkstaapply', { status: 503, body: {} });
  await send.tap();
  await page.locator('ion-alert').getByRole('button', { name: 'Send' }).tap();
  await expect(page.getByText('Your application was not sent')).toBeVisible();
  await tap(page, 'OK');
  await send.tap();
  await page.locator('ion-alert').getByRole('button', { name: 'Send' }).tap();
  await expect(page.getByText('Application sent')).toBeVisible();
  await tap(page, 'OK');
  await expect(page.locator('app-singearn')).toContainText('In review');
  // The last request is the one that was accepted, whether or not the refused one is in the list
  // too. Its city and state are those of the second choice.
  const [{ body }] = (await services.asked('/api/insertkstaapply')).slice(-1);
  expect(body).toMatchObject({ city: 'Muar', state: 'Johor', bank_name: 'Banyan Bank', tin: 'IG123456789' });
});

test('nothing throws a begun application away', async ({ page }) => {
  await openAtOutlet(page, 'my-05', 'Riverside 12');
  await page.goto('/apply-kstar');
  await tap(page, 'Get verified');
  await tap(page, 'I come from abroad');
  // One photo would do, but not while the other is on its way.
  await services.hold('POST /dev/upload');
  await addPhotos(page);
  await expect(page.getByRole('button', { name: 'Next' })).toBeDisabled();
  // Going back while the photos are held must not cost them: after the release a single tap on
  // Next leads to the tax number.
  await goBack(page);
  await services.release();
  await tap(page, 'Next');
  await expect(page.getByRole('heading', { name: 'Your tax number' })).toBeVisible();
  await goBack(page);
  await expect(page.locator('app-document-photo b')).toHaveCount(2);
  await goBack(page);
  await expect(page.getByRole('heading', { name: 'Where are you from?' })).toBeVisible();
  // This is the first step, so going back from here would leave the form, and the guest is asked
  // first. Stay keeps the address, Leave returns to the page before.
  await goBack(page);
  await tap(page, 'Stay');
  // While the question moves out, the phone's way back is still for it.
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await expect(page).toHaveURL(/apply-form2/);
  await goBack(page);
  await tap(page, 'Leave');
  await page.waitForURL('**/apply-kstar');
});

test('whoever was turned down learns why, and may try again', async ({ page }) => {
  await openAtOutlet(page, 'cn-01', '月光里');
  // The answer has to be in place before the page opens and asks for the last application.
  await services.order('POST /user/checkLastKstaApplication', {
    body: { success: 1, data: { status: 'Rejected', remark: 'The photo is blurred', date: 1 } },
  });
  await page.goto('/china-apply-kstar');
  await expect(page.getByText('The photo is blurred')).toBeVisible();
  await tap(page, 'Try again');
  await tap(page, 'I come from abroad');
  await expect(page.locator('app-document-photo')).toHaveCount(2);
});

test('the history pages on as the guest scrolls, until it ends', async ({ page }) => {
  await openAtOutlet(page, 'cn-01', '月光里');
  await page.goto('/china-singearn-history');
  await expect(page.locator('ui-day-list section')).toHaveCount(15);
  // Bringing the last day into view is what makes the list ask for more. The check after it waits
  // until the number of days has changed from 15.
  await page.locator('ui-day-list section').last().scrollIntoViewIfNeeded();
  await expect(page.locator('ui-day-list section')).not.toHaveCount(15);
});

test('one page is enough to apply again, and the contract has the singer’s name', async ({ page }) => {
  await openAtOutlet(page, 'my-02', 'Riverside 12');
  await page.goto('/apply-form');
  await expect(page.locator('.contract')).toContainText('Name: Arif Hakim');
  await addPhotos(page);
  await page.locator('app-apply-form').getByRole('button', { name: 'Send' }).tap();
  await page.locator('ion-alert').getByRole('button', { name: 'Send' }).tap();
  await expect(page.getByText('Application sent')).toBeVisible();
  const [{ body }] = await services.asked('/api/updateapplyksta');
  // Nothing is drawn in this form, and the request carries an empty signature.
  expect(body).toMatchObject({ name: 'Arif Hakim', type: 'ic', signature: '' });
});

test('a video goes to the file host, and its address with the application', async ({ page }) => {
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  await page.goto('/apply-ksta');
  // The bytes are those of the small picture; only the name and the type make a video of it. The
  // name has Chinese characters and a space, which the upload has to cope with.
  const file = { name: '我的 clip.mp4', mimeType: 'video/mp4', buffer: photo };
  const send = page.locator('app-apply-ksta').getByRole('button', { name: 'Send' });
  // Held before the file is chosen, so that Send can be seen disabled while the upload is under
  // way.
  await services.hold('POST /2/files/upload');
  await page.locator('app-apply-ksta input[type=file]').setInputFiles(file);
  await expect(send).toBeDisabled();
  await services.release();
  await expect(page.locator('video')).toBeVisible();
  await send.tap();
  await page.getByRole('checkbox').check({ force: true });
  await page.locator('app-kstar-policy').getByRole('button', { name: 'Next' }).tap();
  await page.locator('ion-alert').getByRole('button', { name: 'Send' }).tap();
  await expect(page.getByText('Application sent')).toBeVisible();
  const [{ body }] = await services.asked('/userupdateapplguild');
  expect(body).toMatchObject({ video_link: expect.stringContaining('&raw=1') });
});
