/*
 * Drives the running services as several signed-in people and checks who may do what with chats,
 * paid sessions and chests. The services start once; after each test a reset is asked for, so that
 * no test builds on the messages, payments or opened chests of another.
 */
import assert from 'node:assert/strict';
import { after, afterEach, before, test } from 'node:test';
import { startServices } from './services.ts';
import { Phone, testPort } from './testing.ts';

const phone = new Phone(testPort);
let services: Awaited<ReturnType<typeof startServices>>;

before(async () => {
  services = await startServices(testPort);
  await phone.ask(0, '/__control/answers', { body: { answer: 'none' } });
});
afterEach(async () => {
  await phone.ask(0, '/__control/reset');
  // The order is kept on the backend's `answers`, and a new backend brings its own, so it has to
  // be given again.
  await phone.ask(0, '/__control/answers', { body: { answer: 'none' } });
});
after(() => services.stop());

test('a conversation belongs to its two, and a message to whoever is signed in', async () => {
  const [mei, arif, kavitha] = await Promise.all(['my-01', 'my-02', 'my-05'].map((uid) => phone.as(uid)));
  const { chat_id } = await mei('/api/createChatRoom', { receiver: 'my-02' });
  // `sendby` names my-05 although my-01 sends it; the stored message must carry the uid of the
  // sign-in.
  const message = { chatid: chat_id, sendby: 'my-05', msg: 'hello', date: 5 };
  assert.equal((await mei('/user/newChat', message)).message, 'Ok');
  // A browser may send it twice when a connection breaks.
  assert.equal((await mei('/user/newChat', message)).message, 'Ok');
  // Both sends were answered with Ok, yet the list below may hold the message just once.
  const { data } = await arif('/user/selectUserChat?offset=0', { chat_id });
  const heard = data.filter(({ msg }: { msg: string }) => msg === 'hello');
  assert.deepEqual(
    heard.map(({ sendby }: { sendby: string }) => sendby),
    ['my-01'],
  );
  assert.equal((await kavitha('/user/selectUserChat?offset=0', { chat_id })).success, 0);
  assert.notEqual((await kavitha('/user/newChat', message)).message, 'Ok');

  await arif('/api/updatechatpin', { chatid: chat_id, pin: false, mute: false, block: true });
  // The new date makes this a different message, so it is not taken for a repeat of the first.
  assert.notEqual((await mei('/user/newChat', { ...message, date: 6 })).message, 'Ok');
});

test('a session is paid once, by the customer, and begins with the scan of the coach’s code', async () => {
  const [mei, coach] = await Promise.all(['my-01', 'my-05'].map((uid) => phone.as(uid)));
  const path = '/updateAngelsAgreementDeductKgemFirst';
  const gems = async () => (await mei('/user/userComplete')).userInfo.kgem_balance;
  const offer = { receiver: 'my-01', location: 'MA101', time: Date.now() + 60_000 };
  // A price below zero would pay the customer, so the offer itself must fail.
  assert.equal((await coach('/angelsInvite', { ...offer, askingPrice: -50 })).success, 0);
  const { appointment_id: appointmentId } = await coach('/angelsInvite', { ...offer, askingPrice: 200 });
  const before = await gems();
  const accept = { appointmentId, agreementType: 'user', status: 'accepted' };
  // The coach made the offer and cannot accept it in the customer's place.
  assert.equal((await coach(path, accept)).success, 0);
  const scan = { ...accept, agreementType: 'angel', scanQr: 'true' };
  // The scan comes too early here; the same request succeeds at the end, once the session is paid.
  assert.equal((await mei(path, scan)).success, 0);
  assert.equal((await mei(path, accept)).success, 1);
  // A repeated acceptance succeeds but costs nothing more: the balance drops by 200, not 400.
  assert.equal((await mei(path, accept)).success, 1);
  assert.equal(await gems(), before - 200);
  assert.equal((await mei(path, scan)).success, 1);
});

test('only the gifter opens a chest without a scan, and only after the two have met', async () => {
  const mei = await phone.as('my-01');
  const { data } = await mei('/user/getFriendship');
  // `got` is the chest that my-10 gave to my-01, and `given` the one from my-01 itself.
  const [got, given] = ['my-10', 'my-01'].map((from) =>
    data.find(({ sendby }: { sendby: string }) => sendby === from),
  );
  const redeem = (chest: { id: number }) => mei('/user/redeemGifterFriendship', { friendship_id: chest.id });
  assert.equal((await redeem(got)).success, 0);
  // Here my-01 is the gifter, but the two have not met yet.
  assert.equal((await redeem(given)).success, 0);
  // The chest just refused opens by the other path, and the second try shows that it does so once.
  assert.equal((await mei('/user/redeemFriendship', { friendship_id: given.id })).success, 1);
  assert.equal((await mei('/user/redeemFriendship', { friendship_id: given.id })).success, 0);
});
