/*
 * Takes a phone through the ways into an account: by code, by sign-up, by a new password, by
 * binding a number, and after another guest has logged out. Each test ends on a landing page and
 * then checks who is there, by the account that signedIn returns or by the names on screen. The
 * numbers and uids belong to guests that the services must already know, except where an account
 * is made or bound.
 */
import type { Page } from '@playwright/test';
import { closeOutlets, signedIn, tap } from './support/guest.ts';
import { expect, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openSignedIn } from './support/signed-in.ts';

/** Has a code sent to the phone, and types it; the last digit sends it. */
async function proveNumber(page: Page, number: string): Promise<void> {
  await page.getByLabel('Phone number').fill(number);
  await tap(page, 'Get OTP');
  // The code is typed only once the button's label starts with 01: or 02:, as in 01:59, which
  // shows that the request has gone out.
  await expect(page.getByRole('button', { name: /^0[12]:/ })).toBeVisible();
  await page.getByLabel('OTP Verification').fill('12345');
}

/** A birth date, as the guest picks it. */
async function pickBirthday(page: Page): Promise<void> {
  // No day is chosen: OK takes whatever date the picker opens with. The exact name keeps a longer
  // label with "ok" in it from matching.
  await page.getByLabel('Date of birth').tap();
  await page.getByRole('button', { name: 'OK', exact: true }).tap();
}

test('a returning guest signs in with a code', async ({ page }) => {
  await page.goto('/login-page?type=old');
  await tap(page, 'Log in with phone');
  await proveNumber(page, '12 345 6001');
  await page.waitForURL('**/landing');
  // Only the uid is compared, so the session may hold other fields as well.
  expect(await signedIn(page)).toMatchObject({ uid: 'my-01' });
});

test('a newcomer with a phone number makes an account', async ({ page }) => {
  await page.goto('/login-page?type=old');
  await tap(page, 'Sign up');
  await proveNumber(page, '17 700 0001');
  await tap(page, "No, I don't have");
  // Fields are looked up inside the form, so that a like-named one elsewhere in the page cannot
  // match.
  const form = page.locator('app-signup');
  await form.getByLabel('Name').fill('Nadia');
  await form.getByRole('radio', { name: 'Female' }).tap();
  await pickBirthday(page);
  await form.getByLabel('E-mail').fill('nadia@karvio.example');
  // Without exact, "Password" would also match "Confirm password", and Playwright refuses to fill
  // when two fields match.
  await form.getByLabel('Password', { exact: true }).fill('sing-along');
  await form.getByLabel('Confirm password').fill('sing-along');
  await tap(page, 'Confirm');
  await page.waitForURL('**/landing');
  // The uid of a new account is not known beforehand, so the name that was typed identifies it.
  expect(await signedIn(page)).toMatchObject({ name: 'Nadia' });
});

test('a forgotten password is replaced by a new one', async ({ page }) => {
  await page.goto('/login-page?type=old');
  await tap(page, 'Forgot password?');
  await proveNumber(page, '12 345 6007');
  await page.getByLabel('New password', { exact: true }).fill('sing-aloud');
  await page.getByLabel('Confirm new password').fill('sing-aloud');
  await tap(page, 'Confirm');

  // The reset alone proves little: signing in by hand with the new password shows that it has been
  // stored for this number.
  const hub = page.locator('app-login-page');
  await hub.getByLabel('Phone / e-mail').fill('12 345 6007');
  await hub.getByLabel('Password').fill('sing-aloud');
  await tap(page, "Let's go");
  await page.waitForURL('**/landing');
  expect(await signedIn(page)).toMatchObject({ uid: 'my-07' });
});

test('a guest of the device binds a phone number, and comes back as the same person', async ({ page }) => {
  await page.goto('/login-page?type=new');
  await page.getByRole('textbox').fill('Neon Panda');
  await tap(page, "Let's get started");
  await page.waitForURL('**/landing');
  // Kept from before the binding, to be compared with the session at the end.
  const guest = await signedIn(page);

  await closeOutlets(page);
  await tap(page, /Verify Now/);
  await proveNumber(page, '17 700 0002');
  await page.getByLabel('Password', { exact: true }).fill('sing-along');
  await page.getByLabel('Confirm password').fill('sing-along');
  await pickBirthday(page);
  await tap(page, 'Confirm');
  await tap(page, "No, I don't have one");
  await page.waitForURL('**/landing');
  await expect(page.getByText('K GEM added to your balance')).toBeVisible();
  await expect(page.getByText('Neon Panda', { exact: true })).toBeVisible();
  await expect(page.getByRole('button', { name: /Verify Now/ })).toBeHidden();
  // Equality of the whole value, not just of some fields, shows that binding has kept the account
  // instead of making a second one.
  expect(await signedIn(page)).toEqual(guest);
});

test('whoever signs in after somebody else finds nothing of theirs', async ({ page }) => {
  await openSignedIn(page, 'my-01');
  await expect(page.getByText('Mei Lin', { exact: true })).toBeVisible();
  await closeOutlets(page);
  await tap(page, 'Settings');
  await tap(page, 'Log out');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Log out' }).tap();
  await page.waitForURL('**/login-new');
  // Going back after the logout must not bring up the former guest's pages: the next step needs
  // the login page to be there.
  await page.evaluate(() => history.back());

  await tap(page, 'I have an account');
  await page.getByLabel('Phone / e-mail').fill('sg-01@karvio.example');
  // Asked for by role, so that only a text field matches and not another control whose label has
  // the word in it.
  await page.getByRole('textbox', { name: 'Password' }).fill('sing-along');
  await tap(page, "Let's go");
  await page.waitForURL('**/landing');
  await expect(page.getByText('Marcus Goh', { exact: true })).toBeVisible();
  // A count of zero is stricter than being hidden: the former guest's name may not even remain in
  // a page that is out of sight.
  await expect(page.getByText('Mei Lin')).toHaveCount(0);
});

test.describe('China edition', () => {
  // Runs before the page is opened, so that the app meets services that already place it in China.
  test.beforeEach(() => services.moveTo('CN'));

  test('a code signs in whoever comes after somebody else, and nothing of theirs is left', async ({
    page,
  }) => {
    // Init scripts run before the page's own on every load, so this has to be registered before
    // the app is opened. English is set because the labels below are looked up in English.
    await page.addInitScript(() => {
      for (const key of ['language', 'language_user_selected']) localStorage.setItem(key, 'English');
      localStorage.setItem('openPrivacy', 'true');
    });
    await openSignedIn(page, 'cn-02');
    await expect(page.getByText('周子航', { exact: true })).toBeVisible();
    await closeOutlets(page);
    await tap(page, 'Settings');
    await tap(page, 'Log out');
    await page.getByRole('alertdialog').getByRole('button', { name: 'Log out' }).tap();

    await page.getByLabel('Phone number').fill('139 1234 5601');
    await page.getByRole('checkbox').check();
    await tap(page, 'Confirm');
    // Nothing is tapped after this: the last digit alone has to sign the guest in.
    await page.getByLabel('Verification code').fill('12345');
    await page.waitForURL('**/china-landing');
    await expect(page.getByText('林晓雯', { exact: true })).toBeVisible();
    await expect(page.getByText('周子航')).toHaveCount(0);
  });
});
