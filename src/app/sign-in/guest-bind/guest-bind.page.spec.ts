/*
 * Follows a guest from the proof of a phone number to the bound account with new tokens. The
 * account service is mocked, while the form, the proof and the token storage are real, so the
 * tests see what is sent and what is stored. Most of the cases are about failures on the way: the
 * account must not be bound a second time once it has been bound, and a lost answer must not stop
 * a guest whose account has the number.
 */
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { appPair, failed } from '../../../testing/account-service';
import { faults, submit } from '../../../testing/forms';
import { appProviders } from '../../../testing/app-providers';
import { SsoService } from '../../core/account/sso.service';
import { storedTokens } from '../../core/account/stored-tokens';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { GuestBindPage } from './guest-bind.page';

describe('a guest who becomes a full account', () => {
  const sso = { getUserInfo: vi.fn(), otpVerify: vi.fn(), guestBinder: vi.fn(), checkAuth: vi.fn() };
  const dialogs = { load: () => () => undefined, message: vi.fn() };
  const pop = vi.fn(async () => true);
  // The referral sheet answers at once with this code, so each confirmation goes on to the
  // binding.
  const open = vi.fn(async () => 'MEI01');
  const account = (mobileNumber: string) => ({
    status: 'SUCCESS',
    data: { mobileNumber, email: 'old@karvio.example', dob: '1990-05-01' },
  });

  beforeEach(() => {
    vi.clearAllMocks();
    // An account without a number is still unbound. After a refusal the page looks here and finds
    // that nothing was done.
    sso.getUserInfo.mockResolvedValue(account(''));
    sso.otpVerify.mockResolvedValue({ status: 'SUCCESS', data: {} });
    sso.guestBinder.mockResolvedValue({ status: 204 });
    sso.checkAuth.mockResolvedValue(appPair);
    TestBed.configureTestingModule({
      providers: [
        appProviders,
        { provide: SsoService, useValue: sso },
        { provide: Dialogs, useValue: dialogs },
        { provide: NavController, useValue: { pop } },
        { provide: Sheets, useValue: { open } },
      ],
    });
  });

  async function proveNumber() {
    const fixture = TestBed.createComponent(GuestBindPage);
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    type(page.querySelector('app-phone-field input')!, '12 345 6001');
    type(page.querySelector('ui-code-field input')!, '12345');
    // The date field belongs to the second step, so its appearance shows that the code was
    // accepted.
    await vi.waitFor(() => expect(page.querySelector('ui-date-field')).toBeTruthy());
    return { page, confirm: () => submit(fixture), notes: () => faults(fixture).filter(Boolean) };
  }

  function fillIn(page: HTMLElement, email: string, password: string) {
    // The first input is the address. The others all get the same password, so the repetition
    // matches.
    const [address, ...passwords] = page.querySelectorAll('input');
    type(address, email);
    passwords.forEach((input) => type(input, password));
  }

  function type(input: HTMLInputElement, text: string) {
    input.value = text;
    input.dispatchEvent(new Event('input'));
  }

  it('sends what it takes to sign in, keeps the address it had, and goes back with new tokens', async () => {
    const { page, confirm } = await proveNumber();
    // The birthday was filled in from the account; nobody typed it.
    expect(page.querySelector('ui-date-field')!.textContent).toContain('01/05/1990');
    // A blank address is trimmed to nothing, and the one the account already had is sent in its
    // place.
    fillIn(page, ' ', 'sing-along');
    await confirm();
    expect(sso.guestBinder).toHaveBeenCalledWith({
      countryKey: 'malaysia',
      password: 'sing-along',
      email: 'old@karvio.example',
      mobileIsoCode: '60',
      mobileNumber: '+60123456001',
      dob: '1990-05-01',
      referralCode: 'MEI01',
    });
    expect(storedTokens.access.read()).toBe('app');
    expect(pop).toHaveBeenCalled();
  });

  it('is told what is missing before anything is sent', async () => {
    // Without the account no birthday is filled in. That is the third missing entry, after the
    // password and its repetition.
    sso.getUserInfo.mockRejectedValue(failed(0));
    const { page, confirm, notes } = await proveNumber();
    fillIn(page, 'mei@karvio', '');
    await confirm();
    expect(notes()).toEqual(['register.Incorrect Email Format', 'ui.Missing', 'ui.Missing', 'ui.Missing']);
    // The referral sheet comes after the form's own checks, so a faulty form must not open it.
    expect(open).not.toHaveBeenCalled();
  });

  // Each row ends with the number of bindings expected after two tries. When only the tokens
  // failed, the account is bound already and one call is enough; when the service refused, the
  // second try has to call it again.
  const failures: [string, () => void, number][] = [
    ['the new tokens did not come', () => sso.checkAuth.mockResolvedValueOnce({ status: 'FAILED' }), 1],
    ['the service refused', () => sso.guestBinder.mockRejectedValueOnce(failed(400)), 2],
  ];
  for (const [how, fail, bindings] of failures) {
    it(`can try again when ${how}, and is bound once`, async () => {
      // The failure is set for one call only, so the second confirmation meets a working service.
      fail();
      const { page, confirm } = await proveNumber();
      fillIn(page, 'mei@karvio.example', 'sing-along');
      await confirm();
      const title = 'swal.An error occurred';
      expect(dialogs.message).toHaveBeenCalledWith(expect.objectContaining({ title }));
      expect(storedTokens.access.read()).toBe('');
      await confirm();
      expect(sso.guestBinder).toHaveBeenCalledTimes(bindings);
      expect(storedTokens.access.read()).toBe('app');
    });
  }

  it('goes on when the answer was lost, but the account has the number', async () => {
    sso.guestBinder.mockRejectedValue(failed(0));
    const { page, confirm } = await proveNumber();
    fillIn(page, 'mei@karvio.example', 'sing-along');
    // Changed only after the form is filled: the page starts with an account that has no number,
    // and finds it there when it looks after the failed call.
    sso.getUserInfo.mockResolvedValue(account('+60123456001'));
    await confirm();
    expect(dialogs.message).not.toHaveBeenCalled();
    expect(storedTokens.access.read()).toBe('app');
  });
});
