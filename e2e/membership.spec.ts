/*
 * Drives the membership pages of both editions in a browser, from buying packages and using their
 * vouchers to subscribing and switching renewal on or off. Each test signs a guest in at an
 * outlet, then taps through the pages while chosen replies of the backend are refused or dropped
 * through services. Such a reply has to be ordered before the tap that sends the request, and the
 * next tap then gets the normal answer. What counts is what the page shows after a success, a
 * refusal and a lost answer.
 */
import type { Page } from '@playwright/test';
import { answer, payBy, tap } from './support/guest.ts';
import { expect, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openAtOutlet } from './support/signed-in.ts';

/**
 * Pages that Ionic keeps behind the current one can hold a footer button too, so the list is
 * narrowed to visible ones. Playwright's tap and toHaveText are strict: exactly one match must
 * remain.
 */
const foot = (page: Page) => page.locator('button[foot], ion-footer button').locator('visible=true');

for (const [uid, outlet, prefix, gateway] of [
  ['my-01', 'Riverside 12', '/', 'rev_fpx'],
  ['cn-01', '月光里', '/china-', 'fomoPay'],
]) {
  test(`a paid package opens by itself, and is not sold twice (${uid})`, async ({ page }) => {
    await openAtOutlet(page, uid, outlet);
    await page.goto(`${prefix}my-subscribe`);
    await page.getByRole('button', { name: 'Weekend singer' }).tap();
    await foot(page).tap();
    const method = page.locator(`[data-method=${gateway}]`);
    // The same method is tapped again after the refusal, so the checkout has to survive a failed
    // payment.
    await payBy(page, () => method.tap(), 'refuse');
    await payBy(page, () => method.tap(), 'pay');

    await page.waitForURL(`**${prefix}my-subscription-detail?id=*`);
    if (uid === 'my-01') await answer(page, "It's yours");
    await expect(page.getByText('0 of 4 used')).toBeVisible();
    // The checkout must have left the DOM, so that going back leads to the package, whose button
    // now says it is owned.
    await expect(page.locator('app-membership-checkout')).toHaveCount(0);
    await page.goBack();
    await expect(foot(page)).toHaveText('You have this one');
  });
}

for (const [uid, outlet, prefix] of [
  ['my-05', 'Riverside 12', '/'],
  ['cn-05', '月光里', '/china-'],
]) {
  test(`vouchers of a package become passes, or are scanned by the staff (${uid})`, async ({ page }) => {
    await openAtOutlet(page, uid, outlet);
    await page.goto(`${prefix}my-subscribe`);
    await page.getByRole('radio', { name: 'Mine' }).tap();
    await page.getByRole('button', { name: 'Weekend singer' }).tap();
    await page.getByRole('button', { name: 'Sing Pass ×' }).tap();
    await page.getByRole('button', { name: 'Use', exact: true }).first().tap();
    await answer(page, 'Use this voucher?', 'Use it');
    await answer(page, 'Used. Enjoy!');
    // One voucher is used above, so the guest must start with two used: 2 + 1 = 3 of 4.
    await expect(page.getByText('3 of 4 used')).toBeVisible();

    await page.getByRole('button', { name: 'Jug of beer ×' }).tap();
    await page.getByRole('button', { name: 'Use', exact: true }).first().tap();
    await expect(page.locator('app-staff-code img')).toBeVisible();
    // The guest's page stays open untouched while the staff redeem in a second tab, so the news of
    // it has to reach that page by itself.
    const staff = await page.context().newPage();
    await staff.goto(services.filesUrl('/staff'));
    const name = uid === 'my-05' ? 'Kavitha Nair' : '何雨桐';
    await staff
      .locator('form')
      .filter({ hasText: `${name}: Jug of beer` })
      .first()
      .locator('button')
      .click();
    // Closing the tab before this text appears could cut off the request that redeems the voucher.
    await staff.getByText('Redeemed.').waitFor();
    await staff.close();
    await answer(page, 'Used. Enjoy!');
    await expect(page.locator('app-staff-code')).toHaveCount(0);
    await expect(page.getByText('1 of 2 used')).toBeVisible();
  });
}

test('a guest subscribes, fetches the reward of the day, and stops again', async ({ page }) => {
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  await page.goto('/subscription');
  await page.getByRole('radio', { name: '3 months' }).tap();
  await payBy(page, () => foot(page).tap(), 'pay');
  await page.waitForURL('**/subscription-success**');
  await expect(page.getByRole('heading', { name: 'Season' })).toBeVisible();
  await tap(page, 'Great');

  await page.goto('/subscription-my');
  await page.getByRole('button', { name: 'Claim' }).tap();
  await expect(page.getByText('+20')).toBeVisible();
  await tap(page, 'Great');
  await expect(page.getByRole('button', { name: 'Claim' })).toHaveCount(0);
  await services.order('POST /gateway/v1/transaction/membership/*', { body: { status: 'FAILED' } });
  await tap(page, 'End subscription');
  await answer(page, 'End this subscription?', 'End subscription');
  await expect(page.getByText("That didn't work")).toBeVisible();
  // Done, though its answer is lost.
  await services.order('POST /gateway/v1/transaction/membership/*', { drop: true });
  await tap(page, 'End subscription');
  await answer(page, 'End this subscription?', 'End subscription');
  await expect(page.getByText('it may be done already')).toBeVisible();
  // The page cannot know from a lost answer whether the subscription ended, yet it must come to
  // show the end that was recorded.
  await expect(page.getByText(/^Ends in/)).toBeVisible();
});

test('a VIP membership renews itself only when the backend has agreed', async ({ page }) => {
  await openAtOutlet(page, 'cn-03', '月光里');
  await page.goto('/china-subscription');
  const renewal = page.getByRole('switch');
  await services.order('POST /api/switchAutoSubscription', { body: { success: 0 } });
  await renewal.tap();
  await answer(page, 'Something went wrong');
  // A refused switch has to fall back to off, or the guest would believe in a renewal that was
  // never agreed.
  await expect(renewal).not.toBeChecked();
  await renewal.tap();
  await answer(page, 'Your membership renews by itself now');
  await expect(renewal).toBeChecked();

  // Both answers are lost, and the card would not be charged any more.
  await services.order('POST /api/switchAutoSubscription', { drop: true }, 2);
  await renewal.tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Stop renewing' }).tap();
  await answer(page, 'it may be done already');
  await expect(renewal).not.toBeChecked();
});
