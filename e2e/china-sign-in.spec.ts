/*
 * Takes a first-time guest through the Chinese sign-in in one pass, from the notice to the address
 * that carries their number and a friend's code. The friend's short id is worked out before the
 * browser starts, because the launch arguments build the camera picture from it. The same value is
 * later expected in the field the scan fills.
 */
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type Person, shortId } from '../backend/world/people/people.ts';
import { findBrowser } from '../tools/browser.mjs';
import { goBack } from './support/guest.ts';
import { expect, test } from './support/phone.ts';
import { qrCamera } from './support/qr-camera.ts';

const friend = shortId({ uid: 'cn-02' } as Person);

test.use({
  launchOptions: {
    executablePath: findBrowser(),
    args: qrCamera(join(tmpdir(), 'friend.y4m'), friend),
  },
  permissions: ['camera'],
});

test('a new guest agrees to the notice, proves their number and scans the code of a friend', async ({
  page,
}) => {
  await page.addInitScript(() => {
    localStorage.setItem('currentRegion', '中国版');
    localStorage.setItem('language', 'Chinese');
    localStorage.setItem('language_user_selected', 'Chinese');
  });
  await page.goto('/china-login');
  const tap = (name: string) => page.getByRole('button', { name, exact: true }).click();

  await tap('不同意');
  await tap('查看协议');
  await tap('同意');
  await page.getByRole('button', { name: '选择国家或地区' }).click();
  await page.getByRole('searchbox').fill('+86');
  await tap('CN 中国 +86');
  await page.getByRole('checkbox').check();
  await page.getByLabel('手机号').fill('139 0000 1111');
  await tap('确认');
  await page.getByLabel('验证码').waitFor();
  // Nothing is typed again after this step back: number and tick must survive it, or Confirm would
  // not lead to the code field a second time.
  await goBack(page);
  await tap('确认');
  await page.getByLabel('验证码').fill('12345');

  await tap('扫一扫');
  await expect(page.getByLabel('输入推荐码')).toHaveValue(friend);
  await tap('下一步');
  await expect(page).toHaveURL(/china-signup\?.*phone_number=13900001111&referralid=/);
});
