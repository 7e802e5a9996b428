/*
 * Checks which updates the page sends for the actions it is given, and what the user is told
 * afterwards. Each test fills in and submits the real form, while the account service, the dialogs
 * and the navigation are mocked. DataService is the real one, for the page takes the profile and
 * the username from it.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { fill, submit } from '../../../testing/forms';
import { settled } from '../../../testing/settled';
import { SsoService } from '../../core/account/sso.service';
import { Dialogs } from '../../core/overlays/dialogs';
import { DataService } from '../../core/session/data.service';
import { FormPage } from './form.page';

/**
 * A refusal as HTTP delivers it: status 400, with the service's own code and message in the body.
 */
const refused = (code: number, message: string) =>
  new HttpErrorResponse({ status: 400, error: { code, message } });

describe('the required actions', () => {
  const sso = { updateUserInfo: vi.fn(), updatePassword: vi.fn() };
  const pop = vi.fn(async () => true);
  const dialogs = { wait: vi.fn(), endWait: vi.fn(), message: vi.fn() };

  beforeEach(() => {
    // Clearing forgets the calls but not a replaced answer, so the successful one is set again for
    // each test.
    vi.clearAllMocks();
    sso.updateUserInfo.mockResolvedValue({ status: 'SUCCESS' });
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        { provide: NavController, useValue: { pop } },
        provideTranslateService(),
        { provide: SsoService, useValue: sso },
        { provide: Dialogs, useValue: dialogs },
      ],
    });
    // The account has to be there before the component is made. Its name and birthday are expected
    // back beside the new address, and its phone number as the username.
    TestBed.inject(DataService).updateSSOUser({
      firstName: 'Mei',
      mobileNumber: '+60123456789',
      dob: '1990-05-01',
    });
  });

  async function fillIn(actions: string, fields: Record<string, string>) {
    const fixture = TestBed.createComponent(FormPage);
    fixture.componentRef.setInput('action', actions);
    // The values are typed in the order of the object's keys, which therefore has to follow the
    // inputs on the page. The keys themselves are only for the reader.
    await fill(fixture, ...Object.values(fields));
    await submit(fixture);
    return fixture.nativeElement as HTMLElement;
  }

  it('sends a trimmed address beside the profile, and the password, then tells of success', async () => {
    // "OTHER" is an action for which the page has no fields; it must not keep the other two from
    // being sent. The blank at the end of the address must not be sent either.
    await fillIn('["UPDATE_EMAIL","UPDATE_PASSWORD","OTHER"]', {
      email: 'mei@karvio.example ',
      pass: 'sing-along',
      again: 'sing-along',
    });
    expect(sso.updateUserInfo).toHaveBeenCalledWith(
      expect.objectContaining({ firstName: 'Mei', email: 'mei@karvio.example', dob: '1990-05-01' }),
    );
    expect(sso.updatePassword).toHaveBeenCalledWith({ username: '+60123456789', password: 'sing-along' });
    expect(dialogs.message).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ icon: 'success' }));
    expect(pop).toHaveBeenCalled();
  });

  it('keeps what is being typed when the account is loaded again', async () => {
    // A reply without success keeps the user on the page, with the typed address still in the
    // field.
    sso.updateUserInfo.mockResolvedValue({ status: 'FAILED' });
    const page = await fillIn('["UPDATE_EMAIL"]', { email: 'mei@karvio.example' });
    const data = TestBed.inject(DataService);
    // The copy is a new object with the same content, so the account signal changes just as it
    // does after a reload.
    data.updateSSOUser({ ...data.SSOuserInfo.value });
    await settled();
    expect(page.querySelector('input')!.value).toBe('mei@karvio.example');
  });

  // Each row holds a password, its repetition and the text that the page must show.
  const badPasswords = [
    ['sevenup', 'sevenup', 'forgotpw.pass_chk_1'],
    ['sing along', 'sing along', 'forgotpw.pass_chk_3'],
    ['sing-along', 'sing-alone', "swal.Password doesn't match"],
    ['sing-along', '', 'ui.Missing'],
  ];
  for (const [pass, again, fault] of badPasswords) {
    it(`refuses "${pass}" with "${again}" on the page`, async () => {
      const page = await fillIn('["UPDATE_PASSWORD"]', { pass, again });
      expect(page.textContent).toContain(fault);
      expect(sso.updatePassword).not.toHaveBeenCalled();
      expect(dialogs.message).not.toHaveBeenCalled();
    });
  }

  it('still changes the password when the address is refused, and shows one alert with the reason', async () => {
    sso.updateUserInfo.mockRejectedValue(refused(10012, 'This address is taken.'));
    // Both updates fail here, but there is one alert, and it has the text of the first. The
    // message with code 1 must not be shown.
    sso.updatePassword.mockRejectedValue(refused(1, 'not for the user'));
    await fillIn('["UPDATE_EMAIL","UPDATE_PASSWORD"]', {
      email: 'mei@karvio.example',
      pass: 'sing-along',
      again: 'sing-along',
    });
    expect(sso.updatePassword).toHaveBeenCalled();
    expect(dialogs.message).toHaveBeenCalledExactlyOnceWith({
      icon: 'error',
      text: 'This address is taken.',
    });
    expect(dialogs.endWait).toHaveBeenCalled();
  });
});
