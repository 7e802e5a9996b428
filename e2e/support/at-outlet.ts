import type { Page } from '@playwright/test';
import { openSignedIn } from './signed-in.ts';

/** Opens the app on a phone of one of the cast, who picks an outlet of the country and is let in. */
export async function openAtOutlet(page: Page, uid: string, outlet: string): Promise<void> {
  const isChina = uid.startsWith('cn-');
  // The phones of the China edition would speak Chinese by themselves.
  await page.addInitScript(() => {
    for (const key of ['language', 'language_user_selected']) localStorage.setItem(key, 'English');
  });
  await openSignedIn(page, `${uid}@karvio.example`, isChina ? 'china' : 'international');
  await page.getByRole('button', { name: outlet }).first().tap();
  await page.waitForURL(isChina ? '**/china-tabs/china-home**' : '**/tabs/home');
}
