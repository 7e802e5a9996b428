/*
 * Checks what the registration page takes from the stored token, what it posts and how it treats
 * the reply. `open` makes a new page, `submit` starts the sending and `answer` plays the backend.
 * A test has to answer before it awaits the sending, which waits for that reply. Navigation and
 * dialogs are mocks, while the tokens pass through the real `localStorage`.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { appProviders } from '../../../testing/app-providers';
import { faults, submit } from '../../../testing/forms';
import { Dialogs } from '../../core/overlays/dialogs';
import { RegisterPage } from './register.page';

/**
 * The space at the end of the e-mail address shows that the page trims it before sending.
 */
const owner = { uid: '7', name: 'Mei', email: 'mei@karvio.example ', photo: 'https://pictures.example/7' };

describe('the registration by e-mail address', () => {
  const dialogs = { load: () => () => undefined, message: vi.fn() };
  const navigateRoot = vi.fn();

  beforeEach(() => {
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        appProviders,
        { provide: NavController, useValue: { navigateRoot } },
        { provide: Dialogs, useValue: dialogs },
      ],
    });
  });

  async function open() {
    const fixture = TestBed.createComponent(RegisterPage);
    await fixture.whenStable();
    return {
      fixture,
      draft: fixture.componentInstance.draft,
      text: fixture.nativeElement.textContent as string,
    };
  }

  // The request leaves only once its asynchronous body is ready. Until then `expectOne` throws, so
  // callers repeat this inside `vi.waitFor`. An object is answered with status 200, null with 500.
  function answer(reply: object | null) {
    const request = TestBed.inject(HttpTestingController).expectOne(({ method }) => method === 'POST');
    request.flush(reply, reply ? {} : { status: 500, statusText: 'Down' });
    return request.request;
  }

  it('knows a signed-in user from the token, and offers the way out', async () => {
    expect((await open()).text).not.toContain('register.Logout');

    // Only the middle part of the token is decoded, so `x` will do for the other two. The page
    // reads both tokens while it is being made, hence the second `open` after they are stored.
    localStorage.setItem('ACCESS_TOKEN_KEY', `x.${btoa(JSON.stringify(owner))}.x`);
    localStorage.setItem('REFRESH_TOKEN_KEY', 'r');
    const { fixture, draft, text } = await open();
    expect(text).toContain('register.Logout');
    draft.update((user) => ({ ...user, gender: 'Female', dob: '1999-05-01' }));
    const sent = submit(fixture);
    await vi.waitFor(() =>
      expect(answer({ success: 0 }).body).toMatchObject({
        name: 'Mei',
        email: 'mei@karvio.example',
        picture: 'https://pictures.example/7',
      }),
    );
    await sent;
  });

  it('stores the tokens of a new user, and tells every failure', async () => {
    const { fixture, draft } = await open();
    await submit(fixture);
    // Name, gender and date of birth are missing. An empty picture is no fault, as the next draft
    // shows.
    expect(faults(fixture).filter(Boolean)).toHaveLength(3);

    draft.set({ picture: '', name: 'Mei', gender: 'Female', dob: '1999-05-01' });
    // The backend's sentence becomes a translation key: `register.` goes in front and the full
    // stop at the end goes. Without a sentence the general title is shown.
    const failures: [object | null, string][] = [
      [
        { success: 0, error: 'The email address is already in use by another account.' },
        'register.The email address is already in use by another account',
      ],
      [{ success: 0 }, 'swal.Something Went Wrong'],
    ];
    for (const [reply, title] of failures) {
      const sent = submit(fixture);
      await vi.waitFor(() => answer(reply));
      await sent;
      expect(dialogs.message).toHaveBeenLastCalledWith({ icon: 'error', title });
    }
    expect(localStorage['ACCESS_TOKEN_KEY']).toBeUndefined();

    const sent = submit(fixture);
    await vi.waitFor(() => answer({ success: 1, accessToken: 'a', refreshToken: 'r' }));
    await sent;
    expect(localStorage['ACCESS_TOKEN_KEY']).toBe('a');
    // Success stores the tokens but does not move the user; this page itself only navigates when
    // the outcome is `exists`.
    expect(navigateRoot).not.toHaveBeenCalled();
  });
});
