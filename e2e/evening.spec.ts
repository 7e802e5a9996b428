/*
 * Plays one whole evening on two phones, once for each edition: a new guest signs up, tops up,
 * cheers, sings a duet, chats, redeems a drink and logs out, and then somebody else signs in on
 * the same phone. What differs between the editions, both data and steps, sits in two objects of
 * the same shape, and the loop at the end runs the same story over each. The steps build on each
 * other, since every balance follows from what was earned or spent before it.
 */
import type { Page } from '@playwright/test';
import { answer, goBack, payBy, shopIsFull, tap } from './support/guest.ts';
import { expect, secondPhone, store, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openAtOutlet } from './support/signed-in.ts';

/**
 * More than one button can carry the name of a tab; the last one in the document is taken.
 */
const tab = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().tap();
const inHead = (page: Page) => page.locator('app-balances');

/** Sends what costs so many gems to whoever is on stage. */
async function cheer(page: Page, gems: string): Promise<void> {
  await tap(page, 'Send support');
  await page.locator('app-gift button[uiGiftTile]').filter({ hasText: gems }).first().tap();
  // The wait starts before the tap, or a quick answer could be missed. The pattern fits the gift
  // paths of both editions.
  const sent = page.waitForResponse(/\/(newGift|sendGift)/);
  await page.locator('app-gift-confirm').getByRole('button', { name: 'Send' }).tap();
  await sent;
}

/**
 * The type of the other edition is taken from this object, so a field added here has to be added
 * there too. The greetings are tapped in the order in which they stand.
 */
const international = {
  outlet: { id: 'MA101', name: 'Riverside 12', latitude: 3.1489, longitude: 101.6953 },
  friend: { uid: 'my-05', name: 'Kavitha Nair' },
  next: 'Arif Hakim',
  greetings: ['Skip', 'Claim'],
  method: 'rev_fpx',
  soda: 'Lemon soda',
  async signUp(page: Page) {
    await page.goto('/login-new');
    await tap(page, 'I am new');
    await page.getByRole('textbox').fill('Scarlet Echo');
    await tap(page, "Let's get started");
  },
  async signIn(page: Page) {
    await page.getByRole('textbox', { name: 'Phone / e-mail' }).fill('12 345 6002');
    await page.getByRole('textbox', { name: 'Password' }).fill('sing-along');
    await tap(page, "Let's go");
  },
  /** The staff scan the code on the phone. */
  async redeem(page: Page) {
    await expect(page.getByText('Show this to our staff')).toBeVisible();
    // The staff get a tab of their own beside the guest's page, which stays open and shows the
    // code meanwhile.
    const staff = await page.context().newPage();
    await staff.goto(services.filesUrl('/staff'));
    await staff.locator('form').filter({ hasText: 'Scarlet Echo' }).getByRole('button').tap();
    await staff.getByText('Redeemed').waitFor();
    await staff.close();
    await page.getByRole('button', { name: 'Close' }).last().tap();
  },
};

const china: typeof international = {
  outlet: { id: 'china-1', name: '月光里', latitude: 31.2365, longitude: 121.4812 },
  friend: { uid: 'cn-06', name: '唐景行' },
  next: '周子航',
  greetings: ['Claim', 'Skip'],
  method: 'fomoPay',
  soda: '柠檬苏打水',
  async signUp(page) {
    await services.moveTo('CN');
    const english = { language: 'English', language_user_selected: 'English' };
    // Stored before the page opens, so the guest starts right at the phone number, without the
    // notice and in English.
    await store(page, { currentRegion: '中国版', openPrivacy: 'true', ...english });
    await page.goto('/china-login');
    await proveNumber(page, '139 0000 1111');
    await tap(page, "No, I don't have");
    await tap(page, 'Date of birth');
    await tap(page, 'OK');
    await page.getByLabel('Name').fill('Scarlet Echo');
    await page.getByRole('radio', { name: 'Female' }).tap();
    await tap(page, 'Confirm');
  },
  signIn: (page) => proveNumber(page, '139 1234 5602'),
  /** The staff type their passcode. */
  async redeem(page) {
    await answer(page, 'Where are you?');
    await page.getByPlaceholder('Staff passcode').fill('1234');
    await answer(page, 'Hand your phone to our staff');
  },
};

/**
 * Serves both signing up and signing in: the steps are the same, and the number decides whether
 * questions about a new guest follow.
 */
async function proveNumber(page: Page, number: string): Promise<void> {
  await page.getByLabel('Phone number').fill(number);
  await page.getByRole('checkbox').check();
  await tap(page, 'Confirm');
  await page.getByLabel('Verification code').fill('12345');
}

for (const [
  edition,
  { outlet, friend, next, greetings, method, soda, signUp, signIn, redeem },
] of Object.entries({
  international,
  china,
})) {
  test(`an evening with a friend, until the phone is somebody else's (${edition})`, async ({
    page,
    browser,
  }) => {
    // Two phones share what a slow machine gives.
    test.slow();
    const other = await secondPhone(browser);
    await services.steer('/night', { still: true });
    await services.steer('/queue', { outlet: outlet.id, slots: [{ singers: [friend.uid] }] });
    await openAtOutlet(other, friend.uid, outlet.name);
    await tap(other, 'START');

    await page.context().grantPermissions(['geolocation']);
    // The outlet object has a latitude and a longitude, so it can be passed as the position
    // itself: the guest stands right at the door.
    await page.context().setGeolocation(outlet);
    await store(page, { kAds: String(Date.now()) });
    await signUp(page);
    await tap(page, `Enter ${outlet.name}`);
    for (const word of greetings) await tap(page, word);
    await expect(inHead(page)).toContainText('588');

    await tap(page, 'Top up');
    await shopIsFull(page);
    await page.locator('app-pack-tile').filter({ hasText: '1,100' }).last().getByRole('button').tap();
    await payBy(page, () => page.locator(`[data-method=${method}]`).tap(), 'pay');
    await tap(page, 'Done');
    await expect(page.getByText('SVIP level 1')).toBeVisible();
    await tap(page, 'Close');
    await tap(page, 'Back');
    // 1,300 more than the 588 before, for the tile marked 1,100. The gift of 88 then leaves the
    // 1,800 expected below.
    await expect(inHead(page)).toContainText('1,888');
    const card = page.locator('app-guest-card');
    // The mark may be a plain picture or a button. Only visible ones are counted, so a hidden copy
    // does not spoil the count of one.
    const worn = card.getByAltText('SVIP 1').or(card.getByRole('button', { name: 'SVIP 1' }));
    await expect(worn.locator('visible=true')).toHaveCount(1);

    await cheer(page, '88');
    await expect(other.locator('app-singing-bar')).toContainText('704');
    await goBack(page);
    await expect(inHead(page)).toContainText('1,800');

    await tab(page, 'SING');
    await page
      .getByRole('button', { name: / Sing$/ })
      .first()
      .tap();
    await page.getByRole('radio', { name: 'Duet' }).tap();
    await page.locator('app-online-user li').filter({ hasText: friend.name }).getByRole('button').tap();
    await tap(page, 'Queue now');
    await page.getByRole('alertdialog').getByRole('button', { name: 'Sing' }).tap();
    // The duet joins the queue only when the friend agrees on the other phone; both then get word
    // of it.
    await tap(other, 'Accept');
    await expect(other.getByText("You've joined the queue")).toBeVisible();
    await expect(page.getByText("You're next")).toBeVisible();
    await services.steer('/night', { next: outlet.id });
    await expect(other.getByText("You're on with")).toBeVisible();
    await tap(page, 'START');
    await tap(page, 'Start again');

    // So great a gift brings the two together. They hear of it when they have left the stage.
    await cheer(other, '1,314');
    // Moves the outlet on once more, which ends the duet. Before that the same call brought the
    // two on stage.
    await services.steer('/night', { next: outlet.id });
    // The friend is listed twice because two songs of theirs have ended, the one that opened the
    // evening and the duet. The guest sang only once.
    for (const phone of [page, other, other]) {
      await expect(phone.getByText('Great performance!')).toBeVisible();
      await goBack(phone);
    }
    for (const phone of [page, other]) await tap(phone, 'Go to chat');
    await page.getByRole('textbox').fill('Once more?');
    await page.getByRole('textbox').press('Enter');
    await expect(other.getByText('Once more?')).toBeVisible();
    await goBack(page);
    await expect(page.getByText('LEVEL UP!')).toBeVisible();
    await goBack(page);
    await expect(inHead(page)).toContainText('5,519');
    await expect(inHead(page)).toContainText('1,780');

    await tab(page, 'Earn');
    await page.getByRole('button', { name: soda }).tap();
    await page.locator('button[foot]').locator('visible=true').tap();
    // The price is taken off before anything is confirmed: 5,519 less 120 is 5,399.
    await expect(page.getByText('5,399')).toBeVisible();
    await tap(page, 'Confirm');
    await answer(page, "It's yours");
    // Once bought, the same button no longer buys the drink but leads to handing it out, which
    // each edition does in its own way.
    await page.getByRole('button', { name: soda }).tap();
    await page.locator('button[foot]').locator('visible=true').tap();
    await redeem(page);
    await answer(page, 'Used. Enjoy!');
    await expect(page.getByRole('button', { name: soda })).toHaveCount(0);

    await goBack(page);
    await tab(page, 'Profile');
    await tap(page, 'Settings');
    await tap(page, 'Log out');
    await page.getByRole('alertdialog').getByRole('button', { name: 'Log out' }).tap();
    // Another member signs in on this phone, so name and gems must be theirs, and nothing of the
    // guest before may show.
    await signIn(page);
    await expect(page.getByText(next)).toBeVisible();
    await expect(inHead(page)).toContainText('15');
    await tab(page, 'Chats');
    // The chats have to be there before the message is looked for. On a list still empty, a count
    // of none would pass at once.
    await expect(page.locator('app-chat-row').first()).toBeVisible();
    await expect(page.getByText('Once more?')).toHaveCount(0);
  });
}
