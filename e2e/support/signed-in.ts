import type { Page } from '@playwright/test';
import { store } from './phone.ts';
import { services } from './services.ts';

/** Opens the app on a phone where one of the cast has signed in before. */
export async function openSignedIn(page: Page, uid: string): Promise<void> {
  // The phone has had its lesson, and no advertisement lies over Home today.
  await store(page, { kTutorial: 'false', kAds: String(Date.now()), ...(await services.sessionOf(uid)) });
  await page.goto('/');
}

/** Resolves when the services reach the phone by themselves, with the results of a song for one. */
const joinsRoom = (page: Page, name: string) =>
  new Promise<void>((resolve) =>
    page.on('websocket', (socket) =>
      socket.on('framesent', ({ payload }) => {
        if (payload === JSON.stringify({ action: 'joinRoom', roomName: name })) resolve();
      }),
    ),
  );

/** The same for a guest who then picks an outlet of the country and is let in. */
export async function openAtOutlet(page: Page, uid: string, outlet: string): Promise<void> {
  // The phones of the China edition would speak Chinese by themselves.
  await store(page, { language: 'English', language_user_selected: 'English' });
  const isReached = joinsRoom(page, uid);
  await openSignedIn(page, uid);
  await page.getByRole('button', { name: outlet }).first().tap();
  await page.waitForURL(uid.startsWith('cn-') ? '**/china-tabs/china-home**' : '**/tabs/home');
  await isReached;
}
