import type { Page } from '@playwright/test';
import { expect, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openSignedIn } from './support/signed-in.ts';

interface Scrolling {
  scrollToBottom(ms: number): Promise<void>;
}

async function openSongs(page: Page, login: string, edition?: 'china') {
  await openSignedIn(page, login, edition);
  await page.locator('app-landing-modal .outlet').first().tap();
  await page.locator('.sing').tap();
  return page.locator('app-song-results .song');
}

test('a guest finds a song while typing, and again after the network has failed', async ({ page }) => {
  const songs = await openSongs(page, '+60123456001');
  const field = page.getByPlaceholder('Song or singer');
  await field.pressSequentially('moon');
  await expect(songs.first()).toContainText(/moon/i);

  await services.order('POST /searchFile', { status: 500, body: {} });
  await field.fill('lantern');
  const again = page.getByText('Try again');
  await again.tap();
  await expect(songs.first()).toContainText(/lantern/i);

  await field.fill('no such song');
  await expect(page.getByText('Ask for this song')).toBeVisible();
});

test('hundreds of results scroll to the last, few of them drawn at a time', async ({ page }) => {
  const songs = await openSongs(page, 'cn-01@karvio.example', 'china');
  await page.locator('app-china-song-list input').fill('月');
  await expect(songs.first()).toContainText('月');
  const first = await songs.first().textContent();

  await page
    .locator('app-china-song-list ion-content')
    .evaluate((content) => (content as unknown as Scrolling).scrollToBottom(300));
  await expect(songs.last()).toBeInViewport();
  expect(await songs.count()).toBeLessThan(50);
  await expect(songs.first()).not.toHaveText(first!);

  await page.locator('app-china-song-list input').fill('风');
  await expect(songs.first()).toContainText('风');
  await expect(songs.first()).toBeInViewport();
});

test('the shelves are there again after a search, however far down the guest was', async ({ page }) => {
  await openSongs(page, '+60123456001');
  const content = page.locator('app-song-list ion-content');
  const shelved = content.locator('section .song');
  await expect(shelved.first()).toBeVisible();
  await content.evaluate((element) => (element as unknown as Scrolling).scrollToBottom(0));
  await expect(shelved.first()).not.toBeInViewport();
  await page.getByPlaceholder('Song or singer').fill('moon');
  await page.getByPlaceholder('Song or singer').fill('');
  await expect(shelved.first()).toBeInViewport();
});

test('a preview plays until the guest leaves', async ({ page }) => {
  const songs = await openSongs(page, '+60123456001');
  await page.getByPlaceholder('Song or singer').fill('moon');
  await expect(songs.first()).toBeVisible();
  await page.getByLabel('Listen first').first().tap();
  await expect(page.getByLabel('Stop')).toBeVisible();
  await page.locator('app-song-list').getByLabel('Back').tap();
  await page.waitForURL('**/tabs/home');
  await expect(page.getByLabel('Stop')).toHaveCount(0);
});
