/*
 * Checks what `amountToPay` asks for, and what `InstantTopup.pay` returns and tells the guest when
 * the gateway confirms at once, late or not at all. Gateway and wallet are faked. In the tests
 * with a fake clock, `pay` first asks for a few seconds, then returns false and leaves a watch
 * behind that reports through `message`. So those tests start paying, bring the guest back with
 * `visibilitychange` and move the clock past both phases.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { appProviders } from '../../../testing/app-providers';
import { dropPhone, fakePhone } from '../../../testing/fake-phone';
import { SsoService } from '../../core/account/sso.service';
import { Dialogs, Message } from '../../core/overlays/dialogs';
import { DataService } from '../../core/session/data.service';
import { SessionScope } from '../../core/session/session-scope';
import { InstantTopup, amountToPay } from './instant-topup';

describe('what an instant top-up costs', () => {
  it.each([
    ['no float error is rounded up', 100, 0, 0.07, 0, 7],
    ['a started unit is paid', 50, 12, 0.1, undefined, 4],
    ['the outlet’s least payment', 130, 100, 0.05, 500, 5],
    ['the least payment keeps its cents', 50, 12, 0.1, 550, 5.5],
    ['more than the least payment', 1000, 0, 0.1, 550, 100],
    ['a balance that would do', 10, 12, 0.1, undefined, 0],
  ])('%s', (_, price, balance, rate, threshold, amount) => {
    // `toBe` tells 0 from -0: in the last row -0.2 rounds up to -0, and only `Math.max` with the
    // threshold of 0 makes it a plain 0.
    expect(amountToPay(price, balance, rate, threshold)).toBe(amount);
  });
});

describe('whoever is back from the payment', () => {
  const unpaid = { status: 'FAILED', data: { uuid: 'T1' } };
  const paid = { status: 'SUCCESS', data: { uuid: 'T1' } };
  // Five of these are used up while `pay` still waits, one check and four retries; the other three
  // fall to the late watch.
  const late = Array(8).fill(unpaid);
  const said = expect.objectContaining({
    text: 'topup.Your K GEM are there, but your gift was not sent',
  });

  const waits = expect.objectContaining({ title: 'swal.Payment Processing' });
  const done = async () => ({ paymentResult: 'googlePayCompleted' });
  const wallet = vi.fn(done);
  const Stripe = {
    initialize: done,
    isGooglePayAvailable: done,
    createGooglePay: done,
    presentGooglePay: wallet,
  };
  afterEach(() => {
    dropPhone();
    vi.useRealTimers();
  });

  // An undefined answer makes the check throw, which counts as not paid yet and is retried like a
  // FAILED one. With no answers at all, the risen balance alone must not pass for a payment.
  it.each([
    ['goes on as soon as the gateway knows of it', 'page', [unpaid, undefined, paid], true, []],
    ['reads later that only the gems are there', 'page', [...late, paid], false, [[said]]],
    ['reads nothing without having paid, though a friend has sent gems', 'page', [], false, []],
    [
      'reads that the phone’s wallet is slow, and then the same',
      'wallet',
      [...late, paid],
      false,
      [[waits], [said]],
    ],
  ] as const)('%s', async (_, way, answers, isPaid, words) => {
    // Without a native platform, `pay('wallet')` would take the hosted page instead.
    if (way === 'wallet') fakePhone('android', { Stripe });
    vi.useFakeTimers();
    vi.spyOn(window, 'open').mockReturnValue({} as Window);
    const message = vi.fn();
    const left = [...answers];
    const checkInstantTopup = async () => {
      if (!left.length) throw new Error('Not there.');
      return left.shift();
    };
    const intent = { data: { paymentIntent: 'pi_1_secret', uuid: 'T1' } };
    const order = { res: { status: 201, body: { data: { uuid: 'T1' } } }, location: 'https://pay/1' };
    TestBed.configureTestingModule({
      providers: [
        ...appProviders,
        { provide: Dialogs, useValue: { message, toast: vi.fn(), load: () => vi.fn() } },
        {
          provide: SsoService,
          useValue: {
            checkInstantTopup,
            instantTopup: async () => order,
            nativeInstantTopup: async () => intent,
          },
        },
      ],
    });
    const data = TestBed.inject(DataService);
    data.initializeKGEMBalance(15);
    TestBed.inject(SessionScope).begin();
    const topUp = TestBed.inject(InstantTopup);
    // Subscribed before paying, since a Subject does not repeat what it has emitted.
    const back = firstValueFrom(topUp.back$);
    const paying = topUp.pay(way, 88, 'gifting', {});
    await vi.advanceTimersByTimeAsync(0);
    // The balance rises before the late watch begins, and the watch skips the value it finds. Its
    // checks therefore follow the pause of 15 seconds alone.
    data.initializeKGEMBalance(95);
    document.dispatchEvent(new Event('visibilitychange'));
    await back;
    // Enough for the five checks of `isPaid`, which are a second apart.
    await vi.advanceTimersByTimeAsync(10_000);
    expect(await paying).toBe(isPaid);
    // The late checks come about 4, 19, 34 and 49 seconds after the return, so the ninth answer,
    // the paid one, falls within this minute.
    await vi.advanceTimersByTimeAsync(60_000);
    expect(message.mock.calls).toEqual(words);
  });

  describe('before the gateway knows of it', () => {
    const known = new Set<string>();
    const message = vi.fn((_: Message) => undefined);
    let topUp: InstantTopup;

    beforeEach(() => {
      known.clear();
      message.mockClear();
      wallet.mockClear();
      vi.useFakeTimers();
      vi.spyOn(window, 'open').mockReturnValue({} as Window);
      let orders = 0;
      // Both ways draw on one counter, so the uuids T1, T2 and so on follow the order in which
      // payments were started. A refused attempt uses up no number.
      const order = () => ({ data: { paymentIntent: 'pi_1_secret', uuid: `T${++orders}` } });
      const sso = {
        checkInstantTopup: async (uuid: string) => ({
          status: known.has(uuid) ? 'SUCCESS' : 'FAILED',
          data: { uuid },
        }),
        instantTopup: async () => ({ res: { status: 201, body: order() }, location: 'https://pay/1' }),
        nativeInstantTopup: async () => order(),
      };
      TestBed.configureTestingModule({
        providers: [
          ...appProviders,
          { provide: Dialogs, useValue: { message, toast: vi.fn(), load: () => vi.fn() } },
          { provide: SsoService, useValue: sso },
        ],
      });
      TestBed.inject(SessionScope).begin();
      topUp = TestBed.inject(InstantTopup);
    });

    /** Until the guest has the app again. */
    async function pay(way: 'wallet' | 'page', action: 'gifting' | 'songbook_solo'): Promise<boolean> {
      // Not awaited yet: `pay` resolves only once the clock below has moved.
      const paying = topUp.pay(way, 88, action, {});
      await vi.advanceTimersByTimeAsync(1_000);
      document.dispatchEvent(new Event('visibilitychange'));
      await vi.advanceTimersByTimeAsync(10_000);
      return paying;
    }
    // The processing message is known by its title; the late news has none and is known by its
    // text.
    const said = () => message.mock.calls.map(([{ title, text }]) => title ?? text);
    const learn = async (...ids: string[]) => {
      ids.forEach((id) => known.add(id));
      // Longer than the pause of 15 seconds, so each open watch asks at least once more.
      await vi.advanceTimersByTimeAsync(20_000);
    };

    it('opens the phone’s wallet no second time, whatever for', async () => {
      fakePhone('android', { Stripe });
      // The first payment leaves `owed` set, so the second stops there, even for another action,
      // and shows the processing message again.
      expect([await pay('wallet', 'gifting'), await pay('wallet', 'songbook_solo')]).toEqual([false, false]);
      expect(wallet).toHaveBeenCalledOnce();
      await learn('T1');
      const processing = 'swal.Payment Processing';
      expect(said()).toEqual([processing, processing, expect.stringContaining('your gift was not sent')]);
      // The news of T1 has ended its watch, which clears `owed`, so the wallet may open again.
      await pay('wallet', 'gifting');
      expect(wallet).toHaveBeenCalledTimes(2);
    });

    it('hears of each payment, unless another one has brought the same in time', async () => {
      // Three unconfirmed payments, T1 to T3, each with a watch of its own. On the page way
      // nothing is owed, so none blocks the next.
      for (const action of ['gifting', 'gifting', 'songbook_solo'] as const)
        expect(await pay('page', action)).toBe(false);
      await learn('T1');
      const closed = vi.fn();
      // `until` has to be subscribed to before T4 is paid, since it emits at that moment only.
      message.mock.lastCall![0].until!.subscribe(closed);
      known.add('T4');
      // T4 is confirmed in time for a gift: that closes the message about T1 and ends the watch on
      // T2, which has the same text. T3 is for a song and goes on.
      expect(await pay('page', 'gifting')).toBe(true);
      expect(closed).toHaveBeenCalled();
      await learn('T2', 'T3');
      expect(said()).toEqual([
        expect.stringContaining('your gift was not sent'),
        expect.stringContaining('your song is not in the queue'),
      ]);
    });
  });
});

it('a second tap, while the first payment is on its way to the guest, opens no other', async () => {
  vi.spyOn(window, 'open').mockReturnValue({} as Window);
  const order = { res: { status: 201, body: { data: { uuid: 'T1' } } }, location: 'https://pay/1' };
  const instantTopup = vi.fn(async () => order);
  TestBed.configureTestingModule({
    providers: [...appProviders, { provide: SsoService, useValue: { instantTopup } }],
  });
  const topUp = TestBed.inject(InstantTopup);
  // `pay` sets its flag and calls `instantTopup` before its first await, so the next tap already
  // finds the flag set.
  void topUp.pay('page', 88, 'gifting', {});
  expect(await topUp.pay('page', 88, 'gifting', {})).toBe(false);
  expect(instantTopup).toHaveBeenCalledOnce();
  // Whoever has come back without paying may think again.
  await vi.waitFor(() => {
    // Each try taps again and is refused until the flag has fallen. The accepted tap calls
    // `instantTopup` at once, so the count is 2 in that same try and the polling ends.
    void topUp.pay('page', 88, 'gifting', {});
    expect(instantTopup).toHaveBeenCalledTimes(2);
  });
});
