import { randomBytes } from 'node:crypto';
import { signatureOf } from './auth/signature.ts';
import { appIdentifier, signingKey } from './settings.ts';

/** The first port for the services of a test file; files that run side by side have different ones. */
export const testPort = 11_000 + (process.pid % 1000) * 20;

const castPassword = 'sing-along';
export const emailOf = (uid: string) => `${uid}@karvio.example`;

interface Options {
  method?: string;
  body?: unknown;
  token?: string;
  headers?: Record<string, string>;
}

/** Calls the services as the app would. */
export class Phone {
  private readonly firstPort: number;

  constructor(firstPort: number) {
    this.firstPort = firstPort;
  }

  url(service: number, path: string): string {
    return `http://localhost:${this.firstPort + service}${path}`;
  }

  /** A request to an application backend, the file host or the control paths. */
  async ask(service: number, path: string, { method = 'POST', body, token, headers }: Options = {}) {
    const response = await fetch(this.url(service, path), {
      method,
      headers: { ...(token && { Authorization: `Bearer ${token}` }), ...headers },
      body: body === undefined ? undefined : JSON.stringify(body),
    });
    const text = await response.text();
    return { status: response.status, headers: response.headers, body: text && JSON.parse(text) };
  }

  /** A signed request to the account, core and gateway service. */
  signed(method: string, path: string, options: Omit<Options, 'method'> = {}) {
    const headers = this.signature(method, path, options.body);
    return this.ask(2, path, { method, ...options, headers: { ...headers, ...options.headers } });
  }

  /** Signs in at the account service, and from there at the international backend. */
  async signIn(login: string, password = castPassword) {
    const query = new URLSearchParams({ grant_type: 'PASSWORD', username: login, password });
    const { body } = await this.signed('POST', `/account/v1/authentication?${query}`);
    const app = await this.signed('GET', '/account/v1/authorization', { token: body.data.accessToken });
    return { account: body.data, app: app.body.data };
  }

  /** The same in China, where one token pair opens everything. */
  async signInToChina(email: string) {
    const login = { email, password: castPassword };
    return (await this.ask(1, '/user/loginAccountWithoutOtp', { body: login })).body;
  }

  /** Asks the backend of their edition as one of the cast. */
  async as(uid: string) {
    const isChina = uid.startsWith('cn-');
    const token: string = isChina
      ? (await this.signInToChina(emailOf(uid))).accessToken
      : (await this.signIn(emailOf(uid))).app.access_token;
    return async (path: string, body: object = {}) =>
      (await this.ask(isChina ? 1 : 0, path, { token, body })).body;
  }

  signature(method: string, path: string, body?: unknown, at = Date.now()): Record<string, string> {
    const timestamp = String(at);
    const nonce = randomBytes(5).toString('hex');
    const request = { method, url: this.url(2, path), body };
    return {
      'xxx-kr-identifier': appIdentifier,
      'xxx-kr-signature': signatureOf(request, timestamp, nonce, signingKey),
      'xxx-kr-timestamp': timestamp,
      'xxx-kr-nonce': nonce,
      'xxx-kr-device': '',
      'xxx-kr-version': '1.0.0',
      'xxx-kr-locale': 'en',
    };
  }
}
