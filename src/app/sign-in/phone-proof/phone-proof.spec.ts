/*
 * Exercises PhoneProof with the real CallingCode and CodeCountdown, while SsoService and Dialogs
 * are mocks. Before each test the service is set to accept both the number and the code, and a
 * Malaysian number is typed in national form. A test that needs a refusal replaces the answer of
 * one mock and then checks the signals, the countdown and the dialogs.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { failed } from '../../../testing/account-service';
import { appProviders } from '../../../testing/app-providers';
import { settled } from '../../../testing/settled';
import { realtimeBaseUrl } from '../../../environments/environment';
import { SsoService } from '../../core/account/sso.service';
import { Dialogs } from '../../core/overlays/dialogs';
import { CallingCode } from '../../shared/calling-code/calling-code';
import { CodeCountdown } from '../code-countdown';
import { PhoneProof } from './phone-proof';

/**
 * These 120 seconds go to the countdown, which shows them as 02:00.
 */
const sent = { status: 'SUCCESS', data: { expiresIn: 120 } };
const tokens = { status: 'SUCCESS', data: { accessToken: 'a', refreshToken: 'r' } };

describe('proving a phone number', () => {
  const sso = { phoneLogin: vi.fn(), otpVerify: vi.fn() };
  const message = vi.fn();
  let proof: PhoneProof;

  beforeEach(() => {
    // Drops the answers that earlier tests set along with the recorded calls, so the default
    // answers have to be given again after it.
    vi.resetAllMocks();
    sso.phoneLogin.mockResolvedValue(sent);
    sso.otpVerify.mockResolvedValue(tokens);
    TestBed.configureTestingModule({
      providers: [
        appProviders,
        { provide: SsoService, useValue: sso },
        { provide: Dialogs, useValue: { message } },
        CallingCode,
        CodeCountdown,
        PhoneProof,
      ],
    });
    proof = TestBed.inject(PhoneProof);
    proof.phone.set('012-345 6001');
  });

  function type(code: string) {
    proof.otp.set(code);
    return proof.completeCode('LOGIN');
  }

  it('sends a code to the number in its international form, and counts down', async () => {
    expect(await proof.sendCode('LOGIN')).toBe(true);
    // The leading 0, hyphen and space of 012-345 6001 are gone, 60 stands in front, and the plus
    // is percent-encoded. The null is the captcha, which the base class does not have.
    expect(sso.phoneLogin).toHaveBeenCalledWith('%2B60123456001', 'LOGIN', null);
    expect(TestBed.inject(CodeCountdown).text()).toBe('02:00');
  });

  it('verifies the code for the number it went to, wherever the guest turns out to be', async () => {
    await proof.sendCode('LOGIN');
    // The country arrives only after the code was sent. By then number() has picked the calling
    // code 60, so SG no longer changes it and the same number is verified.
    TestBed.inject(HttpTestingController).expectOne(`${realtimeBaseUrl}/api/getIP`).flush({ country: 'SG' });
    await settled();
    await type('12345');
    expect(sso.otpVerify).toHaveBeenCalledWith('%2B60123456001', '12345', 'LOGIN');
  });

  it('makes only the number wait that a code went to', async () => {
    await proof.sendCode('LOGIN');
    expect(proof.waits()).toBe(true);
    // The countdown still runs here; waits is false because sentTo no longer equals the typed
    // number.
    proof.phone.set('12 345 6002');
    expect(proof.waits()).toBe(false);
  });

  it('sends nothing to what is no phone number', async () => {
    proof.phone.set('12');
    expect(await proof.sendCode('LOGIN')).toBe(false);
    expect(proof.phoneError()).toBe('swal.Wrong Phone Number Format');
    expect(sso.phoneLogin).not.toHaveBeenCalled();
  });

  // Each row holds a name, the answer of phoneLogin and the dialog title expected for it. A
  // message from the service is shown as it is, except the one for unusual activity, which gets
  // its own text key; the two answers without a message end in the unknown error.
  const refusals: [string, () => Promise<unknown>, string][] = [
    ['in its own words', () => Promise.reject(failed(400, 1, 'No such account.')), 'No such account.'],
    [
      'for unusual activity',
      () => Promise.reject(failed(400, 1, 'The requested activity is unusual detected')),
      'swal.Unusual activity detected',
    ],
    ['without a word', () => Promise.resolve({ status: 'FAILED' }), 'swal.Unknown Error'],
    ['by the network', () => Promise.reject(failed(0)), 'swal.Unknown Error'],
  ];
  for (const [how, answer, title] of refusals) {
    it(`tells that no code was sent: refused ${how}`, async () => {
      sso.phoneLogin.mockImplementation(answer);
      expect(await proof.sendCode('LOGIN')).toBe(false);
      expect(message).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ title }));
      expect(TestBed.inject(CodeCountdown).running()).toBe(false);
      expect(proof.sending()).toBe(false);
    });
  }

  it('says of a wrong code where it was typed, and lets the guest have another at once', async () => {
    // Starts the countdown, so that finding it stopped below shows the effect of freeNextCode.
    await proof.sendCode('LOGIN');
    sso.otpVerify.mockRejectedValue(failed(400, 1, 'The code is wrong.'));
    expect(await type('54321')).toBeUndefined();
    expect(proof.otpError()).toBe('The code is wrong.');
    expect(proof.otp()).toBe('');
    expect(TestBed.inject(CodeCountdown).running()).toBe(false);
    expect(message).not.toHaveBeenCalled();
  });

  it('does not ask about a code that is too short', async () => {
    // One digit short of the five in 12345, so completeCode refuses before it calls the service.
    expect(await type('1234')).toBeUndefined();
    expect(proof.otpError()).toBe('swal.Please enter OTP code');
    expect(sso.otpVerify).not.toHaveBeenCalled();
  });

  it('keeps a code that nobody has judged, so that it can be tried again', async () => {
    // Fails only once. An undecided error leaves otp filled, so the second attempt needs no
    // retyping and gets the default tokens.
    sso.otpVerify.mockRejectedValueOnce(failed(0));
    expect(await type('12345')).toBeUndefined();
    expect(message).toHaveBeenCalledWith(expect.objectContaining({ title: 'swal.Something Went Wrong' }));
    expect(await proof.completeCode('LOGIN')).toBe(tokens);
  });

  it('leads nobody on who has left the page before the answer came', async () => {
    const answer = type('12345');
    // Destroys the proof, whose onDestroy handler empties otp; completeCode finds it empty and
    // drops the reply.
    TestBed.resetTestingModule();
    expect(await answer).toBeUndefined();
  });

  it('spends a code once: a repeated step goes on with its answer, another number does not', async () => {
    expect(await type('12345')).toBe(tokens);
    expect(await proof.completeCode('LOGIN')).toBe(tokens);
    expect(sso.otpVerify).toHaveBeenCalledTimes(1);
    // The kept answer belongs to number and code together, so the same 12345 with another number
    // is verified anew.
    proof.phone.set('12 345 6002');
    await proof.completeCode('LOGIN');
    expect(sso.otpVerify).toHaveBeenCalledTimes(2);
  });
});
