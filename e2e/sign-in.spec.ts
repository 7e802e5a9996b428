/*
 * Takes newcomers and returning guests through the login page, by registration, by password and by
 * the accounts a device remembers. Failures are ordered from the services just before the tap that
 * meets them, and the same tap is then repeated to see that the page recovers. Success is read
 * from the session through `signedIn`, which is polled because signing in goes on after the tap.
 */
import { signedIn, tap } from './support/guest.ts';
import { expect, test } from './support/phone.ts';
import { services } from './support/services.ts';

test('a newcomer gets in with a name that the app thinks of', async ({ page }) => {
  await page.goto('/login-new');
  await tap(page, 'I am new');
  await tap(page, 'Suggest a name');
  // The suggestion is not known beforehand, so only its shape is checked: two words with one space
  // between them. The value is then read from the field, to be compared with the name of the
  // session.
  await expect(page.getByRole('textbox')).toHaveValue(/^\w+ \w+$/);
  const name = await page.getByRole('textbox').inputValue();
  await tap(page, "Let's get started");
  await expect.poll(() => signedIn(page)).toMatchObject({ name });
});

test('a newcomer whose registration got through but not its answer comes in as the guest of the device', async ({
  page,
}) => {
  await page.goto('/login-new');
  await tap(page, 'I am new');
  await page.getByRole('textbox').fill('Velvet Comet');
  // The account now exists although the phone never heard so. The second try therefore meets an
  // existing account, and only the way in as the device's guest leads to the name typed before.
  await services.order('POST /account/v1/register', { drop: true });
  await tap(page, "Let's get started");
  await expect(page.getByText('Something went wrong')).toBeVisible();
  await tap(page, 'OK');
  await tap(page, "Let's get started");
  await expect(page.getByText('This phone has a guest account already')).toBeVisible();
  await tap(page, 'OK');
  await tap(page, 'Continue as Guest account');
  await expect.poll(() => signedIn(page)).toMatchObject({ name: 'Velvet Comet' });
});

test('a returning guest signs in by password, after a slip', async ({ page }) => {
  await page.goto('/login-new');
  await tap(page, 'I have an account');
  await page.getByRole('textbox', { name: 'Phone / e-mail' }).fill('12 345 6001');
  const password = page.getByRole('textbox', { name: 'Password' });
  await password.fill('sing-a-song');
  await tap(page, "Let's go");
  await expect(page.getByText('Wrong account or password')).toBeVisible();
  await tap(page, 'OK');
  // Only the password is filled in again, so the account name has to survive the failed attempt.
  await password.fill('sing-along');
  await tap(page, "Let's go");
  await expect.poll(() => signedIn(page)).toMatchObject({ uid: 'my-01' });
});

test('an account that the device remembers comes back with a tap, also after the service was down', async ({
  page,
}) => {
  // The remembered entry needs tokens of a real session, or the service would not take the account
  // back.
  const session = await services.sessionOf('my-01');
  const mei = {
    username: 'Mei Lin',
    lastLogin: 1,
    SSOaccessToken: session['SSO_ACCESS_TOKEN_KEY'],
    SSOrefreshToken: session['SSO_REFRESH_TOKEN_KEY'],
  };
  const history = JSON.stringify({ 'my-01': mei });
  // An init script runs before the page's own scripts, so it has to be registered before `goto`.
  // It runs in the browser and cannot see variables of the test, which is why the history is
  // handed over as an argument.
  await page.addInitScript((stored) => localStorage.setItem('K_LOGIN_HISTORY', stored), history);
  await page.goto('/login-new');
  await tap(page, 'I have an account');
  // A service that is down says nothing about the tokens. The entry must stay in the list after
  // the 503, or the second tap would find no button.
  await services.order('GET /account/v1/authorization', { status: 503 });
  await tap(page, 'Continue as Mei Lin');
  await expect(page.getByText('Something went wrong')).toBeVisible();
  await tap(page, 'OK');
  await tap(page, 'Continue as Mei Lin');
  await expect.poll(() => signedIn(page)).toMatchObject({ uid: 'my-01' });
});

test('an account that the device remembers too long is gone, and says so', async ({ page }) => {
  // The entry looks like a valid one, but its tokens belong to no session. The page must say that
  // the account has expired, not that something went wrong.
  const mei = { username: 'Mei Lin', lastLogin: 1, SSOaccessToken: 'old', SSOrefreshToken: 'old' };
  const history = JSON.stringify({ 'my-01': mei });
  await page.addInitScript((stored) => localStorage.setItem('K_LOGIN_HISTORY', stored), history);
  await page.goto('/login-new');
  await tap(page, 'I have an account');
  await tap(page, 'Continue as Mei Lin');
  await expect(page.getByText('This account is no longer valid. Please log in again.')).toBeVisible();
});

test('a guest chooses the language, and keeps it', async ({ page }) => {
  await page.goto('/login-new');
  await page.getByLabel('Language').selectOption('Vietnamese');
  await tap(page, 'Tôi là người mới');
  await expect(page.getByRole('button', { name: 'Bắt đầu nào' })).toBeVisible();
  // The reload has to bring back the language and also the newcomer's step, since this button
  // appeared only after the tap on that step.
  await page.reload();
  await expect(page.getByRole('button', { name: 'Bắt đầu nào' })).toBeVisible();
});
