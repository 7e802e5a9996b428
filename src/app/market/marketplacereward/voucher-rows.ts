import { EditionName } from '../../core/edition';
import { Redemption, Voucher } from '../../core/records/user';

export interface PastVoucher {
  voucher: Voucher;
  /** "Used", "Delivered", "Expired", or how far the delivery was. */
  reason: string;
  date: number;
}

const pickedUp = 'Self Pickup';
const over = ['Cancelled', 'Delivered'];

/** What the guest can use or waits for, the newest first. */
export function activeVouchers(vouchers: Voucher[], edition: EditionName, now: number): Voucher[] {
  const counts = ({ delivery_method: method, delivery_status: status = '' }: Voucher) =>
    method === pickedUp ||
    (method === 'Delivery' && !over.includes(status)) ||
    (!method && edition === 'international');
  return vouchers
    .filter((voucher) => voucher.expiry >= now && counts(voucher))
    .sort((a, b) => (b.date ?? 0) - (a.date ?? 0));
}

/** What has been used, has arrived, ran out or was cancelled, the last first. */
export function pastVouchers(vouchers: Voucher[], redemptions: Redemption[], now: number): PastVoucher[] {
  const over = vouchers
    .filter(({ expiry, delivery_status }) => expiry <= now || delivery_status === 'Cancelled')
    .map((voucher) => {
      // Most are neither fetched nor sent: they just run out.
      const delivery = voucher.delivery_method === pickedUp ? undefined : voucher.delivery_status;
      return past(voucher, delivery || 'Expired');
    });
  const used = redemptions
    .toSorted((a, b) => (b.redeem_voucher_date ?? 0) - (a.redeem_voucher_date ?? 0))
    .map((record) => past(record, record.delivery_method === 'Delivery' ? 'Delivered' : 'Used'));
  return [...over, ...used].sort((a, b) => b.date - a.date);
}

function past(voucher: Voucher, reason: string): PastVoucher {
  const { date, cancel, expiry } = voucher;
  const dates: Record<string, number | undefined> = { Used: date, Delivered: date, Cancelled: cancel };
  const day = reason in dates ? dates[reason] : expiry;
  return { voucher, reason, date: day ?? 0 };
}

/** The word before the date of a past voucher. */
export function pastLabel(reason: string): string {
  const known: Record<string, string> = {
    Used: 'Redeemed On',
    Delivered: 'Delivered On',
    Expired: 'Expired On',
  };
  return `marketplacereward.${known[reason] ?? 'Cancelled On'}`;
}
