/*
 * Checks how vouchers are split into active and past ones, against a clock fixed at 1000. Both
 * tests share one set that mixes pickup, delivery and no method with different statuses and
 * expiries.
 */
import { Voucher } from '../../core/records/user';
import { activeVouchers, pastLabel, pastVouchers } from './voucher-rows';

const now = 1000;
/**
 * Expires at 2000, after now, unless fields says otherwise.
 */
const voucher = (id: number, fields: Partial<Voucher>): Voucher => ({
  id,
  type: 'voucher',
  expiry: 2000,
  ...fields,
});
const delivery = (id: number, delivery_status: string, more: Partial<Voucher> = {}) =>
  voucher(id, { delivery_method: 'Delivery', delivery_status, ...more });

/**
 * Number 2 expires exactly at now, and the limits include it on both sides, so it turns up in both
 * tests.
 */
const held = [
  voucher(1, { delivery_method: 'Self Pickup', date: 10 }),
  voucher(2, { delivery_method: 'Self Pickup', date: 30, expiry: now }),
  voucher(3, { delivery_method: '', date: 20 }),
  delivery(4, 'Shipping', { date: 40 }),
  delivery(5, 'Cancelled', { cancel: 900 }),
  delivery(6, 'Delivered'),
  delivery(7, 'Pending', { expiry: 800 }),
  voucher(8, { date: 5 }),
  delivery(9, 'At the customs', { date: 1 }),
];

it('lists what can be used or is on its way, the newest first', () => {
  const ids = (edition: 'international' | 'china') => activeVouchers(held, edition, now).map(({ id }) => id);
  // 3 and 8 have no delivery method, which counts in the international edition alone. 5 and 6 are
  // over, 7 ran out at 800, and the unknown status of 9 counts as on its way.
  expect(ids('international')).toEqual([4, 2, 3, 1, 8, 9]);
  expect(ids('china')).toEqual([4, 2, 1, 9]);
});

it('tells how each past voucher came to its end', () => {
  const all = [...held, voucher(10, { expiry: 850 })];
  const used = [
    voucher(21, { delivery_method: 'Self Pickup', date: 950 }),
    voucher(22, { delivery_method: 'Delivery', date: 700 }),
    voucher(23, { date: 600 }),
  ];
  const rows = pastVouchers(all, used, now).map(({ voucher: { id }, reason, date }) => [
    id,
    pastLabel(reason),
    date,
  ]);
  // 7 ran out while 'Pending', so it is labelled as cancelled, but with its expiry, 800, as the
  // date. 6 is missing, being neither expired nor cancelled.
  expect(rows).toEqual([
    [2, 'marketplacereward.Expired On', 1000],
    [21, 'marketplacereward.Redeemed On', 950],
    [5, 'marketplacereward.Cancelled On', 900],
    [10, 'marketplacereward.Expired On', 850],
    [7, 'marketplacereward.Cancelled On', 800],
    [22, 'marketplacereward.Delivered On', 700],
    [23, 'marketplacereward.Redeemed On', 600],
  ]);
});
