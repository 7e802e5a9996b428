/*
 * Drives the sign-in hub through its rendered page, with the account service, the dialogs and the
 * navigation replaced by mocks. `open` renders one face and hands out its component, so that a
 * test can fill the fields and then await a sign-in. What came of it is read from the calls on the
 * mocks, the tokens in localStorage, the overlay state and the page's text and buttons.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { HttpTestingController } from '@angular/common/http/testing';
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { NavController } from '@ionic/angular/nav-controller';
import { accountPair, appPair, failed } from '../../../testing/account-service';
import { appProviders } from '../../../testing/app-providers';
import { SsoService } from '../../core/account/sso.service';
import { Dialogs } from '../../core/overlays/dialogs';
import { DataService } from '../../core/session/data.service';
import { dropPhone, fakePhone } from '../../../testing/fake-phone';
import { LoginPagePage } from './login-page.page';
import { NewGuest } from './new-guest';
import { ReturningGuest } from './returning-guest';

/**
 * These mocks are shared by the whole spec, so a test may change a reply freely: the next
 * beforeEach sets the defaults again.
 */
const sso = { register: vi.fn(), ssoLogin: vi.fn(), checkAuth: vi.fn() };
const message = vi.fn();
const navigateForward = vi.fn();

beforeEach(() => {
  // The reset has to come first, because it drops the replies along with the recorded calls.
  // Without it, the checks for exactly one call would count those of earlier tests.
  vi.resetAllMocks();
  sso.register.mockResolvedValue(accountPair());
  sso.ssoLogin.mockResolvedValue(accountPair('APP_PLAYER'));
  sso.checkAuth.mockResolvedValue(appPair);
  // This becomes the guest's id, which the tests expect as both username and password.
  localStorage.setItem('KR_DEVICE_ID', 'this-phone');
  TestBed.configureTestingModule({
    providers: [
      appProviders,
      { provide: NavController, useValue: { navigateForward } },
      { provide: SsoService, useValue: sso },
      { provide: Dialogs, useValue: { message } },
    ],
  });
});

/**
 * `type` must be one that shows the wanted face: otherwise the query finds nothing and reading its
 * component throws. The returned `face` is the one on the page at that moment, so after a change
 * of face it has to be looked up again.
 */
async function open<T>(type: string, face: Type<T>) {
  const fixture = TestBed.createComponent(LoginPagePage);
  fixture.componentRef.setInput('type', type);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  // Texts go into the inputs in page order, so for a returning guest the first is the login and
  // the second the password. Setting `value` from code fires no event, so the input event is sent
  // by hand to let the form take the text over.
  const fill = (...texts: string[]) => {
    const inputs = page.querySelectorAll<HTMLInputElement>('input:not([type=checkbox])');
    texts.forEach((text, index) => {
      inputs[index].value = text;
      inputs[index].dispatchEvent(new Event('input'));
    });
    return fixture.whenStable();
  };
  return { fixture, page, fill, face: fixture.debugElement.query(By.directive(face)).componentInstance as T };
}

const buttons = (page: HTMLElement) =>
  [...page.querySelectorAll('.ways button')].map((b) => b.textContent?.trim());
const overlay = () => TestBed.inject(DataService).guestLoading$.value;

describe('a new guest', () => {
  it('gets an account for a name, with the calling code of where they are', async () => {
    const { fill, face } = await open('new', NewGuest);
    // The country has to be answered before the sign-in, which reads the calling code when it
    // runs. Vietnam gives +84, and the service gets "84" without the plus.
    TestBed.inject(HttpTestingController)
      .expectOne(({ url }) => url.endsWith('/api/getIP'))
      .flush({ country: 'VN' });
    await fill('Neon Panda');
    await face.guestLogin();
    expect(sso.register).toHaveBeenCalledExactlyOnceWith({
      username: 'this-phone',
      password: 'this-phone',
      detail: { firstName: 'Neon Panda', gender: 'F' },
      country_code: '84',
      is_guest: true,
    });
    expect(localStorage.getItem('ACCESS_TOKEN_KEY')).toBe('app');
    // The start-up road takes the overlay off, and a second tap finds the page busy.
    expect(overlay()).toBe('guest_loading_show');
    await face.guestLogin();
    expect(sso.register).toHaveBeenCalledOnce();
  });

  it('who was here before is shown the way back', async () => {
    // Only this code, 10011, makes NewGuest emit `exists`. Other failures end in a message and
    // leave the face as it is.
    sso.register.mockRejectedValue(failed(400, 10011, 'This account exists already.'));
    const { fixture, page, fill, face } = await open('new', NewGuest);
    await fill('Neon Panda');
    await face.guestLogin();
    await fixture.whenStable();
    expect(message).toHaveBeenCalledExactlyOnceWith(
      expect.objectContaining({ icon: 'warning', title: 'swal.Guest Exists' }),
    );
    expect(page.textContent).toContain('login-new.Welcome back');
    expect(buttons(page)).toEqual(['login-new.Continue as']);

    // `face` still points to the NewGuest that has left the page, so the component that took its
    // place is looked up here.
    const returning = fixture.debugElement.query(By.directive(ReturningGuest))
      .componentInstance as ReturningGuest;
    await returning.guestManualLogin();
    expect(sso.ssoLogin).toHaveBeenCalledWith('PASSWORD', 'this-phone', 'this-phone');
    expect(localStorage.getItem('ACCESS_TOKEN_KEY')).toBe('app');
  });

  it('whose phone tells no id is not sent in without one', async () => {
    // With nothing stored and both sources on the phone refusing, the id can't be had. The sign-up
    // fails before `register` is called, and the guest gets the general message because the error
    // is no refusal by the service.
    localStorage.removeItem('KR_DEVICE_ID');
    const refuse = () => Promise.reject(new Error('locked'));
    fakePhone('android', { App: {}, Device: { getId: refuse }, SecureStorage: { internalGetItem: refuse } });
    const { fill, face } = await open('new', NewGuest);
    await fill('Neon Panda');
    await face.guestLogin();
    // The fake phone goes before the expectations, so that a failing one doesn't leave it to later
    // tests.
    dropPhone();
    expect(sso.register).not.toHaveBeenCalled();
    expect(message).toHaveBeenCalledWith(expect.objectContaining({ title: 'swal.Something Went Wrong' }));
  });
});

describe('a returning guest', () => {
  // A local number loses its spaces, dash and leading zero and gets the calling code: 012-345 6001
  // becomes +60123456001. A number typed with a plus keeps its own code, and an e-mail address
  // stays as typed. All are sent URL-encoded, so "+" becomes %2B and "@" becomes %40.
  const names = [
    { typed: ' 012-345 6001 ', sent: '%2B60123456001' },
    { typed: '+852 5123 4501', sent: '%2B85251234501' },
    { typed: 'mei+song@karvio.example', sent: 'mei%2Bsong%40karvio.example' },
  ];
  for (const { typed, sent } of names) {
    it(`signs in as "${typed}"`, async () => {
      const { fill, face } = await open('old', ReturningGuest);
      // The spaces around the password are trimmed off, while "&" and "=" inside it must arrive
      // encoded, as %26 and %3D.
      await fill(typed, ' sing&along=1 ');
      await face.emailLogin();
      expect(sso.ssoLogin).toHaveBeenCalledExactlyOnceWith('PASSWORD', sent, 'sing%26along%3D1');
      expect(localStorage.getItem('ACCESS_TOKEN_KEY')).toBe('app');
    });
  }

  it('is told under the field what can be no number', async () => {
    const { fixture, page, fill } = await open('old', ReturningGuest);
    await fill('012-345', 'sing-along');
    // Submitting the form, rather than calling emailLogin, is what lets the returned error reach
    // the field. The name is worked out asynchronously, hence the wait for the text.
    page.querySelector('form')!.dispatchEvent(new Event('submit'));
    await vi.waitFor(() => expect(page.textContent).toContain('swal.Wrong Phone Number Format'));
    await fixture.whenStable();
    expect(sso.ssoLogin).not.toHaveBeenCalled();
  });

  it('takes the calling code along to the code, and to a new password', async () => {
    const { page, fill } = await open('old', ReturningGuest);
    TestBed.inject(HttpTestingController)
      .expectOne(({ url }) => url.endsWith('/api/getIP'))
      .flush({ country: 'HK' });
    await fill('5123 4501');
    const [byPhone, forgotten] = page.querySelectorAll<HTMLElement>('.links button');
    for (const [link, mode] of [
      [byPhone, 'login'],
      [forgotten, 'forgot'],
    ] as const) {
      // Both links are clicked on the same page, so the phone number has to survive the first
      // click. It travels as typed, with its space as %20, and the plus of the code must be
      // encoded as %2B.
      link.click();
      const url = `login-signup?mode=${mode}&country_code=%2B852&phone=5123%204501`;
      expect(navigateForward).toHaveBeenLastCalledWith(url);
    }
  });

  // The service's own words are shown for 20001 and 20003, but not for code 7, which gets the
  // general text on credentials. The staff row is a successful reply, so there the refusal comes
  // from the app's check of the role. Status 0 stands for a request that got no answer, and must
  // not blame the password.
  const refusals = [
    { why: 'a wrong password', reply: failed(400, 20001, 'Wrong password.'), told: 'Wrong password.' },
    { why: 'a blocked account', reply: failed(403, 20003, 'Blocked.'), told: 'Blocked.' },
    {
      why: 'a refusal without words for guests',
      reply: failed(400, 7, 'E-7'),
      told: 'swal.ID or Passcode Wrong',
    },
    { why: 'an account of the staff', reply: accountPair('OUTLET_STAFF'), told: 'swal.ID or Passcode Wrong' },
    { why: 'no network', reply: failed(0), told: 'swal.Something Went Wrong' },
  ];
  for (const { why, reply, told } of refusals) {
    it(`is told of ${why}, and may try again`, async () => {
      // A row holds either an error to throw or a reply to return, so the mock decides by its
      // type.
      sso.ssoLogin.mockImplementation(async () => {
        if (reply instanceof HttpErrorResponse) throw reply;
        return reply;
      });
      const { fixture, page, fill, face } = await open('old', ReturningGuest);
      await fill('my-01@karvio.example', 'sing-along');
      await face.emailLogin();
      await fixture.whenStable();
      expect(message).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ title: told }));
      // Matters most for the staff row, where the service did hand out tokens: none may be kept.
      expect(localStorage.getItem('SSO_ACCESS_TOKEN_KEY')).toBeNull();
      expect(overlay()).toBe('guest_loading_hide');
      // The overlay is off and the button works again, which is what lets the guest try once more.
      expect(page.querySelector<HTMLButtonElement>('.spot')?.disabled).toBe(false);
    });
  }

  it('comes in with the tokens that a remembered account has by now', async () => {
    const remember = (token: string) => {
      const mei = { username: 'Mei', SSOaccessToken: token, SSOrefreshToken: token };
      localStorage.setItem('K_LOGIN_HISTORY', JSON.stringify({ mei }));
    };
    remember('spent');
    const { page } = await open('old', ReturningGuest);
    // The page listed the account while it held "spent". Renewing the tokens behind its back shows
    // that the sign-in reads them at the tap and not from the list.
    remember('renewed');
    page.querySelector<HTMLButtonElement>('.ways button')!.click();
    // A click gives no promise to await, so the test waits for the token, for up to three seconds.
    await vi.waitFor(() => expect(localStorage.getItem('ACCESS_TOKEN_KEY')).toBe('app'), 3000);
    expect(localStorage.getItem('SSO_REFRESH_TOKEN_KEY')).toBe('renewed');
  });

  // No network, too many requests and a failing server say nothing about the account, so it stays.
  // A blocked account, or a rejection that is the plain text "Unauthenticated - 401", is a final
  // answer, and the account goes.
  const ends = [
    { failure: failed(0), stays: true },
    { failure: failed(429), stays: true },
    { failure: failed(503), stays: true },
    { failure: failed(403, 20003), stays: false },
    { failure: 'Unauthenticated - 401', stays: false },
  ];
  for (const { failure, stays } of ends) {
    const what = failure instanceof HttpErrorResponse ? failure.status : failure;
    it(`${stays ? 'keeps' : 'loses'} a remembered account after ${what}`, async () => {
      const mei = { username: 'Mei', SSOaccessToken: 'mei', SSOrefreshToken: 'mei-refresh', lastLogin: 2 };
      // The second account shows that only the refused one is forgotten.
      const arif = { username: 'Arif', lastLogin: 1 };
      localStorage.setItem('K_LOGIN_HISTORY', JSON.stringify({ arif, mei }));
      sso.checkAuth.mockRejectedValue(failure);
      const { fixture, page, face } = await open('old', ReturningGuest);
      // Only the uid counts here: lastLogin looks the tokens up among the saved accounts.
      await face.lastLogin({ uid: 'mei', isGuest: false, accessToken: '', refreshToken: '', ...mei });
      await fixture.whenStable();
      expect(Object.keys(JSON.parse(localStorage.getItem('K_LOGIN_HISTORY')!))).toEqual(
        stays ? ['arif', 'mei'] : ['arif'],
      );
      // The list on the page has to follow the storage: two buttons while both accounts stay, one
      // after Mei is forgotten.
      expect(buttons(page)).toHaveLength(stays ? 2 : 1);
      const title = stays
        ? 'swal.Something Went Wrong'
        : 'swal.This account is no longer valid. Please log in again.';
      expect(message).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ title }));
    });
  }
});
