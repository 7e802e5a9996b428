/*
 * Checks, against services started on the test port, what a gift costs a guest and what happens
 * when its song is over. Each test sets the stage through control paths, then acts as a guest and
 * compares balances read back from the service. The services start once and are shared by both
 * tests.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startServices } from './services.ts';
import { Phone, testPort } from './testing.ts';

const phone = new Phone(testPort);
let services: Awaited<ReturnType<typeof startServices>>;

before(async () => {
  services = await startServices(testPort);
});
after(() => services.stop());

/** A guest of the China edition at an outlet with these on stage, one after the other. */
async function arrive(...singers: string[]) {
  const steer = (path: string, body: object) => phone.ask(0, `/__control/${path}`, { body });
  await steer('night', { still: true });
  // One slot per singer; without singers the list of slots is empty.
  const slots = singers.map((singer) => ({ singers: [singer] }));
  const { keys } = (await steer('queue', { outlet: 'china-1', slots })).body;
  const guest = await phone.as('cn-01');
  const ask = (path: string, body: object = {}) => guest(path, { location: 'china-1', ...body });
  const give = (gift: string, song_key: string) =>
    ask('/user/sendGift', { key: gift, song_key, receiveruids: [singers[0]], kc: 1 });
  const gems = async () => (await ask('/user/getUserInfo')).data.kgem_balance as number;
  return { keys, ask, give, gems };
}

test('a gift costs what the catalogue says, and reaches whoever sings by then', async () => {
  const { keys, ask, give, gems } = await arrive('cn-07', 'cn-04');
  // Later balances are compared with this one, so the test does not depend on the opening sum.
  const held = await gems();
  assert.deepEqual(await give('crown', keys[0]), { success: true });
  assert.equal(await gems(), held - 520);
  const { gifters } = (await ask('/user/getCurrentSong')).data;
  assert.ok(
    gifters.find(({ uid, total }: { uid: string; total: number }) => uid === 'cn-01' && total === 520),
  );

  // The key matches no song, yet the gift is charged and the reply names the song now on stage.
  // The rose costs 10: 520 + 10 = 530.
  const late = await give('rose', 'a song that is over');
  assert.equal(late.newsong, 1);
  assert.equal(late.newKey, keys[0]);
  assert.equal(await gems(), held - 530);
  assert.equal((await give('palace of gold', keys[0])).success, false);
});

test('nobody pays for a gift to an empty stage', async () => {
  const { give, gems } = await arrive();
  const held = await gems();
  // With no song to pass the gift on to, newKey is empty and the balance stays.
  assert.deepEqual(await give('rose', 'a song that is over'), { success: 0, newsong: 1, newKey: '' });
  assert.equal(await gems(), held);
});
