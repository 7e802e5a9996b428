import { openSystemBrowser } from './browser';

/** Opens the app's page in the store. Only the App Store's ids are numbers. */
export function openStoreListing(storeId: string): void {
  const id = encodeURIComponent(storeId);
  openSystemBrowser(
    /^\d+$/.test(id)
      ? `https://apps.apple.com/app/id${id}`
      : `https://play.google.com/store/apps/details?id=${id}`,
  );
}
