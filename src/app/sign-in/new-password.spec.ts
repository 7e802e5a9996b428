/*
 * Drives the new-password form as a guest would, with the account service and the dialogs replaced
 * by mocks. Each case types passwords, submits, and then looks at the notes beside the fields, at
 * the calls to the service and at which output fired. The mocks are shared by the cases and reset
 * before each one.
 */
import { TestBed } from '@angular/core/testing';
import { failed } from '../../testing/account-service';
import { appProviders } from '../../testing/app-providers';
import { faults, fill, submit } from '../../testing/forms';
import { SsoService } from '../core/account/sso.service';
import { Dialogs } from '../core/overlays/dialogs';
import { NewPassword } from './new-password';

describe('a new password', () => {
  const resetPassword = vi.fn(async (_account: object) => undefined);
  const ssoLogin = vi.fn();
  // `load` is a plain function, so resetting the mocks leaves it alone and the form still gets
  // something to uncover with.
  const dialogs = { load: () => () => undefined, message: vi.fn(), toast: vi.fn() };
  const ends = { changed: vi.fn(), refused: vi.fn() };

  beforeEach(() => {
    vi.resetAllMocks();
    // The reset takes away the promise, and the form calls `then` on what `message` returns before
    // it emits `refused`.
    dialogs.message.mockResolvedValue(undefined);
    TestBed.configureTestingModule({
      providers: [
        appProviders,
        { provide: SsoService, useValue: { resetPassword, ssoLogin } },
        { provide: Dialogs, useValue: dialogs },
      ],
    });
  });

  // Gives one note per field, in the order of the inputs, empty where the field passes.
  async function confirm(...passwords: string[]) {
    const fixture = TestBed.createComponent(NewPassword);
    fixture.componentRef.setInput('username', '+60123456001');
    fixture.componentInstance.changed.subscribe(ends.changed);
    fixture.componentInstance.refused.subscribe(ends.refused);
    await fill(fixture, ...passwords);
    await submit(fixture);
    return faults(fixture);
  }

  // None of these may reach the service. "sevenup" is one letter short of 8 and matches its twin,
  // so only the first field has a note.
  const unfit = [
    { passwords: ['sing-along', ''], notes: ['', 'ui.Missing'] },
    { passwords: ['sevenup', 'sevenup'], notes: ['forgotpw.pass_chk_1', ''] },
    { passwords: ['sing along', 'sing along'], notes: ['forgotpw.pass_chk_3', ''] },
    { passwords: ['sing-along', 'sing-alone'], notes: ['', "swal.Password doesn't match"] },
  ];
  for (const { passwords, notes } of unfit) {
    it(`is not sent as "${passwords.join('" and "')}"`, async () => {
      expect(await confirm(...passwords)).toEqual(notes);
      expect(resetPassword).not.toHaveBeenCalled();
    });
  }

  it('is set for the proven number', async () => {
    await confirm('sing-along', 'sing-along');
    expect(resetPassword).toHaveBeenCalledWith({ username: '+60123456001', password: 'sing-along' });
    expect(dialogs.toast).toHaveBeenCalled();
    expect(ends.changed).toHaveBeenCalledOnce();
  });

  it('is set when the answer was lost, but the account opens to it', async () => {
    // Status 0 stands for a lost answer. The form then tries to sign in with the new password, and
    // success there counts as a change.
    resetPassword.mockRejectedValue(failed(0));
    ssoLogin.mockResolvedValue({ status: 'SUCCESS' });
    await confirm('sing-along', 'sing-along');
    expect(ssoLogin).toHaveBeenCalledWith('PASSWORD', '%2B60123456001', 'sing-along');
    expect(ends.changed).toHaveBeenCalledOnce();
  });

  // `final` tells whether `refused` must fire. A rejection that is no HTTP error is final too;
  // only the lost answer leaves the form open for another try.
  const refusals = [
    { error: failed(400, 20001, 'Used before.'), title: 'Used before.', final: true },
    {
      error: failed(400, 1, 'Not for guests.'),
      title: 'swal.ID or Passcode Wrong',
      final: true,
    },
    { error: 'Answered, but not 204', title: 'swal.ID or Passcode Wrong', final: true },
    { error: failed(0), title: 'swal.Something Went Wrong', final: false },
  ];
  for (const { error, title, final } of refusals) {
    it(`is ${final ? 'refused' : 'not judged'} with "${title}"`, async () => {
      resetPassword.mockRejectedValue(error);
      // The sign-in that is tried after a lost answer fails as well, so that case can't end in
      // `changed`.
      ssoLogin.mockRejectedValue(failed(400, 20001));
      await confirm('sing-along', 'sing-along');
      expect(dialogs.message).toHaveBeenCalledWith(expect.objectContaining({ title }));
      expect(ends.refused).toHaveBeenCalledTimes(final ? 1 : 0);
      expect(ends.changed).not.toHaveBeenCalled();
    });
  }
});
