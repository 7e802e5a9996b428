/*
 * Covers what a guest gets out of singing and what surrounds it: the card of a finished song,
 * recordings, levels, titles, rewards, song wishes and coaches. The tests set up the backend's
 * state or order a failing reply, act on the page, and then read the result from what is visible.
 * Several fail a request once and repeat the same tap, so the page must stay usable after an
 * error. For sound, the audio element itself is asked whether it plays, and not just its button.
 */
import type { Page } from '@playwright/test';
import { answer } from './support/guest.ts';
import { expect, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openAtOutlet } from './support/signed-in.ts';

/**
 * Of several matches the last is tapped, since sheets and pages opened later usually stand later
 * in the DOM. A plain string also matches part of a name.
 */
const tap = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().tap();

test('a finished song opens its card, from which its singer listens, shares and writes to a supporter', async ({
  page,
}) => {
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  const slots = [{ singers: ['my-01'] }];
  // The queue returns one key per song. The gift below carries keys[0], which ties the supporter
  // to this very song and so puts a chat button on its card.
  const { keys } = await services.steer('/queue', { outlet: 'MA101', slots });
  const support = await services.as('my-05');
  await support('/api/newGift4', { no: 'rose', uids: ['my-01'], location: 'MA101', firebasekey: keys[0] });
  await services.steer('/night', { next: 'MA101' });
  // Nothing is tapped on the page here: the card has to open by itself when the song is over.
  await page.waitForURL('**/history-perform**');
  const card = page.locator('app-history-perform');
  await expect(card.locator('.singers')).toContainText('Mei Lin');

  await tap(page, 'Play my recording');
  await expect(card.locator('audio')).toHaveJSProperty('paused', false);
  await tap(page, 'Pause');
  await expect(card.locator('audio')).toHaveJSProperty('paused', true);

  await tap(page, 'Share this result');
  // The wait for the download starts before the tap, or a quick one could be over before anybody
  // listens.
  const saved = page.waitForEvent('download');
  await tap(page, 'Save');
  expect((await saved).suggestedFilename()).toMatch(/^\d+\.png$/);
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await tap(page, 'Close');

  await card
    .getByRole('button', { name: /^Chat: / })
    .first()
    .tap();
  await page.waitForURL('**/chat-detail2?id=**');
});

test('without a recording the tap says so, and the next one tries again', async ({ page }) => {
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  await services.order('POST /user/createDoLink', { body: { success: 0 } });
  await page.goto('/history-perform?key=my-01-0&uid=my-01&type=single');
  await tap(page, 'Play my recording');
  await expect(page.locator('ion-toast')).toContainText('cannot be loaded');
  // Just the first request for the link was refused, so the same button must ask again rather than
  // remember the failure.
  await tap(page, 'Play my recording');
  await expect(page.locator('app-history-perform audio')).toHaveJSProperty('paused', false);
});

test('a new level is closed with a tap, also without an answer from the database', async ({ page }) => {
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  await page.goto('/sing-level');
  await expect(page.locator('app-sing-level')).toContainText('Level 3');
  // The connection is cut only after the level has loaded. Close must then lead home without
  // waiting for a reply.
  await page.context().setOffline(true);
  await tap(page, 'Close');
  await page.waitForURL('**/tabs/home');
});

test('a title is put on and taken off; a refusal changes nothing', async ({ page }) => {
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  await page.goto('/badge');
  await page.getByRole('radio', { name: 'Yours' }).tap();
  const title = page.locator('app-badge .row', { hasText: 'Full House' });
  await services.order('POST /api/updateUserTitle', { body: { success: 0 } });
  await title.tap();
  await answer(page, 'Something went wrong');
  await expect(title).toHaveAttribute('aria-pressed', 'false');
  // The same tap puts the title on and then takes it off, so the pressed state goes from false to
  // true and back to false.
  for (const worn of ['true', 'false']) {
    // Where the dialog's button was, a tap so soon would count for the dialog.
    await title.tap({ position: { x: 20, y: 20 } });
    await answer(page, 'Profile updated');
    await expect(title).toHaveAttribute('aria-pressed', worn);
  }
});

test('recordings are searched and played, one at a time', async ({ page }) => {
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  await page.goto('/my-records');
  const records = page.locator('app-my-records .record');
  await expect(records.first()).toHaveAttribute('aria-pressed', 'true');
  const audio = page.locator('app-my-records audio');
  await expect(audio).toHaveJSProperty('paused', true);
  // Nothing is heard of the first one yet when the next one is tapped.
  await page.route('**/recordings/**', () => undefined, { times: 1 });
  // The handler above neither answers nor passes on the request, so the first recording hangs. It
  // applies once, so the next one gets through. Both waits start before their taps, or the request
  // could be missed.
  const begun = page.waitForRequest('**/recordings/**');
  await records.nth(1).tap();
  await begun;
  const next = page.waitForRequest('**/recordings/**');
  await records.nth(2).tap();
  await next;
  // The recording that plays must be the one tapped last, though the one before it never loaded.
  await expect(audio).toHaveJSProperty('paused', false);
  await services.order('POST /user/createDoLink', { body: { success: 0 } });
  await records.nth(1).tap();
  await expect(page.locator('ion-toast')).toContainText('cannot be loaded');
  // When the next recording cannot be loaded, the one before it must stop too, or it would be
  // heard under the wrong row.
  await expect(audio).toHaveJSProperty('paused', true);
  await page.getByRole('searchbox').fill('no such song');
  await expect(records).toHaveCount(0);
});

test('a friend has earned the guest a reward, which waits in a chest', async ({ page }) => {
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  await page.goto('/referral');
  // The details of the referred friend fail to load once, which brings up the button to try again.
  await services.order('POST /api/getUsersReferralMission2', { status: 400 });
  await page.locator('app-referral .referee > button').first().tap();
  await tap(page, 'Try again');
  await services.order('POST /api/RefereeRedeemReferralReward', { status: 400 });
  await tap(page, 'Claim');
  await expect(page.locator('ion-toast')).toContainText('Something went wrong');
  await tap(page, 'Claim');
  // A claim that succeeds does not show the reward yet: the chest has to be opened first.
  await page.locator('app-chest-box button').tap();
  await expect(page.locator('app-reward-sheet')).toContainText('30 K GEM');
  await tap(page, 'Close');
  await expect(page.getByRole('button', { name: 'Claim' })).toHaveCount(0);
  await expect(page.locator('app-referral .referee > button').first()).toContainText('2/3');
});

test('the staff answer a wish for a song, and a message that is refused says so', async ({ page }) => {
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  await page.goto('/supticket');
  await page.getByRole('button', { name: /Paper Boats at Noon/ }).tap();
  const talk = page.locator('app-supticket-chatroom');
  await expect(talk.locator('app-bubble')).toHaveCount(3);
  await services.order('POST /api/addSongRequestChat', { body: { success: 0 } });
  await talk.getByRole('textbox').fill('Lovely');
  await tap(page, 'Send');
  await expect(talk.locator('app-bubble').last()).toContainText('Not sent');
  // A message that was refused stays in the field, so it can be sent again without typing. It is
  // emptied only once sending works.
  await expect(talk.getByRole('textbox')).toHaveValue('Lovely');
  await tap(page, 'Send');
  await expect(talk.getByRole('textbox')).toHaveValue('');
  await tap(page, 'End this conversation');
  await page.waitForURL('**/supticket');
});

test('a coach is found, kept and invited', async ({ page }) => {
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  await page.goto('/angel-list?uid=my-01');
  // The name is typed in capitals and still has to find Kavitha Nair, and nobody else.
  await page.getByRole('searchbox').fill('KAVITHA');
  const coach = page.locator('app-coach-grid article');
  await expect(coach).toHaveCount(1);
  await coach.getByRole('button', { name: /^Favourites/ }).tap();
  // Two kinds of button begin with "Favourites": one on the coach's card, matched by its
  // beginning, and one that opens the list, matched exactly.
  await page.getByRole('button', { name: 'Favourites', exact: true }).tap();
  await expect(page.locator('app-angel-favourite article')).toContainText('Kavitha Nair');
  await page.goto('/angel-detail?uid=my-05');
  await tap(page, 'Invite now');
  await page.waitForURL('**/chat-detail2?id=**action=invitation');
  // The invitation is only written into the field as a draft, and the guest still has to send it.
  await expect(page.locator('app-composer textarea').last()).toHaveValue(/be my coach/);
});

test.describe('China edition', () => {
  test.use({ locale: 'en-US' });

  test('the card has no recording, and the promotion leads to its board', async ({ page }) => {
    await services.moveTo('CN');
    await openAtOutlet(page, 'cn-01', '月光里');
    await page.goto('/china-history-perform?key=cn-01-0&uid=cn-01');
    const card = page.locator('app-history-perform');
    await expect(card.locator('.singers')).toContainText('林晓雯');
    // This check would also pass on an empty card, so the singer's name is awaited first.
    await expect(card.getByRole('button', { name: /Share|Play/ })).toHaveCount(0);
    await page.goto('/china-package2');
    await tap(page, 'See the ranking');
    await page
      .locator('app-event-leaderboard button', { has: page.locator('ui-ranked-row') })
      .first()
      .tap();
    await page.waitForURL('**/china-chat-profile**');
    await expect(page.locator('app-event-leaderboard')).toHaveCount(0);
  });
});

test('the rewards that a guest looks at stay in view when all have come', async ({ page }) => {
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  await services.hold('POST /api/userGetP2PGifterUnread');
  // "commit" returns as soon as the page begins to arrive, which lets the guest tap Gifts while
  // one of the replies is still held back.
  await page.goto('/reward-list', { waitUntil: 'commit' });
  const gifts = page.locator('app-reward-list').getByRole('radio', { name: 'Gifts' });
  await gifts.tap();
  await services.release();
  await expect(gifts).toContainText('(2)');
  // The number appears once the held reply is in, and its arrival must not move the guest to
  // another tab.
  await expect(gifts).toBeChecked();
});
