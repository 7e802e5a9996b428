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
export const isDeclined = (last4: string) => last4 === '0002';

/** The cards that guests have stored with those who take them. Everybody has one that pays and one that does not. */
class Cards {
  private readonly known = new Map<string, Card[]>();
  private count = 0;

  of(uid: string, vendor: CardVendor): Card[] {
    const place = `${vendor} ${uid}`;
    const cards = this.known.get(place) ?? ['4242', '0002'].map((last4) => this.make(last4));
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

export const cards = (_world: World) => new Cards();
