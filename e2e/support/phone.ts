import { type Page, test as base } from '@playwright/test';
import { services } from './services.ts';

/** Each journey starts with services that do their work. */
export const test = base.extend<{ reset: void }>({
  reset: [
    async ({}, use) => {
      await services.reset();
      await use();
    },
    { auto: true },
  ],
});

export { expect } from '@playwright/test';

/** Puts into the phone's storage what an earlier visit would have left there. */
export async function store(page: Page, items: Record<string, string>): Promise<void> {
  await page.goto('/assets/icon/icon.svg');
  await page.evaluate((all) => Object.assign(localStorage, all), items);
}
