/*
 * Checks two things a guest's phone puts before the whole room: typed lines for the screen and an
 * SVIP's own film in the queue. Both tests steer the services, open an outlet as a signed-in
 * guest, then make single requests fail to see what the page keeps and what it does not repeat.
 * The hook holds the night still before each test, so the prepared queue does not move on by
 * itself.
 */
import { goBack } from './support/guest.ts';
import { expect, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openAtOutlet } from './support/signed-in.ts';

test.beforeEach(() => services.steer('/night', { still: true }));

test('a guest writes line after line for the screen, and keeps the one that was not sent', async ({
  page,
}) => {
  await services.steer('/queue', { outlet: 'MA101', slots: [{ singers: ['my-12'] }] });
  await openAtOutlet(page, 'my-02', 'Riverside 12');
  await page.getByRole('button', { name: 'Write something on the screen' }).tap();
  const line = page.getByRole('textbox', { name: 'Say it to the whole room' });
  const send = page.getByRole('button', { name: 'Send', exact: true });
  await line.fill('Happy birthday!');
  await line.press('Enter');
  await line.fill('From all of us');
  await line.press('Enter');
  // Send is blocked for a while after the first line, and the second Enter falls into that time.
  // It must send nothing and leave its text in the field, which is why one request is counted
  // below, not two.
  await expect(send).toBeDisabled();
  await expect(send).toBeEnabled();
  expect(await services.asked('/core/v1/message/send')).toHaveLength(1);

  await services.order('POST /core/v1/message/send', { status: 500, body: {} });
  await send.tap();
  // After a 500 the page cannot know whether the line was taken. It warns of that and keeps the
  // text, so the guest decides about sending it again.
  await expect(page.locator('ion-toast')).toContainText('Your words may be on the screen already');
  await expect(line).toHaveValue('From all of us');

  // Arif has 15 K GEM; the least wish costs 20.
  await page.getByRole('button', { name: 'Close' }).tap();
  await page.getByRole('button', { name: 'Make a wish' }).tap();
  await page.getByRole('textbox', { name: 'Your wish' }).fill('One more song');
  await page.locator('app-wish-sheet').getByRole('button', { name: 'Make a wish' }).tap();
  await page
    .getByRole('alertdialog', { name: /enough K GEM/ })
    .getByRole('button')
    .tap();
  await page.getByRole('button', { name: 'Make a wish' }).tap();
  await expect(page.getByRole('textbox', { name: 'Your wish' })).toHaveValue('One more song');
  // A tap beside this sheet does not close it; the phone's back button does.
  await goBack(page);
  await expect(page.locator('app-wish-sheet')).toHaveCount(0);
});

for (const { uid, outlet, name } of [
  { uid: 'my-01', outlet: 'MA101', name: 'Riverside 12' },
  { uid: 'cn-01', outlet: 'china-1', name: '月光里' },
])
  test(`at ${name} an SVIP has their own film queued, once`, async ({ page }) => {
    // Puts somebody of the same edition on stage: 'my-01' becomes 'my-12', 'cn-01' becomes
    // 'cn-12'.
    await services.steer('/queue', { outlet, slots: [{ singers: [uid.replace('01', '12')] }] });
    await openAtOutlet(page, uid, name);
    const checkIn = page.getByRole('button', { name: 'SVIP check-in' });
    const play = page.getByRole('button', { name: 'Play my video now' });
    await services.order('POST /svipCheckin', { body: { success: 0 } });
    await checkIn.tap();
    await play.tap();
    await page.getByRole('alertdialog', { name: 'Something went wrong' }).getByRole('button').tap();
    // The first check-in was refused, so the guest may try again. This one arrives but its answer
    // is lost, and the page has to treat it as done: the button goes, and the film is first in the
    // queue.
    await services.order('POST /svipCheckin', { drop: true });
    await play.tap();
    await page.getByRole('alertdialog', { name: 'Got it' }).getByRole('button').tap();
    await expect(checkIn).toHaveCount(0);
    await expect(page.locator('app-queue-row').first()).toContainText('SVIP moment');
  });
