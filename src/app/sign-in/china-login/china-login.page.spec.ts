/*
 * Drives the sign-in page of the China edition from the typed number to the stored tokens, with
 * HTTP answered by hand and dialogs and navigation mocked. Each test gets a new page for a guest
 * in China; askCode brings it to the code step, where typing five digits starts a sign-in by
 * itself. Requests stay open until a test flushes them, so a test can act while one is under way.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { appProviders } from '../../../testing/app-providers';
import { runAs } from '../../../testing/run-as';
import { chinaApiBaseUrl } from '../../../environments/environment';
import { TokenService } from '../../core/account/token.service';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { ChinaDataService } from '../../core/session/china-data.service';
import { DataService } from '../../core/session/data.service';
import { ChinaLoginPage } from './china-login.page';

const sendCode = `${chinaApiBaseUrl}/user/sendLoginCode`;
const login = `${chinaApiBaseUrl}/user/loginAccountWithOtp`;
const tokens = { success: 1, accessToken: 'access', refreshToken: 'refresh' };
const failure = { title: 'swal.Something Went Wrong', text: 'swal.Please try again later' };

describe('signing in to the China edition', () => {
  const dialogs = { load: vi.fn(() => vi.fn()), message: vi.fn(async () => undefined) };
  const nav = { navigateForward: vi.fn() };
  /** What the guest answers to the question for a referral. */
  const referral = vi.fn();
  let page: ComponentFixture<ChinaLoginPage>;
  let http: HttpTestingController;

  beforeEach(async () => {
    vi.clearAllMocks();
    // Has to be set before the page is created, because its constructor looks up the stored
    // consent and opens the privacy notice without it.
    localStorage.setItem('openPrivacy', 'true');
    TestBed.configureTestingModule({
      providers: [
        appProviders,
        { provide: Dialogs, useValue: dialogs },
        { provide: Sheets, useValue: { open: async () => referral() } },
        { provide: NavController, useValue: nav },
      ],
    });
    runAs('china');
    TestBed.inject(ChinaDataService).updateIpDetails({ country: 'CN' });
    http = TestBed.inject(HttpTestingController);
    page = TestBed.createComponent(ChinaLoginPage);
    await vi.waitFor(() => expect(text()).toContain('+86'));
  });

  const text = () => page.nativeElement.textContent as string;
  const input = (selector: string) => page.nativeElement.querySelector(selector) as HTMLInputElement;

  async function type(selector: string, value: string) {
    input(selector).value = value;
    input(selector).dispatchEvent(new Event('input'));
    await page.whenStable();
  }

  /** Asks for a code; the answer is what the backend says, or a failure. */
  async function askCode(number: string, answer: object | 'fails' = { success: 1 }) {
    await type('app-phone-field input', number);
    if (!input('ui-check input').checked) input('ui-check input').click();
    // Kept and not awaited yet, as it settles only after the request is answered below. The
    // request itself comes late, since the number is first read asynchronously, hence the wait for
    // it.
    const asked = page.componentInstance.send();
    const request = await vi.waitFor(() => http.expectOne(sendCode));
    if (answer === 'fails') request.error(new ProgressEvent('error'));
    else request.flush(answer);
    await asked;
    await page.whenStable();
    return request.request.body;
  }

  const refusals = [
    { number: '  ', agreed: true, told: 'swal.Please enter your phone number' },
    { number: '123', agreed: false, told: 'swal.Wrong Phone Number Format' },
    { number: '13912345601', agreed: false, told: 'china-login.Please read and agree' },
  ];
  // The order of the checks shows here: "123" lacks consent too but is refused for its format, and
  // only a well-formed number gets as far as the question of consent.
  for (const { number, agreed, told } of refusals) {
    it(`asks for no code with "${number}" and consent ${agreed}`, async () => {
      await type('app-phone-field input', number);
      if (agreed) input('ui-check input').click();
      await page.componentInstance.send();
      expect(JSON.stringify(dialogs.message.mock.calls)).toContain(told);
      http.expectNone(sendCode);
    });
  }

  // A refusal and a broken connection must end alike, with one message and no code step. A reply
  // without a success field counts as accepted, as the next test shows.
  for (const answer of [{ success: 0 }, { success: false }, 'fails'] as const) {
    it(`stays with the number when the code request is answered ${JSON.stringify(answer)}`, async () => {
      await askCode('13912345601', answer);
      expect(dialogs.message).toHaveBeenCalledExactlyOnceWith(expect.objectContaining(failure));
      expect(input('app-phone-field input').value).toBe('13912345601');
    });
  }

  it('signs in with the number that the code went to, once for the last digit and the button', async () => {
    const number = { phone_number: '13912345601', phone_country: '+86' };
    expect(await askCode(' 139 1234 5601 ', {})).toEqual({ type: 'sms', ...number });
    // The country changes after the code went out. The sign-in must still carry +86, since the
    // page uses the recipient it stored on sending.
    TestBed.inject(ChinaDataService).updateIpDetails({ country: 'HK' });

    await type('ui-code-field input', '12345');
    // The fifth digit has already started a sign-in, so this call finds the page busy and returns;
    // expectOne would fail on a second request.
    const pressed = page.componentInstance.phoneLogin();
    const request = http.expectOne(login);
    expect(request.request.body).toEqual({ type: 'phonelogin', pin_code: '12345', ...number });
    request.flush(tokens);
    await pressed;
    await vi.waitFor(() => expect(localStorage.getItem('ACCESS_TOKEN_KEY')).toBe('access'));
    expect(TestBed.inject(ChinaDataService).loginInfo.value).toBeGreaterThan(0);

    // Storing the tokens leaves the page busy, so this press does nothing.
    await page.componentInstance.phoneLogin();
    http.expectNone(login);
    expect(dialogs.message).not.toHaveBeenCalled();

    // The session could not be completed: the same code leads on.
    localStorage.removeItem('ACCESS_TOKEN_KEY');
    // This word ends the busy state. The unchanged code 12345 then gets its remembered reply,
    // which stores the tokens again without a request.
    TestBed.inject(DataService).setGuestLoading('guest_loading_hide');
    await page.componentInstance.phoneLogin();
    http.expectNone(login);
    expect(localStorage.getItem('ACCESS_TOKEN_KEY')).toBe('access');
  });

  it('clears a wrong code, and keeps one that nobody has judged', async () => {
    await askCode('13912345601');
    await type('ui-code-field input', '12345');
    http.expectOne(login).error(new ProgressEvent('error'));
    await vi.waitFor(() =>
      expect(dialogs.message).toHaveBeenLastCalledWith(expect.objectContaining(failure)),
    );
    expect(input('ui-code-field input').value).toBe('12345');

    // Nothing was remembered from the failed attempt, so the same code goes out again; this time
    // the refusal empties the field.
    const again = page.componentInstance.phoneLogin();
    http.expectOne(login).flush({ success: 0 });
    await again;
    await page.whenStable();
    expect(text()).toContain('swal.You entered a wrong code');
    expect(input('ui-code-field input').value).toBe('');
  });

  it('leads a new number to sign-up with its referrer, also when the guest first closed the question', async () => {
    await askCode('13999998888');
    await type('ui-code-field input', '12345');
    http.expectOne(login).flush({ success: 0, userExists: 0 });
    await vi.waitFor(() => expect(referral).toHaveBeenCalled());
    expect(nav.navigateForward).not.toHaveBeenCalled();

    // Both calls reuse the remembered reply, so no request goes out, and together they may lead to
    // sign-up only once. The plus of +86 travels as %2B because a bare plus in a query reads as a
    // blank.
    referral.mockReturnValueOnce('AB12');
    await Promise.all([page.componentInstance.phoneLogin(), page.componentInstance.phoneLogin()]);
    http.expectNone(login);
    expect(nav.navigateForward).toHaveBeenCalledExactlyOnceWith(
      'china-signup?country_code=%2B86&phone_number=13999998888&referralid=AB12',
    );

    // Signing out there leads back here.
    TestBed.inject(TokenService).isAuthenticated.next(false);
    await page.whenStable();
    // Back at the phone step, number and consent are gone, so the next guest has to give both.
    expect([input('app-phone-field input').value, input('ui-check input').checked]).toEqual(['', false]);
  });

  it('does not wait for ever', async () => {
    await askCode('13912345601');
    // Faked only after askCode, whose own request is answered in real time. The second request is
    // never answered, so the failure has to come from the clock within 30 seconds.
    vi.useFakeTimers();
    try {
      const asked = page.componentInstance.sendCode();
      await vi.advanceTimersByTimeAsync(30_000);
      await asked;
      expect(dialogs.message).toHaveBeenCalledWith(expect.objectContaining(failure));
    } finally {
      vi.useRealTimers();
    }
  });
});
