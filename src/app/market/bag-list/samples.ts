import { dayMs } from '../../core/days';

/** One thing of the bag to come. Its pages show these samples, and ask no backend. */
export interface BagEntry {
  id: number;
  category: 'items' | 'equipment' | 'voucher';
  /** "pass", "fragment", "voucher" or "frame"; a voucher is a "qrscan" or a "delivery". */
  type: string;
  title?: string;
  /** A formatted text. */
  description?: string;
  quantity?: number;
  /** So many fragments make one whole. */
  quantity_merge?: number;
  expiry: number;
  look?: 'normal' | 'express' | 'fragment' | 'frame';
  /** Of a voucher: nothing, "redeemed" or "delivery" for one on its way. */
  status?: string;
  /** Of a past entry: "Used" or "Expired". */
  status_type?: string;
  /** The price, in K POINT. */
  kp?: number;
  sold?: number;
  date_redeem?: number;
  date_delivery?: number;
  tracking_number?: string;
}

const daysFromNow = (days: number) => Date.now() + days * dayMs;

const sample = { id: 1, expiry: daysFromNow(30) };
const description =
  '<p><strong>Express Pass</strong></p><p>Take the next place in the queue, whoever is waiting.</p>';

export const active: BagEntry[] = [
  { ...sample, category: 'items', type: 'pass', title: 'Express Pass', quantity: 1, look: 'express' },
  { ...sample, category: 'items', type: 'pass', title: 'Singing Pass', quantity: 4, look: 'normal' },
  {
    ...sample,
    category: 'items',
    type: 'fragment',
    title: 'iPhone Fragment',
    quantity: 100,
    look: 'fragment',
  },
  { ...sample, category: 'items', type: 'voucher', title: 'Cash Voucher', look: 'normal' },
  { ...sample, category: 'equipment', type: 'frame', title: 'Frame', look: 'frame' },
  { ...sample, category: 'voucher', type: 'qrscan' },
  { ...sample, category: 'voucher', type: 'delivery' },
];

export const past: BagEntry[] = ['Used', 'Expired'].map((status_type) => ({
  ...active[0],
  expiry: daysFromNow(0),
  status_type,
}));

export const item: BagEntry = {
  ...sample,
  category: 'items',
  type: 'fragment',
  title: 'Express Pass',
  look: 'express',
  description,
  quantity: 1,
  quantity_merge: 100,
};

export const voucher: BagEntry = {
  ...sample,
  category: 'voucher',
  type: 'delivery',
  title: 'Shisha Class Single Mix',
  description,
  quantity: 1,
  kp: 20_000,
  sold: 20,
  status: '',
  tracking_number: 'ABC1234567890',
  date_redeem: daysFromNow(-3),
  date_delivery: daysFromNow(-1),
};

export const recipient = { name: 'Mei Lin', phone: '012 345 6001', address: '7 Jalan Seroja, Kangar' };

/** Enough for a whole one. A count that is missing is not enough. */
export function canMerge({ quantity, quantity_merge }: BagEntry): boolean {
  return quantity !== undefined && quantity_merge !== undefined && quantity >= quantity_merge;
}
