/*
 * Follows a singer's turn on the phone: the call to the stage, START, the remote control, and what
 * waits underneath until the stage is left. Most tests prepare a queue with the night held still
 * and then move it on with `next`, so the test decides when a turn begins or ends. Requests that
 * must overlap with START are held and released at a chosen moment. Results are checked on the
 * page, in the requests the services were asked for, and in the outlet's part of the realtime
 * database.
 */
import type { Page } from '@playwright/test';
import { goBack } from './support/guest.ts';
import { outletNamed, standAt } from './support/outlets.ts';
import { expect, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openAtOutlet, openSignedIn } from './support/signed-in.ts';

/** A guest comes to an outlet where these people are next on stage, and nothing happens by itself. */
async function visit(page: Page, name: string, uid: string, singers: string[]) {
  const { id, country } = outletNamed(name);
  await services.steer('/night', { still: true });
  // Each name becomes a slot of its own, in this order. The same singer given three times
  // therefore has three turns in a row, not one slot for three.
  const slots = singers.map((singer) => ({ singers: [singer] }));
  await services.steer('/queue', { outlet: id, slots });
  await standAt(page, name);
  await openSignedIn(page, uid);
  /** What the outlet's part of the realtime database holds. */
  return (path: string) => services.read(`countries/${country}/outlets/${id}/${path}`);
}

const call = (page: Page) => page.locator('app-your-turn').getByRole('dialog');
const remote = (page: Page) => page.locator('app-singing-bar');
/**
 * Looks inside the bar only and takes the name exactly, because "Give up" also stands in the call
 * and in the alert that asks for confirmation.
 */
const press = (page: Page, name: string) => remote(page).getByRole('button', { name, exact: true }).tap();
/**
 * Searches the whole page, so the name has to be unique when it is tapped; Playwright refuses a
 * tap that matches two buttons.
 */
const answer = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).tap();

test('the phone calls the singer, starts the song and stays the remote control', async ({ page }) => {
  const outlet = await visit(page, 'Riverside 12', 'my-01', ['my-01', 'my-01', 'my-01']);
  await call(page).getByRole('button', { name: 'START' }).tap();
  await expect(remote(page)).toContainText('Mei Lin');
  await expect(call(page)).toBeHidden();
  // The page below is out of reach, also for a keyboard.
  await expect(remote(page).getByRole('region')).toBeFocused();
  await expect(page.locator('ion-tabs ion-router-outlet')).toHaveJSProperty('inert', true);
  // START has to reach the outlet and not just change the phone. Both checks poll, since the page
  // changes before the writes and requests are sure to have arrived.
  await expect.poll(() => outlet('start/date')).toBeGreaterThan(0);
  await expect.poll(() => services.asked('/api/giftBack')).toHaveLength(1);

  await page.reload();
  // The song had already been started before the reload, so the bar comes back and the call must
  // not ask for START a second time.
  await press(page, 'On stage now');
  await expect(call(page)).toBeHidden();

  // The singer's own next song calls again.
  await press(page, 'Give up');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Give up' }).tap();
  await call(page).getByRole('button', { name: 'START' }).tap();

  // Also over an open sheet.
  await press(page, 'Report the song');
  await expect(page.getByText('Wrong lyrics')).toBeVisible();
  await services.steer('/night', { next: 'MA101' });
  await call(page).getByRole('button', { name: 'START' }).tap();
  await expect(call(page)).toBeHidden();
});

test('whoever was away when their song ended is called for the next one', async ({ page }) => {
  await visit(page, 'Riverside 12', 'my-01', ['my-01', 'my-01']);
  await call(page).getByRole('button', { name: 'START' }).tap();
  await expect(remote(page)).toContainText('Mei Lin');
  // Leaving the app altogether means that the page sees nothing of the change. After coming back
  // it has to find out from the stored state that another song of the same singer is due.
  await page.goto('about:blank');
  await services.steer('/night', { next: 'MA101' });
  await page.goto('/');
  await call(page).getByRole('button', { name: 'START' }).tap();
  await expect(remote(page).getByRole('region')).toBeFocused();

  // After it, whoever listens to the phone has a place on the page again.
  await services.steer('/night', { next: 'MA101' });
  await expect(page.getByRole('heading', { name: 'Riverside 12' })).toBeFocused();
});

const evenings = [
  { me: 'my-01', other: 'my-02', friend: 'Kavitha Nair', outlet: 'Riverside 12', id: 'MA101' },
  { me: 'cn-01', other: 'cn-02', friend: '周子航', outlet: '月光里', id: 'CH101' },
];

for (const { me, other, friend, outlet, id } of evenings)
  test(`START leaves an open question and a begun message as they are (${me})`, async ({ page }) => {
    await services.steer('/night', { still: true });
    // Two turns are needed because `start` runs twice. The first `next` takes the other singer off
    // and calls the guest for the second slot, the next one calls for the third.
    const slots = [other, me, me].map((singer) => ({ singers: [singer] }));
    await services.steer('/queue', { outlet: id, slots });
    await openAtOutlet(page, me, outlet);
    const controls = page.locator('app-remote-control');
    /** With an impatient finger, which comes down twice. */
    const start = async () => {
      await services.steer('/night', { next: id });
      const button = call(page).getByRole('button', { name: 'START' });
      // The trial waits until the button can be tapped, without tapping it. The touches that
      // follow go to a fixed point, the middle of the button, and do not wait for it again, so a
      // late one lands on whatever is there by then.
      await button.tap({ trial: true });
      const { x, y, width, height } = (await button.boundingBox())!;
      for (const _ of 'two') await page.touchscreen.tap(x + width / 2, y + height / 2);
      await expect(controls.getByRole('button', { name: 'Give up' })).toBeVisible();
    };

    // The song on stage has no row, so index 1 is the third slot. The question is thus about the
    // guest's later song, which stays in the queue while the earlier one is called.
    const song = page.locator('app-queue-row').nth(1);
    await song.getByRole('button', { name: 'Options' }).tap();
    await song.getByRole('button', { name: 'Cancel song' }).tap();
    await expect(page.getByRole('alertdialog')).toBeVisible();
    await start();
    // Going back must close the controls alone. If it also reached the question underneath, there
    // would be no "Keep it" left to answer.
    await goBack(page);
    await expect(controls).toBeHidden();
    await answer(page, 'Keep it');

    await press(page, 'On stage now');
    await goBack(page);
    await expect(controls).toBeHidden();
    await press(page, 'On stage now');
    await page.getByRole('button', { name: 'Chats' }).tap();
    await expect(controls).toBeHidden();
    await page.locator('app-chat-row').filter({ hasText: friend }).tap();
    const message = page.locator('app-composer').last().getByRole('textbox');
    await message.fill('See you at');
    await start();
    // The same holds for a chat: the back button closes the controls, and neither the chat nor the
    // unsent words may go with them.
    await goBack(page);
    await expect(controls).toBeHidden();
    await expect(message).toHaveValue('See you at');
  });

for (const when of ['before', 'after'])
  test(`a reward that comes ${when} START leaves the singer free, and waits below`, async ({ page }) => {
    await services.steer('/night', { still: true });
    const slots = ['my-02', 'my-01'].map((singer) => ({ singers: [singer] }));
    await services.steer('/queue', { outlet: 'MA101', slots });
    await openAtOutlet(page, 'my-01', 'Riverside 12');
    // Holding the answer lets the test choose on which side of START the reward arrives. The poll
    // below makes sure that the claim is under way before the queue moves on.
    await services.hold('POST /api/userredeemreward');
    await page.getByRole('button', { name: 'Missions' }).tap();
    await answer(page, 'Claim');
    await expect.poll(() => services.asked('/api/userredeemreward')).toHaveLength(1);
    await services.steer('/night', { next: 'MA101' });
    await expect(call(page)).toBeVisible();
    if (when === 'before') {
      await services.release();
      await page.locator('app-reward-sheet').waitFor();
      // The reward sheet exists by now, but it must not take the focus from the call.
      await expect(call(page)).toBeFocused();
    }
    await call(page).getByRole('button', { name: 'START' }).tap();
    await expect(page.locator('app-remote-control')).toBeVisible();
    if (when === 'after') {
      await services.release();
      // With the controls open the reward itself cannot be seen, so the end of the mission sheet
      // tells that the answer has come in.
      await expect(page.locator('app-mission-sheet')).toHaveCount(0);
    }
    // Puts the controls away, so that the reward underneath can be reached and opened.
    await page.locator('app-remote-control').getByRole('button', { name: 'On stage now' }).tap();
    await answer(page, 'Tap to open');
    await expect(page.getByText('50 K GEM')).toBeVisible();
  });

test('a booking that is under way keeps nobody from START', async ({ page }) => {
  await services.steer('/night', { still: true });
  const slots = ['my-02', 'my-01'].map((singer) => ({ singers: [singer] }));
  await services.steer('/queue', { outlet: 'MA101', slots });
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  await page.getByRole('button', { name: 'SING', exact: true }).last().tap();
  await page
    .getByRole('button', { name: / Sing$/ })
    .first()
    .tap();
  await answer(page, 'Queue now');
  await services.hold('POST /user/newSong');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Sing' }).tap();
  // The booking must be on its way before the guest is called. Without this wait the call could
  // come first and the test would not cover the overlap.
  await expect.poll(() => services.asked('/user/newSong')).toHaveLength(1);
  await services.steer('/night', { next: 'MA101' });
  await call(page).getByRole('button', { name: 'START' }).tap();
  await expect(page.locator('app-remote-control')).toBeVisible();
  await services.release();
  await expect(page.getByText("You've joined the queue")).toBeVisible();
});

test('results wait until the stage is left, and a turn that went by without START says so', async ({
  page,
}) => {
  // Two own songs, then another singer, then an own one. No result may show between the first two,
  // as the guest is still on stage; both appear one after the other once 'my-12' has the stage.
  // The last slot is kept for the turn that goes by.
  await visit(page, 'Riverside 12', 'my-01', ['my-01', 'my-01', 'my-12', 'my-01']);
  for (const _ of ['first', 'second']) {
    await call(page).getByRole('button', { name: 'START' }).tap();
    await expect(call(page)).toBeHidden();
    await services.steer('/night', { next: 'MA101' });
  }
  await page.waitForURL('**/history-perform**');
  const first = page.url();
  await page.getByRole('button', { name: 'Back' }).last().tap();
  // Both results have the same path, so the whole address is compared to tell the second from the
  // first.
  await page.waitForURL((url) => url.pathname === '/history-perform' && url.href !== first);
  await page.getByRole('button', { name: 'Back' }).last().tap();

  await services.steer('/night', { next: 'MA101' });
  await expect(call(page)).toBeVisible();
  // Replaces the queue while the call is still open. The guest's song is gone without START, which
  // is a missed turn and not a finished one, so the page offers to book again.
  await services.steer('/queue', { outlet: 'MA101', slots: [{ singers: ['my-13'] }] });
  await expect(page.getByRole('alertdialog')).toContainText('Your turn has passed');
  await answer(page, 'Book it again');
  await page.waitForURL('**/song-queue2**');
});

test('a singer who cannot give up keeps the remote control; a report tells whether it was taken', async ({
  page,
}) => {
  await visit(page, 'Riverside 12', 'my-01', ['my-01']);
  await services.order('POST /user/giveUpSong', { status: 500, body: {} });
  await call(page).getByRole('button', { name: 'Give up' }).tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Give up' }).tap();
  await expect(page.getByRole('alertdialog')).toContainText('You are not the one');
  await answer(page, 'OK');
  // The bar is still there to be pressed, since a refused request must not take the remote control
  // away.
  await press(page, 'On stage now');

  // An ordered answer serves one request. The first round of the loop gets this refusal, the
  // second gets the usual answer, hence the two outcomes.
  await services.order('POST /newReport', { body: { success: 0 } });
  for (const outcome of ['Something went wrong', 'Thank You']) {
    await press(page, 'Report the song');
    await page.getByText('Wrong lyrics').tap();
    await answer(page, 'Submit');
    await expect(page.getByRole('alertdialog')).toContainText(outcome);
    await answer(page, 'OK');
  }
});

test("the outlet's player follows the singer's thumb", async ({ page }) => {
  const outlet = await visit(page, 'Southgate Stage', 'my-01', ['my-01']);
  await press(page, 'YOUR TURN');
  await press(page, 'Volume +');
  await press(page, 'Volume +');
  await press(page, 'Key −');
  await expect(remote(page).locator('output').first()).toHaveText('-1');
  await remote(page).getByRole('radio', { name: 'Track 2' }).tap();
  await press(page, 'Forward');
  await press(page, 'Forward');
  // The settings are read just once below, without waiting. Polling for the control that was
  // pressed last gives the earlier writes time to arrive: one step down in key makes -1, and the
  // radio sets track 2.
  await expect.poll(() => outlet('lyricsSettings/forwardTrigger')).toBeGreaterThan(0);
  expect(await outlet('lyricsSettings')).toMatchObject({
    currentPitch: -1,
    currentTrack: 2,
    volume_player: 202,
  });
  await expect(call(page)).toBeHidden();
});

test('China edition: called, singing, given up', async ({ page }) => {
  await visit(page, '月光里', 'cn-01', ['cn-01', 'cn-02']);
  await call(page).getByRole('button', { name: '开始' }).tap();
  await expect(remote(page)).toContainText('林晓雯');
  // This edition reports the start by a request of its own, and giving up goes to
  // `/user/finishSong`, where the other edition asks `/user/giveUpSong`.
  await expect.poll(() => services.asked('/user/startSong')).toHaveLength(1);
  await press(page, '放弃演唱');
  await page.getByRole('alertdialog').getByRole('button', { name: '放弃演唱' }).tap();
  await expect(remote(page)).toBeHidden();
  // The remote control goes before the request has arrived.
  await expect.poll(() => services.asked('/user/finishSong')).toHaveLength(1);
});
