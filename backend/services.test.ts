/*
 * Drives the services over real ports, as phones do: by HTTP, by WebSocket and by Socket.IO. The
 * first number given to `phone.ask` or `phone.url` chooses the service: 0 the international
 * backend, 1 the China one, 2 accounts, 3 files and 4 the socket host. The services start once for
 * all tests. The reset after each test gives the next one a new world and no leftover orders,
 * while the ports stay open.
 */
import assert from 'node:assert/strict';
import { once } from 'node:events';
import { after, afterEach, before, test } from 'node:test';
import { io } from 'socket.io-client';
import { WebSocket } from 'ws';
import { startServices } from './services.ts';
import { Phone, testPort } from './testing.ts';

const phone = new Phone(testPort);
let services: Awaited<ReturnType<typeof startServices>>;

before(async () => {
  services = await startServices(testPort);
});
afterEach(() => phone.ask(0, '/__control/reset'));
after(() => services.stop());

test('a guest gets in, is met again, and becomes a full account', async () => {
  const guest = {
    username: 'device-1',
    password: 'device-1',
    is_guest: true,
    country_code: '65',
    detail: { firstName: 'Scarlet', gender: 'F' },
  };
  const register = () => phone.signed('POST', '/account/v1/register', { body: guest });
  const accountsOfDevice = async () =>
    (await phone.signed('GET', '/account/v1/verify?username=device-1')).body.data;
  assert.equal(await accountsOfDevice(), 0);
  assert.equal((await register()).body.status, 'SUCCESS');
  assert.equal(await accountsOfDevice(), 1);
  // The same body again: the account from the first call is in the way, and no second one is made.
  assert.equal((await register()).body.code, 10011);

  // A sign-in gives two tokens: `account` is for the account service and `app` for the application
  // backends. Neither is taken in place of the other.
  const { account, app } = await phone.signIn('device-1', 'device-1');
  const complete = () => phone.ask(0, '/user/userComplete', { token: app.access_token });
  const { success, phoneRegistered, userExists, userInfo } = (await complete()).body;
  assert.deepEqual([success, phoneRegistered, userExists], [1, 1, 1]);
  // The country code was sent as `65` and is read back as `+65`; the guest has no number yet.
  assert.deepEqual([userInfo.name, userInfo.phone_country, userInfo.phone_number], ['Scarlet', '+65', '']);
  assert.equal(userInfo.account, undefined, 'the password stays where it is');

  const binding = {
    mobileIsoCode: '65',
    mobileNumber: '+6581112222',
    password: 'a new password',
    dob: '1999-05-01',
  };
  // Sent twice with the same body: 400 while the number is unproven, 204 once the code has been
  // accepted.
  const bind = () =>
    phone.signed('PUT', '/account/v1/me/verify/guest', { body: binding, token: account.accessToken });
  assert.equal((await bind()).status, 400, 'the number is not proven yet');
  // `%2B` stands for the plus sign, since a bare `+` in a query is read as a space.
  const code = 'type=REGISTRATION&phoneNumber=%2B6581112222';
  const sent = await phone.signed('GET', `/account/v1/otp/token?${code}&method=SMS&challenge=null`);
  assert.equal(sent.body.data.expiresIn, 120);
  const verify = async (typed: string) =>
    (await phone.signed('POST', `/account/v1/otp/token?${code}&code=${typed}`)).body;
  // A wrong code comes first, to show that asking for a code is not enough to prove the number.
  assert.equal((await verify('54321')).code, 20001);
  assert.equal((await verify('12345')).status, 'SUCCESS');
  assert.equal((await bind()).status, 204);
  // The number is kept without its country code: `+6581112222` comes back as `81112222`.
  const { phone_number, kgem_balance } = (await complete()).body.userInfo;
  assert.deepEqual([phone_number, kgem_balance], ['81112222', 1000], 'the gems promised for it have come');
  // The device's name finds no account any more, because the guest now signs in with the number,
  // as the next line does.
  assert.equal(await accountsOfDevice(), 0);
  assert.ok((await phone.signIn('+6581112222', 'a new password')).app.access_token);
});

test('a new user of the China edition needs the code before the account', async () => {
  const number = { phone_number: '13800001111', phone_country: '+86' };
  const ask = async (path: string, body: object) =>
    (await phone.ask(1, path, { body: { ...number, ...body } })).body;
  assert.equal((await ask('/user/createNewUser', { name: '小渡' })).success, 0);
  assert.equal((await ask('/user/sendLoginCode', { type: 'sms' })).success, 1);
  // A wrong code leaves `userExists` out of the answer. The right one brings 0: the code is
  // accepted, but the number has no account yet.
  assert.equal((await ask('/user/loginAccountWithOtp', { pin_code: '00000' })).userExists, undefined);
  assert.equal((await ask('/user/loginAccountWithOtp', { pin_code: '12345' })).userExists, 0);
  // The path that answered `success: 0` above gives a token now that the code has been accepted.
  const { accessToken } = await ask('/user/createNewUser', {
    name: '小渡',
    dob: '2000-01-01',
    gender: 'Other',
  });
  const { body } = await phone.ask(1, '/user/userComplete', { token: accessToken });
  assert.deepEqual([body.phoneRegistered, body.userInfo.name], [1, '小渡']);
  // A token from the China backend is not accepted by the international one.
  assert.equal((await phone.ask(0, '/user/userComplete', { token: accessToken })).status, 401);
});

test('requests that are not what they claim are refused', async () => {
  const path = '/account/v1/me';
  const { account, app } = await phone.signIn('+60123456001');
  const token = account.accessToken;
  // Sent twice below. The row with the app token uses up the nonce, although it is refused with
  // 401, and the row after it then fails with 403 for the nonce.
  const used = phone.signature('GET', path);
  const longAgo = phone.signature('GET', path, undefined, Date.now() - 600_000);
  // `query` is not part of what was signed, so `?a` makes the address differ from the signature.
  const me = (more: object, query = '') => phone.ask(2, path + query, { method: 'GET', ...more });
  const complete = (more?: object) => phone.ask(0, '/user/userComplete', more);

  // The rows are requested one after another as written; the two that share `used` must keep their
  // order.
  const refusals = [
    ['an app backend without a token', await complete(), 401],
    ['an account token on an app backend', await complete({ token }), 401],
    ['no credentials at all', await me({}), 401],
    ['an app token on the account service', await me({ token: app.access_token, headers: used }), 401],
    ['a nonce used before', await me({ token, headers: used }), 403, 1],
    ['a token without a signature', await me({ token }), 403, 1],
    [
      'another address than the signed one',
      await me({ token, headers: phone.signature('GET', path) }, '?a'),
      403,
      1,
    ],
    ['a request of ten minutes ago', await me({ token, headers: longAgo }), 403, 1],
    ['an unknown path', await phone.ask(0, '/user/nothing', { token: app.access_token }), 404],
  ] as const;
  for (const [what, answer, status, code] of refusals) {
    // Rows without a fourth entry expect no `code` in the body, as `undefined` is compared
    // strictly here.
    assert.deepEqual([answer.status, answer.body.code], [status, code], what);
    assert.ok(answer.body.message, what);
  }
});

test('an expired access token is renewed with a refresh token, once', async () => {
  const { account } = await phone.signIn('+60123456001');
  const me = (token: string) => phone.signed('GET', '/account/v1/me', { token });
  // Sends the same refresh token at each call, so the second call brings one that is already
  // spent.
  const refresh = () => {
    const query = `grant_type=REFRESH_TOKEN&refresh_token=${account.refreshToken}`;
    return phone.signed('POST', `/account/v1/authentication?${query}`);
  };
  // Ends the access tokens given out so far but leaves the refresh token valid, which the renewal
  // below needs.
  await phone.ask(0, '/__control/tokens', { body: { expire: 'access' } });
  assert.equal((await me(account.accessToken)).status, 401);
  const renewed = (await refresh()).body.data;
  assert.equal((await me(renewed.accessToken)).body.data.firstName, 'Mei Lin');
  assert.equal((await refresh()).status, 401);

  // With a lifetime of -1 a new token has expired from the start, so the test need not wait.
  await phone.ask(0, '/__control/tokens', { body: { lifetimes: { access: -1 } } });
  const late = await phone.signed(
    'POST',
    '/account/v1/authentication?grant_type=PASSWORD&username=%2B60123456001&password=sing-along',
  );
  assert.equal((await me(late.body.data.accessToken)).status, 401, 'lifetimes can be set');
});

test('a deleted account ends its sign-ins', async () => {
  const { account } = await phone.signIn('+60123456002');
  const token = account.accessToken;
  assert.equal((await phone.signed('DELETE', '/account/v1/me', { token })).body.status, 'SUCCESS');
  // The token of a deleted account gets 403 with a code of its own, while an expired one gets 401.
  const { status, body } = await phone.signed('GET', '/account/v1/authorization', { token });
  assert.deepEqual([status, body.code], [403, 20003]);
});

test('a test can steer the answers', async () => {
  const path = '/user/getGeneralSettings';
  // An order counts for one request unless `times` says more, and orders are used up in turn: the
  // 500 first, then `success: 0`.
  const order = (then: object, times?: number) =>
    phone.ask(0, '/__control', { body: { match: `POST ${path}`, times, then } });

  await order({ status: 500, body: { message: 'No.' } });
  await order({ body: { success: 0 } });
  assert.equal((await phone.ask(0, path)).status, 500);
  assert.deepEqual((await phone.ask(0, path)).body, { success: 0 });
  // Gives the answer before it once more, so the third request hears `success: 0` too.
  await order({ repeat: true });
  assert.deepEqual((await phone.ask(0, path)).body, { success: 0 });
  // A dropped request gets no answer at all, so `ask` rejects; `times` is 2 for the two rejections
  // below.
  await order({ drop: true }, 2);
  await assert.rejects(phone.ask(0, path));
  await assert.rejects(phone.ask(0, path));
  await order({ delay: 200 });
  const start = performance.now();
  assert.equal((await phone.ask(0, path)).body.success, 1);
  // The 10 ms below the ordered delay leave room for the rounding of timers.
  assert.ok(performance.now() - start > 190);

  await order({ hold: true });
  let isAnswered = false;
  // Not awaited here, because the answer comes only after the release below.
  const held = phone.ask(0, path).then(() => (isAnswered = true));
  // A whole round trip on another path leaves time for the first answer to arrive if it were not
  // held.
  await phone.ask(0, '/user/checkVersioning');
  assert.equal(isAnswered, false);
  await phone.ask(0, '/__control/release');
  await held;

  // Set through the file host and read from the socket host, since the services share one
  // `Control`.
  await phone.ask(3, '/__control/country', { body: { country: 'CN' } });
  assert.equal((await phone.ask(4, '/api/getIP', { method: 'GET' })).body.country, 'CN');
  const received = (await phone.ask(0, '/__control/requests', { method: 'GET' })).body;
  // Spreading the record into the expected value leaves just `service`, `path` and `status` to be
  // compared.
  assert.deepEqual(received.at(-1), {
    ...received.at(-1),
    service: 'socket host',
    path: '/api/getIP',
    status: 200,
  });
  // Seven requests for `path`, the two dropped ones included, one for `checkVersioning` and one
  // for `getIP`; those to `/__control` are not counted.
  assert.equal(received.length, 9);
});

test('rooms get their frames and events, and only those', async () => {
  const socket = new WebSocket(phone.url(4, '').replace('http', 'ws'));
  const client = io(phone.url(0, ''));
  try {
    await Promise.all([once(socket, 'open'), new Promise<void>((resolve) => client.on('connect', resolve))]);
    // The id of the user who signs in below: `upsertuser` goes to the room named by the user's id.
    client.emit('joinRoom', 'my-05');
    const push = (body: object) => phone.ask(0, '/__control/push', { body });
    const frames: unknown[] = [];
    socket.on('message', (text) => frames.push(JSON.parse(String(text))));
    // None of these names a room. They must neither close the connection nor keep the later
    // messages from being handled.
    for (const text of ['no JSON', 'null', '{"action":"ping"}']) socket.send(text);
    for (const roomName of ['left', 'kept']) socket.send(JSON.stringify({ action: 'joinRoom', roomName }));
    socket.send(JSON.stringify({ action: 'leaveRoom', roomName: 'left' }));
    // The host reads in order, so its pong shows that the joins and the leave have been handled
    // before anything is pushed.
    socket.ping();
    await once(socket, 'pong');
    await push({ room: 'left', action: 'showmarks', data: 1 });
    await push({ room: 'kept', action: 'showmarks', data: 2, times: 2 });
    // The push to `left` went out first, so a frame from it would already be in `frames` and fail
    // the comparison.
    while (frames.length < 2) await once(socket, 'message');
    assert.deepEqual(
      frames,
      [2, 2].map((data) => ({ action: 'showmarks', data })),
    );

    const { account } = await phone.signIn('+60123456005');
    // Listens before the change is made, as an event that comes earlier would be missed.
    const event = new Promise<{ msg: { name: string } }>((resolve) => client.on('upsertuser', resolve));
    const body = { firstName: 'Kavi' };
    await phone.signed('PUT', '/account/v1/me', { token: account.accessToken, body });
    assert.equal((await event).msg.name, 'Kavi');
  } finally {
    socket.terminate();
    client.close();
  }
});

test('the app may ask from its own origin, with its own headers', async () => {
  const headers = { 'Access-Control-Request-Headers': 'authorization,xxx-kr-nonce' };
  // Browsers send this preflight without a token or signature, so it has to be answered before
  // those are checked.
  const answer = await phone.ask(2, '/account/v1/me', { method: 'OPTIONS', headers });
  assert.equal(answer.status, 204);
  assert.equal(answer.headers.get('Access-Control-Allow-Origin'), '*');
  assert.equal(answer.headers.get('Access-Control-Allow-Headers'), 'authorization,xxx-kr-nonce');
  // Scripts from another origin cannot read `Location` without this, and the address of a payment
  // page comes in it.
  assert.equal(answer.headers.get('Access-Control-Expose-Headers'), 'Location');
});

test('pictures are drawn, and uploads come back as they were sent', async () => {
  // The name in the address is an encoded `<script>`, which must not come back as a tag in the
  // picture.
  const drawn = await fetch(phone.url(3, '/pictures/outlet/%3Cscript%3E.svg'));
  assert.equal(drawn.headers.get('content-type'), 'image/svg+xml');
  assert.ok(!(await drawn.text()).includes('<script'));

  // These five bytes are no real PNG, and they come back unchanged all the same.
  const image = `data:image/png;base64,${Buffer.from('bytes').toString('base64')}`;
  const { body } = await phone.ask(3, '/dev/upload', { body: { image, folder: 'karvio', userid: '1' } });
  assert.equal(await (await fetch(body.imageURL)).text(), 'bytes');
  const page = { image: 'data:text/html;base64,PGI+' };
  assert.equal((await phone.ask(3, '/dev/upload', { body: page })).status, 400);
});

test('a taken port is named', async () => {
  // Four ports lower, the fifth service falls on `testPort`, where the international backend of
  // this run already listens. The four ports below it must be free.
  await assert.rejects(
    startServices(testPort - 4),
    new RegExp(`Port ${testPort}, for the socket host, is taken`),
  );
});
