/*
 * Drives the running services from outside, over HTTP and a WebSocket, and checks what guests of
 * both editions are answered and charged. One set of services is started before the first test and
 * shared by the rest, so the reset after each test keeps bookings and spent gems out of the next
 * one. A test sets its scene through the control paths, acts as a signed-in guest, and then
 * compares answers, balances or the tree with what it expects.
 */
import assert from 'node:assert/strict';
import { once } from 'node:events';
import { after, afterEach, before, test } from 'node:test';
import { setTimeout as wait } from 'node:timers/promises';
import { WebSocket } from 'ws';
import { startServices } from './services.ts';
import { Phone, testPort } from './testing.ts';

const phone = new Phone(testPort);
const location = 'MA101';
const queuePath = `countries/malaysia/outlets/${location}/SongList`;
let services: Awaited<ReturnType<typeof startServices>>;

before(async () => {
  services = await startServices(testPort);
});
afterEach(() => phone.ask(0, '/__control/reset'));
after(() => services.stop());

const control = async (path: string, body: object) =>
  (await phone.ask(0, `/__control/${path}`, { body })).body;
const write = (path: string, value: unknown) => control('push', { path, value });
const read = async (path: string) =>
  (await phone.ask(0, `/__control/tree?path=${path}`, { method: 'GET' })).body.value;

/**
 * Looks up to 100 times with 20 ms in between, so it gives up after about two seconds plus the
 * time of the looks themselves. A falsy result means "not yet"; a `look` whose real answer is 0 or
 * an empty string would never end well.
 */
async function until<T>(look: () => Promise<T | undefined | false | null>): Promise<T> {
  for (let tries = 0; tries < 100; tries++) {
    const seen = await look();
    if (seen) return seen;
    await wait(20);
  }
  throw new Error('It has not happened.');
}

async function signIn(uid: string) {
  const ask = await phone.as(uid);
  const book = (path: string, details: object) => {
    // The details come last and win over the defaults. One that is set to undefined wins too, and
    // `JSON.stringify` then drops it: `song_name: undefined` sends a booking without a song name.
    const songdetails = {
      location,
      song: '/English/Somebody-Something.mp4',
      song_name: 'Something',
      ...details,
    };
    return ask(path, { songdetails });
  };
  const gems = async () => (await ask('/user/userComplete')).userInfo.kgem_balance as number;
  return { ask, book, gems };
}

test('a booking is charged once when it is repeated, and refunded when it is cancelled', async () => {
  const guest = await signIn('my-01');
  const before = await guest.gems();
  const first = await guest.book('/user/newSong', {});
  const second = await guest.book('/user/newSong', {});
  // The second answer has to equal the first as a whole, slot key included, so the repeat has made
  // no second slot. With one charge of 20 the balance is 20 lower, not 40.
  assert.deepEqual([first.success, second], [true, first]);
  assert.equal(await guest.gems(), before - 20);
  const cancel = { location, firebase_key: first.data };
  assert.equal((await guest.ask('/user/cancelSongQueueing', cancel)).success, 1);
  assert.equal(await guest.gems(), before);
  assert.equal((await guest.ask('/user/cancelSongQueueing', cancel)).success, 0);
  assert.equal(await guest.gems(), before, 'the gems come back once');
});

test('what a guest cannot pay or no longer get is refused, and costs nothing', async () => {
  const rich = await signIn('my-01');
  const poor = await signIn('my-02');
  const { keys } = await control('queue', {
    outlet: location,
    slots: [{ singers: ['my-12'] }, { kind: 'express' }],
  });
  // The keys come back in the order of the slots, so the second one belongs to the express slot.
  const [, key] = keys;
  const before = await poor.gems();
  assert.equal((await poor.book('/user/newSong', {})).nomoney, true);
  assert.equal((await rich.book('/user/newSong', { amount: 10 })).success, false, 'dearer than it was shown');

  // The booking for nothing works once. The next one names another song, so that it counts as a
  // new wish and not as a repeat of the first.
  const byPass = { amount: 0, gslotuid: 'my-01' };
  assert.equal((await rich.book('/user/bookGSlot', byPass)).success, true);
  assert.equal((await rich.book('/user/bookGSlot', { ...byPass, song: '/other.mp4' })).finished, true);

  // Both requests are under way at the same time and either may win. The answers are therefore
  // sorted before they are compared, and the winner is looked up afterwards.
  const both = await Promise.all([
    poor.book('/user/grabSeatByTicket', { key }),
    rich.book('/user/grabSeatByTicket', { key }),
  ]);
  assert.deepEqual(both.map(({ success }) => success).toSorted(), [false, true], 'one slot has one singer');
  const winner = both[0].success ? poor : rich;
  // The first express slot is taken now, so a fresh queue is needed. The winner has used up the
  // ticket on it and is told the price of 88 instead of being charged.
  const [, again] = (
    await control('queue', { outlet: location, slots: [{ singers: ['my-12'] }, { kind: 'express' }] })
  ).keys;
  const { noticket, amount } = await winner.book('/user/grabSeatByTicket', { key: again });
  assert.deepEqual([noticket, amount], [true, 88]);
  // This holds whether `poor` won the slot or not, because a ticket and a refusal both leave the
  // gems alone.
  assert.equal(await poor.gems(), before);
});

test('the China edition books every kind of slot, and names it as its pages do', async () => {
  const guest = await signIn('cn-01');
  const { keys } = await control('queue', {
    outlet: 'china-1',
    slots: [{ singers: ['cn-12'] }, { kind: 'express' }, { kind: 'challenge' }, { kind: 'dj' }],
  });
  const [, express, challenge, dj] = keys;
  // Each row has the path, the details of the booking and the gems it should cost. The passes and
  // the ticket cost 0.
  const bookings = [
    ['/user/bookSong', { type: 'singing', slot: 'duet', singeruid2: 'cn-13' }, 20],
    ['/user/bookSong', { type: 'singing_pass', slot: 'single', singeruid2: 'cn-13' }, 0],
    [
      '/user/grabSong',
      { type: 'express_pass', slot: 'single', key: express, express_pass_method: 'ticket' },
      0,
    ],
    ['/user/grabSong', { type: 'challenge', slot: 'single', key: challenge }, 188],
    ['/user/grabSong', { type: 'djsong', slot: 'single', key: dj }, 120],
    ['/user/bookGSlotSong', { type: 'gslot', slot: 'single', uid: 'cn-14' }, 100],
  ] as const;
  // The bookings run one after the other, since each price is the difference between two balances
  // and parallel bookings would blur it.
  for (const [path, details, price] of bookings) {
    const before = await guest.gems();
    // The type makes the song unique within the list, which is how the entry is found again below.
    const song = `/Mandarin/${details.type}.mp4`;
    assert.equal(
      (await guest.ask(path, { location: 'china-1', song, ...details })).success,
      true,
      details.type,
    );
    assert.equal(await guest.gems(), before - price, details.type);
    const { data } = await guest.ask('/user/getCurrentSongList', { location: 'china-1' });
    const entry = data.find((one: { song: string }) => one.song === song);
    assert.deepEqual([entry.type, entry.slot], [details.type, details.slot]);
    // A `gslot` is sung by the person it was booked for, a duet by the guest and the partner. The
    // `singing_pass` row sends `singeruid2` with a single slot, and still only cn-01 may be
    // listed.
    const singers =
      details.type === 'gslot' ? ['cn-14'] : details.slot === 'duet' ? ['cn-01', 'cn-13'] : ['cn-01'];
    assert.deepEqual(entry.uids, singers, details.type);
  }
});

test('the people of the house agree to duets, unless they are shy or told otherwise', async () => {
  await control('answers', { after: 10 });
  const invite = (uid: string, date: number) =>
    write(`users/${uid}/invitations/my-01`, { uid: 'my-01', status: 'pending', date });
  const answer = (uid: string) =>
    until(async () => {
      // Gives false while the invitation is pending and something falsy when there is no status
      // yet, so `until` goes on looking in both cases.
      const status = await read(`users/${uid}/invitations/my-01/status`);
      return status !== 'pending' && status;
    });
  await invite('my-12', 1);
  assert.equal(await answer('my-12'), 'approve');
  await invite('my-07', 1);
  assert.equal(await answer('my-07'), 'reject');

  const guest = await signIn('cn-01');
  // The room to listen in carries the id of the invitation, so the socket can join only after
  // inviting. The longer delay keeps the answer from being sent before that.
  await control('answers', { answer: 'no', after: 1500 });
  const socket = new WebSocket(phone.url(4, '').replace('http', 'ws'));
  await once(socket, 'open');
  const { id } = await guest.ask('/user/duetInvitation', { userid: 'cn-12', song: '/a.mp4' });
  socket.send(JSON.stringify({ action: 'joinRoom', roomName: `invitationstatus${id}` }));
  // Without the signal, a frame that never comes would leave the test hanging; this way the wait
  // fails after 20 seconds.
  const [frame] = await once(socket, 'message', { signal: AbortSignal.timeout(20_000) });
  socket.terminate();
  assert.deepEqual(JSON.parse(String(frame)), { action: 'invitationstatus', data: 'rejected' });
});

test('a slot that is given away has a new singer, and nothing stays behind', async () => {
  const giver = await signIn('my-01');
  const receiver = await signIn('my-02');
  await control('answers', { answer: 'none' });
  const { data: slotId } = await giver.book('/user/newSong', { song: '/English/Given-Away.mp4' });
  // An offer stands in three places: on the slot, with the receiver and with the giver. The test
  // writes all three itself, and they have to agree on the slot and the two guests.
  await write(`${queuePath}/${slotId}/transfer`, { ori_uid: 'my-01', transfer_status: 'pending' });
  await write('users/my-02/invitation_slot/my-01', { uid: 'my-01', slotId, status: 'pending', date: 1 });
  await write('users/my-01/pending_slot/my-02', { slotId, status: 'pending', date: 1 });

  const before = await receiver.gems();
  // With an offer open, a booking without a song name and for 0 gems takes over the offered slot,
  // so the answer carries the key of the giver's slot and not a new one.
  const taken = await receiver.book('/user/newSong', { song_name: undefined, amount: 0 });
  assert.deepEqual(taken, { success: true, data: slotId });
  assert.equal(await receiver.gems(), before);
  const { singeruid, transfer } = await read(`${queuePath}/${slotId}`);
  assert.deepEqual([singeruid, transfer], ['my-02', undefined]);
  assert.equal(await read('users/my-02/invitation_slot'), null);
  assert.equal(await read('users/my-01/pending_slot/my-02/status'), 'accepted');
  // The same kind of booking as before, but the invitation has been used up, so nothing justifies
  // the price of 0 any more.
  const late = await receiver.book('/user/newSong', { song: '/b.mp4', song_name: undefined, amount: 0 });
  assert.equal(late.success, false, 'the offer is gone, and a song is not free');
});

test('a reset forgets what the guests have done', async () => {
  const guest = await signIn('cn-01');
  const holdings = async () => {
    const { data, express_pass, singing_pass } = await guest.ask('/user/getUserInfo');
    const { data: themes } = await guest.ask('/user/getTheme');
    const { data: missions } = await guest.ask('/user/getUsersReferralMission');
    const { currentTable } = await guest.ask('/user/getTables', { location: 'china-1' });
    return { gems: data.kgem_balance, express_pass, singing_pass, themes, missions, currentTable };
  };
  const before = await holdings();
  const song = { location: 'china-1', song: '/a.mp4', type: 'singing_pass', slot: 'single' };
  await guest.ask('/user/bookSong', song);
  await guest.ask('/user/buyTheme', { id: 2 });
  await guest.ask('/user/ReferralRedeemReferralReward', { no: 1 });
  await guest.ask('/user/updateTableNumber', { tablenumber: '9 号桌' });
  const after = Object.entries(await holdings());
  // Each of these must have changed first, or the comparison after the reset would prove nothing
  // about it. `express_pass` is exempt here, yet it too has to match at the end.
  for (const [name, value] of after.filter(([name]) => name !== 'express_pass'))
    assert.notDeepEqual(value, before[name as keyof typeof before], name);
  await control('reset', {});
  // The guest asks with the token from before the reset, so this also shows that a reset signs
  // nobody out.
  assert.deepEqual(await holdings(), before);
});

test('money is counted here, whatever a phone says', async () => {
  const guest = await signIn('my-01');
  const before = await guest.gems();
  // The signed paths take the token of the account, while `guest` holds the one of the app; both
  // belong to the same person and the same gems.
  const { account } = await phone.signIn('my-01@karvio.example');
  const ask = (method: string, path: string, body?: object) =>
    phone.signed(method, path, { token: account.accessToken, body });

  const { keys } = await control('queue', { outlet: location, slots: [{ kind: 'taptitan' }] });
  // Joining twice is answered with 204 both times, but only the first takes the deposit of 100.
  for (const _ of ['scanned', 'scanned again'])
    assert.equal((await ask('GET', `/core/v2/event/game/${keys[0]}/join`)).status, 204);
  assert.equal(await guest.gems(), before - 100, 'one deposit');

  const wish = { outletCode: location, messageType: 'WISHES', messagePayload: 'Encore!', amount: 1 };
  assert.equal((await ask('POST', '/core/v1/message/send', wish)).body.code, 30011);

  // The amount is in hundredths: 1000 are 10 ringgit, which bring 100 gems. The absurd rate sent
  // along must not matter. The balance is back at its start only if the deposit was taken once,
  // the refused wish cost nothing and the top-up was counted in full.
  const topUp = { countryKey: 'malaysia', currencyRate: 0.0001, transAmount: 1000 };
  await ask('POST', '/gateway/v1/transaction/topup/instant/payment_intents', topUp);
  assert.equal(await guest.gems(), before, '10 ringgit are 100 K GEM');
});
