import type { Order, Received } from '../../backend/control/control.ts';
import { Phone } from '../../backend/testing.ts';
import { journeyPort } from '../../tools/ports.mjs';

const phone = new Phone(journeyPort() + 1);
const password = 'sing-along';

/** Some of the cast sign in by phone number; a uid stands for the e-mail address that goes with it. */
const loginOf = (who: string) => (/^\w+-\d+$/.test(who) ? `${who}@karvio.example` : who);

/** The local services, as a journey steers them. */
export const services = {
  /** An address on the file host, for a browser. */
  filesUrl: (path: string) => phone.url(3, path),
  /** Asks the international backend (0), the China backend (1) or one of the others, as a phone would. */
  ask: phone.ask.bind(phone),
  /** Gives an order of `backend/README.md`: how the night goes, who queues, who answers. */
  async steer(path: string, order: object = {}) {
    const { status, body } = await phone.ask(0, `/__control${path}`, { body: order });
    if (status !== 200) throw new Error(`The services do not take the order "${path}".`);
    return body;
  },
  reset: () => services.steer('/reset'),
  /** Changes the next answers that match. */
  order: (match: string, then: Order['then'], times = 1) => services.steer('', { match, then, times }),
  /** The next request waits until it is released. */
  hold: (match: string) => services.order(match, { hold: true }),
  /** Takes one order back, or all; what was held goes on. */
  release: (match?: string) => services.steer('/release', { match }),
  expireTokens: (use: 'access' | 'refresh') => services.steer('/tokens', { expire: use }),
  moveTo: (country: string) => services.steer('/country', { country }),
  /** What the realtime database holds at a path, null for nothing. */
  async read(path: string): Promise<unknown> {
    const { body } = await phone.ask(0, `/__control/tree?path=${path}`, { method: 'GET' });
    return body.value;
  },
  write: (path: string, value: unknown) => services.steer('/push', { path, value }),
  /** What was asked so far on a path. */
  async asked(path: string): Promise<Received[]> {
    const { body } = await phone.ask(0, '/__control/requests', { method: 'GET' });
    return (body as Received[]).filter((request) => request.path === path);
  },

  /** What a phone has stored after a sign-in of one of the cast. */
  async sessionOf(who: string): Promise<Record<string, string>> {
    const query = new URLSearchParams({ grant_type: 'PASSWORD', username: loginOf(who), password });
    const { body } = await phone.signed('POST', `/account/v1/authentication?${query}`);
    const { accessToken, refreshToken } = body.data;
    const app = await phone.signed('GET', '/account/v1/authorization', { token: accessToken });
    return {
      currentRegion: '国际版',
      SSO_ACCESS_TOKEN_KEY: accessToken,
      SSO_REFRESH_TOKEN_KEY: refreshToken,
      ACCESS_TOKEN_KEY: app.body.data.access_token,
      REFRESH_TOKEN_KEY: app.body.data.refresh_token,
    };
  },

  /** The same in the China edition. */
  async chinaSessionOf(who: string): Promise<Record<string, string>> {
    const login = { type: 'emaillogin', email: loginOf(who), password };
    const { body } = await phone.ask(1, '/user/loginAccountWithoutOtp', { body: login });
    return {
      currentRegion: '中国版',
      ACCESS_TOKEN_KEY: body.accessToken,
      REFRESH_TOKEN_KEY: body.refreshToken,
    };
  },
};
