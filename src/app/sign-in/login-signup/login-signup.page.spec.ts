/*
 * Drives the phone-code page through its three modes with the sign-in service, dialogs, navigation
 * and sheets replaced by mocks. enterCode does the shared work: it creates the page with a mode
 * and a number, types a code and completes it. The tests then look at what reached the service,
 * where navigation went, which tokens are stored and what the page still shows.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { NavController } from '@ionic/angular/nav-controller';
import { accountPair, appPair } from '../../../testing/account-service';
import { appProviders } from '../../../testing/app-providers';
import { SsoService } from '../../core/account/sso.service';
import { storedTokens } from '../../core/account/stored-tokens';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { DataService } from '../../core/session/data.service';
import { CodeField } from '../../ui/code-field';
import { LoginSignupPage } from './login-signup.page';

describe('the phone-code page', () => {
  const sso = { phoneLogin: vi.fn(), otpVerify: vi.fn(), checkAuth: vi.fn() };
  const message = vi.fn();
  const nav = { navigateRoot: vi.fn(), navigateForward: vi.fn() };
  /** What the guest does in the sheet that opens. */
  let sheetGives: unknown;
  // Reads sheetGives when it is called, so a test can set the answer after the mock was built.
  const open = vi.fn(async () => sheetGives);

  beforeEach(() => {
    // Clears the recorded calls, so that call counts start at zero in each test, but leaves the
    // implementation of open in place.
    vi.clearAllMocks();
    sso.otpVerify.mockResolvedValue(accountPair('APP_PLAYER'));
    sso.checkAuth.mockResolvedValue(appPair);
    TestBed.configureTestingModule({
      providers: [
        appProviders,
        { provide: SsoService, useValue: sso },
        { provide: Dialogs, useValue: { load: () => () => undefined, message } },
        { provide: NavController, useValue: nav },
        { provide: Sheets, useValue: { open } },
      ],
    });
  });

  function codeField({ debugElement }: ComponentFixture<unknown>): CodeField {
    return debugElement.query(By.directive(CodeField)).componentInstance;
  }

  // Without a mode the input receives undefined, which readMode turns into 'login'. The wait
  // before codeField is needed because the field has to be rendered before it can be queried. The
  // number carries a trailing space on purpose: the expected calls show it gone.
  async function enterCode(mode?: string) {
    const fixture = TestBed.createComponent(LoginSignupPage);
    fixture.componentRef.setInput('mode', mode);
    fixture.componentRef.setInput('phone', '123456001 ');
    await fixture.whenStable();
    codeField(fixture).value.set('12345');
    await fixture.whenStable();
    await fixture.componentInstance.completeCode();
    await fixture.whenStable();
    return fixture;
  }

  it('signs in and stays busy under the guest overlay, which the start-up road takes off', async () => {
    const fixture = await enterCode();
    const data = TestBed.inject(DataService);
    // The service gets the number already percent-encoded: "+60123456001" becomes
    // "%2B60123456001".
    expect(sso.otpVerify).toHaveBeenCalledWith('%2B60123456001', '12345', 'LOGIN');
    expect(storedTokens.access.read()).toBe('app');
    expect(data.getGuestLoading()).toBe('guest_loading_show');
    const spot: HTMLButtonElement = fixture.nativeElement.querySelector('[type=submit]');
    expect(spot.disabled).toBe(true);

    // Stands in for the start-up road, which reports here that the controls may be used again.
    data.setGuestLoading('guest_loading_hide');
    await fixture.whenStable();
    expect(spot.disabled).toBe(false);
  });

  it('lets nobody in whose role is not for the app, and keeps none of their tokens', async () => {
    sso.otpVerify.mockResolvedValue(accountPair('APP_STAFF'));
    const fixture = await enterCode();
    expect(message).toHaveBeenCalledWith(expect.objectContaining({ title: 'swal.ID or Passcode Wrong' }));
    expect(TestBed.inject(DataService).getGuestLoading()).toBe('guest_loading_hide');
    // Reads every stored token and keeps the non-empty ones, so the empty list proves that none
    // was left behind.
    expect(Object.values(storedTokens).filter((token) => token.read())).toEqual([]);
    expect(codeField(fixture).value()).toBe('');
  });

  const signUp = 'signup?country_code=%2B60&phone_number=123456001';
  // Columns: the test's name, the referral setting, what the sheet gives back, and the URL
  // expected. An empty string is an answer without a referrer and goes on; undefined is no answer
  // and goes nowhere.
  const referrals: [string, 0 | 1, string | undefined, string | undefined][] = [
    ['with the referrer', 1, 'MEI01', `${signUp}&referralid=MEI01`],
    ['without one', 1, '', signUp],
    ['where nobody asks for one', 0, undefined, signUp],
    ['not before the guest has answered', 1, undefined, undefined],
  ];
  for (const [how, enableReferral, referrer, url] of referrals) {
    it(`goes on to the new account ${how}`, async () => {
      TestBed.inject(DataService).updateAppSettings({ enableReferral });
      sheetGives = referrer;
      await enterCode('register');
      expect(sso.otpVerify).toHaveBeenCalledWith('%2B60123456001', '12345', 'REGISTRATION');
      // The setting doubles as the expected count: 1 opens the sheet once, 0 leaves it closed.
      expect(open).toHaveBeenCalledTimes(enableReferral);
      const opened = enableReferral ? nav.navigateForward : nav.navigateRoot;
      // Without any navigation lastCall is undefined, which matches the undefined URL of the last
      // row.
      expect(opened.mock.lastCall?.[0]).toBe(url);
    });
  }

  it('asks for a new password for the proven number, and starts over when the guest turns back', async () => {
    const fixture = await enterCode('forgot');
    expect(sso.otpVerify).toHaveBeenCalledWith('%2B60123456001', '12345', 'RESET_PASSWORD');
    const page: HTMLElement = fixture.nativeElement;
    expect(page.querySelectorAll('ui-password-field')).toHaveLength(2);
    // With a proven number the header's button does not leave the page but empties it, so the
    // phone field is back and blank.
    page.querySelector<HTMLElement>('ui-page-header button')!.click();
    await fixture.whenStable();
    expect(page.querySelector<HTMLInputElement>('app-phone-field input')!.value).toBe('');
  });
});
