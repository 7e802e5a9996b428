import { formatISO, isValid } from 'date-fns';
import { moneyText } from '../core/texts/figures';
import { Gateways } from '../shared/payments/purchase';
import { Treat } from './room';

/** What an outlet serves at a party, for so many people. */
export interface PartyPackage {
  no: number;
  name?: string;
  capacity?: number;
  /** By the name of the outlet. */
  price?: { branch: string; price: number }[];
  vouchers?: Treat[];
  /** 1 when the host may say where they like to sit. */
  vipseat?: number | string;
  available_gateway?: Gateways;
  /** The price at the outlet of the party. */
  price_buy?: number;
}

export const priceAt = ({ price = [] }: PartyPackage, outlet: string): number =>
  price.find(({ branch }) => branch === outlet)?.price ?? 0;

export const priceText = (price = 0, country = 'china'): string =>
  moneyText(price, country === 'malaysia' ? 'RM' : 'SGD');

/** Whether an outlet has no parties on that day, "yyyy-MM-dd" as the phone counts. */
export const isClosed = (date: string, closedDays: (string | number)[] = []): boolean =>
  closedDays
    .map((day) => new Date(day))
    .some((day) => isValid(day) && formatISO(day, { representation: 'date' }) === date);
