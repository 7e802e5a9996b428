/*
 * Plays guests who book a song on a phone, and checks both the screen and the requests that
 * reached the test services. A uid that starts with cn selects the China edition, with its own
 * route, song and outlet; other uids get the international one. The session is stored before the
 * page opens, a pressed stage background shows that the page is ready, and the booking is then
 * tapped through its confirmation. Failures, lost answers and delays are ordered from the services
 * before the tap that meets them.
 */
import type { Browser, Page } from '@playwright/test';
import { wake } from './support/guest.ts';
import { expect, secondPhone, store, test } from './support/phone.ts';
import { services } from './support/services.ts';

const songs = {
  international: '/English/Tin Roof Choir-Half a Moon between Two Songs.mp4',
  china: '/Mandarin/林半夏-九月阳台落在河边.mp4',
};
/**
 * The guest's stored location comes from here, and the test with the sing pass expects MA101 back
 * in the booking.
 */
const outlets = { international: 'MA101', china: 'china-1' };

/** Opens a page of the app for one of the cast, who is at an outlet. */
async function visit(page: Page, uid: string, address: string): Promise<void> {
  const china = uid.startsWith('cn');
  const location = outlets[china ? 'china' : 'international'];
  // The session must be stored before goto, so that the app finds it when it starts. Location and
  // language follow the spread and so win over session values of the same name; the tests look for
  // English labels.
  await store(page, { ...(await services.sessionOf(uid)), location, language: 'English' });
  await page.goto(address);
}

/**
 * Waits for a pressed stage background, so a test in which the backgrounds fail has to call visit
 * itself.
 */
async function openBooking(page: Page, uid = 'my-01', query: Record<string, string> = {}): Promise<void> {
  const china = uid.startsWith('cn');
  // URLSearchParams escapes the blanks and Chinese characters of the path. A songpath in query
  // would replace the song, as it is spread later.
  const song = new URLSearchParams({ songpath: songs[china ? 'china' : 'international'], ...query });
  await visit(page, uid, `/${china ? 'china-' : ''}song-queue2?${song}`);
  await expect(page.locator('app-theme-row [aria-pressed=true]')).toBeVisible();
}

const queueNow = (page: Page) => page.getByRole('button', { name: 'Queue now' });

/**
 * Confirms with the last button of the dialog and returns without waiting for the outcome, so
 * callers can go on to a refusal, a held request or a payment window.
 */
async function book(page: Page): Promise<void> {
  await queueNow(page).tap();
  await page.getByRole('alertdialog').getByRole('button').last().tap();
}

/**
 * The way is whichever control opens the list of guests. Once the partner box shows the name, the
 * choice has arrived and a booking may follow.
 */
async function chooseForDuet(page: Page, name: string, way = page.getByRole('radio', { name: 'Duet' })) {
  await way.tap();
  const row = page.locator('app-online-user li').filter({ hasText: name });
  await row.getByRole('button', { name: 'Select' }).tap();
  await expect(page.locator('app-partner-box')).toContainText(name);
}

/** A second guest at the same outlet, with a phone of their own. */
async function secondGuest(browser: Browser, uid: string): Promise<Page> {
  const page = await secondPhone(browser);
  const china = uid.startsWith('cn');
  await visit(page, uid, china ? '/china-tabs/china-home' : '/tabs/home');
  // Either sign will do; first keeps the wait from failing when both are there.
  await page.getByRole('tab', { name: 'Home' }).or(page.getByText('SING')).first().waitFor();
  const ask = await services.as(uid);
  await ask('/api/insertonlineuser', { location_id: outlets[china ? 'china' : 'international'] });
  return page;
}

/**
 * Takes the booking out of songdetails where a request wraps it, and else the body itself: {
 * songdetails: { amount: 0 } } and { amount: 0 } both give { amount: 0 }.
 */
const bookings = async (path = '/user/newSong') =>
  (await services.asked(path)).map(({ body }) => (body as { songdetails: object }).songdetails ?? body);

test('a guest reads the bill, pays with a sing pass and is in the queue', async ({ page }) => {
  await openBooking(page);
  const total = page.locator('.total strong');
  await expect(total).toHaveText('20');
  await page.getByRole('button', { name: 'Voucher' }).dblclick();
  await page.getByRole('button', { name: 'Confirm' }).tap();
  await expect(total).toHaveText('0');
  await book(page);
  await page.waitForURL('**/tabs/home');
  await expect(page.locator('ion-toast')).toContainText('queue');
  expect(await bookings('/user/newSongWithTicket')).toEqual([
    expect.objectContaining({ amount: 0, type: 'single', location: 'MA101' }),
  ]);
});

test('stage backgrounds that have failed to load come when the guest tries again', async ({ page }) => {
  // Ordered before the visit, because the page asks for the backgrounds while it opens. The second
  // request, after the tap, gets the usual answer.
  await services.order('POST /user/getTheme', { status: 400 });
  await visit(page, 'cn-01', `/china-song-queue2?${new URLSearchParams({ songpath: songs.china })}`);
  await page.getByRole('button', { name: 'Try again' }).tap();
  await expect(page.locator('app-theme-row [aria-pressed=true]')).toBeVisible();
});

test('a refused or failed booking says why, keeps the choice and can be tried again', async ({ page }) => {
  await openBooking(page);
  await chooseForDuet(page, 'Wei Jie');
  await page.getByRole('radio', { name: 'Solo' }).tap();
  const answers = [
    [{ status: 429, body: { limitTime: 45 } }, '45 seconds'],
    [{ body: { success: 1, message: 'booking.slot taken' } }, 'taken this slot'],
    [{ repeat: true }, 'taken this slot'],
    [{ status: 500 }, 'it may be done already'],
  ] as const;
  for (const [answer, text] of answers) {
    await services.order('POST /user/newSong', answer);
    await book(page);
    const reason = page.getByRole('alertdialog').filter({ hasText: text });
    await reason.getByRole('button', { name: 'OK' }).tap();
    // The next round taps this button again, so it has to be usable before the loop goes on.
    await expect(queueNow(page)).toBeEnabled();
  }
  await page.getByRole('radio', { name: 'Duet' }).tap();
  await page.locator('app-online-user').waitFor();
});

test('a slow outlet gets one booking, however often the guest taps', async ({ page }) => {
  await openBooking(page, 'my-08');
  const steps = ['/user/checkMic', '/user/newSong'];
  for (const step of steps) await services.hold(`POST ${step}`);
  await book(page);
  // While the song is booked, a cover lies over the button.
  const button = page.getByRole('button', { name: 'Queue now', includeHidden: true });
  for (const step of steps) {
    await expect.poll(() => services.asked(step)).toHaveLength(1);
    await expect(button).toBeDisabled();
    // Without force, Playwright would wait for the button to be enabled and the extra tap would
    // never happen.
    await button.tap({ force: true });
    await services.release(`POST ${step}`);
  }
  await page.waitForURL('**/tabs/home');
  expect(await bookings()).toHaveLength(1);
});

test('a booking whose answer is lost is found in the queue, and not made twice', async ({ page }) => {
  await openBooking(page, 'my-05');
  await services.order('POST /user/newSong', { drop: true });
  await book(page);
  await page.waitForURL('**/tabs/home');
  // The lost answer tells nothing, so the queue itself is read. Singer and song together pick out
  // the guest's own entry among those of others.
  const queue = await services.read(`countries/malaysia/outlets/${outlets.international}/SongList`);
  const own = Object.values(queue as object).filter(
    ({ singeruid, song }) => singeruid === 'my-05' && song === songs.international,
  );
  expect(own).toHaveLength(1);
});

test('too little money leads to the payment page, and from there into the queue', async ({ page }) => {
  await openBooking(page, 'my-02');
  // The wait for the popup starts together with the booking; started afterwards, it could miss a
  // window that is already open.
  const [payment] = await Promise.all([page.waitForEvent('popup'), book(page)]);
  // Nothing that the guest opens meanwhile stays over Home.
  await page.getByRole('radio', { name: 'Duet' }).tap();
  await page.locator('app-online-user').waitFor();
  await payment.getByRole('button', { name: 'Pay' }).tap();
  await payment.getByText('Paid').waitFor();
  await payment.close();
  // A browser without windows does not notice that the guest is back.
  await wake(page);
  await page.waitForURL('**/tabs/home');
  await expect(page.locator('app-online-user')).toHaveCount(0);
  // The test books once by hand. The second request comes from the app after the payment, when the
  // guest is back.
  expect(await bookings()).toHaveLength(2);
});

const duets = [
  { edition: 'international', uid: 'my-01', partner: 'my-04', name: 'Siti Farhana', path: '/user/newSong' },
  { edition: 'China', uid: 'cn-01', partner: 'cn-03', name: '许安然', path: '/user/bookSong' },
];
for (const { edition, uid, partner, name, path } of duets) {
  test(`a duet is booked once the partner has agreed on the own phone (${edition})`, async ({
    page,
    browser,
  }) => {
    const other = await secondGuest(browser, partner);
    const request = other.locator('app-duet-sheet');
    await openBooking(page, uid);
    await chooseForDuet(page, name);

    // Whoever thinks better of it takes the request off the partner's phone.
    await book(page);
    await expect(request).toBeVisible();
    await page.getByRole('button', { name: 'Cancel the invitation' }).tap();
    await expect(queueNow(page)).toBeEnabled();
    // In the international edition the cancelled request leaves the partner's phone by itself; in
    // the China edition the partner still declines it.
    if (edition === 'international') await expect(request).toBeHidden();
    else await request.getByRole('button', { name: 'Decline' }).tap();
    expect(await bookings(path)).toEqual([]);

    // Here the China edition needs its partner chosen again before the second attempt.
    if (edition === 'China')
      await chooseForDuet(page, name, page.getByRole('button', { name: 'Choose a partner' }));
    await book(page);
    await request.getByRole('button', { name: 'Accept' }).tap();
    // The pattern fits both /tabs/home and /china-tabs/china-home.
    await page.waitForURL('**/*home');
    expect(await bookings(path)).toEqual([expect.objectContaining({ singeruid2: partner })]);
  });
}
