import { isOn } from '../../core/is-on';
import { Child } from '../../core/realtime/database';
import { Switch } from '../../core/records/settings';
import { soundRecords } from '../../core/records/sound-records';
import { ShelfProduct, percentOff } from '../../shared/market/product';

/** What honor points buy. */
export interface Prize {
  title: string;
  picture?: string;
  /** The price, in honor points. */
  hp: number;
  haveDiscount?: Switch;
  /** A fraction. */
  discount?: number;
  /** The price before the discount. */
  original?: number;
  /** How long its voucher is good, in ms. */
  duration?: number;
  type?: string;
  description?: string;
  /** Who gives it. */
  by?: string;
}

/** The dearest first. */
export function prizesOf(children: Child<Prize>[]): Prize[] {
  const prizes = soundRecords<Prize>(
    children.map(({ value }) => value),
    'title',
    'hp',
  );
  return prizes.sort((a, b) => b.hp - a.hp);
}

/** As it stands on a shelf. */
export function shelfPrize(prize: Prize): ShelfProduct {
  const { title, picture, hp, haveDiscount, discount = 0, original } = prize;
  const isReduced = isOn(haveDiscount);
  return {
    key: title,
    title,
    picture,
    points: 'hpoint',
    price: hp,
    toPay: hp,
    category: '',
    soldOut: false,
    discount: isReduced ? percentOff(discount) : 0,
    before: isReduced ? original : undefined,
    record: { title },
  };
}

/** The order for a prize: its voucher, from now on. */
export function voucherFor(prize: Prize, country: string, now: number): Record<string, unknown> {
  const { title, type, description, by: from, picture, hp: point, duration = 0 } = prize;
  const voucher = { date: now, expiry: now + duration, title, type, description, from, picture };
  return { ...voucher, paymentmethod: 'hp', point, country };
}
