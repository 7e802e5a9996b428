/*
 * Checks what greets a guest on arrival: the introduction and the country's notice on a new phone,
 * and gifts that wait in the database. The second test writes the gifts while the app is open,
 * answers them on screen, and then reads the database to see that they are gone.
 */
import { expect, store, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openAtOutlet } from './support/signed-in.ts';

test('a new phone shows how the evening goes, then what the country has to say, once', async ({ page }) => {
  // Stored before the first load, so that the app starts with a session and a country. The country
  // comes last in the object and so wins over one in the session.
  await store(page, { ...(await services.sessionOf('sg-01')), k_country: 'singapore' });
  await page.goto('/');
  await page.locator('app-landing-modal .outlet').first().tap();
  await page.waitForURL('**/tabs/home');
  const lesson = page.getByRole('heading', { name: 'How the evening goes' });
  await expect(lesson).toBeVisible();
  await page.getByRole('button', { name: 'Next' }).tap();
  await page.getByRole('button', { name: 'Skip' }).tap();
  await page.getByRole('button', { name: '我同意' }).tap();
  await expect(lesson).toBeHidden();
  // Local storage holds strings, hence 'false' and not false.
  const known = await page.evaluate(() => [localStorage['kTutorial'], localStorage['kNotice']]);
  expect(known).toEqual(['false', 'false']);
});

test('a gift from another guest is thanked for, and the welcome gift is taken', async ({ page }) => {
  await openAtOutlet(page, 'my-01', 'Riverside 12');
  await services.write('users/my-01/bonuspoint/malaysia', 1088);
  const gift = { senderuid: 'my-02', sendername: 'Arif', amount: 520 };
  await services.write('users/my-01/gifting_p2p/1', gift);
  // Only the sender's name differs, which tells on screen which of the two gifts is being shown.
  await services.write('users/my-01/gifting_p2p/2', { ...gift, sendername: 'Joanne' });

  await expect(page.locator('app-welcome-gift')).toContainText('1,088 KG');
  await page.getByRole('button', { name: 'Claim' }).tap();
  await expect(page.locator('app-welcome-gift')).toBeHidden();
  // Polled, because the box may be hidden before the removal has reached the database.
  await expect.poll(() => services.read('users/my-01/bonuspoint/malaysia')).toBeNull();

  const notice = page.locator('app-gift-notice');
  await expect(notice).toContainText('Arif');
  // The first thanks meets a refusal and an alert; the notice must survive it, so that the second
  // tap can open the chat.
  await services.order('POST /api/createChatRoom', { body: { success: 0 } });
  await notice.getByRole('button', { name: 'Thank You' }).tap();
  await page.getByRole('alertdialog').getByRole('button').tap();
  await notice.getByRole('button', { name: 'Thank You' }).tap();
  await expect(page.getByRole('textbox')).toHaveValue('THANK YOU!');
  await page.goBack();
  await expect(notice).toContainText('Joanne');
  await notice.getByRole('button', { name: 'Close all' }).tap();
  await expect(notice).not.toContainText('Joanne');
  // Null means that the whole branch is gone, the gift that was thanked for included.
  await expect.poll(() => services.read('users/my-01/gifting_p2p')).toBeNull();
});
