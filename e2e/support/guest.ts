import { type Page, expect } from '@playwright/test';
import { services } from './services.ts';

/** Who holds the app's access token. */
export const signedIn = (page: Page) =>
  page.evaluate(() => {
    const payload = localStorage.getItem('ACCESS_TOKEN_KEY')?.split('.')[1];
    if (!payload) return undefined;
    const bytes = atob(payload.replaceAll('-', '+').replaceAll('_', '/'));
    const { uid, name } = JSON.parse(decodeURIComponent(escape(bytes)));
    return { uid, name };
  });

export const tap = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).tap();

/** The phone's own way back. */
export const goBack = (page: Page) => page.evaluate(() => document.dispatchEvent(new Event('backbutton')));

/** The guest is back from another app, or from a sleep. */
export const wake = (page: Page) =>
  page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));

/** The shop's deals come first, and the packages after them. */
export async function shopIsFull(page: Page): Promise<void> {
  await page.locator('app-pack-tile').first().waitFor();
  await expect(page.getByRole('progressbar')).toHaveCount(0);
}

/** Types a keyword and searches for it, as the phone's keyboard does. */
export async function look(page: Page, keyword: string): Promise<void> {
  const field = page.locator('ui-search-field input');
  await field.fill(keyword);
  await field.press('Enter');
}

/** The check-in page offers the outlets by itself; this leaves the page to the guest. */
export async function closeOutlets(page: Page): Promise<void> {
  await page.locator('app-landing-modal').waitFor();
  await page.keyboard.press('Escape');
}

/** Reads a dialog, and answers it. */
export async function answer(page: Page, text: string, button = 'OK'): Promise<void> {
  const dialog = page.locator('ion-alert').filter({ hasText: text });
  await dialog.getByRole('button', { name: button, exact: true }).tap();
  await expect(dialog).toHaveCount(0);
}

/** Taps a button again while the answer to the first tap is still on its way. */
export async function tapTwice(page: Page, name: string, path: string): Promise<void> {
  await services.hold(`POST ${path}`);
  const button = page.getByRole('button', { name });
  await button.tap();
  await expect.poll(() => services.asked(path)).toHaveLength(1);
  await button.tap({ force: true });
  await services.release();
}

/** What opens a gateway's page, and what the guest does there. */
export async function payBy(
  page: Page,
  act: () => Promise<void>,
  deed: 'pay' | 'refuse' | 'cancel',
): Promise<void> {
  const opened = page.context().waitForEvent('page');
  await act();
  const cashier = await opened;
  await cashier.locator(`form[action$=${deed}] button`).click();
  await expect(cashier.locator('form')).toHaveCount(0);
  await cashier.close();
}
