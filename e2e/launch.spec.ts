/*
 * Starts the app with different contents in its storage and different answers from the backend,
 * and checks on which page the guest arrives. `store` puts a session or single keys in place
 * before `goto`, and orders to `services` are given before it too, since the launch sends its
 * requests at once. The tests cover a first launch, stored sessions with expired tokens or failing
 * services, the choice of the edition, and links that lead into the app.
 */
import { answer, goBack } from './support/guest.ts';
import { expect, store, test } from './support/phone.ts';
import { services } from './support/services.ts';

/**
 * Orders and holds name the method as well as the path, whereas `services.asked` takes the path
 * alone.
 */
const complete = 'POST /user/userComplete';
/**
 * Runs inside the page through `page.evaluate`, so it can use nothing from this file, just what
 * the browser offers.
 */
const storedKeys = () => Object.keys(localStorage);

test('a first launch leads to the welcome page', async ({ page }) => {
  await page.goto('/');
  await expect(page).toHaveURL(/\/login-new$/);
  await expect.poll(() => page.evaluate(storedKeys)).toContain('KR_DEVICE_ID');
});

test('a phone with a guest account offers no other, and remembers it', async ({ page }) => {
  // The answer is held so that both states can be seen: the button for new guests stands there
  // until the phone is known to have an account, and goes when the answer says so.
  await services.order('GET /account/v1/verify', { hold: true, body: { status: 'SUCCESS', data: 1 } });
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'I am new' })).toBeVisible();
  // Releasing before the request has arrived could let go of nothing, so the test waits for it
  // first.
  await expect.poll(() => services.asked('/account/v1/verify')).toHaveLength(1);
  await services.release();
  await expect(page.getByRole('button', { name: 'I am new' })).toBeHidden();
  await expect(page.getByRole('button', { name: 'I have an account' })).toBeVisible();
  // No answer is ordered for this second launch. The app has to go to the login for existing
  // accounts from what it has kept.
  await page.goto('/');
  await expect(page).toHaveURL(/\/login-page\?type=old$/);
});

test.describe('with a stored session', () => {
  test('a launch leads to the check-in page', async ({ page }) => {
    await store(page, await services.sessionOf('my-01'));
    await page.goto('/');
    await expect(page).toHaveURL(/\/landing$/);
    // Polled, because the request may be sent a little after the address has changed.
    await expect.poll(() => services.asked('/api/lastCountry')).toHaveLength(1);
  });

  test('an account that must be completed comes to its form first', async ({ page }) => {
    await store(page, await services.sessionOf('my-03'));
    await page.goto('/');
    await expect(page.getByRole('heading', { name: 'Update login information' })).toBeVisible();
  });

  test('an expired token is renewed on the way', async ({ page }) => {
    await store(page, await services.sessionOf('my-01'));
    await services.expireTokens('access');
    await page.goto('/');
    await expect(page).toHaveURL(/\/landing$/);
  });

  test('a session that has run out ends on the welcome page', async ({ page }) => {
    await store(page, await services.sessionOf('my-01'));
    // With the refresh token expired as well, the renewal of the test above is impossible, so the
    // launch has to end the session and clear its key from the storage.
    await services.expireTokens('access');
    await services.expireTokens('refresh');
    await page.goto('/');
    await expect(page).toHaveURL(/\/login-new$/);
    expect(await page.evaluate(storedKeys)).not.toContain('SSO_ACCESS_TOKEN_KEY');
  });

  test('a slow service is waited for, and a lost answer asked for again', async ({ page }) => {
    await store(page, await services.sessionOf('my-01'));
    // Two troubles in a row: the first request loses its answer, and the second is held. The count
    // of two shows that the app asked again by itself, and the check-in page may come once the
    // second is released.
    await services.order(complete, { drop: true });
    await services.hold(complete);
    await page.goto('/');
    await expect.poll(() => services.asked('/user/userComplete')).toHaveLength(2);
    await services.release();
    await expect(page).toHaveURL(/\/landing$/);
  });

  test('what the check-in page stands on is asked for again when it is lost on the way', async ({ page }) => {
    await store(page, await services.sessionOf('cn-01'));
    // Each of the two requests fails once. The outlet's name and the guest's name can appear only
    // if both are asked for again.
    for (const path of ['getGeneralSettings', 'getUserInfo'])
      await services.order(`POST /user/${path}`, { status: 503, body: {} });
    await page.goto('/');
    await expect(page.getByRole('button', { name: '月光里' })).toBeVisible();
    await expect(page.getByText('林晓雯', { exact: true })).toBeVisible();
  });

  test('a service that is down leaves the guest a next step', async ({ page }) => {
    await store(page, await services.sessionOf('my-01'));
    // Ordered for nine requests, so that asking again during the launch does not get through to a
    // working service.
    await services.order(complete, { status: 503, body: {} }, 9);
    // Has to be installed before the page loads, so that the timers of the launch run on this
    // clock. The ten seconds after which a new login is offered can then be skipped instead of
    // waited for.
    await page.clock.install();
    await page.goto('/');
    await expect(page.getByRole('alert')).toContainText('Something went wrong');
    await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible();
    await expect(page.getByRole('button', { name: 'Log in again' })).toBeHidden();
    await page.clock.fastForward(10_000);
    await page.getByRole('button', { name: 'Log in again' }).click();
    await page.clock.fastForward(500);
    await expect(page).toHaveURL(/\/login-new$/);
    expect(await page.evaluate(storedKeys)).not.toContain('ACCESS_TOKEN_KEY');
  });

  test('a lost network is named, and the launch goes on when it is back', async ({ page }) => {
    await store(page, await services.sessionOf('my-01'));
    // The failure is prepared but held, so that it reaches the app after the network is gone. The
    // page must then name the lost connection rather than a general error.
    await services.order(complete, { hold: true, status: 503, body: {} });
    const asked = page.waitForRequest('**/user/userComplete');
    await page.goto('/');
    await asked;
    await page.context().setOffline(true);
    await services.release();
    await expect(page.getByRole('heading', { name: 'No internet connection' })).toBeVisible();
    // Nothing is tapped after this: the return of the network alone has to set the launch going
    // again.
    await page.context().setOffline(false);
    await expect(page).toHaveURL(/\/landing$/);
  });
});

test.describe('the edition', () => {
  test('is the one that was chosen, with its own session', async ({ page }) => {
    await store(page, { currentRegion: '中国版' });
    await page.goto('/');
    await expect(page).toHaveURL(/\/china-login$/);

    // The same edition with a session now: the first launch ended at the login, this one has to
    // pass it and reach the check-in.
    await store(page, await services.sessionOf('cn-01'));
    await page.goto('/');
    await expect(page).toHaveURL(/\/china-landing$/);
  });

  test('is the international one once the backend closes the choice', async ({ page }) => {
    await store(page, { currentRegion: '中国版' });
    // With `checker` at 0 the stored choice no longer counts. The app must also remove it from the
    // storage.
    await services.order('POST /setting/versionChecker', { body: { success: 1, checker: 0 } });
    await page.goto('/');
    await expect(page).toHaveURL(/\/login-new$/);
    expect(await page.evaluate(storedKeys)).not.toContain('currentRegion');
  });
});

// The second address ends in a broken escape: `%A` lacks its second digit, so `decodeURIComponent`
// throws on this name. The launch must survive that as well as a page that does not exist.
for (const address of ['/no-such-page', '/tabs/home?name=%E0%A4%A'])
  test(`a guest who comes by the link ${address} is let in all the same`, async ({ page }) => {
    await store(page, await services.sessionOf('my-01'));
    await page.goto(address);
    if (address === '/no-such-page') await answer(page, 'Coming soon');
    await expect(page.getByRole('button', { name: 'Riverside 12' })).toBeVisible();
  });

test('a link to the songs leads a guest who is at no outlet to the check-in first', async ({ page }) => {
  for (const [who, edition] of [
    ['my-01', ''],
    ['cn-01', 'china-'],
  ]) {
    await store(page, await services.sessionOf(who));
    // For my-01 this is /song-list, which has to lead to /landing; for cn-01 it is
    // /china-song-list and /china-landing.
    await page.goto(`/${edition}song-list?type=sing`);
    await expect(page).toHaveURL(`/${edition}landing`);
  }
});

test('from a page that was opened by a link the way back is the outlet, or the choice of one', async ({
  page,
}) => {
  for (const [location, below] of [
    ['', '**/landing'],
    ['MA101', '**/tabs/home'],
  ]) {
    // `location` comes after the session in the object, so it wins over a value of the same key
    // there. An empty one means that the guest is at no outlet and goes back to the choice; with
    // MA101 they go back to Home.
    await store(page, { ...(await services.sessionOf('my-01')), location, kTutorial: 'false' });
    await page.goto('/chat-profile?uid=my-02');
    await page.getByRole('button', { name: 'Follow' }).first().waitFor();
    // The phone's button is heard once the launch has time for it.
    await expect(async () => {
      // Tried again as a whole until the address fits, with three seconds for each try, since a
      // press that comes too early has no effect.
      await goBack(page);
      await page.waitForURL(below, { timeout: 3000 });
    }).toPass();
  }
});
