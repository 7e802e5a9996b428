/*
 * Checks that an answer which comes late does not undo what the guest has done since. `keep`
 * orders an answer that tells an older state, the guest then acts, and `release` lets the answer
 * through and waits until the page has painted. The last group holds the answer to an action
 * instead, goes back meanwhile, and checks that the guest is not moved to another page when it
 * comes.
 */
import type { Page } from '@playwright/test';
import { tap, wake } from './support/guest.ts';
import { expect, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openAtOutlet } from './support/signed-in.ts';

/** The next answer on this path tells how things are when it is asked for, and comes when it is released. */
const keep = (path: string) => services.order(`POST ${path}`, { late: true });

/** Lets it come, and the page show what it makes of it. */
async function release(page: Page, path: string): Promise<void> {
  // The wait for the response is set up before the release, since an answer that came first would
  // be missed.
  const [answer] = await Promise.all([page.waitForResponse(`**${path}`), services.release()]);
  await answer.finished();
  // The second frame is requested from within the first, so by the time it runs the page has had a
  // full frame to show what the answer changed.
  await page.evaluate(
    () => new Promise((painted) => requestAnimationFrame(() => requestAnimationFrame(painted))),
  );
}

for (const [uid, outlet, id, record] of [
  ['my-01', 'Riverside 12', 'MA101', '/api/getUserInfo2'],
  ['cn-01', '月光里', 'china-1', '/user/getUserInfo'],
]) {
  test(`a gift stays paid, whatever an older answer says (${uid})`, async ({ page }) => {
    await services.steer('/night', { still: true });
    // Puts a singer of the same edition on the stage, for there must be somebody to support: my-01
    // gives to my-07, and cn-01 to cn-07.
    await services.steer('/queue', { outlet: id, slots: [{ singers: [`${uid.slice(0, 2)}-07`] }] });
    // For my-01 the late answer is the one asked for while the outlet opens. For cn-01 it is
    // ordered afterwards, and waking the page makes the app ask again; the test waits for that
    // request, so it is surely sent before the gift.
    if (uid === 'my-01') await keep(record);
    await openAtOutlet(page, uid, outlet);
    if (uid === 'cn-01') {
      await keep(record);
      const asked = page.waitForRequest(`**${record}`);
      await wake(page);
      await asked;
    }
    await tap(page, 'Send support');
    await page
      .locator('app-gift button[uiGiftTile]')
      .filter({ hasText: /Rose|玫瑰/ })
      .first()
      .tap();
    await page.locator('app-gift-confirm .spot').tap();
    const balance = page.locator('app-gift button[uiBalance]');
    await expect(balance).toContainText('4,990');
    // Counted after the gift and before the release, so the one request more that is expected
    // below can only follow the older answer.
    const before = (await services.asked(record)).length;
    await release(page, record);
    await expect(balance).toContainText('4,990');
    // It is asked for once more.
    await expect.poll(async () => (await services.asked(record)).length).toBe(before + 1);
    await expect(balance).toContainText('4,990');
  });
}

test('somebody whom the guest follows stays followed, whatever an older list says', async ({ page }) => {
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  await keep('/api/getFollowing');
  await page.goto('/chat-profile?uid=my-12');
  const profile = page.locator('app-chat-profile');
  // "Follow" is also a part of "Following", so without `exact` the two states of the button could
  // not be told apart.
  await profile.getByRole('button', { name: 'Follow', exact: true }).tap();
  const followed = profile.getByRole('button', { name: 'Following', exact: true });
  await expect(followed).toBeVisible();
  await release(page, '/api/getFollowing');
  await expect(followed).toBeVisible();
});

/**
 * Builds a selector whose name has to begin with the given words: "Delete" gives
 * `role=button[name=/^Delete/]`. It is a string, so it can be chained with `>>` in the lists of
 * taps below.
 */
const button = (name: string) => `role=button[name=/^${name}/]`;

/** What the guest does: a tap after the other, from Home on. */
for (const [what, uid, outlet, path, taps] of [
  [
    'has left a guild',
    'cn-04',
    '月光里',
    '/user/leaveGuild',
    [
      'app-guild-chip button',
      `app-guild-details >> ${button('More about')}`,
      `ion-popover >> ${button('Leave the guild')}`,
      `ion-alert >> ${button('Leave the guild')}`,
    ],
  ],
  [
    'has deleted a notice',
    'cn-01',
    '月光里',
    '/user/announcementDelete',
    [
      'app-guild-chip button',
      `app-china-tabs2 footer >> ${button('Notices')}`,
      'app-guild-announcement .notice',
      `app-guild-announcement-details >> ${button('More about')}`,
      `ion-popover >> ${button('Delete')}`,
      `ion-alert >> ${button('Delete')}`,
    ],
  ],
  [
    'has taken out a singing pass',
    'my-01',
    'Riverside 12',
    '/user/checkMic',
    [
      `app-tab-bar >> ${button('Earn')}`,
      'app-bag-button button',
      'app-marketplacereward button[appPassCard]',
    ],
  ],
] as const) {
  test(`whoever ${what} and gone back is left where they are`, async ({ page }) => {
    await openAtOutlet(page, uid, outlet);
    await services.hold(`POST ${path}`);
    // Set up before the taps, because the last of them sends the request. Once it is out, the
    // guest may leave while the answer is still held.
    const asked = page.waitForRequest(`**${path}`);
    for (const control of taps) await page.locator(control).first().tap();
    await asked;
    const left = page.url();
    // Ionic keeps earlier pages in the document, so there can be several Back buttons. This takes
    // the one on the topmost page that is not hidden.
    await page
      .locator('ion-router-outlet > .ion-page:not(.ion-page-hidden)')
      .last()
      .getByRole('button', { name: 'Back' })
      .first()
      .tap();
    // Waits until the way back has changed the address. Read too early, `place` would be the page
    // the guest is just leaving.
    await expect(page).not.toHaveURL(left);
    const place = page.url();
    await release(page, path);
    // A page would be on its way by now.
    await page.waitForTimeout(500);
    expect(page.url()).toBe(place);
  });
}
