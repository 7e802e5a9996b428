/*
 * Covers a guest's own profile: editing it, previewing what others see, claiming a member's
 * rewards and looking through past songs. The helper signs in and waits for the profile tab, so
 * each test starts from a page that has loaded. Replies are refused or held back to see that typed
 * text survives and that a claim shows at once.
 */
import type { Page } from '@playwright/test';
import { tap } from './support/guest.ts';
import { expect, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openAtOutlet } from './support/signed-in.ts';

async function openProfile(page: Page, uid: string, outlet: string): Promise<void> {
  await openAtOutlet(page, uid, outlet);
  await page.locator('app-tab-bar').getByText('Profile', { exact: true }).tap();
  await expect(page.locator('app-profile2 .who')).toBeVisible();
}

const preview = (page: Page) => page.locator('app-profile-preview');

test('what a guest tells of themselves is what others see, and a refusal loses none of it', async ({
  page,
}) => {
  await openProfile(page, 'my-01', 'Riverside 12');
  await tap(page, /Edit profile/);
  const edit = page.locator('app-profile-edit');
  await edit.getByLabel('Name').fill('Mei of the Moon');
  await edit.getByLabel('My bio').fill('Sings when it rains.');
  await edit.getByRole('button', { name: 'My interests' }).tap();
  await tap(page, /Singing/);
  await tap(page, 'Save');
  await expect(edit.locator('.tags')).toContainText('Singing');

  // The refusal is ordered for the request that Update sends. Save before it just brings the
  // chosen interests into the form.
  await services.order('PUT /account/v1/me', { status: 400, body: { code: 1 } });
  await tap(page, 'Update');
  await tap(page, 'OK');
  // After the refusal the form must still hold what was typed, since the next Update sends it
  // without typing again.
  await expect(edit.getByLabel('Name')).toHaveValue('Mei of the Moon');
  await tap(page, 'Update');
  await expect(page.getByText('Profile updated')).toBeVisible();
  await tap(page, 'OK');

  await expect(page.locator('app-profile2 .who')).toContainText('Mei of the Moon');
  await page.getByRole('radio', { name: 'Preview' }).tap();
  await expect(preview(page)).toContainText('Mei of the Moon');
  await expect(preview(page)).toContainText('Sings when it rains.');
  await page.getByRole('tab', { name: 'Given' }).tap();
  await expect(preview(page).locator('app-contributor-list li').first()).toBeVisible();

  await page.getByRole('radio', { name: 'My profile' }).tap();
  await tap(page, /Edit profile/);
  await edit.getByLabel('My bio').fill('');
  await tap(page, 'Update');
  // Emptying a field is a case of its own: the guest is told that the old text stays on the
  // profile.
  await expect(page.getByText('What you emptied is still on your profile')).toBeVisible();
});

test('a member fetches the day’s rewards once', async ({ page }) => {
  await openProfile(page, 'sg-01', 'Riverside 12');
  const card = page.locator('app-subscription-card');
  // The card has to be there before the product list is held back, as otherwise the button might
  // never come.
  await card.getByRole('button', { name: 'Claim' }).waitFor();
  // The card knows it before the list comes anew.
  await services.order('GET /core/v1/product', { hold: true }, 9);
  await card.getByRole('button', { name: 'Claim' }).tap();
  await expect(page.locator('app-rewards-sheet')).toContainText('K GEM');
  await tap(page, 'Great');
  await expect(card.getByRole('button', { name: 'Claimed' })).toBeDisabled();
});

test.describe('China edition', () => {
  // The labels these steps look for are English, so the browser's language is fixed even though
  // the backend is moved to China.
  test.use({ locale: 'en-US' });

  test('a guest renames themselves, and looks through all that they have sung', async ({ page }) => {
    await services.moveTo('CN');
    await openProfile(page, 'cn-01', '月光里');
    await tap(page, /Edit profile/);
    await page.locator('app-profile-edit').getByLabel('Name').fill('小雯');
    await tap(page, 'Update');
    await tap(page, 'OK');
    await expect(page.locator('app-profile2 .who')).toContainText('小雯');

    await tap(page, 'My songs');
    const days = page.locator('app-song-history section');
    await expect(days).toHaveCount(20);
    // Twenty days come at first, and scrolling to the last one fetches more. The count grows only
    // when they arrive, hence the polling.
    await days.last().scrollIntoViewIfNeeded();
    await expect.poll(() => days.count()).toBeGreaterThan(20);
  });
});
