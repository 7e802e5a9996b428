/*
 * Drives the guild pages of the China edition as a guest, a Guild Master and a singer, and checks
 * what each of them sees. The tests share `open`, which stores the language, signs in and goes to
 * a path, and `enter`, which goes on from the guild list into one guild. From there they move
 * between the guild's pages by `tab`. Failures and turns on the stage come from `services`, and an
 * order for an answer has to be placed before the tap that sends the request.
 */
import type { Page } from '@playwright/test';
import { expect, secondPhone, store, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openAtOutlet, openSignedIn } from './support/signed-in.ts';

/** Opens the app in English as one of the China cast. */
async function open(page: Page, who: string, path: string): Promise<void> {
  // The language has to be stored before the app is opened, because the tests below find their
  // buttons by English names. Without it the China edition may show Chinese ones, such as the 取消
  // and 确认 that the table test in home.spec.ts taps.
  await store(page, { language: 'English', language_user_selected: 'English' });
  await openSignedIn(page, who);
  await page.goto(path);
}

/**
 * Needs a guild that stands in the list of this guest. The name is matched as a part of the
 * button's whole name, so the other text on the card does no harm.
 */
async function enter(page: Page, who: string, guild = '月下和声'): Promise<void> {
  await open(page, who, '/china-guild-list');
  await page.getByRole('button', { name: guild }).tap();
}

/**
 * Looks in the footer alone, so a button of the same name in the page above it is not hit. It
 * returns the promise of the tap, which the caller has to await.
 */
const tab = (page: Page, name: string) =>
  page.locator('app-china-tabs2 footer').getByRole('button', { name }).tap();

test('a guest asks to join a guild, reads why a full one refuses, and accepts an invitation', async ({
  page,
  browser,
}) => {
  await enter(page, 'cn-05', '不插电');
  await page.getByRole('button', { name: 'Join guild' }).tap();
  const dialog = page.getByRole('alertdialog');
  await expect(dialog).toContainText('这个公会已经满员了。');
  await dialog.getByRole('button', { name: 'OK' }).tap();
  // The refusal must leave the guest as they were: the button still offers to join, and no request
  // is pending.
  await expect(page.getByRole('button', { name: 'Join guild' })).toBeVisible();

  await page.goto('/china-guild-list');
  await page.getByRole('button', { name: '月下和声' }).tap();
  await page.getByRole('button', { name: 'Join guild' }).tap();
  await expect(page.getByText('Your request awaits an answer')).toBeVisible();

  // The invitation belongs to another guest, cn-02, who gets a phone of their own, so the session
  // of cn-05 is not replaced.
  const other = await secondPhone(browser);
  await open(other, 'cn-02', '/china-chat-notification');
  await other.getByRole('button', { name: 'Join my guild' }).tap();
  await other.getByRole('button', { name: 'Accept' }).tap();
  await expect(other.getByRole('button', { name: 'Members' })).toBeVisible();
  // Names match by part unless `exact` is set, so any longer name with "Chat" in it would be found
  // as well.
  await expect(other.getByRole('button', { name: 'Chat', exact: true })).toBeVisible();
});

test('the Guild Master takes somebody in, changes a role and says what roles may do', async ({ page }) => {
  await enter(page, 'cn-01');
  await tab(page, 'Members');
  await page.getByRole('button', { name: 'Requests to join' }).tap();
  await page.getByRole('button', { name: 'Accept' }).first().tap();
  // One request is accepted and one must be left, so the test relies on two waiting at the start.
  // The count also waits for the list to follow before the page is left.
  await expect(page.getByRole('button', { name: 'Accept' })).toHaveCount(1);
  await page.locator('app-guild-members-requests').getByRole('button', { name: 'Back' }).tap();
  await expect(page.getByRole('button', { name: '程朝阳' })).toBeVisible();

  await page.getByRole('button', { name: '沈一诺' }).tap();
  await page.getByRole('button', { name: 'Role in the guild' }).tap();
  await page.locator('app-role-sheet').getByRole('button', { name: 'Captain' }).tap();
  await page.getByRole('button', { name: 'Change role' }).tap();
  await expect(page.getByRole('button', { name: '沈一诺' })).toContainText('Captain');

  await page.getByRole('button', { name: 'Roles and rights' }).tap();
  // A locator is looked up anew at each use, so this one also finds the checkbox after the page
  // has been closed and opened again. The tap toggles the right, so the test needs it unchecked at
  // first; the last line then shows that the change was saved.
  const right = page.getByRole('checkbox', { name: 'Edit the guild: Deputy' });
  await right.tap();
  await page.getByRole('button', { name: 'Save' }).tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).tap();
  await page.getByRole('button', { name: 'Roles and rights' }).tap();
  await expect(right).toBeChecked();
});

test('a chest opens once, also after a try that failed, and pays its bonus', async ({ page }) => {
  await enter(page, 'cn-01');
  await tab(page, 'Score');
  await page.getByRole('button', { name: 'Open your bonus' }).tap();
  // Answers the next redemption with a refusal. The chest must stay closed and tappable after it,
  // since the same button is tapped again below.
  await services.order('POST /user/redeemGuildBonus', { body: { success: 0, message: '稍后再试。' } });
  const chest = page.getByRole('button', { name: 'Tap to open' });
  await chest.tap();
  const dialog = page.getByRole('alertdialog');
  await expect(dialog).toContainText('稍后再试。');
  await dialog.getByRole('button', { name: 'OK' }).tap();
  // Done, though its answer is lost.
  await services.order('POST /user/redeemGuildBonus', { drop: true });
  await chest.tap();
  // Nothing is tapped between the lost answer and the reward, so the app has to get over the loss
  // by itself and still show what the chest held.
  await page.getByRole('button', { name: 'Collect' }).tap();
  await page.getByRole('button', { name: 'Close' }).tap();
  await expect(page.getByText('Your bonuses')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Open your bonus' })).toBeHidden();
});

test('a notice is published and deleted, and a theme is bought only with enough gems', async ({ page }) => {
  await enter(page, 'cn-01');
  await tab(page, 'Notices');
  await page.getByRole('button', { name: '欢迎新成员' }).tap();
  await page.locator('app-guild-announcement-details').getByRole('button', { name: 'More about' }).tap();
  await page.locator('ion-popover').getByRole('button', { name: 'Delete' }).tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).tap();
  // The other notice is waited for first. A hidden button is also true of a page whose list has
  // not come yet, so the check after this one would prove little by itself.
  await expect(page.getByRole('button', { name: '周五合唱夜' })).toBeVisible();
  await expect(page.getByRole('button', { name: '欢迎新成员' })).toBeHidden();

  await tab(page, 'Milestones');
  // Looked up again at each use, so `last` and `first` refer to the offers as they stand at that
  // moment. The last one leads to the price of 8,000, which the guest cannot pay, and the first to
  // 3,000, which they can.
  const offers = page.locator('app-guild-milestone').getByRole('button', { name: 'Add' });
  await offers.last().tap();
  await page.getByRole('button', { name: 'Buy 8,000' }).tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Buy' }).tap();
  await expect(page.getByRole('alertdialog')).toContainText('K GEM 不足。');
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).tap();
  // A refused purchase leaves the guest on the theme's page, so they have to go back to reach the
  // other offer.
  await page.locator('app-guild-theme').getByRole('button', { name: 'Back' }).tap();

  await offers.first().tap();
  await page.getByRole('button', { name: 'Buy 3,000' }).tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Buy' }).tap();
  await expect(page.getByRole('button', { name: 'In the making' })).toHaveCount(2);
});

test('whoever has bought a theme for the guild is still called to the stage', async ({ page }) => {
  await services.steer('/night', { still: true });
  await openAtOutlet(page, 'cn-01', '月光里');
  await page.locator('app-guild-chip').getByRole('button').first().tap();
  await tab(page, 'Milestones');
  await page.locator('app-guild-milestone').getByRole('button', { name: 'Add' }).first().tap();
  await page.getByRole('button', { name: 'Buy 3,000' }).tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Buy' }).tap();
  await expect(page.getByRole('button', { name: 'In the making' })).toHaveCount(2);
  // The turn is set after the purchase, while the guest is still on the guild's pages, so the call
  // has to reach them there. china-1 is the id of the outlet 月光里 opened above.
  await services.steer('/queue', { outlet: 'china-1', slots: [{ singers: ['cn-01'] }] });
  await expect(page.locator('app-your-turn').getByRole('dialog')).toBeVisible();
});
