/*
 * Opens pages straight by their address, as after a reload, and checks that each shows content
 * that depends on the outlet. The guest first gets into an outlet, then goes through the addresses
 * of the edition, and at last taps Back to Home. Counts of two requests, taken before each page,
 * show what the last page and Home asked for together.
 */
import { expect, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openAtOutlet } from './support/signed-in.ts';

const song = 'songpath=/Mandarin/操场以东-第四排座位第三页.mp4';

/** Pages that need what the outlet says of itself, and what shows that they have it. */
const visits = [
  {
    uid: 'my-01',
    outlet: 'Riverside 12',
    home: /\/tabs\/home$/,
    pages: [
      ['campaign-package', 'Weekend singer'],
      ['djboss', 'Table 12'],
      ['gift-select', 'Who do you want to support?'],
    ],
  },
  {
    uid: 'cn-01',
    outlet: '月光里',
    home: /\/china-tabs\/china-home$/,
    pages: [
      ['china-campaign-package', 'Weekend singer'],
      ['china-productdetails?product_id=1&type=kpoint', '柠檬苏打水'],
      [`china-song-queue2?type=challenge&${song}`, 'Challenger slot +188'],
      [`china-song-queue2?type=gslot&${song}`, 'G Slot +100'],
      ['china-gift-select', 'Who do you want to support?'],
    ],
  },
];

for (const { uid, outlet, home, pages } of visits)
  test(`${uid} finds all on pages that are opened by their address, and at Home from there`, async ({
    page,
  }) => {
    await openAtOutlet(page, uid, outlet);
    const asked = async () => {
      const paths = ['/user/getOutletSettings', '/user/getCurrentSongList'];
      return (await Promise.all(paths.map((path) => services.asked(path)))).map(({ length }) => length);
    };
    let before: number[] = [];
    for (const [address, shown] of pages) {
      // Overwritten in each round, so after the loop it holds the counts from before the last
      // page.
      before = await asked();
      await page.goto(`/${address}`);
      await expect(page.getByText(shown).first()).toBeVisible();
    }
    await page.getByRole('button', { name: 'Back' }).tap();
    await expect(page).toHaveURL(home);
    await expect(page.getByRole('button', { name: 'SING', exact: true })).toBeVisible();
    // Settings come first, the song list second. For my-01, counts of [6, 2] before the last page
    // must end as [7, 2]; for cn-01, as [7, 3].
    const once = uid.startsWith('cn-') ? [1, 1] : [1, 0];
    expect(await asked()).toEqual(before.map((count, index) => count + once[index]));
  });
