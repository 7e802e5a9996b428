import type { Order, Received } from '../../backend/control/control.ts';
import { Phone } from '../../backend/testing.ts';

/** Calls the local services that the app under test talks to. */
export const phone = new Phone((Number(process.env['TEST_PORT']) || 8200) + 1);

/** The cast is known by user id, everybody by phone number or e-mail address. */
const loginOf = (who: string) => (/[@+]/.test(who) ? who : `${who}@karvio.example`);

/** The local services, as a journey steers them. */
export const services = {
  reset: () => phone.ask(0, '/__control/reset'),
  /** Changes the next answers that match. */
  order: (match: string, then: Order['then'], times = 1) =>
    phone.ask(0, '/__control', { body: { match, then, times } }),
  expireTokens: (use: 'access' | 'refresh') => phone.ask(0, '/__control/tokens', { body: { expire: use } }),
  /** What the realtime database holds at a path, null for nothing. */
  async read(path: string): Promise<unknown> {
    const { body } = await phone.ask(0, `/__control/tree?path=${path}`, { method: 'GET' });
    return body.value;
  },
  write: (path: string, value: unknown) => phone.ask(0, '/__control/push', { body: { path, value } }),
  moveTo: (country: string) => phone.ask(0, '/__control/country', { body: { country } }),
  /** What was asked so far on a path. */
  async asked(path: string): Promise<Received[]> {
    const { body } = await phone.ask(0, '/__control/requests', { method: 'GET' });
    return (body as Received[]).filter((request) => request.path === path);
  },

  /** What a phone has stored after a sign-in. */
  async sessionOf(who: string): Promise<Record<string, string>> {
    const login = { grant_type: 'PASSWORD', username: loginOf(who), password: 'sing-along' };
    const { body } = await phone.signed('POST', `/account/v1/authentication?${new URLSearchParams(login)}`);
    const { accessToken, refreshToken } = body.data;
    const app = await phone.signed('GET', '/account/v1/authorization', { token: accessToken });
    return {
      SSO_ACCESS_TOKEN_KEY: accessToken,
      SSO_REFRESH_TOKEN_KEY: refreshToken,
      ACCESS_TOKEN_KEY: app.body.data.access_token,
      REFRESH_TOKEN_KEY: app.body.data.refresh_token,
    };
  },

  /** The same in the China edition. */
  async chinaSessionOf(who: string): Promise<Record<string, string>> {
    const login = { type: 'emaillogin', email: loginOf(who), password: 'sing-along' };
    const { body } = await phone.ask(1, '/user/loginAccountWithoutOtp', { body: login });
    return {
      ACCESS_TOKEN_KEY: body.accessToken,
      REFRESH_TOKEN_KEY: body.refreshToken,
      currentRegion: '中国版',
    };
  },
};
