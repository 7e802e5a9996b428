/*
 * Takes `PhoneCode` through captcha, sending and verifying, with a fake captcha in `window` and
 * mocks for the account service and the dialogs. `CallingCode` and `Countdown` are the real ones,
 * so the number that is sent and the time that is shown come from working code. The cases check
 * the requests that were made, the titles that the guest was told and the state left behind.
 */
import { HttpErrorResponse, provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { CodeType, SsoService } from '../../core/account/sso.service';
import { Dialogs } from '../../core/helper/dialogs';
import { CallingCode } from '../calling-code/calling-code';
import { Countdown } from '../countdown';
import { PhoneCode } from './phone-code';

const refused = (code: number, message: string) =>
  new HttpErrorResponse({ status: 400, error: { code, message } });
/**
 * Both the code and the exact words matter: `PhoneCode` goes on to a registration only when the
 * two fit.
 */
const noAccount = refused(20001, "Account doesn't found");
/**
 * 75 seconds show as "01:15" on the countdown.
 */
const sent = { status: 'SUCCESS', data: { expiresIn: 75 } };
const tryLater = 'forgotpw.Error, Please try later';

describe('the code by SMS', () => {
  const sso = { phoneLogin: vi.fn(), otpVerify: vi.fn() };
  // `cover` calls what `load` returns. As a mock, `load` would give undefined after the reset, and
  // that call would throw.
  const dialogs = { load: () => () => undefined, message: vi.fn() };
  // The options that `PhoneCode` hands to the captcha, kept so that a test can call back as the
  // widget would.
  let captcha: Record<string, (detail?: string) => void>;
  let verdict: () => void;
  let code: PhoneCode;

  beforeEach(() => {
    vi.resetAllMocks();
    verdict = () => captcha['callback']('token');
    window.hcaptcha = {
      render: (_host, options) => {
        captcha = options as typeof captcha;
        return 'widget';
      },
      // Looks `verdict` up when it runs, so a test can put another ending in its place after the
      // setup.
      execute: () => verdict(),
      remove: () => undefined,
    };
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        { provide: SsoService, useValue: sso },
        { provide: Dialogs, useValue: dialogs },
        CallingCode,
        Countdown,
        PhoneCode,
      ],
    });
    code = TestBed.inject(PhoneCode);
    code.phone.set('12 345 6001');
  });
  afterEach(() => {
    delete window.hcaptcha;
  });

  const titles = () => dialogs.message.mock.calls.map(([{ title }]) => title);

  // `challenge` picks the calling code that is shown. The country found afterwards, Singapore,
  // must not turn +60 into +65.
  it('goes to the number that the guest saw, whatever country is found later', async () => {
    sso.phoneLogin.mockResolvedValue(sent);
    expect(await code.challenge()).toBe(true);
    const whereabouts = TestBed.inject(HttpTestingController).expectOne(({ url }) => url.endsWith('/getIP'));
    whereabouts.flush({ country: 'SG' });
    // Gives the late country time to arrive before the number is read for sending.
    await new Promise((done) => setTimeout(done, 50));
    await code.send('RESET_PASSWORD');
    expect(sso.phoneLogin).toHaveBeenCalledExactlyOnceWith('%2B60123456001', 'RESET_PASSWORD', 'token');
    expect([code.sent(), code.countdown.text()]).toEqual(['RESET_PASSWORD', '01:15']);
  });

  // The first request is refused for want of an account, so `ask` calls itself for a registration
  // with the same token. The wanted type stays LOGIN, which is why `send()` without a type begins
  // there again. The captcha has expired by then, so the third request carries null.
  it('is one for signing up when the number has no account, and asks for a sign-in first when sent again', async () => {
    sso.phoneLogin.mockRejectedValueOnce(noAccount).mockResolvedValue(sent);
    await code.challenge();
    await code.send('LOGIN');
    expect(code.sent()).toBe('REGISTRATION');
    captcha['expired-callback']();
    await code.send();
    expect(code.sent()).toBe('LOGIN');
    const asked = sso.phoneLogin.mock.calls.map(([, type, token]) => `${type} ${token}`);
    expect(asked).toEqual(['LOGIN token', 'REGISTRATION token', 'LOGIN null']);
    expect(dialogs.message).not.toHaveBeenCalled();
  });

  // Guests who closed the challenge or let it run out are told nothing; only its failure brings a
  // message.
  const ends = [
    ['close-callback', []],
    ['chalexpired-callback', []],
    ['error-callback', [tryLater]],
  ] as const;
  for (const [event, told] of ends) {
    it(`is not asked for after the captcha's ${event}, and can be tried again`, async () => {
      verdict = () => captcha[event]();
      expect(await code.challenge()).toBe(false);
      expect([titles(), code.busy()]).toEqual([told, false]);
    });
  }

  // Each row holds the type asked for, the service's answers in order, and the titles told. Two
  // answers mean that the refused sign-in led on to a registration. Code 20003 is passed over in
  // silence for a sign-in but not for a registration, where it gives the general message.
  const refusals: [string, CodeType, unknown[], string[]][] = [
    ['a refusal in words for the guest', 'LOGIN', [refused(20001, 'Locked.')], ['Locked.']],
    ['an ended session, told already', 'LOGIN', [refused(20003, 'Signed out.')], []],
    ['a lost network', 'LOGIN', [new HttpErrorResponse({ status: 0 })], [tryLater]],
    ['a refused registration', 'LOGIN', [noAccount, refused(20002, 'Taken.')], ['Taken.']],
    ['an ended session at registration', 'LOGIN', [noAccount, refused(20003, 'Signed out.')], [tryLater]],
    ['a registration without success', 'LOGIN', [noAccount, { status: 'FAILED' }], [tryLater]],
    ['a reset for nobody', 'RESET_PASSWORD', [noAccount], ["Account doesn't found"]],
    ['another refusal', 'RESET_PASSWORD', [refused(1, 'not for the guest')], [tryLater]],
  ];
  for (const [reason, type, answers, told] of refusals) {
    it(`is not waited for after ${reason}`, async () => {
      for (const answer of answers) {
        // Queued once per answer, so the second is used only if a second request is made.
        sso.phoneLogin.mockImplementationOnce(async () => {
          if (answer instanceof HttpErrorResponse) throw answer;
          return answer;
        });
      }
      await code.send(type);
      expect([titles(), code.sent(), code.busy()]).toEqual([told, undefined, false]);
    });
  }

  it('is verified once, however often it is entered', async () => {
    const accepted = { status: 'SUCCESS', data: { accessToken: 'a', refreshToken: 'r' } };
    sso.phoneLogin.mockResolvedValue(sent);
    await code.send('LOGIN');
    // Four digits where five are needed: the field is emptied and the service isn't asked.
    code.veri_code.set('1234');
    expect(await code.verify()).toBeUndefined();
    expect([titles(), code.veri_code()]).toEqual([['swal.Hmm'], '']);

    code.veri_code.set('54321');
    sso.otpVerify.mockRejectedValueOnce(refused(20001, 'Wrong.')).mockResolvedValueOnce(accepted);
    await code.verify();
    // A wrong code of the right length stays in the field, unlike one that is too short.
    expect([titles().at(-1), code.veri_code()]).toEqual(['swal.ID or Passcode Wrong', '54321']);

    code.veri_code.set('12345');
    // Not awaited on purpose. The first call sets `busy` before it first waits, so the second
    // finds it set and gives undefined.
    const lastDigit = code.verify();
    const button = code.verify();
    expect([await lastDigit, await button]).toEqual([accepted, undefined]);
    // The kept proof is given back, the very same object, without another request. The two
    // requests counted below are the wrong code and the right one.
    expect(await code.verify()).toBe(accepted);
    expect(sso.otpVerify).toHaveBeenCalledTimes(2);
  });
});
