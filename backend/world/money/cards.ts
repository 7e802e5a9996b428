import type { Person } from '../people/people.ts';
import type { Payment } from './payments.ts';
import type { World } from '../world.ts';

export type CardVendor = 'gly' | 'kPay' | 'tapPay' | 'stripe';

export interface Card {
  id: number;
  token: string;
  last4: string;
  /** Others are declined. */
  pays: boolean;
}

/** Numbers that end so are declined. */
export const isDeclined = (last4: string) => last4.endsWith('002');

/** With each of those who take cards, the people of the house have stored one that pays and one that does not. */
const stored: Record<CardVendor, string[]> = {
  gly: ['1881', '1002'],
  kPay: ['5100', '2002'],
  tapPay: ['4242', '3002'],
  stripe: ['1117', '0002'],
};

class Cards {
  private readonly world: World;
  private readonly known = new Map<string, Card[]>();
  private count = 0;

  constructor(world: World) {
    this.world = world;
  }

  of(uid: string, vendor: CardVendor): Card[] {
    const place = `${vendor} ${uid}`;
    const first = this.world.people.whoever(uid)?.ofHouse ? stored[vendor] : [];
    const cards = this.known.get(place) ?? first.map((last4) => this.make(last4));
    this.known.set(place, cards);
    return cards;
  }

  private keep(uid: string, vendor: CardVendor, last4: string): void {
    const cards = this.of(uid, vendor);
    if (!cards.some((card) => card.last4 === last4)) cards.push(this.make(last4));
  }

  keepWhenPaid(payment: Payment, vendor: CardVendor, last4: string): void {
    const { deliver } = payment;
    payment.deliver = () => {
      this.keep(payment.payer.uid, vendor, last4);
      deliver();
    };
  }

  /** What renews itself is charged to the first. */
  prefer(uid: string, vendor: CardVendor, id: unknown): boolean {
    const cards = this.of(uid, vendor);
    const place = cards.findIndex((card) => String(card.id) === String(id));
    if (place >= 0) cards.unshift(...cards.splice(place, 1));
    return place >= 0;
  }

  remove(uid: string, vendor: CardVendor, id: unknown): boolean {
    const cards = this.of(uid, vendor);
    const place = cards.findIndex((card) => String(card.id) === String(id));
    if (place >= 0) cards.splice(place, 1);
    return place >= 0;
  }

  private make(last4: string): Card {
    const id = ++this.count;
    return { id, token: `card_${id}_${last4}`, last4, pays: !isDeclined(last4) };
  }
}

export const cards = (world: World) => new Cards(world);

/** Those whose cards Stripe keeps, by what it calls them. */
export const customers = ({ people }: World) => new Set([...people].filter(({ ofHouse }) => ofHouse));
export const customerOf = ({ uid }: Person) => `cus_${uid}`;
