/*
 * Pays through a fake phone for both wallets. Its plugin methods write their names into `calls`,
 * so a test can compare the order of the steps, and the sheet answers with the result that the
 * test has chosen.
 */
import { dropPhone, fakePhone } from '../../../testing/fake-phone';
import { payWithWallet } from './wallet-payment';

describe('a payment with the wallet of the phone', () => {
  const order = { clientSecret: 'pi_1_secret', amount: 12.5, countryCode: 'MY', currency: 'MYR' };
  afterEach(dropPhone);

  /** A phone whose wallet sheet ends with this result. */
  function phone(platform: 'ios' | 'android', result: string, available = true) {
    const calls: string[] = [];
    const does = (name: string, answer?: unknown) => async () => {
      calls.push(name);
      return answer;
    };
    // Resolves when there is a wallet and rejects when there is none, which is what
    // `payWithWallet` goes by; this question is not noted in `calls`.
    const asks = async () => available || Promise.reject(new Error('no'));
    const { listening } = fakePhone(platform, {
      Stripe: {
        initialize: does('start'),
        isApplePayAvailable: asks,
        isGooglePayAvailable: asks,
        createApplePay: does('Apple Pay'),
        createGooglePay: does('Google Pay'),
        presentApplePay: does('sheet', { paymentResult: result }),
        presentGooglePay: does('sheet', { paymentResult: result }),
      },
    });
    return { calls, listening };
  }

  for (const [platform, wallet, event] of [
    ['ios', 'Apple Pay', 'applePay'],
    ['android', 'Google Pay', 'googlePay'],
  ] as const) {
    it(`${wallet}: is settled by its own sheet and by nothing else`, async () => {
      const { calls, listening } = phone(platform, `${event}Completed`);
      await expect(payWithWallet(order, () => calls.push('ready'))).resolves.toEqual({ success: true });
      // 'ready' stands before 'sheet': a loading overlay is gone by the time the wallet's sheet
      // opens.
      expect(calls).toEqual(['start', wallet, 'ready', 'sheet']);
      for (const result of ['Canceled', 'Failed']) {
        // The joined name is a plugin result such as 'applePayCanceled'; anything but the
        // completed one rejects.
        phone(platform, event + result);
        await expect(payWithWallet(order)).rejects.toThrow('not completed');
      }
      // The outcome comes from what the sheet's call returns, so no listener is left behind.
      expect(listening()).toEqual([]);
    });

    it(`${wallet}: prepares nothing when the phone has none`, async () => {
      const { calls } = phone(platform, '', false);
      await expect(payWithWallet(order)).rejects.toThrow(`${wallet} is not available.`);
      // The plugin has to start before it can be asked, but no sheet is created.
      expect(calls).toEqual(['start']);
    });
  }

  it('is not offered in a browser', () => expect(payWithWallet(order)).rejects.toThrow('not available'));
});
