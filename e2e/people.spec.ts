/*
 * Follows guests as they deal with one another: following, reporting, blocking, hiding, sending
 * gifts and claiming a voucher. Where a deed can be refused, the refusal is ordered for one
 * request, the page must admit it, and the same tap is repeated to see it succeed. Pages left
 * behind can stay in the DOM, so several locators pick the one in front. Tests with two guests use
 * a second phone and check that a deed on one shows on the other.
 */
import { tap } from './support/guest.ts';
import { expect, secondPhone, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openAtOutlet } from './support/signed-in.ts';

test('a guest follows, reports and blocks somebody, and is told of no deed that was refused', async ({
  page,
}) => {
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  await page.goto('/chat-profile?uid=my-12');
  const profile = page.locator('app-chat-profile');
  await expect(profile).toContainText('Deepa Raj');
  const fans = profile.locator('app-person-counts button').first();
  // The count is read before the follow and must end exactly one higher, say 7 and then 8. The
  // refused attempt in between must not count. A number written with separators would turn into
  // NaN here.
  const before = Number(await fans.locator('strong').textContent());

  await services.order('POST /api/likeUser', { body: { success: 0 } });
  await profile.getByRole('button', { name: 'Follow', exact: true }).tap();
  await expect(page.getByText('Something went wrong')).toBeVisible();
  // Finding this button under its exact name again shows that the refusal did not turn it into
  // "Following".
  await profile.getByRole('button', { name: 'Follow', exact: true }).tap();
  await expect(fans).toContainText(String(before + 1));

  const choose = async (deed: string) => {
    await tap(page, 'More about this person');
    await page.locator('ion-popover').getByText(deed, { exact: true }).tap();
  };
  await choose('Report');
  const report = page.locator('app-chatreport');
  await report.getByText('Sends spam').tap();
  await tap(page, 'Submit');
  // A report without a photo is held back, so the same form is sent again once a picture is
  // attached.
  await expect(report.getByText('Please add at least one photo')).toBeVisible();
  await report.locator('input[type=file]').setInputFiles('src/assets/icon/icon.svg');
  // The picture has to be in the form before Submit is tapped, or the report would be held back
  // again.
  await expect(report.locator('.photos img')).toBeVisible();
  await tap(page, 'Submit');
  await expect(page.getByText('We will look into it')).toBeVisible();

  await services.order('POST /api/blockUser', { body: { success: 0 } });
  await choose('Block');
  await page.locator('ion-alert').getByRole('button', { name: 'Block' }).tap();
  await expect(page.getByText('This person is not blocked')).toBeVisible();
  await tap(page, 'OK');
  await choose('Block');
  await page.locator('ion-alert').getByRole('button', { name: 'Block' }).tap();
  await tap(page, 'OK');

  await page.goto('/blocked-users');
  const blocked = page.locator('app-person-row');
  // One person was blocked before the test began: with Deepa Raj there are two, and unblocking her
  // leaves one.
  await expect(blocked).toHaveCount(2);
  await blocked.filter({ hasText: 'Deepa Raj' }).getByRole('button', { name: 'Unblock' }).tap();
  await page.locator('ion-alert').getByRole('button', { name: 'Unblock' }).tap();
  await expect(blocked).toHaveCount(1);
});

test('an account, a conversation and a song that are gone say so, and offer nothing that can only fail', async ({
  page,
}) => {
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  for (const [address, word] of [
    ['chat-profile?uid=nobody', 'This account no longer exists'],
    ['chat-detail2?id=999', 'This conversation no longer exists'],
    ['history-perform?key=none&uid=my-01', 'Nothing is known of this song'],
  ]) {
    await page.goto(`/${address}`);
    const top = page.locator('ion-router-outlet > .ion-page:not(.ion-page-hidden)').last();
    await expect(top).toContainText(word);
    // With nothing to show there must be no footer and no .spot either, since whatever they offer
    // could only fail.
    await expect(top.locator('.spot, ion-footer')).toHaveCount(0);
  }
});

test('one person leads to the next, and "back" to each of them again', async ({ page }) => {
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  await page.goto('/chat-profile?uid=my-12');
  // Locators are looked up anew at each use, so this one and the name below it follow whichever
  // profile is in front.
  const top = page.locator('app-chat-profile:not(.ion-page-hidden)').last();
  const name = top.locator('app-person-head ui-name-line');
  await expect(name).toContainText('Deepa Raj');
  const seen: string[] = [];
  for (let steps = 0; steps < 2; steps++) {
    seen.push((await name.textContent())!);
    await top.getByText('Given', { exact: true }).last().tap();
    // The name of the next person is read before the tap, since the list is behind another page
    // afterwards.
    const next = top.locator('app-contributor-list button').nth(1);
    const nextName = await next.locator('strong').first().innerText();
    await next.tap();
    await expect(name).toContainText(nextName);
  }
  // Names were noted on the way in and are checked in reverse: going from A over B to C notes A
  // and B, and two steps back must show B, then A.
  for (const former of seen.reverse()) {
    await top.getByRole('button', { name: 'Back' }).tap();
    await expect(name).toHaveText(former);
  }
});

test('a guest goes through their fans, and claims the voucher of a notice once', async ({ page }) => {
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  await page.goto('/profile-info?uid=my-01&tabs=fan');
  const rows = page.locator('app-profile-info app-person-row');
  const fan = rows.filter({ has: page.getByRole('button', { name: 'Follow', exact: true }) }).first();
  // The name is kept because the locator above looks for a row with a "Follow" button. Once
  // followed, this row no longer matches and the locator would move on to another fan.
  const name = await fan.locator('strong').textContent();
  await fan.getByRole('button', { name: 'Follow', exact: true }).tap();
  await page.getByRole('radio', { name: 'Following' }).tap();
  await expect(rows.filter({ hasText: name! })).toContainText('Following');

  await page.goto('/chat-notification');
  // The same notice is opened twice: the first claim succeeds, and the second must be told that it
  // was claimed before.
  for (const answer of ['It is in your bag', 'You have claimed this before']) {
    await page.getByText('A drink is on us').tap();
    await tap(page, 'Put it into my bag');
    await expect(page.getByText(answer)).toBeVisible();
    await tap(page, 'OK');
  }
});

test('whoever goes incognito is no longer found, unless the house has not heard of it', async ({
  page,
  browser,
}) => {
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  const other = await secondPhone(browser);
  await openAtOutlet(other, 'my-02', 'Riverside 12');
  await other.goto('/explore-people2');
  const hide = other.locator('ion-toggle');
  const look = async () => {
    await page.goto('/explore-people2');
    // Waiting for a first card matters for the later check that somebody is missing: a list not
    // yet loaded would pass it too.
    await expect(page.locator('app-person-card').first()).toBeVisible();
  };
  const found = page.locator('app-person-card').filter({ hasText: 'Arif Hakim' });
  await look();
  await expect(found).toBeVisible();

  await services.order('POST /api/insertonlineuser', { body: { success: 0 } });
  await hide.tap();
  await expect(other.getByText('Something went wrong')).toBeVisible();
  await expect(other.locator('app-person-card').first()).toBeVisible();
  await hide.tap();
  await expect(other.getByText('Nobody can see you here')).toBeVisible();
  // The request has to have gone out before the other guest looks again, or they might still find
  // the one who hides. Earlier requests to the same path count as well, hence more than two.
  await expect.poll(async () => (await services.asked('/api/insertonlineuser')).length).toBeGreaterThan(2);
  await look();
  await expect(found).toBeHidden();
});

test('a great gift makes friends of two guests, and leads both into their chat', async ({
  page,
  browser,
}) => {
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  const other = await secondPhone(browser);
  await openAtOutlet(other, 'my-02', 'Riverside 12');
  await page.locator('app-tab-bar').getByText('Chats', { exact: true }).tap();
  await page.locator('app-online-row').getByRole('button', { name: 'Arif Hakim' }).tap();
  await tap(page, 'Send a gift');
  await page.locator('app-p2p-gift-sheet').getByRole('radio', { name: 'Crown' }).tap();
  await tap(page, 'Send');

  // Both phones must show the news, though just one guest sent the gift. "as const" keeps each
  // pair a tuple, so guest is typed as a page and friend as a string.
  for (const [guest, friend] of [
    [page, 'Arif Hakim'],
    [other, 'Mei Lin'],
  ] as const) {
    const news = guest.locator('app-friendship-trigger');
    await expect(news).toContainText(friend);
    await news.getByRole('button', { name: 'Go to chat' }).tap();
    await expect(guest.locator('app-chat-detail2')).toContainText(friend);
  }
});
