/*
 * Runs the sign-up page as the China edition and checks the posted user, the stored token and the
 * page that follows. `signUp` does a whole registration: it sets up the page, submits once and
 * then answers one request after another from its arguments. It returns the request bodies in that
 * order.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { appProviders } from '../../../testing/app-providers';
import { submit } from '../../../testing/forms';
import { runAs } from '../../../testing/run-as';
import { Dialogs } from '../../core/overlays/dialogs';
import { SignupPage } from './signup.page';

describe('the sign-up of the China edition', () => {
  const navigateRoot = vi.fn();
  const message = vi.fn();

  // `lost` stands for a request that ends in a network error; an object is the backend's reply.
  async function signUp(...answers: (object | 'lost')[]) {
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        appProviders,
        { provide: NavController, useValue: { navigateRoot } },
        { provide: Dialogs, useValue: { load: () => () => undefined, message } },
      ],
    });
    runAs('china');
    const fixture = TestBed.createComponent(SignupPage);
    fixture.componentRef.setInput('country_code', '+86');
    fixture.componentRef.setInput('phone_number', '13800001111');
    fixture.componentInstance.draft.update((draft) => ({
      ...draft,
      user: { picture: '', name: '小渡', gender: 'Other', dob: '1999-05-01' },
    }));
    const sent = submit(fixture);
    const bodies: unknown[] = [];
    for (const answer of answers) {
      // The next request appears only after some asynchronous steps, so `expectOne` throws and is
      // tried again. The body is noted after it succeeds, so a failed try adds nothing to the
      // list.
      await vi.waitFor(() => {
        const http = TestBed.inject(HttpTestingController);
        const request = http.expectOne(({ url }) => url.endsWith('/user/createNewUser'));
        bodies.push(request.request.body);
        if (answer === 'lost') request.error(new ProgressEvent('error'));
        else request.flush(answer);
      });
    }
    // Awaited only after the last answer: the sending cannot end while a request is open.
    await sent;
    return bodies;
  }

  const tokens = { success: 1, accessToken: 'a', refreshToken: 'r' };

  it('makes a user, also without a photo or a referrer, and opens check-in', async () => {
    // The draft has an empty picture and no referrer was set, so the body carries the blank
    // picture's address and an empty `referral_code`.
    const [body] = await signUp(tokens);
    expect(body).toEqual({
      name: '小渡',
      gender: 'Other',
      dob: '1999-05-01',
      picture: expect.stringMatching(/blank%20image\.png$/),
      phone_country: '+86',
      phone_number: '13800001111',
      referral_code: '',
    });
    expect(localStorage['ACCESS_TOKEN_KEY']).toBe('a');
    expect(navigateRoot).toHaveBeenCalledWith('china-landing', expect.anything());
  });

  it('leads to the sign-in when the user is there, though nobody heard of it', async () => {
    // One submit leads to two requests: the first gets no reply, and the second is refused because
    // the number is known by then. The guest is told that the account is ready and goes to the
    // sign-in, not to check-in.
    await signUp('lost', { success: 0, message: 'This number has an account already.' });
    expect(message).toHaveBeenCalledWith(expect.objectContaining({ title: 'swal.Your account is ready' }));
    expect(navigateRoot).toHaveBeenCalledExactlyOnceWith('china-login');
  });
});
