/*
 * Searches for songs and browses the shelves as a signed-in guest, with the local services
 * answering. `openSongs` goes by way of an outlet to the song page and hands back a locator for
 * the results, which looks at the page afresh on each use and so serves several searches in a row.
 * Failures are ordered from the services beforehand and used up or taken back before the page
 * should recover.
 */
import type { Page } from '@playwright/test';
import { look } from './support/guest.ts';
import { expect, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openSignedIn } from './support/signed-in.ts';

/**
 * The method of Ionic's `ion-content` that the tests call inside the page, where `evaluate` knows
 * just a plain element.
 */
interface Scrolling {
  scrollToBottom(ms: number): Promise<void>;
}

async function openSongs(page: Page, uid: string) {
  await openSignedIn(page, uid);
  await page.locator('app-landing-modal .outlet').first().tap();
  await page.locator('.sing').tap();
  return page.locator('app-song-results .song');
}

test('a guest finds a song once they ask for it, and again after the network has failed', async ({
  page,
}) => {
  const songs = await openSongs(page, 'my-01');
  // Typing key by key gives the page a chance to search too early; the single request counted
  // below shows that it waited for the button.
  await page.getByPlaceholder('Song or singer').pressSequentially('moon');
  await page.getByRole('button', { name: 'Search' }).tap();
  await expect(songs.first()).toContainText(/moon/i);
  expect(await services.asked('/searchFile')).toHaveLength(1);

  // Without a count an order changes one answer, so "Try again" gets a real one.
  await services.order('POST /searchFile', { status: 500, body: {} });
  await look(page, 'lantern');
  await page.getByRole('button', { name: 'Try again' }).tap();
  await expect(songs.first()).toContainText(/lantern/i);

  await look(page, 'no such song');
  await expect(page.getByText('Ask for this song')).toBeVisible();
});

test('SING says when nothing has loaded, and loads by itself when the network is back', async ({ page }) => {
  await openSignedIn(page, 'my-01');
  await page.locator('app-landing-modal .outlet').first().tap();
  // Five refusals on each path leave some over for requests that the page repeats by itself.
  for (const path of ['/getFiles', '/api/getSingerHistory'])
    await services.order(`POST ${path}`, { status: 400, body: {} }, 5);
  await page.locator('.sing').tap();
  await expect(page.getByText('This did not load')).toBeVisible();
  // Has to come before the event, or the reload could still meet a refusal that was left over.
  await services.release();
  await page.evaluate(() => window.dispatchEvent(new Event('online')));
  await expect(page.locator('app-song-list section .song').first()).toBeVisible();
  await expect(page.getByText('This did not load')).toBeHidden();
});

test('hundreds of results scroll to the last, few of them drawn at a time', async ({ page }) => {
  const songs = await openSongs(page, 'cn-01');
  await look(page, '月');
  await expect(songs.first()).toContainText('月');
  const first = await songs.first().textContent();

  await page
    .locator('app-china-song-list ion-content')
    .evaluate((content) => (content as unknown as Scrolling).scrollToBottom(300));
  await expect(songs.last()).toBeInViewport();
  // Together with the changed first row below, this shows that rows leave the page as others come,
  // rather than piling up.
  expect(await songs.count()).toBeLessThan(50);
  await expect(songs.first()).not.toHaveText(first!);

  await look(page, '风');
  await expect(songs.first()).toContainText('风');
  await expect(songs.first()).toBeInViewport();
});

test('the shelves are there again after a search, however far down the guest was', async ({ page }) => {
  await openSongs(page, 'my-01');
  const content = page.locator('app-song-list ion-content');
  const shelved = content.locator('section .song');
  await expect(shelved.first()).toBeVisible();
  await content.evaluate((element) => (element as unknown as Scrolling).scrollToBottom(0));
  // Makes sure that the shelves really were scrolled away; otherwise the last check would pass
  // without the page doing anything.
  await expect(shelved.first()).not.toBeInViewport();
  await look(page, 'moon');
  await page.getByRole('button', { name: 'Clear', exact: true }).tap();
  await expect(shelved.first()).toBeInViewport();
});

test('a preview plays until the guest leaves', async ({ page }) => {
  const songs = await openSongs(page, 'my-01');
  await look(page, 'moon');
  await expect(songs.first()).toBeVisible();
  await page.getByLabel('Listen first').first().tap();
  await expect(page.getByLabel('Stop')).toBeVisible();
  await page.locator('app-song-list').getByLabel('Back').tap();
  await page.waitForURL('**/tabs/home');
  await expect(page.getByLabel('Stop')).toHaveCount(0);
});
