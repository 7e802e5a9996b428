/*
 * Pins down how each kind of HTTP answer reaches the caller, since the operations differ: some
 * reject an empty body, some want a 204, some resolve with the error. Each case makes one call,
 * answers its single request by hand and compares the settled promise. The payment page has its
 * own test, because its result comes from a header.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { SsoService } from './sso.service';

const refused = { code: 20001, message: 'No such account' };
const reply = { status: 'SUCCESS', data: {} };
const password = { username: '+60123', password: 'secret' };

/**
 * A case fills in either `resolves` or `rejects`. A `resolves` of null is a real expectation, so
 * the test decides by `rejects` being undefined.
 */
interface Case {
  of: string;
  call: (sso: SsoService) => Promise<unknown>;
  status: number;
  body: object | null;
  resolves?: unknown;
  rejects?: unknown;
}

const cases: Case[] = [
  { of: 'a reply', call: (sso) => sso.checkAuth(), status: 200, body: reply, resolves: reply },
  {
    of: 'a refusal',
    call: (sso) => sso.ssoLogin('PASSWORD', 'a', 'b'),
    status: 400,
    body: refused,
    rejects: { status: 400, error: refused },
  },
  {
    of: 'an empty reply',
    call: (sso) => sso.deleteUser(),
    status: 204,
    body: null,
    rejects: 'SSO-v1-DELETE ME - Error',
  },
  {
    of: 'an empty user record',
    // The same empty 200 that fails elsewhere: this operation passes it on.
    call: (sso) => sso.getUserInfo(''),
    status: 200,
    body: null,
    resolves: null,
  },
  {
    of: 'a changed password',
    call: (sso) => sso.updatePassword(password),
    status: 204,
    body: null,
    resolves: { status: 204 },
  },
  {
    of: 'a password that may not have changed',
    // A 200 is refused even with "SUCCESS" in its body; only the 204 counts as done.
    call: (sso) => sso.updatePassword(password),
    status: 200,
    body: reply,
    rejects: 'SSO-v1-Update Password - Error',
  },
  {
    of: 'a missing outlet',
    // The 404 resolves, and its `status` is the HTTP number where a reply has "SUCCESS".
    call: (sso) => sso.getOutletDetail('KL1'),
    status: 404,
    body: refused,
    resolves: { status: 404, error: refused },
  },
  {
    of: 'an empty outlet record',
    call: (sso) => sso.getOutletDetail('KL1'),
    status: 200,
    body: null,
    rejects: 'SSO-v1-Outlet Detail - Error',
  },
  {
    of: 'a refused refresh',
    // The operation returns an Observable, so the case turns it into a promise like the others.
    call: (sso) => firstValueFrom(sso.ssoRefresh('REFRESH_TOKEN', 'a')),
    status: 401,
    body: null,
    rejects: 'Unauthenticated - 401',
  },
  {
    of: 'an empty refresh',
    call: (sso) => firstValueFrom(sso.ssoRefresh('REFRESH_TOKEN', 'a')),
    status: 200,
    body: null,
    rejects: 'SSO-v1-RefreshToken - Error',
  },
];

describe('what the caller gets for', () => {
  for (const { of, call, status, body, resolves, rejects } of cases) {
    it(`${of}: HTTP ${status}`, async () => {
      TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
      // Both outcomes become a plain value, so a rejection is handled from the start and can be
      // compared like a result.
      const answer = call(TestBed.inject(SsoService)).then(
        (value) => ({ resolves: value }),
        (error: unknown) => ({ rejects: error }),
      );
      const request = TestBed.inject(HttpTestingController).expectOne(() => true);
      // Angular's test request wants a status text with any status but 200.
      request.flush(body, { status, statusText: String(status) });
      expect(await answer).toMatchObject(rejects === undefined ? { resolves } : { rejects });
    });
  }

  it('a payment to be made: the address of the payment page', async () => {
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
    const answer = TestBed.inject(SsoService).instantTopup({ amount: 10 });
    const Location = 'https://pay.example/1';
    TestBed.inject(HttpTestingController)
      .expectOne(() => true)
      .flush(reply, { status: 201, statusText: 'Created', headers: { Location } });
    expect(await answer).toMatchObject({ location: Location, res: { status: 201 } });
  });
});
