/*
 * Checks the rules of guilds through requests by several users: who may hand out roles, who gets
 * in and who is paid a reward. Users act in turn, and a refusal is often tried before the step
 * that allows the same call. The services start once, but their state is reset before each test,
 * because tests change roles and membership.
 */
import assert from 'node:assert/strict';
import { after, before, beforeEach, test } from 'node:test';
import { startServices } from './services.ts';
import { Phone, testPort } from './testing.ts';

const phone = new Phone(testPort);
let services: Awaited<ReturnType<typeof startServices>>;

before(async () => {
  services = await startServices(testPort);
});
after(() => services.stop());
beforeEach(() => phone.ask(0, '/__control/reset'));

const home = 71;

type Asking = Awaited<ReturnType<typeof phone.as>>;
/**
 * The role sits in a JSON text inside the data; a user without one gives undefined rather than a
 * parsing error.
 */
const roleOf = async (ask: Asking) =>
  JSON.parse((await ask('/user/getUserInfo')).data.guild_authority ?? '{}').name;

test('only the Guild Master gives out roles, and is a Member after handing the guild over', async () => {
  const master = await phone.as('cn-01');
  const deputy = await phone.as('cn-03');
  const promote = { no: home, role: 'Guild Master', userid: 'cn-03' };
  assert.equal((await deputy('/user/GuildUpdateRole', promote)).success, 0);
  // Naming oneself succeeds but changes nothing, as the next check shows.
  assert.equal((await master('/user/GuildUpdateRole', { ...promote, userid: 'cn-01' })).success, 1);
  assert.equal(await roleOf(master), 'Guild Master');
  assert.equal((await master('/user/GuildUpdateRole', promote)).success, 1);
  // One call changes both sides: the old master drops to Member as the deputy rises.
  assert.deepEqual([await roleOf(master), await roleOf(deputy)], ['Member', 'Guild Master']);
  // The former master has lost the right to remove members too.
  assert.equal((await master('/user/removeGuild', { guildid: home, userid: 'cn-04' })).success, 0);
});

test('a guild takes whom it has invited or accepted, and its chat is for them alone', async () => {
  const [invited, stranger, member] = [
    await phone.as('cn-02'),
    await phone.as('cn-05'),
    await phone.as('cn-04'),
  ];
  const say = { chattype: 'guild', guildId: String(home), msg: '大家好', type: 'text', date: 1 };
  // An invitation alone does not open the chat; the same message passes once the user has entered.
  assert.equal((await invited('/user/newPublicMessage', say)).success, 0);
  assert.equal((await stranger('/user/directEnterGuild', { guildid: home })).success, 0);
  assert.equal((await stranger('/user/requestJoinGuild', { guildid: 75 })).success, 0);
  assert.equal((await invited('/user/directEnterGuild', { guildid: home })).success, 1);
  assert.equal((await invited('/user/newPublicMessage', say)).success, 1);

  assert.equal((await stranger('/user/requestJoinGuild', { guildid: home })).success, 1);
  const { data } = await member('/user/getGuildRequestList', { no: home });
  const { no } = data.find(({ name }: { name: string }) => name === '何雨桐');
  // This user can read the requests but not accept them; the Guild Master can.
  assert.equal((await member('/user/guildAcceptRequest', { no })).success, 0);
  assert.equal((await (await phone.as('cn-01'))('/user/guildAcceptRequest', { no })).success, 1);
  assert.equal(await roleOf(stranger), 'Member');
});

test('the next gift of the Guild Master lifts guild and member, and the chest of it pays once', async () => {
  const master = await phone.as('cn-01');
  await phone.ask(0, '/__control/night', { body: { still: true } });
  const queue = { outlet: 'china-1', slots: [{ singers: ['cn-07'] }] };
  const { keys } = (await phone.ask(0, '/__control/queue', { body: queue })).body;
  const gift = { key: 'rose', song_key: keys[0], receiveruids: ['cn-07'], kc: 1, location: 'china-1' };
  assert.equal((await master('/user/sendGift', gift)).success, true);
  const { data } = await master('/user/guildUserDetail', { userid: 'cn-01' });
  assert.equal(data.score_level_current, 3);
  assert.equal((await master('/user/getGuildByNo', { no: home })).data[0].level, 5);

  const points = async () => (await master('/user/getUserInfo')).data.kpoint_balance;
  const [reward] = (await master('/user/getGuildUserUnredeemReward', { guildid: home })).data;
  // Hides the imported before inside this test. It is read after the gift, so that only the reward
  // counts in the difference.
  const before = await points();
  // Another user's attempt must fail without using the reward up, since its owner redeems it next.
  assert.equal((await (await phone.as('cn-03'))('/user/redeemGuildBonus', { no: reward.no })).success, 0);
  assert.equal((await master('/user/redeemGuildBonus', { no: reward.no })).success, 1);
  assert.equal((await master('/user/redeemGuildBonus', { no: reward.no })).success, 0);
  // Three attempts, one payment: the balance rises by 200 once.
  assert.equal(await points(), before + 200);
});
