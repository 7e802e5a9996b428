/*
 * Sends gifts, celebrations and claw machine plays in both editions, and checks that each is paid
 * for and sent once, to the right person or not at all. Most tests set up the stage and the guest
 * with one helper, then change the queue, the network or an answer between choosing and sending.
 * Afterwards they compare what the screen says with the requests the services received. The
 * recorded requests are read at one moment, so a test first waits for a sign on the screen, or
 * polls.
 */
import type { Page } from '@playwright/test';
import { tap, wake } from './support/guest.ts';
import { expect, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openAtOutlet } from './support/signed-in.ts';

/**
 * The keys are the first two letters of a uid, so the uid alone decides the outlet: my-01 goes to
 * MA101, cn-05 to china-1.
 */
const outlets = { my: ['MA101', 'Riverside 12'], cn: ['china-1', '月光里'] };

/** One of the cast comes to an outlet where these people sing. */
async function arrive(page: Page, uid: string, ...singers: string[]): Promise<void> {
  const [outlet, name] = outlets[uid.slice(0, 2) as 'my' | 'cn'];
  await services.steer('/night', { still: true });
  // These singers are on stage first, and number 03 of the same edition waits behind them. For
  // my-02 that is my-03, who comes on when a test moves the outlet on.
  await services.steer('/queue', { outlet, slots: [{ singers }, { singers: [`${uid.slice(0, 2)}-03`] }] });
  await openAtOutlet(page, uid, name);
}

const tile = (page: Page, name: string) =>
  page.locator('app-gift button[uiGiftTile]').filter({ hasText: name });
const send = (page: Page) => page.locator('app-gift-confirm .spot');
const balance = (page: Page) => page.locator('app-gift button[uiBalance] strong');
/**
 * Gives the bodies of the requests recorded so far and does not wait for more.
 */
const sent = async (path: string) => (await services.asked(path)).map(({ body }) => body);

test('a guest cheers for one singer of a duet, with a few words', async ({ page }) => {
  await arrive(page, 'my-01', 'my-07', 'my-08');
  await tap(page, 'Send support');
  await page.getByRole('radio', { name: 'Hana Yusof' }).tap();
  await tile(page, 'Rose').tap();
  await page.getByRole('textbox').fill('Sing it again!');
  await send(page).tap();
  await expect(page.locator('ion-toast')).toContainText('Hana Yusof');
  await expect(tile(page, 'Rose')).toContainText('x1');
  await expect(balance(page)).toHaveText('4,990');
  // Of the two on stage only the chosen one is named, in saveto, while uids stays empty.
  const body = { no: 'rose', saveto: 'my-08', uids: [], description: 'Sing it again!' };
  expect(await sent('/api/newGift4')).toEqual([expect.objectContaining(body)]);
  // The singer who was chosen stays chosen while the marks rise.
  await expect(page.getByRole('radio', { name: 'Hana Yusof' })).toBeChecked();
});

for (const uid of ['my-01', 'cn-05']) {
  test(`quick taps on Home send one gift each, the fourth a bouquet, and all gifts count them (${uid})`, async ({
    page,
  }) => {
    await arrive(page, uid, `${uid.slice(0, 2)}-07`);
    const strip = page.locator('app-gift-strip button').first();
    await strip.tap();
    // With this ticked, later taps on the strip send at once, without the question. The four quick
    // taps below depend on it.
    await page.locator('app-gift-confirm ui-check label').tap();
    await send(page).tap();
    await expect(page.locator('ion-toast')).toBeVisible();
    // An alert still on its way out would catch the first of the quick taps.
    await expect(page.locator('ion-alert')).toBeHidden();
    for (let taps = 0; taps < 4; taps++) await strip.tap();
    const path = uid === 'my-01' ? '/api/newGift4' : '/user/sendGift';
    // The name of the gift is in one field or the other, depending on the edition. Object turns a
    // missing body into an empty object, so reading from it does not throw.
    const keys = async () => (await sent(path)).map((body) => Object(body).no ?? Object(body).key);
    // The rose sent through the question counts as the first. Of the four quick taps, two give
    // roses, the third the bouquet as the fourth gift, and the last a rose again.
    await expect.poll(keys).toEqual(['rose', 'rose', 'rose', 'bouquet', 'rose']);
    await page.locator('app-stage .deeds .spot').tap();
    // Four roses and one bouquet were sent, so only the tile of the bouquet may show x1.
    await expect(page.locator('app-gift button[uiGiftTile]').filter({ hasText: 'x1' })).toHaveCount(1);
  });
}

test('a gift that is too dear goes once the missing gems are paid', async ({ page }) => {
  await arrive(page, 'my-02', 'my-07');
  await tap(page, 'Send support');
  // Opens the payment by choosing a gift beyond the guest's gems, does what the caller wants in
  // that window, closes it and wakes the page. Popup and tap are awaited together, because the
  // window can open before the tap has returned.
  const pay = async (act: (payment: Page) => Promise<void>) => {
    const [payment] = await Promise.all([page.waitForEvent('popup'), tile(page, 'Golden mic').tap()]);
    await act(payment);
    await payment.close();
    // A browser without windows does not notice that the guest is back.
    await wake(page);
  };
  // The guest closes the window without paying. The waiting gift has to be forgotten, or it could
  // still go out later; only then is it certain that nothing was sent.
  await pay(async () => undefined);
  await expect.poll(() => page.evaluate(() => localStorage.getItem('K_INSTANT_ACTION'))).toBeNull();
  expect(await sent('/api/newGift4')).toEqual([]);
  await pay(async (payment) => {
    await payment.getByRole('button', { name: 'Pay' }).tap();
    await payment.getByText('Paid').waitFor();
  });
  // Once paid, the gift goes by itself: nobody taps Send again.
  await expect(page.locator('ion-toast').last()).toContainText('Wei Jie');
  expect(await sent('/api/newGift4')).toHaveLength(1);
});

test('a gift keeps its singer: when the song is over, the guest decides whether the next one gets it', async ({
  page,
}) => {
  await arrive(page, 'my-02', 'my-07');
  const question = page.locator('app-gift-confirm');
  await page.locator('app-gift-strip button').first().tap();
  await expect(question).toContainText('For Wei Jie');
  await page.getByRole('textbox').fill('That was lovely!');
  // The song changes while the question is open. The question goes on being about Wei Jie, so the
  // first tap on Send only asks about the new singer, and the second one sends, with the words
  // typed before.
  await services.steer('/night', { next: 'MA101' });
  await expect(page.locator('app-stage')).toContainText('Joanne Tan');
  await send(page).tap();
  await expect(question).toContainText('Shall Joanne Tan have it?');
  expect(await sent('/api/newGift4')).toEqual([]);
  await send(page).tap();
  await expect(page.locator('ion-toast')).toContainText('Joanne Tan');
  const body = { saveto: 'my-03', description: 'That was lovely!' };
  expect(await sent('/api/newGift4')).toEqual([expect.objectContaining(body)]);

  // The same for one that waited for its gems; nobody is left to get it.
  const [payment] = await Promise.all([
    page.waitForEvent('popup'),
    page.locator('app-gift-strip button').nth(1).tap(),
  ]);
  await payment.getByRole('button', { name: 'Pay' }).tap();
  await payment.getByText('Paid').waitFor();
  await services.steer('/queue', { outlet: 'MA101', slots: [] });
  // The empty stage has to have reached the page before the guest comes back from paying, or the
  // gift could still find its singer.
  await expect(page.locator('app-empty-stage')).toBeVisible();
  await payment.close();
  await wake(page);
  await expect(page.getByRole('alertdialog')).toContainText('nothing was sent');
  // Still one, the gift to Joanne Tan from before.
  expect(await sent('/api/newGift4')).toHaveLength(1);
});

test('in China nobody pays while it is not known who sings', async ({ page }) => {
  // Ordered before the guest arrives, so the page cannot learn who sings from the start.
  await services.order('POST /user/getCurrentSong', { status: 500 }, 20);
  await arrive(page, 'cn-01', 'cn-07');
  await page.locator('app-stage .deeds .spot').tap();
  const again = page.getByRole('button', { name: 'Try again' });
  await expect(again).toBeVisible();
  await expect(tile(page, '皇冠')).toHaveCount(0);
  await services.release();
  await again.tap();
  await tile(page, '皇冠').tap();
  // The singer leaves between the choice of the gift and the tap on Send. The request must not go
  // out even though the question was already open.
  await services.steer('/queue', { outlet: 'china-1', slots: [] });
  await send(page).tap();
  await expect(page.getByRole('alertdialog')).toContainText('nothing was sent');
  await page.waitForURL('**/china-tabs/china-home');
  expect(await sent('/user/sendGift')).toEqual([]);
});

test('the last wishing lantern is sent, and the next guest reads that there is none', async ({ page }) => {
  await arrive(page, 'my-01', 'my-07');
  await services.write('countries/malaysia/generalIcon/lantern/outlets/MA101/stock', 1);
  await tap(page, 'Send support');
  // Without a network it is not taken from the outlet either.
  await tile(page, 'lantern').tap();
  // The question has to be on screen before the network goes, so that it is the sending that fails
  // and not the opening.
  await send(page).waitFor();
  await page.context().setOffline(true);
  await send(page).tap();
  await expect(page.locator('ion-toast').last()).toContainText('nothing was sent');
  await page.context().setOffline(false);
  await tile(page, 'lantern').tap();
  await send(page).tap();
  // This proves that the attempt without a network left the stock alone: with a single lantern, it
  // would be sold out by now.
  await expect(page.locator('ion-toast').last()).toContainText('Wei Jie');
  // So great a gift makes friends.
  await page.locator('app-friendship-trigger').getByRole('button', { name: 'Close' }).tap();
  await tile(page, 'lantern').tap();
  await send(page).tap();
  await expect(page.getByRole('alertdialog')).toContainText('Wishing lantern is sold out');
  await tap(page, 'OK');
  await page.waitForURL('**/tabs/home');
  // Three attempts, one gift: the first had no network and the last found no stock.
  expect(await sent('/api/newGift4')).toHaveLength(1);
});

test('in China a gift that is not taken gives its gems back, also when the stage has emptied', async ({
  page,
}) => {
  await arrive(page, 'cn-01', 'cn-07');
  await page.locator('app-stage .deeds .spot').tap();
  // The service answers, but says no. The reason it gives is shown to the guest, and the balance
  // must be back at 5,000.
  await services.order('POST /user/sendGift', { body: { success: 0, message: 'The singer has left.' } });
  await tile(page, '皇冠').tap();
  await send(page).tap();
  await expect(page.locator('ion-toast')).toContainText('The singer has left.');
  await expect(balance(page)).toHaveText('5,000');
  // The second refusal also reports a change of song. Now the page leaves for Home, and the gems
  // have to be back there as well.
  await services.order('POST /user/sendGift', { body: { success: 0, newsong: 1, newKey: '' } });
  await tile(page, '皇冠').tap();
  await send(page).tap();
  await page.waitForURL('**/china-tabs/china-home');
  await expect(page.locator('app-balances')).toContainText('5,000');
});

test('a celebration names somebody, carries photos, and is paid once', async ({ page }) => {
  await arrive(page, 'my-01', 'my-07');
  // Another one has the same price.
  await services.write('countries/malaysia/beerPackage/package-1/amount', 688);
  await page.goto('/beer2');
  const celebrate = page.locator('app-beer2 .submit button');
  // Nothing is chosen yet, so this tap may only bring up a hint.
  await celebrate.tap();
  await expect(page.getByRole('alertdialog')).toContainText('what is marked');
  await tap(page, 'OK');
  await page.getByRole('radio', { name: 'Birthday lights' }).tap();
  await page.getByRole('textbox').fill('Happy birthday, Hana!');
  await page.locator('app-beer2 .box').tap();
  const friend = page.locator('app-online-user li').filter({ hasText: 'Hana Yusof' });
  await friend.getByRole('button').tap();
  const [chooser] = await Promise.all([
    page.waitForEvent('filechooser'),
    page.locator('app-beer2 .add').tap(),
  ]);
  // A picture of the box itself serves as the photo, so no image file is needed.
  const buffer = await page.locator('app-beer2 .box').screenshot();
  await chooser.setFiles([{ name: 'cake.png', mimeType: 'image/png', buffer }]);
  await expect(page.locator('app-beer2 .photo')).toHaveCount(1);
  await expect(celebrate).toContainText('688');
  await celebrate.tap();
  const question = page.getByRole('alertdialog');
  await expect(question).toContainText('Birthday lights for Hana Yusof: 688 K GEM');
  await question.getByRole('button', { name: 'Celebrate' }).tap();
  await expect(question).toContainText('Thank you');
  const photo = [expect.stringContaining('/uploads/')];
  const custom = expect.objectContaining({ uid: 'my-08', text: 'Happy birthday, Hana!', photo });
  // As two packages cost 688, the amount alone would not show that the marked one was sent;
  // lightId does.
  expect(await sent('/api/celebration')).toEqual([
    expect.objectContaining({ amount: 688, lightId: 2, custom }),
  ]);
});

test('the claw machine takes gems or a token, and says why it does not', async ({ page }) => {
  await arrive(page, 'my-01', 'my-07');
  await page.goto('/claw-machine?claw_id=claw-1&location=MA101&country=malaysia');
  const token = page.locator('app-claw-machine .token');
  const answer = page.getByRole('alertdialog');
  // Each turn first makes sure that the number is not there yet, then plays and waits for it. Two
  // plays thus take the tokens to x1 and then to x0.
  for (const left of ['x1', 'x0']) {
    await expect(token).not.toContainText(left);
    await token.tap();
    await answer.getByRole('button', { name: 'Play' }).tap();
    await expect(answer).toContainText('The claw is yours');
    await tap(page, 'OK');
    await expect(token).toContainText(left);
  }
  await token.tap();
  // With no token left the refusal comes straight after the tap, without the question whether to
  // play.
  await expect(answer).toContainText('no Token left');
  await tap(page, 'OK');
  // The other way to pay: the same question follows, but the gems on the card go down, to 4,980.
  await page.locator('app-claw-machine .spot').tap();
  await answer.getByRole('button', { name: 'Play' }).tap();
  await expect(answer).toContainText('The claw is yours');
  await expect(page.locator('app-claw-machine .card')).toContainText('4,980');
});
