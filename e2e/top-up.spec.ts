/*
 * Buys gems and a contest package's way in as guests of several countries, and checks totals,
 * balances, dialogs and what the services recorded. `openPackage` prepares the storage, signs in
 * and ends on an open payment sheet; from there `typeCard` pays inside the app, while `payAt`
 * decides on a page that the gateway opens. `choose` opens a sheet again for a later purchase in
 * the same journey. Some journeys cut the phone off from an answer or from its sockets, to see
 * that a payment is neither lost nor made twice.
 */
import type { Page } from '@playwright/test';
import { answer, payBy, shopIsFull, wake } from './support/guest.ts';
import { expect, store, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openAtOutlet, openSignedIn } from './support/signed-in.ts';

/** Opens the shop of a country, and there the payment sheet of the package with so many gems. */
async function openPackage(page: Page, uid: string, country: string, gems: string): Promise<void> {
  // `openSignedIn` adds its own items to the same storage later and leaves these in place, as it
  // uses other keys.
  await store(page, { language: 'English', language_user_selected: 'English', k_country: country });
  await openSignedIn(page, uid);
  // The app finds its own way to this page after the start; going to the shop earlier could be
  // overtaken by that.
  await page.waitForURL('**/*landing');
  await page.goto(country === 'china' ? '/china-package2' : '/package2?tab=package');
  await shopIsFull(page);
  await choose(page, gems);
}

/**
 * The exact text keeps "100" from matching "1,100". Deals stand before the packages in the shop,
 * so the last tile with this number is the package.
 */
const choose = (page: Page, gems: string) =>
  page
    .locator('app-pack-tile')
    .filter({ has: page.getByText(gems, { exact: true }) })
    .last()
    .getByRole('button')
    .tap();

async function typeCard(page: Page, number: string): Promise<void> {
  await page.locator('[data-method=stripe]').tap();
  const sheet = page.locator('app-card-sheet');
  await sheet.getByLabel('1234 1234 1234 1234').fill(number);
  await sheet.getByLabel('MM / YY').fill('1230');
  await sheet.getByLabel('CVC').fill('123');
  await sheet.getByRole('button', { name: 'Pay' }).tap();
}

/** Taps a way to pay, and decides on the gateway's page. */
const payAt = (page: Page, method: string, deed: 'pay' | 'refuse' | 'cancel') =>
  payBy(page, () => page.locator(`[data-method=${method}]`).tap(), deed);

test('a refused payment leaves all as it was; another one brings the gems, and is shown once', async ({
  page,
}) => {
  await openPackage(page, 'my-01', 'malaysia', '1,100');
  // The sheet opens with an extra already chosen: declining it takes off RM 14.90, from 114.80 to
  // 99.90.
  await expect(page.locator('[data-total]')).toHaveText('RM 114.80');
  await page.getByRole('radio', { name: 'No, thanks' }).tap();
  await expect(page.locator('[data-total]')).toHaveText('RM 99.90');

  await page.getByLabel('Referral code').fill('NOBODY');
  await page.locator('[data-method=rev_fpx]').tap();
  await answer(page, 'Nobody has this referral code', 'OK');
  await expect(page.getByLabel('Referral code')).toHaveValue('');
  // No record of a payment exists yet, so the unknown code stopped the purchase before one was
  // made.
  expect(await services.read('revenuemonster')).toBeNull();

  await payAt(page, 'rev_fpx', 'refuse');
  await expect(page.locator('[data-total]')).toHaveText('RM 99.90');
  await payAt(page, 'rev_ewallet', 'pay');
  await page.waitForURL('**/topup-success**');
  await expect(page.getByText('+1,100')).toHaveCount(2);
  // Kept while the success page is still open, because the address is visited again at the end,
  // where it must lead away instead of celebrating twice.
  const receipt = page.url();
  await page.getByRole('button', { name: 'Done' }).tap();
  // Without the 1,100 just bought this leaves 5,000, so gems credited twice would show as 7,200.
  await expect(page.locator('.balance')).toContainText('6,100');
  await expect(page.locator('app-payment-sheet')).toHaveCount(0);

  await page.goto(receipt);
  await page.waitForURL((url) => !url.pathname.includes('topup-success'));
});

test('a card is typed, declined, accepted and kept; the kept one pays after a question, and goes', async ({
  page,
}) => {
  await openPackage(page, 'my-02', 'malaysia', '100');
  // An incomplete number leaves the card sheet open. It is closed before the next `typeCard`,
  // which starts by tapping the method underneath.
  await typeCard(page, '4000');
  await answer(page, 'Please fill in all card details', 'OK');
  await page.locator('app-card-sheet').getByRole('button', { name: 'Close' }).tap();
  await typeCard(page, '4000000000000002');
  await answer(page, 'Your card was declined.', 'OK');
  await typeCard(page, '5555555555554444');
  await page.getByRole('button', { name: 'Done' }).tap();

  await choose(page, '100');
  // These are the last four digits of the card accepted above. The locator is looked up anew each
  // time, so it also serves the sheet that is opened later.
  const kept = page.locator('.saved').filter({ hasText: '4444' });
  await kept.getByRole('button').first().tap();
  await answer(page, 'RM 9.90', 'Pay');
  await page.getByRole('button', { name: 'Done' }).tap();

  await choose(page, '100');
  // Spoils one answer only: the card has to stay after the first try and go with the second.
  await services.order('POST /api/deleteStripeCard', { body: { success: 0 } });
  await kept.getByRole('button', { name: 'Remove this card' }).tap();
  await answer(page, 'Remove this card?', 'Remove');
  await answer(page, 'Something went wrong', 'OK');
  await expect(kept).toHaveCount(1);
  await kept.getByRole('button', { name: 'Remove this card' }).tap();
  await answer(page, 'Remove this card?', 'Remove');
  await answer(page, 'The card is removed', 'OK');
  await expect(kept).toHaveCount(0);

  // `fetch` lets the backend really remove the card, and `abort` then hides the answer from the
  // phone. The list must still end up one shorter.
  await page.route('**/api/deleteStripeCard', async (route) => {
    await route.fetch();
    await route.abort('connectionreset');
  });
  const cards = page.locator('.saved');
  const before = await cards.count();
  await cards.last().getByRole('button', { name: 'Remove this card' }).tap();
  await answer(page, 'Remove this card?', 'Remove');
  await answer(page, 'it may be done already');
  await expect(cards).toHaveCount(before - 1);
});

test.describe('where things move', () => {
  test.use({ contextOptions: { reducedMotion: 'no-preference' } });

  for (const [uid, country] of [
    ['my-02', 'malaysia'],
    ['cn-02', 'china'],
  ])
    test(`${country}: a payment is celebrated once, then the level that it brings`, async ({ page }) => {
      await openPackage(page, uid, country, '3,450');
      await typeCard(page, '5555555555554444');
      // The star before the name accepts `topup-success` as well as `china-topup-success`, so one
      // test serves both editions.
      await page.waitForURL('**/*topup-success**');
      await expect(page.locator('ion-alert, ion-modal')).toHaveCount(0);
      await page.getByRole('button', { name: 'Done' }).tap();
      await page.waitForURL('**/*topup-level');
      await page.getByRole('button', { name: 'SVIP ranking' }).tap();
      await page.waitForURL('**/*topup-leaderboard');
    });
});

test('a card may have paid although no answer came, and the guest is not told to pay again', async ({
  page,
}) => {
  await openPackage(page, 'my-02', 'malaysia', '100');
  await services.order('POST /cards/stripe/confirm', { drop: true });
  await typeCard(page, '5555555555554444');
  await expect(page.getByText('+100')).toHaveCount(2);
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await page.getByRole('button', { name: 'Done' }).tap();

  // The same with one that was kept.
  await choose(page, '100');
  // Here too the request gets through and only its answer is lost, so the app has to find out by
  // other means that it was paid.
  await page.route('**/glyAuthorized', async (route) => {
    await route.fetch();
    await route.abort('connectionreset');
  });
  // The card typed above ends in 4444, so this is one that the guest had before the journey.
  await page.locator('.saved').filter({ hasText: '1881' }).getByRole('button').first().tap();
  await answer(page, 'RM 9.90', 'Pay');
  await page.waitForURL('**/topup-success**');
  await expect(page.locator('ion-alert')).toHaveCount(0);
});

test('a bank’s app pays the code on the screen', async ({ page, context }) => {
  await openPackage(page, 'th-01', 'thailand', '100');
  await page.locator('[data-method=krungsri]').tap();
  await expect(page.getByRole('img', { name: 'QR' })).toBeVisible();
  // Listening starts before the tap, as a download that begins at once would otherwise be missed.
  const saved = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Save to photos' }).tap();
  await saved;

  // The payment happens on another page. Nothing touches the first one after this, so it has to
  // move on to the success page by itself.
  const bank = await context.newPage();
  await bank.goto(services.filesUrl('/pay'));
  await bank.getByRole('link', { name: '100 K GEM' }).click();
  await bank.getByRole('button', { name: 'Pay' }).click();
  await page.waitForURL('**/topup-success**');
  await expect(page.locator('ion-modal')).toHaveCount(0);
});

test('China: the backend makes the order, and the gateway’s own page can be left', async ({ page }) => {
  await openPackage(page, 'cn-01', 'china', '1,100');
  await page.locator('[data-method=line_pay]').tap();
  await expect(page.getByPlaceholder('E-mail address')).toBeFocused();
  await page.locator('[data-method=ecpay_atm]').tap();
  // This gateway is shown in a frame inside the app, unlike the one paid below, which opens a page
  // of its own and therefore goes through `payAt`.
  const gateway = page.frameLocator('iframe');
  await expect(gateway.getByRole('heading', { name: 'HK$ 186.80' })).toBeVisible();
  await page.locator('app-pay-frame').getByRole('button', { name: 'Back' }).tap();
  await payAt(page, 'fomoPay', 'pay');
  await page.waitForURL('**/china-topup-success**');
  // The package named 1,100 brings 200 more here, and the balance below grows by the whole 1,300.
  await expect(page.getByText('+1,300')).toHaveCount(2);
  await page.getByRole('button', { name: 'Done' }).tap();
  await expect(page.locator('.balance')).toContainText('6,300');
});

/** The frames that the phone gets, until it sleeps. */
async function frames(page: Page): Promise<{ sleep: () => void }> {
  let sleeps = false;
  // Must be set up before the app opens its sockets, since those already open are not routed. What
  // the phone sends still passes.
  await page.routeWebSocket(/./, (socket) => {
    const server = socket.connectToServer();
    // Frames that come during the sleep are dropped, not kept for later, and nothing ends the
    // sleep. `wake` only tells the page that it is visible again, so the app must ask for what it
    // missed.
    server.onMessage((frame) => void (sleeps || socket.send(frame)));
  });
  return { sleep: () => void (sleeps = true) };
}

test('China: a phone that slept while the bank’s app was in front knows that it is paid', async ({
  page,
}) => {
  const phone = await frames(page);
  await openAtOutlet(page, 'cn-01', '月光里');
  await page.getByRole('button', { name: 'Top up' }).tap();
  await choose(page, '1,100');
  await payBy(
    page,
    async () => {
      await page.locator('[data-method=fomoPay]').tap();
      // Sleep begins after the tap and before the payment, so no frame can bring the news of it.
      phone.sleep();
    },
    'pay',
  );
  await wake(page);
  await answer(page, 'The payment went through');
  await expect(page.locator('app-payment-sheet')).toHaveCount(0);
  await expect(page.locator('.balance')).toContainText('6,300');
});

test('China: nothing is paid again while nobody can tell what has become of the last payment', async ({
  page,
}) => {
  let isLost = false;
  // Reads the flag at each request: the guest can sign in and open the shop normally, and the
  // lookups fail only from the moment it is set.
  await page.route('**/user/getUserInfo', (route) =>
    isLost ? route.abort('connectionreset') : route.continue(),
  );
  const phone = await frames(page);
  await openAtOutlet(page, 'cn-01', '月光里');
  await page.getByRole('button', { name: 'Top up' }).tap();
  await choose(page, '1,100');
  isLost = true;
  phone.sleep();
  await payAt(page, 'fomoPay', 'pay');
  await page.locator('[data-method=billplz]').tap();
  await expect(page.getByRole('alertdialog')).toContainText('it may be done already');
  // The dialog alone would not prove that the second method was held back; the empty list shows
  // that its request never went out.
  expect(await services.asked('/user/createBillPlz')).toEqual([]);

  // Comes before `wake`, or the app's new look at the account would fail as well.
  isLost = false;
  await wake(page);
  await answer(page, 'The payment went through');
  await expect(page.locator('ion-alert, app-payment-sheet')).toHaveCount(0);
  await expect(page.locator('.balance')).toContainText('6,300');
});

test('a deal comes to the guest, and is sold in place with the tax in its price', async ({ page }) => {
  await store(page, { kTutorial: 'false', kNotice: 'false', k_country: 'vietnam' });
  await openAtOutlet(page, 'vn-01', 'Saigon Encore');
  await page.locator('app-flashdeal').getByRole('button', { name: '315' }).tap();
  await expect(page.locator('[data-total]')).toHaveText('₫ 155,520.00');
  await payAt(page, 'glyPay', 'pay');
  await page.waitForURL('**/topup-success**');
  const invoices = (await services.read('glyPayment')) as Record<string, object>;
  // The amount is kept in hundredths: 155,520.00 becomes 15,552,000. Comparing with a list of one
  // also rules out a second invoice.
  expect(Object.values(invoices)).toEqual([expect.objectContaining({ amount: 15_552_000, kcredit: 315 })]);
});

test('an applicant reads what the contest is about, and has some hours to choose a package', async ({
  page,
}) => {
  await store(page, {
    kTutorial: 'false',
    k_country: 'hongkong',
    language: 'English',
    language_user_selected: 'English',
  });
  await openSignedIn(page, 'hk-03');
  await page.waitForURL('**/landing');
  await page.getByRole('button', { name: 'Neon Steps' }).first().tap();
  await page.waitForURL('**/tabs/home');
  await page.locator('app-floating-buttons .offer').tap();
  await page.getByText('Ten singers, one stage').waitFor();
  await page.getByRole('button', { name: 'Register now' }).tap();
  await expect(page.getByRole('heading', { name: 'Karvio Star', level: 1 })).toBeVisible();
  // Holds only during the first minute of the countdown, since 04:58 would no longer match.
  await expect(page.getByRole('timer')).toContainText('04:59');
  await page.locator('app-campaign-package').getByRole('button', { name: /HK\$/ }).first().tap();
  await page.waitForURL('**/subscription-detail?id=*');
});
