import { WritableSignal } from '@angular/core';
import type { Edition } from '../../core/edition';
import { isOn } from '../../core/is-on';

/** Which ways to pay are open for what is bought, by gateway. */
export type Gateways = Record<string, { selected?: unknown; value?: string } | undefined>;

/** For countries whose receipts go to an address, with a company's number. */
export interface Receipt {
  email: string;
  /** The company's number. */
  code: string;
  /** The card vendor keeps the card. */
  savecard: boolean;
  /** When a payment last missed the address: the page asks for it, if it has not done so yet. */
  missing?: number;
}

/** All that a payment knows of the page where it was begun. */
export interface Purchase {
  caller: 'shop' | 'deal' | 'sheet' | 'membership' | 'party';
  type: 'topup' | 'newmembership';
  /** What is charged, in whole hundredths of the currency. */
  amount: number;
  /** The same as the guest reads it, with its currency. */
  price: string;
  gateways: Gateways;
  /** Null where there could have been one. */
  campaign?: number | string | null;
  /** The code of whoever recommended the house; emptied when nobody has it. */
  referral?: WritableSignal<string>;
  receipt?: WritableSignal<Receipt>;
  /** What the invoice says of the goods. */
  fields: Record<string, unknown>;
  /** The China backend knows the goods, and the chosen addition by its place. */
  packageId?: number | string;
  additional?: number;
  /** The money is on its way, or there: the page should not sell the same again. */
  settled?(): void;
}

/** Whether a gateway is open. Some count as open at any true value. */
export function isOpen(gateways: Gateways | undefined, key: string, anyValue = false): boolean {
  const selected = gateways?.[key]?.selected;
  return anyValue ? !!selected : isOn(selected) || selected === '1';
}

/** The China backend sells gems itself, with cards and orders of its own. Memberships go the way they go abroad. */
export function isChinaOrder(edition: Pick<Edition, 'is'>, { type }: Pick<Purchase, 'type'>): boolean {
  return edition.is('china') && type === 'topup';
}

/** With the country's tax, in percent. Money is charged whole: what is less than a hundredth falls away. */
export function withTax(amount = 0, percent = 0): number {
  // 100 with 15 % is 115, not 114.99999999999999, which would lose a hundredth.
  return Math.trunc(Number((amount * (1 + Math.max(percent, 0) / 100)).toFixed(6)));
}
