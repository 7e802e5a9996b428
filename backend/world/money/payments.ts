import { randomUUID } from 'node:crypto';
import type { Person } from '../people/people.ts';
import type { World } from '../world.ts';

/** What the payer reads on the payment page. */
interface Bill {
  goods: string;
  /** With its currency. */
  price: string;
}

export interface Payment extends Bill {
  uuid: string;
  payer: Person;
  state: 'open' | 'paid' | 'refused' | 'cancelled';
  /** Hands out what was bought. */
  deliver: () => void;
  /** A card that is typed for it is kept for the next one. */
  keepsCard?: boolean;
}

/** What guests pay for with money. The payment page takes none, only a tap. */
class Payments {
  private readonly known = new Map<string, Payment>();
  private readonly assetHost: string;

  constructor({ assetHost }: World) {
    this.assetHost = assetHost;
  }

  open(payer: Person, deliver: () => void, bill: Bill = { goods: '', price: '' }): Payment {
    const payment: Payment = { uuid: randomUUID(), payer, state: 'open', deliver, ...bill };
    this.known.set(payment.uuid, payment);
    return payment;
  }

  find(uuid = ''): Payment | undefined {
    return this.known.get(uuid);
  }

  /** By what a card's vendor or a phone's wallet knows of it. */
  bySecret(secret: string): Payment | undefined {
    return this.find(/^pi_(.+)_secret/.exec(secret)?.[1]);
  }

  /** Those that wait for their money, the latest first. */
  waiting(): Payment[] {
    return [...this.known.values()].filter(({ state }) => state === 'open').reverse();
  }

  /** Where the payer's browser goes. */
  pageOf({ uuid }: Payment): string {
    return `${this.assetHost}/pay/${uuid}`;
  }

  /** Nothing is delivered twice, nor after the payer has gone. */
  settle(payment: Payment): void {
    if (payment.state !== 'open') return;
    payment.state = 'paid';
    payment.deliver();
  }

  end(payment: Payment, state: 'refused' | 'cancelled'): void {
    if (payment.state === 'open') payment.state = state;
  }
}

export const secretOf = ({ uuid }: Payment) => `pi_${uuid}_secret_local`;

export const payments = (world: World) => new Payments(world);
