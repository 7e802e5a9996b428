/*
 * Finds an outlet in the list that the backend builds and sets the browser's location to its
 * coordinates; for an unknown name `standAt` throws.
 */
import type { Page } from '@playwright/test';
import { createOutlets } from '../../backend/world/house/outlets.ts';

const outlets = createOutlets(() => '');
export const outletNamed = (name: string) => outlets.find((outlet) => outlet.name === name)!;

/** Puts the phone at an outlet. */
export async function standAt(page: Page, name: string): Promise<void> {
  const { lat: latitude, long: longitude } = outletNamed(name);
  await page.context().grantPermissions(['geolocation']);
  await page.context().setGeolocation({ latitude, longitude });
}
