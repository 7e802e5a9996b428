/*
 * Runs the live-events server and talks to it with a STOMP client over SockJS. `connect` opens a
 * new client for a test, and `settled` waits for a round trip, so that nobody has to sleep before
 * looking at what has arrived. The tests share one server, which stops at the end, while the
 * client is deactivated after each test.
 */
import assert from 'node:assert/strict';
import { createDecipheriv } from 'node:crypto';
import { after, afterEach, before, test } from 'node:test';
import { Client, type StompConfig } from '@stomp/stompjs';
import SockJS from 'sockjs-client';
import { type LiveEvents, startLiveEvents } from './server.ts';

const frameKey = 'local-frame-key-0123456789abcdef';
const address = () => `http://localhost:${server.port}/api/kr/ws/live/event`;
let server: LiveEvents;
let client: Client;

/** Connects and resolves with what the client hears first: the connection, or the refusal. */
const connect = (token: string, config: StompConfig = {}) =>
  new Promise<string>((resolve) => {
    client = new Client({
      webSocketFactory: () => new SockJS(address()),
      connectHeaders: { Authorization: `Bearer ${token}` },
      reconnectDelay: 0,
      onConnect: () => resolve('connected'),
      onStompError: (frame) => resolve(frame.headers.message),
      ...config,
    });
    client.activate();
  });

/** Resolves once the server has taken everything sent before. */
const settled = () =>
  new Promise((resolve) => {
    client.watchForReceipt('settled', resolve);
    // No subscription has this id, so nothing changes, but the receipt comes after the frames sent
    // earlier have been handled and after the messages published before it.
    client.unsubscribe('none', { receipt: 'settled' });
  });

const decrypted = (body: string) => {
  const bytes = Buffer.from(body, 'base64');
  // The first 16 bytes are the initialisation vector; the 32 characters of `frameKey` call for
  // AES-256.
  const decipher = createDecipheriv('aes-256-cbc', frameKey, bytes.subarray(0, 16));
  return decipher.update(bytes.subarray(16), undefined, 'utf8') + decipher.final('utf8');
};

before(async () => {
  // Port 0 lets the system choose a free one, which `address` reads from the server.
  server = await startLiveEvents(0, { verifyToken: (token) => token === 'good', frameKey });
});
afterEach(() => client.deactivate());
after(() => server.stop());

test('events reach the subscribers of their destination, encrypted', async () => {
  assert.equal(await connect('good'), 'connected');
  const bodies: string[] = [];
  const subscription = client.subscribe('/karvio/outlet/k:1', ({ body }) => bodies.push(body));
  await settled();

  const payload = { title: '歌: "Live"\n' };
  server.publish('/karvio/outlet/k:2', 'other', payload);
  server.publish('/karvio/outlet/k:1', 'started', payload);
  await settled();
  subscription.unsubscribe();
  await settled();
  // The receipt has shown that the subscription is gone, so this one must not arrive.
  server.publish('/karvio/outlet/k:1', 'ended', payload);
  await settled();

  const events = bodies.map((body) => JSON.parse(decrypted(body)));
  assert.deepEqual(
    events.map(({ key }) => key),
    ['started'],
  );
  const { code, data } = JSON.parse(events[0].data);
  assert.equal(code, 0);
  assert.deepEqual(JSON.parse(data), payload);
});

test('a token that does not hold is refused, also for launching a game', async () => {
  // The empty token already fails the pattern for `Bearer`, `old` only the check by `verifyToken`.
  for (const token of ['', 'old']) assert.match(await connect(token), /401/);

  let refusal = '';
  // This handler replaces the one in `connect`, which would lose a refusal that comes after the
  // connection.
  await connect('good', { onStompError: (frame) => (refusal = frame.headers.message) });
  const launch = (game: string, token: string) =>
    client.publish({
      destination: `/krevent/game/${game}/launch`,
      headers: { Authorization: `Bearer ${token}` },
    });
  launch('boss-7', 'good');
  await settled();
  launch('boss-8', 'old');
  // The server writes the ERROR before it closes, so `refusal` is set by now.
  await new Promise<unknown>((resolve) => (client.onWebSocketClose = resolve));
  assert.match(refusal, /401/);
  assert.deepEqual(server.launchedGames, ['boss-7']);
});

test('a quiet connection gets heart-beats', async () => {
  await new Promise<void>(
    (resolve) => void connect('good', { heartbeatIncoming: 1000, onHeartbeatReceived: resolve }),
  );
});

test('a page of another origin may ask for the endpoint', async () => {
  // SockJS clients ask for `/info` before they open a connection, so a browser needs the header
  // here too.
  const response = await fetch(`${address()}/info`, { headers: { Origin: 'http://localhost:8100' } });
  assert.equal(response.headers.get('Access-Control-Allow-Origin'), 'http://localhost:8100');
  assert.equal((await response.json()).websocket, true);
});
