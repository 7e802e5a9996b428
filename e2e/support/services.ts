import type { Order, Received } from '../../backend/control/control.ts';
import { Phone, emailOf } from '../../backend/testing.ts';
import { journeyPort } from '../../tools/ports.mjs';

const phone = new Phone(journeyPort() + 1);

/** The local services, as a journey steers them. */
export const services = {
  /** An address on the file host, for a browser. */
  filesUrl: (path: string) => phone.url(3, path),
  /** Asks the backend of their edition as one of the cast. */
  as: phone.as.bind(phone),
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
  async sessionOf(uid: string): Promise<Record<string, string>> {
    if (uid.startsWith('cn-')) {
      const { accessToken, refreshToken } = await phone.signInToChina(emailOf(uid));
      return { currentRegion: '中国版', ACCESS_TOKEN_KEY: accessToken, REFRESH_TOKEN_KEY: refreshToken };
    }
    const { account, app } = await phone.signIn(emailOf(uid));
    return {
      currentRegion: '国际版',
      SSO_ACCESS_TOKEN_KEY: account.accessToken,
      SSO_REFRESH_TOKEN_KEY: account.refreshToken,
      ACCESS_TOKEN_KEY: app.access_token,
      REFRESH_TOKEN_KEY: app.refresh_token,
    };
  },
};
