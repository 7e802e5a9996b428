import { Switch } from '../../core/records/settings';

/** When a VIP membership renews itself: at 16:00 UTC of the day on which it ends. */
export function renewalDate(expiry: number): number {
  const end = new Date(expiry);
  return Date.UTC(end.getFullYear(), end.getMonth(), end.getDate(), 16);
}

/** As the card gateway lists a card. */
export interface SavedCreditCard {
  id: number | string;
  cardnum?: string;
  /** Month and year, of which the ends are shown. */
  expirydate?: string;
  default_card?: Switch;
}

/** A number in groups of four. */
export const cardGroups = (number = '') => number.replace(/(.{4})(?=.)/g, '$1 ');

export const cardExpiry = ({ expirydate = '' }: SavedCreditCard) =>
  expirydate && `${expirydate.slice(0, 2)}/${expirydate.slice(-2)}`;
