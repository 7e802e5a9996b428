/*
 * Follows a guest on the Home page of an outlet through missions, a duet request, the end of a
 * session and a change of table. `enter` signs in, picks the outlet and waits for Home, and the
 * tests start from there. Several of them hold an answer back with `services.hold`, let something
 * else happen on the page, and then let the answer come with `services.release`, to check that it
 * does its work without disturbing the rest.
 */
import type { Page } from '@playwright/test';
import { tap } from './support/guest.ts';
import { expect, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openSignedIn } from './support/signed-in.ts';

async function enter(page: Page, uid: string, outlet: string): Promise<void> {
  await openSignedIn(page, uid);
  await page.getByRole('button', { name: outlet }).tap();
  // Waits until Home stands, so the next tap of a test does not land on the choice of outlets.
  await page.locator('app-home-head').waitFor();
}

test('a guest fetches the reward of a mission, also after a try that failed', async ({ page }) => {
  await enter(page, 'my-02', 'Riverside 12');
  await services.order('POST /api/userredeemreward', { status: 500, body: {} });
  await tap(page, 'Missions');
  await tap(page, 'Claim');
  // The button must drop its mark of a tap after the failure, because the mission can still be
  // claimed.
  await expect(page.getByRole('button', { name: 'Claim' })).not.toHaveClass(/heard/);
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).tap();
  await expect(page.getByRole('button', { name: 'Tap to open' })).toBeHidden();

  // With the answer held, the button has to be disabled, which keeps a second tap from claiming
  // twice. The sheet is then closed before the answer comes, and the reward must appear all the
  // same.
  await services.hold('POST /api/userredeemreward');
  await tap(page, 'Claim');
  await expect(page.getByRole('button', { name: 'Claim' })).toBeDisabled();
  await tap(page, 'Close');
  await services.release();
  await tap(page, 'Tap to open');
  await expect(page.getByText('50 K GEM')).toBeVisible();
  await tap(page, 'Close');
  await tap(page, 'Missions');
  await tap(page, 'Done');
  await expect(page.getByText('You already claimed this reward')).toBeVisible();
});

test('a reward closes its missions, not the duet request that came meanwhile', async ({ page }) => {
  await enter(page, 'my-05', 'Riverside 12');
  await services.hold('POST /api/userredeemreward');
  await tap(page, 'Missions');
  await tap(page, 'Claim');
  // Written straight into the data of my-05, so the request arrives while the claim is still
  // waiting and its sheet opens beside the missions.
  await services.write('users/my-05/invitations/my-03', {
    uid: 'my-03',
    name: 'Joanne',
    song: 'English/Kai Moreno-Paper Lanterns.mp4',
    date: Date.now(),
    status: 'pending',
  });
  const request = page.locator('app-duet-sheet');
  await expect(request).toBeVisible();
  await services.release();
  // The reward shows that the answer has been dealt with. Counting the sheets earlier would find
  // the missions still open, and would say nothing about the request.
  await expect(page.getByRole('button', { name: 'Tap to open' })).toBeVisible();
  await expect(page.locator('app-mission-sheet')).toHaveCount(0);
  await expect(request).toHaveCount(1);
});

test('a session that ends takes the open sheet with it', async ({ page }) => {
  await enter(page, 'my-02', 'Riverside 12');
  await tap(page, 'Missions');
  // Both tokens have to go: with the access token alone expired, the app could renew it and carry
  // on. The next tap then sends the request that finds the session ended.
  await services.expireTokens('refresh');
  await services.expireTokens('access');
  await tap(page, 'Send now');
  await page.waitForURL('**/login-new');
  await expect(page.locator('ion-modal')).toHaveCount(0);
});

test('a guest of the China edition takes another table, unless they think better of it', async ({ page }) => {
  await enter(page, 'cn-02', '月光里');
  const table = page.locator('app-home-head .seat');
  // Kept as plain text, since the locator itself would show whatever table stands there later.
  const former = await table.innerText();
  await table.tap();
  await page.getByRole('radio', { name: '9 号桌' }).tap();
  await tap(page, '取消');
  await expect(table).toHaveText(former);

  await table.tap();
  await page.getByRole('radio', { name: '9 号桌' }).tap();
  await tap(page, '确认');
  await expect(table).toHaveText('9 号桌');
});
