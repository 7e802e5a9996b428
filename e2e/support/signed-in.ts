import type { Page } from '@playwright/test';
import { services } from './services.ts';

export { phone } from './services.ts';

type Edition = 'international' | 'china';

/** Opens the app on a phone where one of the cast has signed in before, by phone number or e-mail address. */
export async function openSignedIn(page: Page, login: string, edition: Edition = 'international') {
  const stored = edition === 'china' ? await services.chinaSessionOf(login) : await services.sessionOf(login);
  await page.addInitScript((entries) => {
    if (sessionStorage.getItem('prepared')) return;
    for (const [key, value] of Object.entries(entries)) localStorage.setItem(key, value);
    sessionStorage.setItem('prepared', 'yes');
  }, stored);
  await page.goto('/');
}
