/*
 * Runs LiveEventService against a fake STOMP client and Angular's HTTP testing backend, so that a
 * test plays both servers by hand. The fake client records itself in a shared list when the
 * service constructs it, and the tests then call the callbacks the service handed over. Decryption
 * is not faked: frames are encrypted here with Node's crypto and opened by the service's own code.
 * Replies flushed to the HTTP controller take effect asynchronously, so the tests await `settled`
 * before they look at the outcome.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { createCipheriv, randomBytes } from 'node:crypto';
import { assetBaseUrl, environment } from '../../../environments/environment';
import { settled } from '../../../testing/settled';
import { storedTokens } from '../account/stored-tokens';
import { TokenService } from '../account/token.service';
import { LiveEventEnvelope } from './live-event-frame';
import { LiveEventService } from './live-event.service';

/**
 * The callbacks come from the settings that the service passes to its client; calling them plays
 * the server.
 */
interface FakeClient {
  connected: boolean;
  connectHeaders: { Authorization: string };
  onConnect(): void;
  onStompError(frame: { headers: Record<string, string> }): void;
  messages: Record<string, (message: { body: string }) => void>;
}

/**
 * Vitest moves `vi.mock` above the imports, so the list its factory refers to has to be hoisted as
 * well.
 */
const clients = vi.hoisted(() => [] as FakeClient[]);

vi.mock('@stomp/stompjs', () => ({
  Client: class {
    connected = false;
    messages: FakeClient['messages'] = {};
    constructor(settings: object) {
      // The field initialisers have run by now, so the settings are laid over a client that
      // already has its defaults.
      Object.assign(this, settings);
      clients.push(this as unknown as FakeClient);
    }
    /**
     * Being activated counts as connected at once here, but `onConnect` is not called; a test that
     * needs the frame key has to call it.
     */
    activate() {
      this.connected = true;
    }
    deactivate() {
      this.connected = false;
    }
    subscribe(topic: string, listener: (message: { body: string }) => void) {
      this.messages[topic] = listener;
    }
  },
}));

/**
 * 32 bytes are what AES-256 takes. Upper-casing keeps the length, so the wrong key below fails on
 * the content and not on its size.
 */
const key = 'frame-key-of-32-bytes-0123456789';

/**
 * Mirrors `openFrame` from the inside out: the payload is JSON within the outcome, which is JSON
 * within the envelope, and the 16 bytes of the vector precede the ciphertext before base64.
 */
function frame(code: number, payload: unknown, frameKey = key): string {
  const outcome = { code, message: '', data: JSON.stringify(payload) };
  const iv = randomBytes(16);
  const cipher = createCipheriv('aes-256-cbc', frameKey, iv);
  const text = JSON.stringify({ key: 'gift', data: JSON.stringify(outcome) });
  return Buffer.concat([iv, cipher.update(text, 'utf8'), cipher.final()]).toString('base64');
}

let live: LiveEventService;
let http: HttpTestingController;

beforeEach(() => {
  // Emptied in place, because the mocked class holds on to this very array.
  clients.length = 0;
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: NavController, useValue: { navigateRoot: () => undefined } },
    ],
  });
  live = TestBed.inject(LiveEventService);
  http = TestBed.inject(HttpTestingController);
});

it('passes on what it can decrypt and what the backend reports as done', async () => {
  const events: LiveEventEnvelope[] = [];
  live.socketMessages$.subscribe((event) => events.push(event));
  await live.connect();
  clients[0].onConnect();
  live.subscribe('GENERIC', '/karvio');
  const receive = (body: string) => clients[0].messages['/karvio']({ body });

  // `onConnect` has asked for the key, but the reply is flushed further down, so this frame is
  // dropped and not kept for later.
  receive(frame(0, 'before the key is known'));
  http
    .expectOne(`${assetBaseUrl}/config.json`)
    .flush({ config: { global: { 'encryption.aes.secret.key': key } } });
  await settled();
  // The character takes three bytes in UTF-8, which shows that the decrypted bytes are decoded as
  // such and not one by one.
  receive(frame(0, { name: '星' }));
  receive(frame(1, 'refused'));
  receive(frame(0, 'another key', key.toUpperCase()));
  // `atob` skips the space and reads seven letters as five bytes, too few for the vector; the
  // error must stay inside the service.
  receive('no frame');
  expect(events).toEqual([{ key: 'gift', data: { name: '星' } }]);
});

describe('a refused token', () => {
  const refuse = () => clients[0].onStompError({ headers: { message: 'Status 401' } });
  // `match` also takes the requests it returns off the pending list, so a second call counts just
  // those sent since the first.
  const refreshes = () => http.match((request) => request.url.startsWith(environment.account));

  it('is renewed once, and one fresh client goes on', async () => {
    TestBed.inject(TokenService).storeSSOToken('old', 'refresh');
    await live.connect();
    refuse();
    const [refresh, ...more] = refreshes();
    refresh.flush({ status: 'SUCCESS', data: { accessToken: 'new', refreshToken: 'next' } });
    await settled();
    expect(more).toEqual([]);
    expect(clients.map(({ connected }) => connected)).toEqual([false, true]);
    expect(clients[1].connectHeaders.Authorization).toBe('Bearer new');
  });

  it('is renewed at the next refusal when the account service was down', async () => {
    TestBed.inject(TokenService).storeSSOToken('old', 'refresh');
    await live.connect();
    refuse();
    refreshes()[0].flush(null, { status: 503, statusText: 'Down' });
    await settled();
    // A 503 is no verdict on the token, so the client is kept, and its next refusal starts another
    // refresh.
    expect(clients.map(({ connected }) => connected)).toEqual([true]);
    refuse();
    expect(refreshes()).toHaveLength(1);
  });

  // Without a refresh token the renewal fails before any request. That is final, so the client is
  // stopped, while the stored access token stays.
  it('ends the connection when there is nothing to renew it with', async () => {
    storedTokens.ssoAccess.write('old');
    await live.connect();
    refuse();
    await settled();
    expect([refreshes(), clients.length, clients[0].connected]).toEqual([[], 1, false]);
    expect(storedTokens.ssoAccess.read()).toBe('old');
  });
});

it('holds one client at a time, and none after sign-out', async () => {
  await live.connect();
  await live.connect();
  // Not awaited, so the sign-out comes while the libraries are still loading. The attempt then
  // finds itself unwanted and constructs no third client.
  void live.connect();
  TestBed.inject(TokenService).logout();
  await settled();
  expect(clients.map(({ connected }) => connected)).toEqual([false, false]);
});
