/*
 * Takes guests from signing in to Home by the ways into an outlet: by position, from a list, with
 * an access code, or with a QR code before a camera. Position and camera are prepared before the
 * app opens. Where a test reads the outlet stored in the page, it does so after Home has opened,
 * or after a refusal to see that nothing was stored.
 */
import { type Browser, type Page, chromium, devices } from '@playwright/test';
import { closeOutlets } from './support/guest.ts';
import { outletNamed, standAt } from './support/outlets.ts';
import { expect, test } from './support/phone.ts';
import { qrCamera } from './support/qr-camera.ts';
import { openSignedIn } from './support/signed-in.ts';

/**
 * The callback runs in the browser and cannot see key from here, so it is handed over as an
 * argument. The result is null if nothing is stored.
 */
const stored = (page: Page, key: string) => page.evaluate((name) => localStorage.getItem(name), key);

test('a guest who stands at an outlet is let in after a moment', async ({ page }) => {
  await standAt(page, 'Riverside 12');
  await openSignedIn(page, 'my-01');
  await expect(page.getByRole('heading', { name: 'Riverside 12' })).toBeVisible();
  await expect(page.getByRole('button', { name: /^Starting/ })).toBeVisible();
  await page.waitForURL('**/tabs/home');
  expect(await stored(page, 'location')).toBe(outletNamed('Riverside 12').id);
});

test('a guest between two outlets chooses one, the nearest first', async ({ page }) => {
  await standAt(page, 'Quay Nine');
  await openSignedIn(page, 'my-01');
  const outlet = page.locator('app-landing-modal .outlet');
  await expect(outlet.first()).toContainText('Quay Nine');
  await page.getByRole('searchbox').fill('upstairs');
  // Waits for the search to narrow the list to one; a tap on several matches would fail.
  await expect(outlet).toHaveCount(1);
  await outlet.tap();
  await page.waitForURL('**/tabs/home');
  expect(await stored(page, 'location')).toBe(outletNamed('Quay Nine Upstairs').id);
  expect(await stored(page, 'k_country')).toBe('singapore');
});

test('a guest who keeps the position to themselves gets in with the access code', async ({ page }) => {
  await openSignedIn(page, 'my-01');
  await page.getByRole('button', { name: 'Lantern Yard' }).tap();
  const code = page.getByPlaceholder('Access code');
  await code.fill('4321');
  await code.press('Enter');
  // A wrong code marks the field as invalid and stores no outlet, so the right one can follow in
  // the same field.
  await expect(code).toHaveJSProperty('validity.valid', false);
  expect(await stored(page, 'location')).toBeNull();
  await code.fill('1234');
  await page.getByRole('button', { name: 'OK', exact: true }).tap();
  await page.waitForURL('**/tabs/home');
  expect(await stored(page, 'location')).toBe(outletNamed('Lantern Yard').id);
});

test('the settings speak another language at once', async ({ page }) => {
  await openSignedIn(page, 'my-01');
  await closeOutlets(page);
  await page.getByRole('button', { name: 'Settings' }).tap();
  await page.getByRole('button', { name: 'Language' }).tap();
  await page.getByRole('radio', { name: '日本語' }).tap();
  await page.getByRole('button', { name: 'OK', exact: true }).tap();
  await expect(page.getByRole('alertdialog')).toContainText('日本語');
  // The first OK takes the choice, this one answers the question that follows it.
  await page.getByRole('button', { name: 'OK', exact: true }).tap();
  await expect(page.getByRole('heading', { name: 'ようこそ' })).toBeVisible();
});

test.describe('China edition', () => {
  test('a guest picks an outlet of the country', async ({ page }) => {
    await openSignedIn(page, 'cn-01');
    await page.getByRole('button', { name: '鼓楼回声' }).tap();
    await page.waitForURL('**/china-tabs/china-home?method=direct');
    // The China edition stores the key of the outlet, where the international one stores its id.
    expect(await stored(page, 'location')).toBe(outletNamed('鼓楼回声').key);
    expect(await stored(page, 'branchType')).toBe('outlet');
  });

  test('a guest who stands at an outlet is let in after a moment', async ({ page }) => {
    await standAt(page, '月光里');
    await openSignedIn(page, 'cn-01');
    await expect(page.getByRole('heading', { name: '月光里' })).toBeVisible();
    await page.waitForURL('**/china-tabs/china-home?method=gps');
  });
});

test.describe('with the camera', () => {
  // The camera is set by launch arguments, so these tests start a browser of their own and must
  // close it themselves. It stays undefined if the launch fails, hence the optional call.
  let browser: Browser | undefined;
  test.afterEach(() => browser?.close());

  /** A phone whose camera sees a code. */
  async function phoneThatSees(code: object, baseURL?: string): Promise<Page> {
    // The output path belongs to the running test, so two tests do not write over each other's
    // film.
    const film = test.info().outputPath('code.y4m');
    // A browser launched by hand does not take up the project's launch options, so the executable
    // is passed on; the same goes for device and base address below.
    const executablePath = test.info().project.use.launchOptions?.executablePath;
    browser = await chromium.launch({ executablePath, args: qrCamera(film, JSON.stringify(code)) });
    return browser.newPage({ ...devices['Pixel 7'], baseURL });
  }

  test('the code at the door leads in, also to an outlet that no list shows', async ({ baseURL }) => {
    const hidden = outletNamed('The Green Room');
    const page = await phoneThatSees({ type: 'outlet', outlet_id: hidden.id }, baseURL);
    await openSignedIn(page, 'my-01');
    await page.getByRole('button', { name: 'Scan a QR code' }).tap();
    await page.waitForURL('**/tabs/home');
    expect(await stored(page, 'location')).toBe(hidden.id);
  });

  test('a code of something else is refused', async ({ baseURL }) => {
    const page = await phoneThatSees({ type: 'ticket' }, baseURL);
    await openSignedIn(page, 'my-01');
    await page.getByRole('button', { name: 'Scan a QR code' }).tap();
    await expect(page.getByRole('alertdialog')).toContainText('Invalid QR');
    // A refused code must leave the guest outside: no outlet is stored.
    expect(await stored(page, 'location')).toBeNull();
  });
});
