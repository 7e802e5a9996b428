import { type Browser, type Page, test as base } from '@playwright/test';
import { journeyPort } from '../../tools/ports.mjs';
import { serveApp } from '../../tools/serve-app.mjs';
import { services } from './services.ts';

/** Each worker has an app and services of its own; each journey begins in a world where nothing has happened yet. */
export const test = base.extend<{ reset: void }, { app: void }>({
  app: [
    async ({}, use) => {
      const stop = await serveApp(journeyPort());
      await use();
      await stop();
    },
    { scope: 'worker', auto: true },
  ],
  reset: [
    async ({ app: _, browser }, use) => {
      // The second phone of an earlier journey would still be signed in, and read what is meant for this one.
      await Promise.all(browser.contexts().map((phone) => phone.close()));
      await services.reset();
      await use();
    },
    { auto: true },
  ],
});

export { expect } from '@playwright/test';

/** For a guest beside the one whose phone the journey begins with. */
export async function secondPhone(browser: Browser): Promise<Page> {
  return (await browser.newContext({ ...test.info().project.use })).newPage();
}

/** Puts into the phone's storage what an earlier visit would have left there. */
export async function store(page: Page, items: Record<string, string>): Promise<void> {
  await page.goto('/assets/icon/icon.svg');
  await page.evaluate((all) => Object.assign(localStorage, all), items);
}
