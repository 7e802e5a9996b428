/*
 * Pays through TapPay, by a typed card or by LINE Pay. Both ways fetch a prime from the library
 * and meet in the private `pay`, which gives it to PaymentDesk as an extra field of the request.
 * The library is loaded and set up once, and its promise is shared by later calls.
 */
import { Injectable, inject, signal } from '@angular/core';
import { tapPayScriptUrl, tapPaySettings } from '../../../environments/environment';
import { answerOf } from '../../core/http/backend';
import { loadScript } from '../../core/load-script';
import { PaymentDesk } from './payment-desk';
import { Purchase } from './purchase';
import { CardHosts, TypedCard, fieldColours } from './typed-card';

interface PrimeResult {
  prime?: string;
  card?: { prime?: string };
}

/** The vendor's library, as far as it is used here. */
interface Library {
  setupSDK(appId: string, appKey: string, environment: string): void;
  card: {
    setup(options: object): void;
    onUpdate(tell: (update: { canGetPrime: boolean }) => void): void;
    getPrime(tell: (result: PrimeResult) => void): void;
  };
  linePay: { getPrime(tell: (result: PrimeResult) => void): void };
}

declare global {
  interface Window {
    TPDirect?: Library;
  }
}

/** Payments for which the vendor gives a token, the prime, in place of the card or the account. */
@Injectable({ providedIn: 'root' })
export class TapPayCards {
  private readonly desk = inject(PaymentDesk);
  /**
   * Holds the promise and not the library, so that calls made while the script is still loading
   * join the same load.
   */
  private loading?: Promise<Library>;

  async type(hosts: CardHosts): Promise<TypedCard> {
    const { card } = await this.library();
    const complete = signal(false);
    // The library judges the card as a whole, so one flag is enough here.
    card.onUpdate(({ canGetPrime }) => complete.set(canGetPrime));
    card.setup({
      fields: {
        number: { element: hosts.number, placeholder: '**** **** **** ****' },
        expirationDate: { element: hosts.expiry, placeholder: 'MM / YY' },
        ccv: { element: hosts.code, placeholder: 'CCV' },
      },
      styles: {
        input: { color: fieldColours.text, 'font-size': '16px', height: '30px' },
        '.invalid': { color: fieldColours.wrong },
      },
      isMaskCreditCardNumber: true,
      maskCreditCardNumberRange: { beginIndex: 6, endIndex: 11 },
    });
    // For a card the prime lies inside `card`, while LINE Pay gives it at the top level of the
    // result.
    const prime = async () => (await ask(card)).card?.prime;
    return {
      complete,
      pay: (purchase, _, done) => this.pay('line_credit', purchase, prime, done),
      remove: () => undefined,
    };
  }

  payByLine(purchase: Purchase): Promise<boolean> {
    return this.pay('line_pay', purchase, async () => (await ask((await this.library()).linePay)).prime);
  }

  private pay(
    key: 'line_credit' | 'line_pay',
    purchase: Purchase,
    ask: () => Promise<string | undefined>,
    opened?: () => void,
  ): Promise<boolean> {
    // The prime is asked for when the desk calls this, not when the payment is handed over.
    // Without one it throws, so no request fields are ever returned with an empty prime.
    const more = async () => {
      const prime = await ask();
      if (!prime) throw new Error('The card vendor gave no prime.');
      return { prime };
    };
    return this.desk.pay(key, purchase, { more, opened });
  }

  private library(): Promise<Library> {
    // A failed load is forgotten before the error goes on, so the next call tries again. Otherwise
    // the rejected promise would be handed out until the app restarts.
    this.loading ??= this.load().catch((error) => {
      this.loading = undefined;
      throw error;
    });
    return this.loading;
  }

  private async load(): Promise<Library> {
    await loadScript(tapPayScriptUrl);
    const library = window.TPDirect;
    if (!library) throw new Error('The card fields did not load.');
    const { tapPayAppId, tapPayAppKey, tapPayEnvironment } = tapPaySettings;
    // Has to run before the library is handed out, since its fields and primes depend on this
    // setup.
    library.setupSDK(tapPayAppId, tapPayAppKey, tapPayEnvironment);
    return library;
  }
}

/**
 * Turns the library's callback into a promise, which `answerOf` then wraps.
 */
function ask(source: { getPrime(tell: (result: PrimeResult) => void): void }): Promise<PrimeResult> {
  return answerOf(new Promise<PrimeResult>((resolve) => source.getPrime(resolve)));
}
