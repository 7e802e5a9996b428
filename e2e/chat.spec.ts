/*
 * Lets guests write to each other on one or two phones, in private chats and in public rooms, and
 * checks what either side sees. Each phone signs in at an outlet and opens its chats; a message is
 * then typed into the last composer of the page and looked up by its text in a bubble. Refusals,
 * lost answers and delays are ordered from the services just before the action that meets them.
 * Some tests end with a reload, to see what was kept outside the page.
 */
import type { Page } from '@playwright/test';
import { answer, wake } from './support/guest.ts';
import { expect, secondPhone, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openAtOutlet } from './support/signed-in.ts';

/**
 * Matches a part of the text, so the messages within a test must not contain one another if their
 * bubbles are counted.
 */
const said = (page: Page, text: string) => page.locator('app-bubble').filter({ hasText: text });
/**
 * A page can hold more than one composer, for example while a photo waits for its caption. The
 * tests rely on the last one being in use.
 */
const field = (page: Page) => page.locator('app-composer').last().getByRole('textbox');

/**
 * Does not wait for delivery; a test that depends on it has to look for a sign of it. The exact
 * name keeps this button apart from others such as Send a gift.
 */
async function say(page: Page, text: string): Promise<void> {
  await field(page).fill(text);
  await page.getByRole('button', { name: 'Send', exact: true }).tap();
}

async function openChats(page: Page, uid: string, outlet: string): Promise<void> {
  await openAtOutlet(page, uid, outlet);
  await page.getByRole('button', { name: 'Chats' }).tap();
}

const openChat = (page: Page, name: string) => page.locator('app-chat-row').filter({ hasText: name }).tap();

// The cast stays silent unless a test steers it otherwise, so that messages from the other side
// come from the second phone.
test.beforeEach(() => services.steer('/answers', { answer: 'none' }));

/**
 * Each pair holds a uid, which signs the guest in, and a name, which finds that guest in the
 * other's list. So friend[0] opens the second phone, and me[1] is looked for there.
 */
const editions = [
  {
    edition: 'international',
    outlet: 'Riverside 12',
    send: '/user/newChat',
    me: ['my-01', 'Mei Lin'],
    friend: ['my-05', 'Kavitha Nair'],
  },
  {
    edition: 'China',
    outlet: '月光里',
    send: '/user/newMessage',
    me: ['cn-01', '林晓雯'],
    friend: ['cn-02', '周子航'],
  },
];

for (const { edition, outlet, send, me, friend } of editions)
  test(`${edition}: two guests write to each other, and see what did not get through`, async ({
    page,
    browser,
  }) => {
    const other = await secondPhone(browser);
    await openChats(other, friend[0], outlet);
    await openChats(page, me[0], outlet);
    await openChat(page, friend[1]);

    await say(page, 'See you at nine?');
    // The second phone still stands in its list, so the row must take up the new message without
    // being opened.
    const row = other.locator('app-chat-row').filter({ hasText: me[1] });
    await expect(row).toContainText('See you at nine?');
    await row.tap();
    await expect(said(other, 'See you at nine?')).toBeVisible();
    await say(other, 'At ten!');
    await expect(said(page, 'At ten!')).toBeVisible();

    await services.order(`POST ${send}`, { status: 400, body: { message: 'No.' } });
    await say(page, 'This is refused');
    await expect(said(page, 'This is refused')).toContainText('Not sent');
    // Unlike the refusal before, the message arrives here and just the answer is lost. The friend
    // sees it, so the writer must not be told that it failed, which would invite sending it twice.
    await services.order(`POST ${send}`, { drop: true });
    await say(page, 'The answer is lost');
    await expect(said(other, 'The answer is lost')).toBeVisible();
    await expect(said(page, 'The answer is lost')).not.toContainText('Not sent');
    await expect(said(page, 'The answer is lost').getByRole('img')).toHaveCount(0);

    // Both find the same when they come again.
    for (const phone of [page, other]) {
      await phone.reload();
      // A count of one covers two faults: a message that was not kept, and one that was stored
      // again after its lost answer.
      for (const text of ['See you at nine?', 'At ten!', 'The answer is lost'])
        await expect(said(phone, text)).toHaveCount(1);
      // The refused message was shown to its writer alone and does not survive the reload.
      await expect(said(phone, 'This is refused')).toHaveCount(0);
    }
  });

for (const { edition, outlet, me, friend } of editions)
  test(`${edition}: a photo goes out with its caption, and is not loaded back`, async ({ page }) => {
    await openChats(page, me[0], outlet);
    await openChat(page, friend[1]);
    // The international edition keeps Photo behind a further button; in the China edition it can
    // be tapped at once.
    if (edition === 'international') await page.getByRole('button', { name: 'More', exact: true }).tap();
    await page.getByRole('button', { name: 'Photo' }).tap();
    // Not awaited here: the chooser opens with the next tap, so waiting now would block the test,
    // and starting to wait later could miss the event.
    const chooser = page.waitForEvent('filechooser');
    await page.getByRole('button', { name: 'Choose from photos' }).tap();
    await (await chooser).setFiles('src/assets/icon/icon.svg');
    await page.locator('app-photo-preview').waitFor();
    await say(page, 'Look at this');
    // A data address means that the bubble shows the picture from the phone's own memory, not from
    // a server.
    await expect(said(page, 'Look at this').locator('.photo img')).toHaveAttribute('src', /^data:/);
  });

for (const { edition, outlet, me, friend } of editions)
  test(`${edition}: the list of chats knows at once what was said, read and set in a room`, async ({
    page,
  }) => {
    await openChats(page, me[0], outlet);
    const row = page.locator('app-chat-row').filter({ hasText: friend[1] });
    const unread = row.locator('b:not([aria-hidden])');
    await expect(unread).toBeVisible();
    await row.tap();
    await say(page, 'See you at nine?');
    await page.getByRole('button', { name: 'Chat settings' }).tap();
    await page.getByRole('switch', { name: 'Mute' }).tap();
    // The settings lie over the room and both have a Back button, so each tap names its own
    // component. The list is reached without a reload.
    await page.locator('app-chatinfo').getByRole('button', { name: 'Back' }).tap();
    await page.locator('app-room').getByRole('button', { name: 'Back' }).tap();
    await expect(row).toContainText('See you at nine?');
    await expect(row.getByRole('img', { name: 'Mute' })).toBeVisible();
    await expect(unread).toHaveCount(0);
  });

for (const { edition, outlet, me, friend } of editions)
  test(`${edition}: what was written while the phone slept stands in the list of chats`, async ({
    page,
    browser,
  }) => {
    const text = 'Are you asleep?';
    // The route must stand before the app connects. It passes frames on in both directions, except
    // that the handler below takes over those coming from the server.
    await page.routeWebSocket(/./, (phone) => {
      const server = phone.connectToServer();
      server.onMessage((frame) => {
        // Frames with the text are swallowed and the others go through, so the connection seems
        // alive while the message is missing.
        if (!frame.includes(text)) phone.send(frame);
      });
    });
    await openChats(page, me[0], outlet);
    const row = page.locator('app-chat-row').filter({ hasText: friend[1] });
    await row.waitFor();
    const other = await secondPhone(browser);
    await openChats(other, friend[0], outlet);
    await openChat(other, me[1]);
    await say(other, text);
    // Waits until the message has gone out. Otherwise the next check could pass merely because
    // nothing had been sent yet.
    await expect(said(other, text).getByRole('img')).toHaveCount(0);
    await expect(row).not.toContainText(text);
    // Frames with the text are still swallowed after this, so the app has to fetch the message in
    // some other way on waking.
    await wake(page);
    await expect(row).toContainText(text);
  });

test('from one conversation to another, each shows its own, and gets what is written there', async ({
  page,
}) => {
  await openChats(page, 'my-01', 'Riverside 12');
  await openChat(page, 'Deepa Raj');
  await say(page, 'Only for Deepa');
  await page.locator('app-room .partner').tap();
  await page.getByRole('tab', { name: 'Given' }).tap();
  // Whoever comes first in the list will do; the name is read from the page and used for the
  // checks that follow.
  const other = page.locator('app-contributor-list button').first();
  const name = await other.locator('strong').innerText();
  await other.tap();
  await expect(page.locator('app-person-head ui-name-line').last()).toContainText(name);
  await page.getByRole('button', { name: 'Message' }).tap();
  await expect(page.locator('app-room .partner')).toContainText(name);
  // Both conversations were opened in the same page, so a message left over from the first would
  // show up here.
  await expect(said(page, 'Only for Deepa')).toHaveCount(0);
  await say(page, 'Only for you');
  // The address has to lead back to the second person, not to the one whose chat was opened first.
  await page.reload();
  await expect(page.locator('app-room .partner')).toContainText(name);
  await expect(said(page, 'Only for you')).toHaveCount(1);
});

test('what a guest goes on writing while a ready line is on its way stays in the field', async ({ page }) => {
  await openChats(page, 'my-01', 'Riverside 12');
  await openChat(page, 'Kavitha Nair');
  // Holding the request keeps the ready line on its way while the guest types, which is the moment
  // under test.
  await services.hold('POST /user/newChat');
  await page.getByRole('button', { name: 'Great song!' }).tap();
  await field(page).fill('See you at');
  // The wait has to begin before the release, or the response could be through before anyone
  // listens.
  const answered = page.waitForResponse('**/user/newChat');
  await services.release();
  await answered;
  await expect(said(page, 'Great song!').getByRole('img')).toHaveCount(0);
  // A field that is emptied when the answer arrives, and not when the line is sent, would lose
  // this text.
  await expect(field(page)).toHaveValue('See you at');
});

test('a long conversation comes page by page, and keeps its place under the reader', async ({ page }) => {
  await openChats(page, 'my-01', 'Riverside 12');
  await openChat(page, 'Aina Sofea');
  const messages = page.locator('app-message-list li');
  await expect(messages).toHaveCount(20);
  // Noted before scrolling, because first will mean another message once older ones are put in
  // front.
  const oldest = await messages.first().getAttribute('data-id');
  const list = page.locator('app-message-list .scroller');
  // The jump to the top makes the list load the next page: 20 messages become 40. Without
  // animation the position is reached at once.
  await list.evaluate((element) => element.scrollTo({ top: 0, behavior: 'instant' }));
  await expect(messages).toHaveCount(40);
  await expect(page.locator(`[data-id="${oldest}"]`)).toBeInViewport();
  // The newly loaded messages lie above the view. If the list stayed at its top, the oldest of
  // them would be visible and the reader's place lost.
  await expect(messages.first()).not.toBeInViewport();
});

test.describe('where things move', () => {
  // Animated scrolling is allowed here, so a message may need a moment to come into view and must
  // still end there.
  test.use({ contextOptions: { reducedMotion: 'no-preference' } });

  test('what a guest says in a long conversation is in view', async ({ page }) => {
    await openChats(page, 'my-01', 'Riverside 12');
    await openChat(page, 'Aina Sofea');
    await expect(page.locator('app-message-list li')).toHaveCount(20);
    // The second message is sent from the place where the first one left the list.
    for (const text of ['Still here?', 'Sing together?']) {
      await say(page, text);
      // A ratio of 1 asks for the whole bubble, not just its edge.
      await expect(said(page, text)).toBeInViewport({ ratio: 1 });
    }
  });
});

test('whoever is blocked gets nothing, until the guest thinks better of it', async ({ page }) => {
  await openChats(page, 'my-01', 'Riverside 12');
  await openChat(page, 'Jia Hui');
  await page.getByRole('button', { name: 'Chat settings' }).tap();
  const block = page.getByRole('switch', { name: 'Block' });
  // The first attempt fails, and the switch has to fall back to off; showing a block that was not
  // stored would mislead the guest.
  await services.order('POST /api/updatechatpin', { status: 400, body: {} });
  await block.tap();
  await expect(page.getByText('Something went wrong', { exact: false })).toBeVisible();
  await expect(block).not.toBeChecked();
  await block.tap();
  await expect(block).toBeChecked();
  await page.getByRole('button', { name: 'Back' }).last().tap();
  await expect(page.getByText('You have blocked this person')).toBeVisible();
  // With text in the field, the disabled button can be put down to the block and not to an empty
  // message.
  await field(page).fill('Hello?');
  await expect(page.getByRole('button', { name: 'Send', exact: true })).toBeDisabled();
  await expect(page.getByRole('button', { name: 'Hi there!' })).toBeDisabled();
});

test('a gift to a friend whose answer is lost is not called unsent, for it may be paid', async ({ page }) => {
  await openChats(page, 'my-01', 'Riverside 12');
  await openChat(page, 'Kavitha Nair');
  await page.getByRole('button', { name: 'Send a gift' }).tap();
  const sheet = page.locator('app-p2p-gift-sheet');
  await sheet.getByRole('radio', { name: 'Rose' }).tap();
  await services.order('POST /api/newP2pGift2', { drop: true });
  await sheet.getByRole('button', { name: 'Send' }).tap();
  await expect(page.getByText('Look at your balance before you try again')).toBeVisible();
  // The balance has already fallen although no answer came: the gift is paid, and calling it
  // unsent could make the guest pay again.
  await expect(sheet.locator('.pay')).toContainText('4,990');
  // A plain refusal, in contrast, leaves no doubt, so here the guest may read that the gift was
  // not sent.
  await services.order('POST /api/newP2pGift2', { body: { success: 0 } });
  await sheet.getByRole('button', { name: 'Send' }).tap();
  await expect(page.getByText('Your gift was not sent')).toBeVisible();
});

test('friends open a chest by a code, and the next one with a tap', async ({ page }) => {
  await openChats(page, 'my-01', 'Riverside 12');
  await openChat(page, 'Jia Hui');
  // Waits until the reward is gone from the page, so that it cannot cover the next chest or pass
  // for its reward.
  const open = async () => {
    await page.getByRole('button', { name: 'Tap to open' }).tap();
    await expect(page.getByText('This is yours now')).toBeVisible();
    await page.locator('app-reward-sheet').getByRole('button', { name: 'Close' }).tap();
    await expect(page.locator('app-reward-sheet')).toHaveCount(0);
  };
  // Now the friend has to answer, after a short delay, for the code to lead to an opened chest.
  await services.steer('/answers', { answer: 'yes', after: 300 });
  await page.getByRole('button', { name: 'Show my code' }).tap();
  await open();
  // The answer is lost, and the chest open all the same.
  await services.order('POST /user/redeemGifterFriendship', { drop: true });
  await page.getByRole('button', { name: 'Open it now' }).tap();
  await open();
  // Both chests count as opened, including the one whose answer was lost.
  await expect(page.getByRole('button', { name: 'See what was inside' })).toHaveCount(2);
});

test('a guest accepts a coach’s invitation, and pays once', async ({ page, browser }) => {
  const coach = await secondPhone(browser);
  await openChats(coach, 'my-05', 'Riverside 12');
  await openChat(coach, 'Mei Lin');
  await openChats(page, 'my-01', 'Riverside 12');
  await openChat(page, 'Kavitha Nair');
  const accept = page.getByRole('button', { name: 'Accept' });
  await accept.waitFor();
  // The true appointments are read first; the changed answers below are copies that differ in one
  // field, and the id serves again at the end.
  const { data } = await (await services.as('my-01'))('/getAngelAppointment');
  const dearer = data.map((session: object) => ({ ...session, asking_price: 4900 }));
  const asking = 'POST /getAngelAppointment';
  // Ordered for up to nine requests, so that the app sees the new price however often it asks. The
  // release further down ends the order, or the next step would still meet it.
  await services.order(asking, { body: { success: 1, data: dearer } }, 9);
  await accept.tap();
  await answer(page, 'This session costs 4,900');
  await services.release(asking);
  // This time the price is as before and the place differs, which makes the invitation void
  // instead of dearer.
  const elsewhere = data.map((session: object) => ({ ...session, location_name: 'Lantern Yard' }));
  await services.order(asking, { body: { success: 1, data: elsewhere } }, 9);
  await accept.tap();
  await expect(page.getByText('This is no longer here')).toBeVisible();
  await services.release(asking);

  // The deduction goes through and its answer is lost. Both phones must show the acceptance all
  // the same.
  await services.order('POST /updateAngelsAgreementDeductKgemFirst', { drop: true });
  await accept.tap();

  await expect(coach.getByText('accepted your invitation')).toBeVisible();
  await expect(page.getByText('You accepted')).toBeVisible();
  // Outside their conversation nobody tells the coach by itself.
  await coach.locator('app-room').getByRole('button', { name: 'Back' }).tap();
  for (const phone of [page, coach]) await phone.getByRole('button', { name: /Coach sessions/ }).tap();
  await expect(page.getByRole('button', { name: 'Scan QR Code' })).toBeVisible();
  await coach.getByRole('button', { name: 'Show QR Code' }).tap();
  const code = coach.getByRole('img', { name: 'Show QR Code' });
  await expect(code).toBeVisible();
  const customer = await services.as('my-01');
  const { userInfo } = await customer('/user/userComplete');
  // Read from the services and not from the screen: a second deduction after the lost answer would
  // lower this figure.
  expect(userInfo.kgem_balance).toBe(4700);

  const [{ id: appointmentId }] = data;
  // Stands for the scan of the coach's code by the customer; scanQr is sent as a text, not as a
  // boolean.
  const begin = { appointmentId, agreementType: 'user', status: 'accepted', scanQr: 'true' };
  await customer('/updateAngelsAgreementDeductKgemFirst', begin);
  // The coach's phone is not touched here, so the code has to vanish because of the customer's
  // request.
  await expect(code).toHaveCount(0);
  await expect(coach.getByRole('button', { name: /Coach sessions/ })).toHaveCount(0);
});

test('a country talks in one room', async ({ page, browser }) => {
  const other = await secondPhone(browser);
  for (const [phone, uid] of [
    [page, 'my-01'],
    [other, 'my-05'],
  ] as const) {
    await openAtOutlet(phone, uid, 'Riverside 12');
    await phone.goto('/globalchat-detail2');
    // Both phones have their first page of messages before anyone speaks, so what follows must
    // arrive live.
    await expect(phone.locator('app-public-talk')).toHaveCount(20);
  }
  await say(page, 'Good evening, Malaysia');
  await expect(said(other, 'Good evening, Malaysia')).toHaveCount(1);
  // Moves the reader away from the newest message. A new one must then be announced with a count
  // of 1, not pull the list down.
  await other
    .locator('app-message-list .scroller')
    .evaluate((element) => element.scrollTo({ top: 400, behavior: 'instant' }));
  await say(page, 'Who sings tonight?');
  const jump = other.getByRole('button', { name: 'Newest message' });
  await expect(jump).toContainText('1');
  await jump.tap();
  await expect(said(other, 'Who sings tonight?')).toBeInViewport();
  await expect(jump).toHaveCount(0);
});

test('the guests of an outlet write to each other, with stickers that they pay', async ({
  page,
  browser,
}) => {
  const other = await secondPhone(browser);
  for (const [phone, uid] of [
    [page, 'cn-01'],
    [other, 'cn-05'],
  ] as const) {
    await openChats(phone, uid, '月光里');
    await phone.locator('app-public-row').first().tap();
    await expect(phone.locator('app-public-talk')).toHaveCount(20);
  }
  await say(page, 'What a voice!');
  await expect(said(other, 'What a voice!')).toBeVisible();
  // The services refuse this text. It stays with its writer, marked as not sent, together with a
  // hint about the words.
  await say(other, '敏感词');
  await expect(other.locator('ion-toast')).toContainText('some words');
  await expect(said(other, '敏感词')).toContainText('Not sent');

  await page.getByRole('button', { name: 'Stickers' }).tap();
  await page.getByRole('button', { name: 'Encore!' }).tap();
  for (const phone of [page, other]) await expect(phone.locator('app-public-talk .sticker')).toHaveCount(1);
  // The request itself succeeds and the refusal stands in the body, so a check of the status alone
  // would miss it.
  await services.order('POST /user/sendSticker', {
    body: { success: false, message: 'swal.Not enough K Gem' },
  });
  await page.getByRole('button', { name: 'Wow' }).tap();
  await expect(page.locator('ion-toast')).toContainText('Not enough');

  // Nobody gets what is given while the house advertises.
  const gift = page.getByRole('button', { name: 'Send a gift' });
  await expect(gift).toBeVisible();
  await services.steer('/queue', { outlet: 'china-1', slots: [{ kind: 'ads' }] });
  await expect(gift).toHaveCount(0);
  await page.getByRole('button', { name: 'Wow' }).tap();
  await expect(page.locator('ion-toast')).toContainText('Nobody is on stage');
  // Encore! and the first Wow were asked for. The second Wow, tapped during the advertisement,
  // must not reach the services.
  expect(await services.asked('/user/sendSticker')).toHaveLength(2);
});
