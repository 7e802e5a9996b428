/*
 * Tests the sign-in page with mocked services, mostly through its real form: signIn opens the
 * page, fills in both fields and presses the button. Tables cover how the values are sent, which
 * input is stopped before sending, and what the guest is told after each kind of failure. The last
 * test calls the page's methods directly to follow a number without an account to signing up.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { accountPair, appPair, failed } from '../../../testing/account-service';
import { faults, fill } from '../../../testing/forms';
import { appProviders } from '../../../testing/app-providers';
import { settled } from '../../../testing/settled';
import { SsoService } from '../../core/account/sso.service';
import { storedTokens } from '../../core/account/stored-tokens';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { DataService } from '../../core/session/data.service';
import { CaptchaProof } from '../phone-proof/captcha-proof';
import { LoginPage } from './login.page';

describe('the sign-in page', () => {
  const sso = { ssoLogin: vi.fn(), phoneLogin: vi.fn(), otpVerify: vi.fn(), checkAuth: vi.fn() };
  const dialogs = { load: () => () => undefined, message: vi.fn() };
  const nav = { navigateForward: vi.fn(), navigateRoot: vi.fn() };
  const sheets = { open: vi.fn() };

  beforeEach(() => {
    // Drops the answers given in an earlier test along with the calls, so checkAuth gets its
    // answer again right after.
    vi.resetAllMocks();
    sso.checkAuth.mockResolvedValue(appPair);
    TestBed.configureTestingModule({
      providers: [
        appProviders,
        { provide: SsoService, useValue: sso },
        { provide: Dialogs, useValue: dialogs },
        { provide: NavController, useValue: nav },
        { provide: Sheets, useValue: sheets },
      ],
    });
  });

  // The page provides its own CaptchaProof, so the instance has to come from the component's
  // injector; TestBed.inject would not reach it.
  async function open() {
    const fixture = TestBed.createComponent(LoginPage);
    await fixture.whenStable();
    return {
      page: fixture.componentInstance,
      proof: fixture.debugElement.injector.get(CaptchaProof),
      fixture,
    };
  }

  // Filled by signIn with the non-empty field notes, because its return value is already taken by
  // the proof.
  let notes: (string | null)[] = [];
  async function signIn(email: string, password: string) {
    const { fixture, proof } = await open();
    await fill(fixture, email, password);
    fixture.nativeElement.querySelector('[uiSubmit]').click();
    await settled();
    notes = faults(fixture).filter(Boolean);
    return proof;
  }

  // Typed login, typed password, and both as sent. Spaces around the password go, the one inside
  // becomes %20. The phone number loses its hyphen and space and gains +60. In the address, "+"
  // and "@" are encoded like the "&" and "=" of its password.
  const sentAs = [
    ['12-345 6001', ' sing along ', ['%2B60123456001', 'sing%20along']],
    ['mei+1@karvio.example', 'a&b=c', ['mei%2B1%40karvio.example', 'a%26b%3Dc']],
  ] as const;
  for (const [email, password, values] of sentAs) {
    it(`signs "${email}" in, and holds its controls until the start-up road gives them back`, async () => {
      sso.ssoLogin.mockResolvedValue(accountPair('APP_PLAYER'));
      const { busy } = await signIn(email, password);
      expect(sso.ssoLogin).toHaveBeenCalledExactlyOnceWith('PASSWORD', ...values);
      expect(storedTokens.access.read()).toBe('app');
      // Success does not free the controls; the hide state does, and in the same turn, without
      // waiting for a render.
      expect(busy()).toBe(true);
      TestBed.inject(DataService).setGuestLoading('guest_loading_hide');
      expect(busy()).toBe(false);
    });
  }

  // The last column is the single note expected. "12345a" contains a letter and is faulted as an
  // e-mail address, while "1" is faulted as a phone number.
  const notSent = [
    ['', 'sing-along', 'login-new.email or phone is required'],
    ['12345a', 'sing-along', 'login-new.valid email'],
    ['mei@karvio.example', '', 'login-new.password is required'],
    ['1', 'sing-along', 'swal.Wrong Phone Number Format'],
  ];
  for (const [email, password, note] of notSent) {
    it(`sends nothing for "${email}" and "${password}"`, async () => {
      await signIn(email, password);
      expect(notes).toEqual([note]);
      expect(sso.ssoLogin).not.toHaveBeenCalled();
    });
  }

  // The last column lists the titles of the dialogs shown, so an empty list means silence. The
  // first row is an answer that succeeds at the service and is turned down afterwards for its
  // role.
  const failures: [string, unknown, string[]][] = [
    ['an account without a role in the app', accountPair('OUTLET_STAFF'), ['NO ACCESS']],
    ['a wrong password', failed(400, 20001, 'Wrong account or password.'), ['Wrong account or password.']],
    ['an ended session, told already', failed(400, 20003, 'Signed out.'), []],
    ['another refusal', failed(400, 1, 'not for the guest'), ['swal.ID or Passcode Wrong']],
    ['no network', failed(0), ['swal.Something Went Wrong']],
  ];
  for (const [reason, answer, told] of failures) {
    it(`stores nothing and can be used again after ${reason}`, async () => {
      sso.ssoLogin.mockImplementation(async () => {
        // The table mixes replies and errors; throwing the errors makes the mock reject as a
        // failed request would.
        if (answer instanceof HttpErrorResponse) throw answer;
        return answer;
      });
      const { busy } = await signIn('123456001', 'sing-along');
      expect(dialogs.message.mock.calls.map(([{ title }]) => title)).toEqual(told);
      expect([busy(), storedTokens.ssoAccess.read()]).toEqual([false, '']);
    });
  }

  // The first request for a code is refused because the number has no account, and the next one
  // succeeds. After that loginPhone runs three times: without a referral setting it navigates at
  // once, with a closed sheet it goes nowhere, and with "K7Q2" it goes forward.
  it('takes a proven number without an account on to signing up, with who referred it', async () => {
    sso.phoneLogin.mockRejectedValueOnce(failed(400, 20001, "Account doesn't found"));
    sso.phoneLogin.mockResolvedValue({ status: 'SUCCESS', data: {} });
    sso.otpVerify.mockResolvedValue({ status: 'SUCCESS', data: {} });
    const { page, proof } = await open();
    proof.phone.set('17 700 1234 ');
    await proof.sendCode('LOGIN');
    proof.otp.set('12345');
    await page.loginPhone('REGISTRATION');
    // The spaces inside the number stay and are encoded; the one at its end is gone.
    const url = 'signup?country_code=%2B60&phone_number=17%20700%201234';
    expect(nav.navigateRoot).toHaveBeenCalledWith(url, expect.anything());

    TestBed.inject(DataService).updateAppSettings({ enableReferral: 1 });
    for (const data of [undefined, 'K7Q2']) {
      sheets.open.mockResolvedValueOnce(data);
      await page.loginPhone('REGISTRATION');
    }
    expect(nav.navigateForward).toHaveBeenCalledExactlyOnceWith(`${url}&referralid=K7Q2`);
    // One check serves the three runs: a code that was accepted is not sent to the service again.
    expect(sso.otpVerify).toHaveBeenCalledTimes(1);
  });
});
