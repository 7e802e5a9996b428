/*
 * Plays a battle against the boss from the guest's side, with the database written directly to
 * stand for the deposit, the start and the next challenge. The screen's counts and damage are
 * compared before and after leaving Home, then once more when a new challenge begins.
 */
import { expect, test } from './support/phone.ts';
import { services } from './support/services.ts';
import { openAtOutlet } from './support/signed-in.ts';

test('a guest fights the boss, and finds damage and attacks unchanged after leaving Home', async ({
  page,
}) => {
  await services.steer('/night', { still: true });
  const slots = [{ kind: 'taptitan' }, { singers: ['my-12'] }];
  // Keys come in the order of the slots, so the first is the game's and leads to its battle in the
  // database.
  const { keys } = await services.steer('/queue', { outlet: 'MA101', slots });
  const battle = `countries/malaysia/outlets/MA101/currentTaptitan/${keys[0]}`;
  await openAtOutlet(page, 'my-01', 'Riverside 12');

  const panel = page.locator('app-battle-panel');
  const skill = (name: string) => panel.getByRole('button', { name });
  await expect(panel.getByRole('button', { name: 'Scan the code' })).toBeVisible();
  // A deposit alone does not enable the skills; that takes the status written below.
  await services.write(`${battle}/participant/my-01`, { kgemDeposit: 50, team: 'red' });
  await expect(skill('Clap')).toBeDisabled();
  await services.write(`${battle}/status`, 'BATTLE');

  // 50 gems, at 20 each, are good for three.
  for (const left of [2, 1, 0]) {
    await skill('Encore').tap();
    await expect(skill('Encore')).toContainText(`×${left}`);
  }
  await expect(skill('Encore')).toBeDisabled();
  await skill('Clap').tap();
  await expect(skill('Clap')).toContainText('×4');
  const damage = await panel.locator('.score strong').innerText();
  // Three of Encore and one of Clap make four stored attacks.
  expect(Object.keys(Object(await services.read(`${battle}/battles`)))).toHaveLength(4);

  await page.locator('app-home-head .outlet').tap();
  await page.getByRole('button', { name: 'Riverside 12' }).first().tap();
  await expect(panel.locator('.score strong')).toHaveText(damage);
  await expect(skill('Encore')).toBeDisabled();

  // A higher count starts a new challenge: damage returns to 0 and the same 50 gems are good for
  // three again.
  await services.write(`${battle}/challengeCount`, 2);
  await expect(panel.locator('.score strong')).toHaveText('0');
  await expect(skill('Encore')).toContainText('×3');
});
