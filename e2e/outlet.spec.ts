/*
 * Checks what stands between a guest and singing: the permission asked for when SING is tapped,
 * and requests for a duet in both editions. Refusals are ordered one by one before each tap, while
 * duet requests are put straight into the backend as if another guest had sent them. The sheet on
 * the page must then open, close and report the answer without a reload.
 */
import { expect, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openAtOutlet } from './support/signed-in.ts';

const outlets = [
  { uid: 'my-01', outlet: 'Harbour Lights', check: 'checksingstatus', songs: '**/song-list?type=sing' },
  {
    uid: 'cn-01',
    outlet: '鼓楼回声',
    check: 'checkVerifiedSingerStatus',
    songs: '**/china-song-list?type=sing',
  },
];

for (const { uid, outlet, check, songs } of outlets)
  test(`at ${outlet}, SING leads to the songs once the singer is approved`, async ({ page }) => {
    await openAtOutlet(page, uid, outlet);
    const sing = page.getByRole('button', { name: 'SING', exact: true });
    // Both replies carry status 0, so the amount against the total of 2 picks the dialog: 0 of 2
    // gives "No permission", 2 of 2 gives "Limit reached".
    const refusals = [
      { amount: 0, title: 'No permission' },
      { amount: 2, title: 'Limit reached' },
    ];
    for (const { amount, title } of refusals) {
      const data = { status: 0, amount, total: 2 };
      await services.order(`POST /user/${check}`, { body: { success: 1, data } });
      await sing.tap();
      const dialog = page.getByRole('alertdialog', { name: title });
      await dialog.getByRole('button', { name: 'OK' }).tap();
      // A dialog still open would cover the SING button for the next round.
      await expect(dialog).toBeHidden();
    }

    await sing.tap();
    await page.waitForURL(songs);
  });

test('a duet request reaches a guest on any tab, and the answer reaches who asked', async ({ page }) => {
  const requests = 'users/my-05/invitations';
  const ask = (uid: string, name: string) =>
    services.write(`${requests}/${uid}`, {
      uid,
      name,
      song: 'English/Kai Moreno-Paper Lanterns.mp4',
      date: Date.now(),
      status: 'pending',
    });
  await openAtOutlet(page, 'my-05', 'Riverside 12');
  await page.getByRole('button', { name: 'Chats' }).tap();
  const sheet = page.locator('app-duet-sheet');

  // Requests left from before would open the sheet for somebody else and keep the list from
  // becoming empty later on.
  await services.write(requests, null);
  await ask('my-02', 'Arif');
  await expect(sheet).toContainText('Arif wants to sing a song with you!');
  await expect(sheet).toContainText('Paper Lanterns');
  await sheet.getByRole('button', { name: 'Accept' }).tap();
  await expect(sheet).toHaveCount(0);
  await expect.poll(() => services.read(`${requests}/my-02/status`)).toBe('approve');

  await ask('my-03', 'Joanne');
  await sheet.getByRole('button', { name: 'Decline' }).tap();
  await expect.poll(() => services.read(`${requests}/my-03/status`)).toBe('reject');
  // Answered requests are also taken away, shortly after their status could be read, hence the
  // polling for both.
  await expect.poll(() => services.read(requests)).toBeNull();

  await ask('my-03', 'Joanne');
  await expect(sheet).toBeVisible();
  // Whoever asked gives up here, and the sheet has to close without a tap.
  await services.write(`${requests}/my-03`, null);
  await expect(sheet).toHaveCount(0);
});

test('a duet request in the China edition is answered, also when the other one has given up', async ({
  page,
}) => {
  const send = await services.as('cn-02');
  const ask = () => send('/user/duetInvitation', { userid: 'cn-05', song: '国语/周遥-月亮的信.mp4' });
  await openAtOutlet(page, 'cn-05', '月光里');
  const sheet = page.locator('app-duet-sheet');

  const first = await ask();
  await expect(sheet).toContainText('月亮的信');
  await sheet.getByRole('button', { name: 'Accept' }).tap();
  await expect(sheet).toHaveCount(0);
  const [answer] = await services.asked('/user/updateInvitation');
  expect(answer.body).toEqual({ status: 'approved', id: first.id });

  const second = await ask();
  await expect(sheet).toBeVisible();
  // The request goes while its sheet is still open, so Accept comes too late and must say so.
  await send('/user/deleteDuetInvitation', { id: second.id });
  await sheet.getByRole('button', { name: 'Accept' }).tap();
  await expect(page.locator('ion-toast')).toContainText('The invitation was cancelled or has expired');
});
