/*
 * Covers the ways a guest chooses songs apart from a plain booking: changing a queued one, filling
 * an express slot, asking for a missing song, voting and proposing, and the older booking page. It
 * also sends a report about a singer. The tests act through the page and then compare with the
 * queue in the database or with the requests the services were asked for. Refused requests and
 * lost answers are ordered right before the tap they are meant for, so the next tap gets the usual
 * answer.
 */
import type { Page } from '@playwright/test';
import { answer, look } from './support/guest.ts';
import { expect, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openAtOutlet } from './support/signed-in.ts';

/**
 * Songs in hidden parts of the page are left out, so that `first` and `last` give one that can be
 * tapped.
 */
const songsOf = (page: Page) => page.locator('app-changesong .song:visible');
const ownRow = (page: Page) => page.locator('app-queue-row.own');

/** The guest is next in the queue, and wants to sing something else. */
async function changeSong(page: Page): Promise<void> {
  await services.steer('/night', { still: true });
  const slots = [{ singers: ['my-02'] }, { singers: ['my-01'] }];
  await services.steer('/queue', { outlet: 'MA101', slots });
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  await ownRow(page).getByRole('button', { name: 'Options' }).tap();
  await ownRow(page).getByRole('button', { name: 'Change song' }).tap();
}

/** The queue of the outlet as its screen shows it. */
async function queued(outlet: string): Promise<{ song: string; singeruid?: string }[]> {
  // The list is an object with a key for each slot, and only the values matter here. It has to
  // exist: `Object.values` throws on null, so an outlet with nothing stored fails the test at this
  // point.
  return Object.values((await services.read(`countries/malaysia/outlets/${outlet}/SongList`)) as object);
}

test('a guest puts another song in the place of a queued one, at the price that was named', async ({
  page,
}) => {
  await changeSong(page);
  await look(page, 'lantern');
  await expect(page.locator('app-slot-note')).toContainText('30');
  const chosen = songsOf(page)
    .filter({ hasText: /lantern/i })
    .last();
  // The name is read before the tap, since the list is left afterwards and the name is needed to
  // recognise the new song in the queue.
  const name = await chosen.locator('strong').textContent();
  await chosen.tap();
  // The price has to be the same in the note above the list and in the question before paying,
  // here 30 in both.
  await expect(page.getByRole('alertdialog')).toContainText('30');
  await page.getByRole('alertdialog').getByRole('button').last().tap();
  await page.waitForURL('**/tabs/home');
  await expect(ownRow(page)).toContainText(name!);
});

test('a song that has begun meanwhile is not changed any more', async ({ page }) => {
  await changeSong(page);
  // The list must be on the page before the queue moves on. Otherwise the song would have begun
  // before there was anything to choose, which is a different case.
  await songsOf(page).first().waitFor();
  await services.steer('/night', { next: 'MA101' });
  await page.getByRole('button', { name: 'START' }).tap();
  // Puts the remote control away, so that the list underneath, opened before the song began, can
  // be tapped.
  await page.getByRole('button', { name: 'On stage now' }).tap();
  await songsOf(page).first().tap();
  await expect(page.getByRole('alertdialog')).toContainText('too late');
  await page.waitForURL('**/tabs/home');
  // The page has to notice by itself that it is too late; no request may leave the phone.
  expect(await services.asked('/api/requestChangeSong')).toHaveLength(0);
});

test('an express slot is filled with a song of the library', async ({ page }) => {
  await services.steer('/night', { still: true });
  await services.steer('/queue', { outlet: 'MA101', slots: [{ singers: ['my-02'] }, { kind: 'express' }] });
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  await page.locator('app-queue-row').filter({ hasText: 'Express slot' }).getByRole('button').first().tap();
  await songsOf(page).first().tap();
  await expect(page.locator('app-slot-note').last()).toContainText('Express slot');
  await page.getByRole('button', { name: 'Queue now' }).tap();
  await page.getByRole('alertdialog').getByRole('button').last().tap();
  await page.waitForURL('**/tabs/home');
  // Neither of the prepared slots had this singer, so finding the guest in the stored queue proves
  // the booking.
  expect((await queued('MA101')).some(({ singeruid }) => singeruid === 'my-01')).toBe(true);
});

test('a song that nobody finds is asked for, once, and what was typed stays when the outlet refuses', async ({
  page,
}) => {
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  await page.locator('.sing').tap();
  await look(page, 'no such song');
  await page.getByRole('button', { name: 'Ask for this song' }).tap();
  await expect(page.getByLabel('Song', { exact: true })).toHaveValue('no such song');
  const send = page.getByRole('button', { name: 'Send' });
  // Sent without a singer on purpose. The page must stop this itself, and the count at the end
  // shows whether it did.
  await send.tap();
  await expect(page.getByText('Who sings it?')).toBeVisible();

  await page.locator('app-asksong').getByLabel('Singer').fill('Nobody');
  await services.order('POST /api/newSongRequest', { body: { success: 0 } });
  await send.tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).tap();
  await expect(page.locator('app-asksong').getByLabel('Singer')).toHaveValue('Nobody');
  await send.tap();
  await expect(page.locator('ion-toast')).toContainText('Thank you');
  // The search behind the form keeps its words as well, so the guest can go on from there.
  await expect(page.locator('ui-search-field input')).toHaveValue('no such song');

  await page.getByRole('button', { name: 'Ask for this song' }).tap();
  await page.locator('app-asksong').getByLabel('Singer').fill('Nobody');
  await services.order('POST /api/newSongRequest', { drop: true });
  await send.tap();
  // With the answer lost, the page cannot promise either outcome and says so.
  await answer(page, 'it may be done already');
  // Three requests for four taps: one refused, one accepted, one whose answer was lost. The tap
  // without a singer sent none.
  expect(await services.asked('/api/newSongRequest')).toHaveLength(3);
});

test('guests in China propose songs, vote for them, and sing what others want to hear', async ({ page }) => {
  await openAtOutlet(page, 'cn-01', '月光里');
  await page.getByRole('button', { name: 'Wanted songs' }).tap();
  const board = page.locator('app-requestsong');
  const vote = board.getByRole('button', { name: /^Vote for/ }).first();
  await expect(vote).toHaveText('0');
  // The vote arrives, and its answer does not.
  await services.order('POST /api/likeSongDemand', { drop: true });
  await vote.tap();
  // The vote counts although its answer never came, so the page must not take it back.
  await expect(vote).toHaveText('1');

  await board.getByRole('button', { name: 'Propose a song' }).tap();
  await page.locator('app-china-song-list section .song').first().tap();
  await page.getByRole('alertdialog').getByRole('button').last().tap();
  await page.waitForURL('**/china-home');
  await page.getByRole('button', { name: 'Wanted songs' }).tap();
  await expect(board.getByRole('listitem')).toHaveCount(4);
  await board.getByRole('button', { name: /^Sing/ }).last().tap();
  await expect(page.getByRole('button', { name: 'Queue now' })).toBeVisible();
});

test('a report about a singer is sent once the outlet takes it, with the guest’s own words', async ({
  page,
}) => {
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  const song = { key: '1', type: 'single', song: '/a.mp4', reportType: 'singer', singeruid: 'my-02' };
  // The page gets the song as JSON in the address, which has to be encoded because of its quotes,
  // braces and slashes.
  await page.goto(`/song-report?song=${encodeURIComponent(JSON.stringify(song))}`);
  const submit = page.getByRole('button', { name: 'Submit' });
  await submit.tap();
  await expect(page.getByText('Choose what is wrong')).toBeVisible();
  await page.getByText('Something else').tap();
  await page.getByLabel('Description').fill('Too loud');
  await services.order('POST /user/reportUser', { body: { success: 0 } });
  await submit.tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).tap();
  // Nothing is chosen or typed again before this tap, so the form must have kept the reason and
  // the words after the refusal.
  await submit.tap();
  await page.waitForURL('**/tabs/home');
  const sent = (await services.asked('/user/reportUser')).map(({ body }) => body);
  // The first tap, with no reason chosen, sent nothing. The refused report and the accepted one
  // make two, and the second still has to carry the guest's own words.
  expect(sent).toHaveLength(2);
  expect(sent[1]).toMatchObject({ userid: 'my-02', remark2: 'Too loud' });
});

test('the older booking page still books', async ({ page }) => {
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  // The path contains slashes and spaces and has to arrive as one parameter.
  const songpath = encodeURIComponent('/English/Tin Roof Choir-Half a Moon between Two Songs.mp4');
  await page.goto(`/song-queue?songpath=${songpath}`);
  // Waits until a theme is selected, which shows that the page has loaded its choices before the
  // booking starts.
  await page.locator('app-theme-row [aria-pressed=true]').waitFor();
  await page.getByRole('button', { name: 'Queue now' }).tap();
  await page.getByRole('alertdialog').getByRole('button').last().tap();
  await page.waitForURL('**/tabs/home');
  expect((await queued('MA101')).some(({ singeruid }) => singeruid === 'my-01')).toBe(true);
});
