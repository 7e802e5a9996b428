/*
 * Runs the sheet's two ways of signing in, by Apple and by email, through a table of backend
 * answers. Each case opens the sheet on a faked iPhone, fills the fields, presses one button and
 * then checks what was sent, what the guest is told, whether the sheet closed and whether tokens
 * were stored.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { appProviders } from '../../../testing/app-providers';
import { fill, inSheet } from '../../../testing/forms';
import { dropPhone, fakePhone } from '../../../testing/fake-phone';
import { runAs } from '../../../testing/run-as';
import { chinaApiBaseUrl } from '../../../environments/environment';
import { Dialogs } from '../../core/overlays/dialogs';
import { EmailSheet } from './email-sheet';

describe('signing in without a code', () => {
  const dialogs = { load: vi.fn(() => vi.fn()), message: vi.fn(), toast: vi.fn() };
  const apple = vi.fn();

  // Needed before a sheet is created, since the sheet asks only once, on creation, whether it can
  // offer Apple.
  beforeAll(() => fakePhone('ios', { AppleSignIn: { signIn: apple } }));
  afterAll(dropPhone);

  const accepted = { success: 1, accessToken: 'access', refreshToken: 'refresh' };
  // On the Apple way, a refusal with userExists 0 closes the sheet and points to sign-up; one
  // without it keeps the sheet open for another try.
  const cases = [
    { way: 'apple', answer: accepted, entered: true, closed: true },
    {
      way: 'apple',
      answer: { success: 0, userExists: 0 },
      closed: true,
      told: 'Please Sign Up with your phone',
    },
    { way: 'apple', answer: { success: 0 }, told: 'swal.Something Went Wrong' },
    { way: 'cancelled', told: 'swal.Something Went Wrong' },
    { way: 'email', answer: accepted, entered: true, closed: true },
    { way: 'email', answer: { success: 0 }, told: 'swal.ID or Passcode Wrong' },
  ];

  for (const { way, answer, entered = false, closed = false, told = '' } of cases) {
    it(`${way}, answered ${JSON.stringify(answer)}`, async () => {
      vi.clearAllMocks();
      if (way === 'cancelled') apple.mockRejectedValue(new Error('cancelled'));
      else apple.mockResolvedValue({ idToken: 'from apple' });
      TestBed.configureTestingModule({
        providers: [appProviders, { provide: Dialogs, useValue: dialogs }],
      });
      runAs('china');
      const sheet = TestBed.createComponent(EmailSheet);
      const dismiss = inSheet(sheet);
      // The address ends in a blank that must be missing from the request below.
      await fill(sheet, 'lin@karvio.example ', 'sing-along');
      const page = sheet.nativeElement as HTMLElement;
      page.querySelector<HTMLElement>(way === 'email' ? '.spot' : '.quiet')!.click();

      // The cancelled case has no answer to give: no token came from Apple, so no request is made.
      if (answer) {
        const http = TestBed.inject(HttpTestingController);
        const path = `${chinaApiBaseUrl}/user/loginAccountWithoutOtp`;
        const request = await vi.waitFor(() => http.expectOne(path));
        expect(request.request.body).toEqual(
          way === 'email'
            ? { type: 'emaillogin', email: 'lin@karvio.example', password: 'sing-along' }
            : { type: 'applelogin', accessToken: 'from apple' },
        );
        request.flush(answer);
      }
      // Messages and closing come some promises after the flush, so they are polled.
      await vi.waitFor(() => {
        expect(JSON.stringify([dialogs.message.mock.calls, dialogs.toast.mock.calls])).toContain(told);
        expect(dismiss).toHaveBeenCalledTimes(closed ? 1 : 0);
      });
      expect(localStorage.getItem('ACCESS_TOKEN_KEY')).toBe(entered ? 'access' : null);
    });
  }
});
