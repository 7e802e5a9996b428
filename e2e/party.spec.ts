/*
 * Plays a party through from both sides: guests search, join, talk, redeem and leave, while hosts
 * edit, share, remove somebody and create a new party. Where two people are involved, a second
 * phone carries its own sign-in, and what one does has to show on the other. Many buttons share
 * their name with the one that confirms them in a dialog, so the locators are tied to the dialog
 * or the page. The last test covers addresses that lead to no party or no friends.
 */
import { answer } from './support/guest.ts';
import { expect, secondPhone, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openAtOutlet } from './support/signed-in.ts';

test('a guest finds a party, joins with its password, talks, has the package served, and leaves', async ({
  page,
}) => {
  await services.steer('/answers', { answer: 'yes', after: 100 });
  await openAtOutlet(page, 'cn-01', '月光里');
  await page.getByRole('button', { name: 'Parties' }).tap();
  // The search takes the party's number padded with zeros: 0001210 finds the one whose address
  // later reads room_id=1210.
  await page.getByRole('searchbox').fill('0001210');
  const party = page.getByRole('button', { name: '暗号是一首老歌' });
  await expect(party).toBeVisible();
  await expect(page.getByRole('button', { name: '月光合唱夜' })).toBeHidden();
  await party.tap();

  // A wrong password ends the attempt, so each call starts over from the party's own button.
  // "1111" is turned down and "2468" leads into the room.
  const join = async (password: string) => {
    await page.getByRole('button', { name: 'Join Party' }).tap();
    await page.getByRole('button', { name: 'Join', exact: true }).tap();
    await page.getByPlaceholder('Password').fill(password);
    await page.getByRole('button', { name: 'OK' }).tap();
  };
  await join('1111');
  await expect(page.getByText('Wrong passcode')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).tap();
  await join('2468');
  await page.waitForURL('**/china-roomdetail?room_id=1210');
  const detail = page.locator('app-roomdetail');
  await expect(detail.getByText('3 / 12')).toBeVisible();

  await detail.getByPlaceholder('Say Something...').fill('大家好');
  await detail.getByRole('button', { name: 'Send' }).tap();
  // Rows without a bubble may stand in the same list, so just those with one are counted.
  await expect(detail.getByRole('listitem').filter({ has: page.locator('app-bubble') })).toHaveCount(2);

  await detail.getByRole('button', { name: 'Redeem' }).tap();
  await page.getByRole('radio').first().tap();
  await page.getByRole('button', { name: 'Confirm' }).tap();
  await page.locator('ion-alert input').fill('1234');
  await page.getByRole('button', { name: 'OK' }).tap();
  await expect(detail.getByRole('button', { name: 'Redeemed' })).toBeVisible();

  // An Ionic alert stays in the DOM until its closing animation ends. Without this wait the next
  // lookup of ion-alert could meet the old one.
  await page.locator('ion-alert').waitFor({ state: 'detached' });
  await detail.getByRole('button', { name: 'Leave' }).tap();
  await page.locator('ion-alert').getByRole('button', { name: 'Leave' }).tap();
  await page.waitForURL('**/china-roomlist');
  // The seat is free again, and the party open to everybody.
  const left = page.locator('app-roomlist').last().getByRole('button', { name: '暗号是一首老歌' });
  // The list opened at the start may still be in the DOM, so the last one is looked at.
  await expect(left).toBeVisible();
});

test('a host sees who has come, and whoever is removed reads so and is led out', async ({
  page,
  browser,
}) => {
  await openAtOutlet(page, 'cn-01', '月光里');
  await page.goto('/china-roomdetail?room_id=1208');
  const seats = page.locator('app-seats');
  await expect(seats.getByText('赵可欣')).toBeVisible();

  // Host and guest have to be signed in at the same time, which one browser session could not
  // hold.
  const guest = await secondPhone(browser);
  await openAtOutlet(guest, 'cn-02', '月光里');
  await guest.goto('/china-roominfo?room_id=1208');
  await guest.getByRole('button', { name: 'Join Party' }).tap();
  await answer(guest, 'Join', 'Join');
  const say = async (words: string) => {
    await guest.getByPlaceholder('Say Something...').fill(words);
    await guest.getByRole('button', { name: 'Send' }).tap();
  };
  await say('来了！');
  await page.getByRole('button', { name: 'Remove 周子航' }).tap();
  await answer(page, 'Remove', 'Remove');
  // The seats on the host's page must change without a reload.
  await expect(seats.getByText('周子航')).toBeHidden();

  // The removed guest still has the message field in front of them. After these words a dialog
  // tells them, and closing it leads back to the page where they could join again.
  await say('还在吗？');
  await answer(guest, 'no longer at this party');
  await expect(guest.locator('app-roominfo').getByRole('button', { name: 'Join Party' })).toBeVisible();
});

test('a host changes a party and tells a friend, who reads of it in their chat', async ({ page }) => {
  await openAtOutlet(page, 'cn-01', '月光里');
  await page.goto('/china-roomdetail?room_id=1208');
  const detail = page.locator('app-roomdetail');
  await detail.getByRole('button', { name: 'Edit' }).tap();
  await page.getByLabel('Title').fill('Cake and ballads');
  await page.getByRole('button', { name: 'Update Room' }).tap();
  await page.locator('ion-alert').getByRole('button', { name: 'Update Room' }).tap();
  await expect(detail.getByRole('heading', { name: 'Cake and ballads' })).toBeVisible();

  await detail.getByRole('button', { name: 'Share' }).first().tap();
  const list = page.locator('app-room-select-list');
  await list.getByRole('checkbox', { name: '周子航' }).tap();
  await list.getByRole('button', { name: 'Share' }).tap();
  await page.locator('ion-alert').getByRole('button', { name: 'Share' }).tap();
  // The list closes once the sharing is through. Leaving the page earlier could break it off.
  await expect(list).toBeHidden();

  await page.goto('/china-tabs/china-chat');
  await page.locator('app-chat-row').filter({ hasText: '周子航' }).tap();
  await page.getByRole('button', { name: 'Join Party' }).tap();
  // The title read here is the new one, so the invitation in the chat leads to the party as it
  // stands after the change.
  await expect(page.locator('app-roominfo').getByText('Cake and ballads')).toBeVisible();
});

test('a new party needs a title, an outlet and a package, and ends where it would be paid for', async ({
  page,
}) => {
  await openAtOutlet(page, 'cn-01', '月光里');
  await page.goto('/china-roomcreate');
  const alert = page.locator('ion-alert');
  // The form complains of one gap at a time, in the order title, outlet, package, so filling one
  // brings up the next. The alert must be gone before the next call, or its old text could be read
  // again.
  const create = async (missing: string) => {
    await page.getByRole('button', { name: 'Create Room' }).tap();
    await expect(alert).toContainText(missing);
    await alert.getByRole('button').tap();
    await expect(alert).toHaveCount(0);
  };
  await create('no title');
  await page.getByLabel('Title').fill('Friday');
  await create('no outlet');
  await page.getByRole('button', { name: 'Select Outlet' }).tap();
  await page.getByRole('button', { name: 'Quay Nine', exact: true }).tap();
  await expect(page.locator('app-countries')).toBeHidden();
  await create('no package');
  await page.getByRole('button', { name: 'Select Package' }).tap();
  await page.getByRole('button', { name: '欢唱套餐' }).tap();
  await page.getByRole('button', { name: 'SGD 188.00', exact: true }).tap();
  await expect(page.getByText('Your package')).toBeVisible();
  await expect(page.locator('app-roompackage')).toHaveCount(0);

  await page.getByRole('button', { name: 'Create Room' }).tap();
  // With all three filled in, the same button now offers ways to pay. The test stops at the alert
  // that this one brings up.
  await page.getByRole('button', { name: 'eNETS' }).tap();
  await expect(alert).toContainText('Coming');
});

test('an address without a party says so, and one without friends leads back', async ({ page }) => {
  await openAtOutlet(page, 'cn-01', '月光里');
  // An unknown id and an address with no id at all must end alike, with nothing offered to share.
  for (const address of ['china-roominfo?room_id=99', 'china-roomdetail', 'china-room-edit']) {
    await page.goto(`/${address}`);
    await expect(page.getByText('This party no longer exists')).toBeVisible();
    await expect(page.getByRole('button', { name: 'Share' })).toHaveCount(0);
  }
  await page.goto('/china-friendship-trigger');
  await page.waitForURL('**/china-tabs/china-home');
});
