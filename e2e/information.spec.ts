/*
 * Tests the pages around a guest's account: promo codes, delivery addresses, the tutorial and a
 * news article. Each test signs in first and then goes straight to the page by its path. The first
 * two work through a form, including an entry that is refused, and check what is left on the page
 * afterwards; the last one checks where the tutorial and a link with an id lead.
 */
import { expect, test } from './support/phone.ts';
import { openAtOutlet, openSignedIn } from './support/signed-in.ts';

test('a promo code works once, and a wrong one stays to be mended', async ({ page }) => {
  await openSignedIn(page, 'my-01');
  await page.goto('/code-enter');
  const code = page.getByPlaceholder('Enter your code');
  // `fill` replaces the whole content of the field, so a code left from the try before need not be
  // cleared.
  const redeem = async (text: string) => {
    await code.fill(text);
    await page.getByRole('button', { name: 'Redeem' }).tap();
  };

  await redeem('ANCORE');
  const dialog = page.getByRole('alertdialog');
  await expect(dialog).toContainText('Invalid Code');
  await dialog.getByRole('button', { name: 'OK' }).tap();
  // The refused code stays in the field, so the guest can correct one letter instead of typing it
  // all again.
  await expect(code).toHaveValue('ANCORE');

  await redeem('ENCORE');
  await page.getByRole('button', { name: 'Tap to open' }).tap();
  await expect(page.getByRole('list', { name: 'Rewards' })).toContainText('Welcome drink');
  await page.getByRole('button', { name: 'Close' }).tap();

  await redeem('ENCORE');
  await expect(dialog).toContainText('This code has been used up.');
});

test('delivery addresses are added, chosen and deleted, and zeros stay', async ({ page }) => {
  await openSignedIn(page, 'my-01');
  await page.goto('/address-list');
  const entries = page.getByRole('article');
  // The guest starts with one address. The counts at the end rely on it, as the added one must be
  // gone again.
  await expect(entries).toHaveCount(1);

  await page.getByRole('button', { name: 'Add an address' }).tap();
  await page.getByLabel("Recipient's name").fill('Joanne Tan');
  await page.getByLabel("Recipient's phone number").fill('+60 12 345 6003');
  // Begins with a zero on purpose: handled as a number, 02600 would become 2600, and the filter
  // for "3 Jalan Arau, 02600, Perlis" below would find nothing.
  await page.getByLabel('Postcode').fill('02600');
  await page.getByLabel('Address', { exact: true }).fill('3 Jalan Arau');
  // Sent without a state, so the form must refuse and say what is missing. What was already filled
  // in has to stay, because the test adds the state alone before it sends the form again.
  await page.getByRole('button', { name: 'Add address' }).tap();
  await expect(page.getByText('Enter the state')).toBeVisible();
  await page.getByLabel('State').fill('Perlis');
  await page.getByRole('button', { name: 'Add address' }).tap();

  const added = entries.filter({ hasText: '3 Jalan Arau, 02600, Perlis' });
  await added.getByRole('button', { name: 'Make default' }).tap();
  await expect(added).toContainText('Default address');
  // Being the default moves from one address to the other; two defaults at once would fail here.
  await expect(entries.filter({ hasText: 'Mei Lin' })).not.toContainText('Default address');

  await added.getByRole('button').first().tap();
  await page.getByRole('button', { name: 'Delete address' }).tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete address' }).tap();
  await expect(entries).toHaveCount(1);
  // Loading the page again shows that the address was deleted in the backend too, and not just
  // taken off the list on the screen.
  await page.reload();
  await expect(entries).toHaveCount(1);
});

test('the tutorial leads from film to film, and an article stands where its advertisement says', async ({
  page,
}) => {
  await openAtOutlet(page, 'cn-01', '月光里');
  await page.goto('/china-tutorial');
  await page.getByRole('button', { name: 'Next' }).tap();
  // Being visible is not enough for Playwright here: text that is scrolled out of sight counts as
  // visible too. This asks that the film has really moved into view.
  await expect(page.getByText('Send gifts to cheer', { exact: false })).toBeInViewport();
  await page.getByRole('button', { name: 'Next' }).tap();
  await page.getByRole('button', { name: 'Start singing' }).tap();
  await expect(page).toHaveURL(/china-tabs\/china-profile/);

  await page.goto('/china-news-inner-html?id=duet-night');
  await expect(page.getByRole('heading', { name: '每周四，合唱之夜' })).toBeVisible();
});
