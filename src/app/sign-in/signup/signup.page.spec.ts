/*
 * Checks the international sign-up from the filled-in form to the stored tokens and the next page.
 * The account service, photos, dialogs and navigation are mocks whose defaults let everything
 * succeed; a test overrides the one step that is to fail. `filledIn` makes a page with a valid
 * draft, and its `confirm` may be called again on the same page. That matters, because the
 * registration remembers between attempts whether an account was made or a request went
 * unanswered.
 */
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { failed } from '../../../testing/account-service';
import { faults, submit } from '../../../testing/forms';
import { appProviders } from '../../../testing/app-providers';
import { SsoService } from '../../core/account/sso.service';
import { Dialogs } from '../../core/overlays/dialogs';
import { Photos } from '../../core/photos/photos';
import { SignupPage } from './signup.page';

/**
 * A refusal with a status is the service's decision. Status 0 means that no answer came, so the
 * account may or may not exist.
 */
const taken = failed(400, 1, 'This number has an account.');
const offline = failed(0);

describe('the sign-up', () => {
  const sso = { register: vi.fn(), ssoLogin: vi.fn(), checkAuth: vi.fn() };
  const photos = { addressOf: vi.fn() };
  // `uncover` is declared below, but is read only when `load` is called, by which time it exists.
  const dialogs = { load: () => uncover, message: vi.fn() };
  const uncover = vi.fn();
  const nav = { navigateRoot: vi.fn() };

  beforeEach(() => {
    // Resetting also drops the mocks' results and any unused `Once` values, so the defaults have
    // to be set again before each test.
    vi.resetAllMocks();
    sso.register.mockResolvedValue({ status: 'SUCCESS', data: { accessToken: 'a', refreshToken: 'b' } });
    sso.checkAuth.mockResolvedValue({ status: 'SUCCESS', data: { access_token: 'c', refresh_token: 'd' } });
    photos.addressOf.mockResolvedValue('https://pictures.example/1');
    TestBed.configureTestingModule({
      providers: [
        appProviders,
        { provide: NavController, useValue: nav },
        { provide: SsoService, useValue: sso },
        { provide: Photos, useValue: photos },
        { provide: Dialogs, useValue: dialogs },
      ],
    });
  });

  function filledIn(query: object = {}, fields = ['mei@karvio.example', 'sing-along', 'sing-along']) {
    const fixture = TestBed.createComponent(SignupPage);
    Object.entries({ country_code: '+60', phone_number: '0123456789', ...query }).forEach(([name, value]) =>
      fixture.componentRef.setInput(name, value),
    );
    const [email, password, again] = fields;
    const user = { picture: 'data:photo', name: 'Mei', gender: 'Other' as const, dob: '1999-05-01' };
    fixture.componentInstance.draft.set({ user, login: { email, password: { password, again } } });
    return { fixture, confirm: () => submit(fixture) };
  }

  it('registers the verified number once, with the stored photo, and opens check-in', async () => {
    const { confirm } = filledIn({ referralid: 'ABC123' });
    // The second press comes while the first is still being handled and must not register again.
    await Promise.all([confirm(), confirm()]);
    expect(photos.addressOf).toHaveBeenCalledWith('data:photo');
    // The zero at the start of the local number goes: +60 and 0123456789 become +60123456789. The
    // service gets the gender as its first letter, `O` for `Other`.
    expect(sso.register).toHaveBeenCalledExactlyOnceWith({
      username: '+60123456789',
      password: 'sing-along',
      role: 'APP_PLAYER',
      detail: {
        firstName: 'Mei',
        thumbnail: 'https://pictures.example/1',
        email: 'mei@karvio.example',
        mobileIsoCode: '60',
        mobileNumber: '+60123456789',
        dob: '1999-05-01',
        gender: 'O',
      },
      device: expect.objectContaining({ uuid: expect.any(String), platform: 'web' }),
      referralCode: 'ABC123',
    });
    // Two pairs are stored: `a` comes from the registration, `c` from the exchange in `checkAuth`.
    expect([localStorage['SSO_ACCESS_TOKEN_KEY'], localStorage['ACCESS_TOKEN_KEY']]).toEqual(['a', 'c']);
    expect(nav.navigateRoot).toHaveBeenCalledWith('landing', expect.anything());
  });

  it('sends nothing without the photo', async () => {
    // The photo's address is awaited before the record is built, so its failure stops the
    // registration. The rejection is neither an HTTP error nor a string, hence the general
    // message.
    photos.addressOf.mockRejectedValue({ success: false });
    const { confirm } = filledIn();
    await confirm();
    expect(sso.register).not.toHaveBeenCalled();
    expect(dialogs.message).toHaveBeenCalledWith(
      expect.objectContaining({ title: 'swal.Something Went Wrong' }),
    );
    expect(uncover).toHaveBeenCalled();
  });

  it('tells why the registration failed, and tries all of it again', async () => {
    const { confirm } = filledIn();
    // The order matters. After an unanswered request a refusal leads to a sign-in by password, so
    // `taken` has to come first to be reported in the service's own words.
    const failures = [
      [taken, 'This number has an account.'],
      [offline, 'swal.Something Went Wrong'],
    ] as const;
    for (const [error, title] of failures) {
      sso.register.mockRejectedValueOnce(error);
      await confirm();
      expect(dialogs.message).toHaveBeenLastCalledWith(expect.objectContaining({ title }));
    }
    expect(nav.navigateRoot).not.toHaveBeenCalled();
    await confirm();
    expect(sso.register).toHaveBeenCalledTimes(3);
    expect(nav.navigateRoot).toHaveBeenCalled();
  });

  it('opens the account that was made though nobody heard of it', async () => {
    const { confirm } = filledIn();
    // The first attempt gets no answer, the second is refused. Together they suggest that the
    // first one made the account, which is then opened with the password just entered.
    sso.register.mockRejectedValueOnce(offline).mockRejectedValueOnce(taken);
    sso.ssoLogin.mockResolvedValue({ status: 'SUCCESS', data: { accessToken: 'a', refreshToken: 'b' } });
    await confirm();
    expect(sso.ssoLogin).not.toHaveBeenCalled();
    await confirm();
    // The name and the password are URL-encoded for this call: `+` becomes `%2B`, while the
    // password has nothing to encode.
    expect(sso.ssoLogin).toHaveBeenCalledExactlyOnceWith('PASSWORD', '%2B60123456789', 'sing-along');
    expect(nav.navigateRoot).toHaveBeenCalledWith('landing', expect.anything());
  });

  it('does not register again when only the sign-in after it failed', async () => {
    const { confirm } = filledIn();
    // Fails once only, after the account's own pair has been stored. The next attempt skips the
    // registration and repeats just the exchange.
    sso.checkAuth.mockResolvedValueOnce({ status: 'FAILED' });
    await confirm();
    expect(dialogs.message).toHaveBeenCalledWith(
      expect.objectContaining({ title: 'swal.ID or Passcode Wrong' }),
    );
    await confirm();
    expect(sso.register).toHaveBeenCalledOnce();
    expect(nav.navigateRoot).toHaveBeenCalledWith('landing', expect.anything());
  });

  // Each row breaks one rule and expects exactly one fault: an ending of a single letter, a
  // password of seven characters, a repetition that differs in its last letter, and no e-mail
  // address.
  const unfit = [
    ['mei@karvio.e', 'sing-along', 'sing-along', 'register.Incorrect Email Format'],
    ['mei@karvio.example', 'sevenup', 'sevenup', 'forgotpw.pass_chk_1'],
    ['mei@karvio.example', 'sing-along', 'sing-alone', "swal.Password doesn't match"],
    ['', 'sing-along', 'sing-along', 'ui.Missing'],
  ];
  for (const [email, password, again, fault] of unfit) {
    it(`asks for better login information than "${email}", "${password}", "${again}"`, async () => {
      const { confirm, fixture } = filledIn({}, [email, password, again]);
      await confirm();
      expect(faults(fixture).filter(Boolean)).toEqual([fault]);
      expect(sso.register).not.toHaveBeenCalled();
    });
  }
});
