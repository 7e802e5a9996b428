/*
 * Checks what a guest can do for the people on stage: follow one singer of a group, write to
 * another, and choose whom of a duet to support. Each test lays out the queue of an outlet before
 * the guest signs in, and the number of buttons on the page is checked against it. The first test
 * runs once per edition, with singers and paths to match.
 */
import { expect, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openAtOutlet } from './support/signed-in.ts';

test.beforeEach(() => services.steer('/night', { still: true }));

for (const { cast, outlet, name, like } of [
  { cast: 'my', outlet: 'MA101', name: 'Riverside 12', like: '/api/likeUser' },
  { cast: 'cn', outlet: 'china-1', name: '月光里', like: '/user/likeUser' },
])
  test(`at ${name} a guest follows a singer of a group, and writes to another`, async ({ page }) => {
    const group = { kind: 'group', singers: [`${cast}-12`, `${cast}-13`, `${cast}-14`] };
    await services.steer('/queue', { outlet, slots: [{ singers: [`${cast}-02`] }, group] });
    await openAtOutlet(page, `${cast}-01`, name);
    await page.getByRole('button', { name: 'View', exact: true }).tap();
    const follow = page.getByRole('button', { name: /^Follow / });
    // Three buttons for the group's three singers: the one in the slot before it has none here.
    await expect(follow).toHaveCount(3);

    await services.order(`POST ${like}`, { body: { success: 0 } });
    await follow.first().tap();
    await expect(page.locator('ion-toast')).toContainText('Something went wrong');
    await expect(follow.first()).toHaveAttribute('aria-pressed', 'false');
    await follow.first().tap();
    await expect(page.locator('ion-toast').last()).toContainText('You follow this person now');
    // The button must keep a name that begins with "Follow", or first() would now point at the
    // next singer.
    await expect(follow.first()).toHaveAttribute('aria-pressed', 'true');

    await page
      .getByRole('button', { name: /^Chat with / })
      .nth(1)
      .tap();
    await page.waitForURL(/chat-detail2/);
    await expect(page.locator('ion-modal')).toHaveCount(0);
  });

test('by its address, a guest chooses whom of a duet to support', async ({ page }) => {
  await services.steer('/queue', { outlet: 'MA101', slots: [{ singers: ['my-12', 'my-13'] }] });
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  await page.goto('/gift-select');
  // Two singers and the choice "All" make three. The last one is my-13, as the address of the
  // gifts shows afterwards.
  await expect(page.getByRole('radio')).toHaveCount(3);
  await expect(page.getByRole('radio', { name: 'All' })).toBeChecked();
  await page.getByRole('radio').last().tap();
  await page.getByRole('button', { name: 'Choose a gift' }).tap();
  await page.waitForURL('**/gifts2?uid=my-13&key=*&type=duet');
});
