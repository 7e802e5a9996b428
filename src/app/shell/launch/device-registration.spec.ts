/*
 * Runs the registration against a mocked account service. The first test checks that the id
 * outlives the loss of one of its stored copies, the others that the answer about existing
 * accounts decides whether a guest account is offered.
 */
import { TestBed } from '@angular/core/testing';
import { SsoService } from '../../core/account/sso.service';
import { DataService } from '../../core/session/data.service';
import { DeviceRegistration } from './device-registration';

describe('registering the phone', () => {
  const sso = { deviceRegister: vi.fn(), accountVerify: vi.fn() };

  async function register(): Promise<void> {
    TestBed.configureTestingModule({
      providers: [{ provide: SsoService, useValue: sso }],
    });
    await TestBed.inject(DeviceRegistration).register();
  }

  beforeEach(() => {
    // Leaves both calls answering undefined until a test says otherwise. The first test runs that
    // way: the missing answer is caught inside `register`.
    vi.resetAllMocks();
    vi.spyOn(console, 'warn').mockReturnValue();
  });

  it('gives it an id that lasts', async () => {
    await register();
    const id = localStorage.getItem('KR_DEVICE_ID');
    expect(id).toMatch(/^[\w-]{8,}$/);
    // With this copy gone and the services created anew, the same id has to come from another
    // place.
    localStorage.removeItem('KR_DEVICE_ID');
    TestBed.resetTestingModule();
    await register();
    expect(localStorage.getItem('KR_DEVICE_ID')).toBe(id);
    // `register` does not wait for the call that introduces the phone, so the test has to.
    await vi.waitFor(() =>
      expect(sso.deviceRegister).toHaveBeenLastCalledWith(
        expect.objectContaining({ uuid: id, name: 'Unknown' }),
      ),
    );
  });

  // Zero accounts offer the guest account, one hides it, and a failed question leaves the value as
  // it began, which is true.
  const answers = [
    { answer: { status: 'SUCCESS', data: 0 }, offersGuest: true },
    { answer: { status: 'SUCCESS', data: 1 }, offersGuest: false },
    { answer: new Error('down'), offersGuest: true },
  ];

  for (const { answer, offersGuest } of answers) {
    it(`${offersGuest ? 'offers' : 'hides'} the guest account after ${JSON.stringify(answer)}`, async () => {
      localStorage.setItem('persistent_uuid', 'a phone');
      if (answer instanceof Error) sso.accountVerify.mockRejectedValue(answer);
      else sso.accountVerify.mockResolvedValue(answer);
      // A failed registration must not change what the other question finds out.
      sso.deviceRegister.mockRejectedValue('no');
      await register();
      // The space in the id shows that it is encoded before it is passed on.
      expect(sso.accountVerify).toHaveBeenCalledExactlyOnceWith('a%20phone');
      expect(TestBed.inject(DataService).guestOptInfo.value).toBe(offersGuest);
    });
  }
});
