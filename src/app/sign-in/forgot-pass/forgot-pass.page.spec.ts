/*
 * Takes the page through one whole password reset. A code is sent and accepted first, then the new
 * password is confirmed three times: with two different passwords, with a refusal by the service,
 * and with success. The three tries share one page and one set of mocks, so their order matters: a
 * check that something has not been called yet holds only before the try that calls it.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { appProviders } from '../../../testing/app-providers';
import { settled } from '../../../testing/settled';
import { SsoService } from '../../core/account/sso.service';
import { Dialogs } from '../../core/overlays/dialogs';
import { CaptchaProof } from '../phone-proof/captcha-proof';
import { ForgotPassPage } from './forgot-pass.page';

it('sets the password for the proven number, and only then leads back to signing in', async () => {
  const sso = {
    phoneLogin: async () => ({ status: 'SUCCESS', data: {} }),
    otpVerify: async () => ({ status: 'SUCCESS', data: {} }),
    resetPassword: vi.fn(async () => undefined),
  };
  const dialogs = { load: () => () => undefined, message: vi.fn(async () => undefined), toast: vi.fn() };
  const navigateRoot = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      appProviders,
      { provide: SsoService, useValue: sso },
      { provide: Dialogs, useValue: dialogs },
      { provide: NavController, useValue: { navigateRoot } },
    ],
  });
  // The country code and phone are set before the first whenStable, because ngOnInit reads them
  // once to begin the proof.
  const fixture = TestBed.createComponent(ForgotPassPage);
  fixture.componentRef.setInput('country_code', '+65');
  fixture.componentRef.setInput('phone', '8123 4501');
  await fixture.whenStable();
  // The page provides its own CaptchaProof, so it has to come from the component's injector;
  // TestBed.inject would not find that instance.
  const proof = fixture.debugElement.injector.get(CaptchaProof);
  await proof.sendCode('RESET_PASSWORD');
  proof.otp.set('12345');
  await fixture.componentInstance.completeCode();
  await fixture.whenStable();

  const page = fixture.nativeElement as HTMLElement;
  const confirm = async (...passwords: string[]) => {
    // Passwords go to the inputs by position: the first is the new password, the second its
    // repetition. The input event is what tells the page of a value set by script.
    page.querySelectorAll('input').forEach((input, index) => {
      input.value = passwords[index];
      input.dispatchEvent(new Event('input'));
    });
    page.querySelector<HTMLButtonElement>('.spot')!.click();
    await settled();
  };
  await confirm('sing-along', 'sing-alone');
  expect(page.textContent).toContain("swal.Password doesn't match");
  expect(sso.resetPassword).not.toHaveBeenCalled();

  const error = { code: 20001, message: 'Verify the phone number first.' };
  // Rejects one call only. The next one gets the resolving mock again, which lets the last try
  // succeed on the same page.
  sso.resetPassword.mockRejectedValueOnce(new HttpErrorResponse({ status: 400, error }));
  await confirm('sing-along', 'sing-along');
  expect(dialogs.message).toHaveBeenCalledWith(expect.objectContaining({ title: error.message }));
  expect(navigateRoot).not.toHaveBeenCalled();

  await confirm('sing-along', 'sing-along');
  // "+65" and "8123 4501" have become one username without the blank.
  expect(sso.resetPassword).toHaveBeenLastCalledWith({ username: '+6581234501', password: 'sing-along' });
  expect(navigateRoot).toHaveBeenCalledWith('login', expect.anything());
});
