/*
 * Runs one suite against both editions of the phone binding, with a table that holds the paths and
 * replies of each backend. The page, its binding and the stores are real, while HTTP, navigation,
 * dialogs and the realtime database are faked. Each test opens the page, types into whichever
 * field is showing and runs a step through `during`, which answers the expected requests in their
 * order.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { appProviders } from '../../../testing/app-providers';
import { runAs } from '../../../testing/run-as';
import { Edition } from '../../core/edition';
import { Dialogs } from '../../core/overlays/dialogs';
import { RealtimeDatabase } from '../../core/realtime/database';
import { VerificationPage } from './verification.page';

/**
 * Stands for a request that fails with a 503 instead of getting a reply.
 */
const down = 'down';
type Answer = object | typeof down;

const phone = { phone_country: '+60', phone_number: '123456789' };
const takenTitle = 'swal.Sorry! This phone number already been used by another account';

/** How the backend of each edition answers. */
const editions = {
  international: {
    // Two requests, since the international binding asks for a code only after `exists: 0` has
    // shown that the number is free.
    send: (success: 0 | 1): [string, Answer][] => [
      ['/api/checkIfPhoneExists', { exists: 0 }],
      ['/api/smsprovide', { success }],
    ],
    // The empty reply must pass as sent: the binding asks for this code with an optional verdict,
    // so a missing `success` is no refusal.
    again: (): [string, Answer][] => [
      ['/api/checkIfPhoneExists', { exists: 0 }],
      ['/api/whatsappOtp', {}],
    ],
    // A single request, because a taken number ends the step before any code is asked for.
    taken: (): [string, Answer][] => [['/api/checkIfPhoneExists', { exists: 1 }]],
    check: '/api/updateUserPhone',
    record: '/api/getUserInfo2',
    landing: 'landing',
  },
  china: {
    send: (success: 0 | 1): [string, Answer][] => [['/user/sendNewNumberCode', { success }]],
    again: (): [string, Answer][] => [['/user/sendNewNumberCode', { success: 1 }]],
    // `exists: 1` is looked at before the verdict, so this counts as taken and not as refused.
    taken: (): [string, Answer][] => [['/user/sendNewNumberCode', { success: 0, exists: 1 }]],
    check: '/user/updateNewNumber',
    record: '/user/getUserInfo',
    landing: 'china-landing',
  },
};

for (const [name, backend] of Object.entries(editions)) {
  describe(`binding a phone number, ${name}`, () => {
    // `load` hands back the function that lifts the cover, which the page passes to `finally`. It
    // is a plain function, so resetting the mocks does not touch it.
    const dialogs = { load: () => () => undefined, message: vi.fn() };
    const navigateRoot = vi.fn();
    const update = vi.fn();

    beforeEach(() => {
      vi.resetAllMocks();
      TestBed.configureTestingModule({
        providers: [
          appProviders,
          { provide: NavController, useValue: { navigateRoot } },
          { provide: Dialogs, useValue: dialogs },
          { provide: RealtimeDatabase, useValue: { update } },
        ],
      });
      runAs(name as keyof typeof editions);
      const { store } = TestBed.inject(Edition);
      // With this setting on, a resend goes out by WhatsApp, while the first code still goes by
      // SMS.
      store.updateAppSettings({ whatsappOtp: 1 });
      // The uid matters: the China binding changes only a record that has one, and the
      // international one builds the path `users/7` from it.
      store.changeUser({ uid: '7', name: 'Mei' });
    });

    async function open() {
      const fixture = TestBed.createComponent(VerificationPage);
      const element = fixture.nativeElement as HTMLElement;
      const type = async (text: string) => {
        // Waits for rendering first, so that the first input found belongs to the current step, be
        // it the number or the code.
        await fixture.whenStable();
        const input = element.querySelector('input')!;
        input.value = text;
        input.dispatchEvent(new Event('input'));
      };
      /** Runs a step of the page while the backend answers one request after the other. */
      const during = async (step: Promise<void>, answers: [string, Answer][]) => {
        const http = TestBed.inject(HttpTestingController);
        const bodies: unknown[] = [];
        for (const [path, answer] of answers) {
          // The step sends its next request only after earlier promises have settled. `expectOne`
          // throws until exactly one request matches, and `waitFor` then tries again.
          await vi.waitFor(() => {
            const request = http.expectOne(({ url }) => url.endsWith(path));
            bodies.push(request.request.body);
            if (answer === down) request.flush(null, { status: 503, statusText: 'Down' });
            else request.flush(answer);
          });
        }
        // The step was started by the caller, as an argument, and can finish only after its
        // requests are answered. Awaiting it before the loop would hang.
        await step;
        await fixture.whenStable();
        return bodies;
      };
      const asksForCode = () => !!element.querySelector('ui-code-field');
      return { page: fixture.componentInstance, type, during, asksForCode, element };
    }

    const lastTitle = () => dialogs.message.mock.lastCall?.[0].title;

    it('goes on to the code only when one was sent', async () => {
      const { page, type, during, asksForCode } = await open();
      // An empty number and a badly formed one are refused before any request, so these calls need
      // no answers.
      await page.send();
      await type('12-34');
      await page.send();
      expect(dialogs.message.mock.calls.map(([{ text }]) => text)).toEqual([
        'swal.Please enter your phone number',
        'swal.Wrong Phone Number Format',
      ]);

      await type('123 456 789');
      await during(page.send(), backend.taken());
      expect(lastTitle()).toBe(takenTitle);
      await during(page.send(), backend.send(0));
      expect(lastTitle()).toBe('swal.Something Went Wrong');
      // Only the first path of the edition fails: the check of the number internationally, the
      // sending of the code in China. Nothing may be asked after it.
      await during(page.send(), [[backend.send(1)[0][0], down]]);
      expect(lastTitle()).toBe('swal.Something Went Wrong');
      expect(asksForCode()).toBe(false);

      await during(page.send(), backend.send(1));
      expect(asksForCode()).toBe(true);
    });

    it('tells how the last code went', async () => {
      const { page, type, during, element } = await open();
      await type(phone.phone_number);
      await during(page.send(), backend.send(1));
      expect(element.textContent).toContain('verification.sms');
      await during(page.resend(), backend.again());
      expect(element.textContent).toContain('verification.whatsapp');
    });

    it('lets the backend judge the code, and then everybody knows the number', async () => {
      const { page, type, during } = await open();
      await type(phone.phone_number);
      await during(page.send(), backend.send(1));
      await type('1234');
      // Four digits are one short of a full code, so the page refuses without asking the backend.
      await page.verify();
      expect(lastTitle()).toBe('swal.Hmm');

      await type('12345');
      const answers: [Answer, string][] = [
        [{ success: 0 }, 'swal.Hmm'],
        [{ success: 0, exists: 1 }, takenTitle],
      ];
      // These refusals have to come before the lost answer below. Once an answer was lost, the
      // binding follows each result other than `done` with a request for the user's record, which
      // is not answered here.
      for (const [answer, title] of answers) {
        await during(page.verify(), [[backend.check, answer]]);
        expect(lastTitle()).toBe(title);
      }
      // The record has an empty number, which differs from 123456789, so the result stays `lost`.
      const unbound = { success: 1, data: { phone_number: '' } };
      await during(page.verify(), [
        [backend.check, down],
        [backend.record, unbound],
      ]);
      expect(lastTitle()).toBe('swal.Something Went Wrong');
      expect(navigateRoot).not.toHaveBeenCalled();

      // An accepted code needs no look at the record, even after a lost answer, hence the single
      // request.
      const [body] = await during(page.verify(), [[backend.check, { success: 1 }]]);
      expect(body).toEqual({ ...phone, pin_code: '12345' });
      expect(navigateRoot).toHaveBeenCalledWith(backend.landing);
      // For the international edition this is `false`, which spreads to nothing.
      const verified = name === 'china' && { phoneverified: 1 };
      expect(TestBed.inject(Edition).user.value).toEqual({ uid: '7', name: 'Mei', ...phone, ...verified });
      if (name === 'international') {
        // The referral is the first five characters of a random whole number, so a small one such
        // as 42 keeps fewer digits.
        const record = { ...phone, phoneVerified: true, referral: expect.stringMatching(/^\d{1,5}$/) };
        expect(update).toHaveBeenCalledWith('users/7', record);
      }
    });

    it('goes on when the answer was lost, but the number is bound', async () => {
      const { page, type, during } = await open();
      await type(phone.phone_number);
      await during(page.send(), backend.send(1));
      await type('12345');
      // The record shows the very number that was being bound, so the binding turns `lost` into
      // `done`.
      await during(page.verify(), [
        [backend.check, down],
        [backend.record, { success: 1, data: phone }],
      ]);
      expect(navigateRoot).toHaveBeenCalledWith(backend.landing);
    });
  });
}
