import { randomUUID } from 'node:crypto';
import type { Person } from './people.ts';
import type { World } from './world.ts';

export interface Payment {
  uuid: string;
  payer: Person;
  paid: boolean;
  /** Hands out what was bought. */
  deliver: () => void;
}

/** What guests pay for with money. The hosted page takes none, only a tap. */
export class Payments {
  private readonly known = new Map<string, Payment>();
  private readonly assetHost: string;

  constructor({ assetHost }: World) {
    this.assetHost = assetHost;
  }

  open(payer: Person, deliver: () => void): Payment {
    const payment = { uuid: randomUUID(), payer, paid: false, deliver };
    this.known.set(payment.uuid, payment);
    return payment;
  }

  find(uuid: string): Payment | undefined {
    return this.known.get(uuid);
  }

  /** Where the payer's browser goes. */
  pageOf({ uuid }: Payment): string {
    return `${this.assetHost}/pay/${uuid}`;
  }

  /** Nothing is delivered twice. */
  settle(payment: Payment): void {
    if (payment.paid) return;
    payment.paid = true;
    payment.deliver();
  }
}

export const payments = (world: World) => new Payments(world);
