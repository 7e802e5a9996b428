/*
 * Takes `CaptchaProof` from the captcha to the code by SMS and its check, with a fake captcha in
 * `window` and mocks for the account service and the message dialog. The cases follow the token
 * from request to request, the type of code that the guest ends up waiting for, and what is told
 * when something fails. They also cover a guest who goes back while an answer is still on its way.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { failed } from '../../../testing/account-service';
import { appProviders } from '../../../testing/app-providers';
import { CodeType, SsoService } from '../../core/account/sso.service';
import { Dialogs } from '../../core/overlays/dialogs';
import { CallingCode } from '../../shared/calling-code/calling-code';
import { CodeCountdown } from '../code-countdown';
import { CaptchaProof } from './captcha-proof';

const noAccount = failed(400, 20001, "Account doesn't found");
/**
 * The service's answer to a sent code; the countdown takes its length from `expiresIn`.
 */
const sent = { status: 'SUCCESS', data: { expiresIn: 75 } };
const tryLater = 'forgotpw.Error, Please try later';

describe('a proof behind a captcha', () => {
  const sso = { phoneLogin: vi.fn(), otpVerify: vi.fn() };
  const message = vi.fn();
  // Filled when the captcha is rendered. Tests call its entries to play the widget's events.
  let captcha: Record<string, (detail?: string) => void>;
  let verdict: () => void;
  let proof: CaptchaProof;

  beforeEach(() => {
    vi.resetAllMocks();
    // By default the captcha is solved at once with the token "token". A test that needs another
    // ending replaces `verdict` before it calls `start`.
    verdict = () => captcha['callback']('token');
    window.hcaptcha = {
      render: (_host, options) => {
        captcha = options as typeof captcha;
        return 'widget';
      },
      execute: () => verdict(),
      remove: () => undefined,
    };
    TestBed.configureTestingModule({
      providers: [
        appProviders,
        { provide: SsoService, useValue: sso },
        { provide: Dialogs, useValue: { message } },
        CallingCode,
        CodeCountdown,
        CaptchaProof,
      ],
    });
    proof = TestBed.inject(CaptchaProof);
    proof.phone.set('12 345 6001');
  });
  afterEach(() => {
    // The fake sits on the global `window`, so it would outlive the test that set it.
    delete window.hcaptcha;
  });

  const titles = () => message.mock.calls.map(([{ title }]) => title);

  // `start` solves the captcha and sends the first code itself, so three requests are made here:
  // two with the token and, after the captcha has expired, one with null.
  it('sends the token of the captcha, and again with the next code while it is good', async () => {
    sso.phoneLogin.mockResolvedValue(sent);
    expect(await proof.start('RESET_PASSWORD')).toBe(true);
    await proof.sendCode('RESET_PASSWORD');
    captcha['expired-callback']();
    await proof.sendCode('RESET_PASSWORD');
    expect(sso.phoneLogin.mock.calls.map(([, , token]) => token)).toEqual(['token', 'token', null]);
    expect(proof.sent()).toBe('RESET_PASSWORD');
  });

  // The wrong code must not stop the countdown, or a guest could ask for the next code at once by
  // entering any five digits.
  it('has the next code wait for its time, also after a wrong one', async () => {
    sso.phoneLogin.mockResolvedValue(sent);
    sso.otpVerify.mockRejectedValue(failed(400, 1, 'The code is wrong.'));
    await proof.sendCode('LOGIN');
    proof.otp.set('54321');
    await proof.completeCode('LOGIN');
    expect(proof.countdown.running()).toBe(true);
  });

  // One call of `start` makes two requests: LOGIN is refused for want of an account, and
  // REGISTRATION follows. Sending again asks for LOGIN first, as the number may have an account by
  // then. The guest hears nothing of the detour.
  it('is one for signing up when the number has no account, and asks for a sign-in first when sent again', async () => {
    sso.phoneLogin.mockRejectedValueOnce(noAccount).mockResolvedValue(sent);
    await proof.start('LOGIN');
    expect(proof.sent()).toBe('REGISTRATION');
    await proof.sendCode('LOGIN');
    expect(proof.sent()).toBe('LOGIN');
    expect(sso.phoneLogin.mock.calls.map(([, type]) => type)).toEqual(['LOGIN', 'REGISTRATION', 'LOGIN']);
    expect(message).not.toHaveBeenCalled();
  });

  it('leads nowhere when the guest goes back to the number before the answer', async () => {
    // Cancels while the request is running and only then answers with success, so the answer comes
    // to a proof that was given up.
    const answerLate = async () => {
      proof.cancel();
      return sent;
    };
    sso.phoneLogin.mockImplementation(answerLate);
    sso.otpVerify.mockImplementation(answerLate);
    // Although the service reports success, the result is false, and `sent` stays undefined: a
    // late answer must not bring the guest back to the code.
    expect(await proof.sendCode('RESET_PASSWORD')).toBe(false);
    proof.otp.set('12345');
    expect(await proof.completeCode('RESET_PASSWORD')).toBeUndefined();
    expect([proof.sent(), titles()]).toEqual([undefined, []]);
  });

  // The captcha event beside the titles told for it. Closing the challenge or letting it run out
  // is the guest's own doing and brings no message.
  const ends = [
    ['close-callback', []],
    ['chalexpired-callback', []],
    ['error-callback', [tryLater]],
  ] as const;
  for (const [event, told] of ends) {
    it(`does not begin after the captcha's ${event}, and can be tried again`, async () => {
      verdict = () => captcha[event]();
      expect(await proof.start('LOGIN')).toBe(false);
      // With `held` false again the controls are free for another try.
      expect([titles(), proof.held()]).toEqual([told, false]);
      expect(sso.phoneLogin).not.toHaveBeenCalled();
    });
  }

  // Each row gives the type asked for, the answers of the service in order, and the titles told.
  // The service's own words are shown for 20001 at a sign-in or a reset and for 20002 at a
  // registration; code 1 at a reset gives the general message instead. An ended session is silent
  // at a sign-in, yet not at the registration that follows one.
  const refusals: [string, CodeType, unknown[], string[]][] = [
    ['a refusal in words for the guest', 'LOGIN', [failed(400, 20001, 'Locked.')], ['Locked.']],
    ['an ended session, told already', 'LOGIN', [failed(400, 20003, 'Signed out.')], []],
    ['a lost network', 'LOGIN', [failed(0)], [tryLater]],
    ['a refused registration', 'LOGIN', [noAccount, failed(400, 20002, 'Taken.')], ['Taken.']],
    ['an ended session at registration', 'LOGIN', [noAccount, failed(400, 20003, 'Signed out.')], [tryLater]],
    ['a registration without success', 'LOGIN', [noAccount, { status: 'FAILED' }], [tryLater]],
    ['a reset for nobody', 'RESET_PASSWORD', [noAccount], ["Account doesn't found"]],
    ['another refusal', 'RESET_PASSWORD', [failed(400, 1, 'not for the guest')], [tryLater]],
  ];
  for (const [reason, type, answers, told] of refusals) {
    it(`waits for no code after ${reason}`, async () => {
      for (const answer of answers) {
        // One answer per request, in order. HTTP errors are thrown, as the real service would
        // reject, and other answers are returned, so { status: 'FAILED' } arrives as a reply
        // without success.
        sso.phoneLogin.mockImplementationOnce(async () => {
          if (answer instanceof HttpErrorResponse) throw answer;
          return answer;
        });
      }
      await proof.sendCode(type);
      // Whatever the reason, nothing is left to wait for: no type is noted as sent, and the
      // controls are free.
      expect([titles(), proof.sent(), proof.held()]).toEqual([told, undefined, false]);
    });
  }
});
