/*
 * Checks where the keyboard focus goes when pages, sheets and alerts open and close, and that a
 * finger user is not bothered by it. The first test moves with Enter alone and expects the focus
 * on the new heading, then back on the control it came from. The second repeats the way back by
 * touch and looks at the outline and the scroll position.
 */
import type { Locator } from '@playwright/test';
import { goBack, look } from './support/guest.ts';
import { expect, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openAtOutlet } from './support/signed-in.ts';

test('whoever walks with a keyboard goes on where they were, after a page, a sheet and an error', async ({
  page,
}) => {
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const press = (control: Locator) => control.press('Enter');

  await page.goto('/login-new');
  await press(page.getByRole('button', { name: 'I have an account' }));
  await expect(page.getByRole('heading', { name: 'Welcome back' })).toBeFocused();
  await page.getByRole('textbox', { name: 'Phone / e-mail' }).fill('12 345 6001');
  await page.getByRole('textbox', { name: 'Password' }).fill('sing-a-song');
  await press(button("Let's go"));
  // The attempt to sign in is answered by an alert. Closing it must return the focus to the button
  // that was pressed, not to the top of the page.
  await press(button('OK'));
  await expect(button("Let's go")).toBeFocused();

  await services.steer('/queue', { outlet: 'MA101', slots: [{ singers: ['my-12'] }] });
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  await press(button('SVIP ranking'));
  await expect(page.getByRole('heading', { name: 'SVIP ranking' })).toBeFocused();
  // Whom a page is about can come later than the page.
  await services.hold('GET /account/v1/user/*');
  await services.hold('POST /api/getProfile');
  await press(page.getByRole('button', { name: 'Marcus Goh' }));
  // While the name is held back there is no heading to focus, so the page itself takes the focus
  // and hands it on once the name arrives.
  await expect(page.locator('app-chat-profile')).toBeFocused();
  await services.release();
  await expect(page.getByRole('heading', { name: 'Marcus Goh' })).toBeFocused();
  await press(button('Back'));
  await press(button('Back'));
  // Two pages were opened one over the other, so after two steps back the focus is on the button
  // that opened the first.
  await expect(button('SVIP ranking')).toBeFocused();
  // The sheet has one, too.
  const wish = button('Make a wish').first();
  await press(wish);
  await press(button('Close'));
  await expect(wish).toBeFocused();
});

test('whoever uses a finger sees nothing of it, also after typing', async ({ page }) => {
  await services.steer('/night', { still: true });
  await services.steer('/queue', { outlet: 'MA101', slots: [{ singers: ['my-12'] }] });
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  const sing = page.getByRole('button', { name: 'SING', exact: true });
  await sing.tap();
  await look(page, 'moon');
  await goBack(page);
  await expect(sing).toBeFocused();
  // The button does hold the focus, as the line before shows, but no outline may be drawn after a
  // tap.
  await expect(sing).toHaveCSS('outline-style', 'none');

  // Half of it is above the screen.
  const wish = page.getByRole('button', { name: 'Make a wish' });
  const top = () => wish.evaluate((button) => button.getBoundingClientRect().top);
  await wish.evaluate((button) => {
    const scroller = button.closest('ion-content')!.shadowRoot!.querySelector('[part=scroll]')!;
    // Scrolls until the lower edge of the button is 20 pixels below the top of the window. With
    // the edge at 300, that means 280 pixels further.
    scroller.scrollTop += button.getBoundingClientRect().bottom - 20;
  });
  const before = await top();
  await wish.tap({ position: { x: 20, y: 40 } });
  await page.getByRole('button', { name: 'Close' }).tap();
  await expect(wish).toBeFocused();
  // Giving the focus back must not scroll. By default, focusing an element brings it into view,
  // which would change its distance from the top.
  expect(await top()).toBe(before);
});
