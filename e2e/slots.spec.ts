/*
 * Looks at what guests do with slots in the queue: cancel a song, fill an express slot, give a
 * slot to somebody else. Each test sets the queue with the night held still and works on the rows
 * of the page. Where the page alone proves too little, the test asks the services for the balance,
 * the requests made or the mark in the database. Giving away takes two phones, one for each side.
 */
import type { Locator } from '@playwright/test';
import { expect, secondPhone, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openAtOutlet } from './support/signed-in.ts';

const openOptions = (row: Locator) => row.getByRole('button', { name: 'Options' }).tap();

test.beforeEach(() => services.steer('/night', { still: true }));

/**
 * The same test runs against both editions, which book and cancel under different paths.
 */
const outlets = [
  {
    uid: 'my-01',
    cast: 'my',
    name: 'Riverside 12',
    outlet: 'MA101',
    book: '/user/newSong',
    cancel: '/user/cancelSongQueueing',
  },
  {
    uid: 'cn-01',
    cast: 'cn',
    name: '月光里',
    outlet: 'china-1',
    book: '/user/bookSong',
    cancel: '/user/cancelSong',
  },
];

for (const { uid, cast, name, outlet, book, cancel } of outlets)
  test(`at ${name} a cancelled song brings its gems back, once`, async ({ page }) => {
    await services.steer('/queue', {
      outlet,
      slots: [{ singers: [`${cast}-12`] }, { singers: [`${cast}-13`] }],
    });
    const ask = await services.as(uid);
    const song = { location: outlet, song: '/A/Band-Song to cancel.mp4', type: 'singing', slot: 'single' };
    // The balance comes from the service and not from the page, so a wrong refund cannot hide
    // behind a stale display.
    const gems = async () => (await ask('/user/userComplete')).userInfo.kgem_balance;
    const before = await gems();
    // The two booking requests differ in shape: one takes the song as its body, the other wants it
    // inside `songdetails`.
    await ask(book, cast === 'cn' ? song : { songdetails: song });
    expect(await gems()).toBe(before - 20);

    await openAtOutlet(page, uid, name);
    const row = page.locator('app-queue-row').filter({ hasText: 'Song to cancel' });
    const give = row.getByRole('button', { name: 'Cancel song' });
    await openOptions(row);
    await services.hold(`POST ${cancel}`);
    await give.tap();
    const question = page.getByRole('alertdialog', { name: 'Cancel song' });
    await expect(question).toContainText('You will get your K GEM back');
    await question.getByRole('button', { name: 'Cancel song' }).tap();
    await expect(question).toBeHidden();
    // A second tap while the first cancellation is still held. It must neither ask again nor send
    // again: with 500 gems before, booking leaves 480, and one refund makes 500, where two would
    // make 520.
    await give.tap();
    await services.release();

    await expect(row).toHaveCount(0);
    await expect(question).toBeHidden();
    expect(await services.asked(cancel)).toHaveLength(1);
    expect(await gems()).toBe(before);
    // The page groups the digits, so 1500 has to be looked for as "1,500".
    await expect(page.locator('app-balances')).toContainText(before.toLocaleString('en'));
  });

test('a guest takes an express slot and sings there', async ({ page }) => {
  const slots = [{ singers: ['cn-12'] }, { kind: 'express' }, { singers: ['cn-13'] }];
  await services.steer('/queue', { outlet: 'china-1', slots });
  await openAtOutlet(page, 'cn-01', '月光里');
  // The song on stage has no row, which makes the express slot the first one. The locator is
  // evaluated anew at each use, so at the end it finds the same place with the guest's name in it.
  const first = page.locator('app-queue-row').first();
  await first.getByRole('button', { name: 'Express slot' }).tap();
  await page.waitForURL('**/china-song-list?type=express_pass&key=*');
  await page.locator('app-china-song-list').getByRole('button', { name: 'Sing' }).first().tap();
  await page.getByRole('button', { name: 'Queue now' }).tap();
  await page.getByRole('alertdialog').getByRole('button').last().tap();
  await page.waitForURL('**/china-home**');
  await expect(first).toContainText('林晓雯');
});

test('a guest gives a slot away, and may give it again when it is declined', async ({ page, browser }) => {
  // Nobody answers by themselves here; the answer has to come from the second phone.
  await services.steer('/answers', { answer: 'none' });
  const { keys } = await services.steer('/queue', {
    outlet: 'MA101',
    slots: [{ singers: ['my-12'] }, { singers: ['my-01'] }, { singers: ['my-13'] }],
  });
  // Keys come in the order of the slots, so index 1 is the slot of 'my-01', the one given away.
  const mark = `countries/malaysia/outlets/MA101/SongList/${keys[1]}/transfer`;
  const other = await secondPhone(browser);
  await openAtOutlet(other, 'my-05', 'Riverside 12');
  await openAtOutlet(page, 'my-01', 'Riverside 12');

  const row = page.locator('app-queue-row').first();
  const give = row.getByRole('button', { name: 'Give away' });
  // Used for two different questions: whether to give the slot away at all, and, after the choice,
  // whether it goes to the person named.
  const yes = page.getByRole('alertdialog').getByRole('button', { name: 'Give away' });
  await openOptions(row);
  await give.tap();
  await yes.tap();
  await page.getByPlaceholder('Search').fill('KAVITHA');
  await page.getByRole('button', { name: 'Select' }).tap();
  await expect(page.getByRole('alertdialog')).toContainText('Kavitha Nair');
  await yes.tap();
  await page.getByRole('alertdialog', { name: 'Slot Sent!' }).getByRole('button').tap();
  expect(await services.read(mark)).toMatchObject({ ori_uid: 'my-01', transfer_status: 'pending' });
  await openOptions(row);
  // While the offer is pending the slot cannot be offered again. The button returns only after the
  // refusal has removed the mark, which is polled for because it comes from the other phone.
  await expect(give).toHaveCount(0);

  const offer = other.locator('app-slot-cards');
  await expect(offer).toContainText('Mei Lin');
  await offer.getByRole('button').first().tap();
  await other.getByRole('alertdialog').getByRole('button', { name: 'Turn it down' }).tap();
  await expect.poll(() => services.read(mark)).toBeNull();
  await openOptions(row);
  await expect(give).toBeVisible();
});
