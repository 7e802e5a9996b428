import { type Page, test as base } from '@playwright/test';
import { services } from './services.ts';

/** Each journey starts with services that do their work, and can start with what a phone has stored. */
export const test = base.extend<{ stored: (items: Record<string, string>) => Promise<void> }>({
  page: async ({ page }, use) => {
    await services.reset();
    await use(page);
  },
  stored: async ({ page }, use) => {
    await use((items) => store(page, items));
  },
});

export { expect } from '@playwright/test';

async function store(page: Page, items: Record<string, string>): Promise<void> {
  await page.goto('/assets/icon/icon.svg');
  await page.evaluate((all) => {
    for (const [key, value] of Object.entries(all)) localStorage.setItem(key, value);
  }, items);
}
