/*
 * Takes card payments through Stripe, either with a card typed into fields that the library draws
 * or with one it keeps. Both ways go through PaymentDesk, which is handed `more` for the customer
 * part of the request and `confirm` for charging the card by a secret. For a typed card the caller
 * mounts the fields with `type`, watches `complete`, pays, and removes the fields when done with
 * them. The customer id is held in Payer, which both ways read.
 */
import { Injectable, computed, inject, signal } from '@angular/core';
import { stripeKeys, stripeScriptUrl } from '../../../environments/environment';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { loadScript } from '../../core/load-script';
import { Here } from '../../core/session/here';
import { CardResult } from './card-result';
import { Payer } from './payer';
import { PaymentDesk } from './payment-desk';
import { Purchase, isChinaOrder } from './purchase';
import { CardHosts, TypedCard, fieldColours } from './typed-card';

interface Field {
  mount(host: HTMLElement): void;
  on(event: 'change', tell: (change: { complete: boolean }) => void): void;
  destroy(): void;
}

/** The number that is being typed, or the id of a card that is kept. */
type CardOrKept = string | { card: Field };

/** The vendor's library, as far as it is used here. */
interface Client {
  elements(): { create(kind: string, options: object): Field };
  confirmCardPayment(secret: string, by: { payment_method: CardOrKept }): Promise<CardResult>;
}

declare global {
  interface Window {
    Stripe?: (publishableKey: string) => Client;
  }
}

/**
 * The keys match those of CardHosts, so one entry gives both the host and the kind of a field. The
 * number has to stay first, because paying hands over the first field.
 */
const kinds = { number: 'cardNumber', expiry: 'cardExpiry', code: 'cardCvc' } as const;

const style = {
  base: {
    color: fieldColours.text,
    fontSize: '16px',
    fontWeight: '400',
    '::placeholder': { color: fieldColours.hint },
  },
  invalid: { color: fieldColours.wrong },
};

/** Cards on the account of the guest's country. */
@Injectable({ providedIn: 'root' })
export class StripeCards {
  private readonly backend = inject(Backend);
  private readonly desk = inject(PaymentDesk);
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly payer = inject(Payer);

  async type(hosts: CardHosts): Promise<TypedCard> {
    const client = await this.client();
    const elements = client.elements();
    // A field that has not reported yet is absent here and counts as incomplete: with number and
    // expiry true and nothing from code, `every` ends in false.
    const complete = signal<Partial<Record<keyof CardHosts, boolean>>>({});
    const fields = Object.entries(kinds).map(([name, kind]) => {
      const place = name as keyof CardHosts;
      const field = elements.create(kind, { style });
      field.mount(hosts[place]);
      field.on('change', (change) => complete.update((all) => ({ ...all, [place]: change.complete })));
      return field;
    });
    return {
      complete: computed(() => Object.keys(kinds).every((name) => complete()[name as keyof CardHosts])),
      pay: async (purchase, save, done) => {
        // The number field stands for the whole card, as Stripe finds expiry and code through the
        // same `elements`. `done` hangs on the charge, so a payment that stops before it leaves
        // the fields in use.
        const confirm = (secret: string) => charge(client, secret, { card: fields[0] }).finally(done);
        await this.desk.pay('stripe', purchase, { more: () => this.customer(purchase, save), confirm });
        if (save) this.payer.reload();
      },
      remove: () => fields.forEach((field) => field.destroy()),
    };
  }

  /** With a card that the vendor keeps. */
  async pay(purchase: Purchase, card: string): Promise<boolean> {
    // A kept card needs no fields, so the library is loaded no sooner than the desk confirms.
    const confirm = async (secret: string) => charge(await this.client(), secret, card);
    return this.desk.pay('stripe', purchase, {
      savedCard: true,
      more: () => this.customer(purchase, false),
      confirm,
    });
  }

  private async client(): Promise<Client> {
    await loadScript(stripeScriptUrl);
    // The country's own key wins, and the default steps in when that key is undefined. The China
    // edition uses neither.
    const { stripeKey = stripeKeys.stripeInternation } = this.edition.store.countrySettings.value;
    const client = window.Stripe?.(this.edition.is('china') ? stripeKeys.stripeHongKong : stripeKey);
    if (!client) throw new Error('The card fields did not load.');
    return client;
  }

  /** The vendor keeps cards for its customers. Where the China backend orders, it makes one of the guest itself. */
  private async customer(purchase: Purchase, save: boolean): Promise<Record<string, unknown>> {
    if (save && !this.payer.user.stripeuid && !isChinaOrder(this.edition, purchase)) {
      const { country } = this.here;
      const { customer = '' } = await this.backend.ask<{ customer?: string }>('/stripeCreateCustomer', {
        country,
      });
      // The return below reads the id from the payer and not from this answer, so this has to come
      // first.
      this.payer.remember({ stripeuid: customer });
    }
    return { customer: this.payer.user.stripeuid ?? '', save };
  }
}

/** Without an answer nobody knows whether the card has paid: who is told that it has not would pay twice. */
function charge(client: Client, secret: string, payment_method: CardOrKept): Promise<CardResult> {
  // Stripe resolves with an error inside the result when a card is declined, so that passes
  // through unchanged. What lands in the catch is a call that failed itself, and it is reported as
  // still processing.
  return client.confirmCardPayment(secret, { payment_method }).catch((error) => {
    console.warn('The card vendor has not answered.', error);
    return { paymentIntent: { status: 'processing' } };
  });
}
