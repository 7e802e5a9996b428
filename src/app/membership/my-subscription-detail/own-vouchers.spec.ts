/*
 * Checks how ownVouchers sorts seven vouchers of four kinds at a fixed time, among them one that
 * ends at that very moment.
 */
import { PurchasedMembershipVoucher } from '../../core/records/market';
import { ownVouchers } from './own-vouchers';

const now = 1000;
const voucher = (no: number, fields: Partial<PurchasedMembershipVoucher>): PurchasedMembershipVoucher => ({
  no,
  voucher_id: 7,
  title: {},
  total_qty: 4,
  used: 0,
  startdate: 0,
  enddate: 2000,
  type: 'voucher',
  ...fields,
});

it('tells what can be used, what will be, and what is past', () => {
  const { summary, groups, past } = ownVouchers(
    [
      voucher(1, { voucher_id: 'extra' }),
      voucher(2, { startdate: 1500 }),
      voucher(3, {}),
      voucher(4, { voucher_id: 3, used: true }),
      voucher(5, { voucher_id: 3, enddate: now }),
      voucher(6, { voucher_id: 3, enddate: now - 1 }),
      voucher(7, { voucher_id: 12 }),
    ],
    now,
  );
  // Of kind 3, voucher 4 is used and 6 has ended, which makes two; 5 ends exactly now and is not
  // counted yet. Kinds are ordered as numbers, so 12 follows 7, and 'extra' comes last.
  expect(summary.map(({ kind, spent }) => [kind, spent])).toEqual([
    ['3', 2],
    ['7', 0],
    ['12', 0],
    ['extra', 0],
  ]);
  // Kind 3 has no group, as nothing in it can still be used. Voucher 2 begins at 1500 and so
  // follows 3, which began at 0.
  expect(groups.map(({ kind, vouchers }) => [kind, ...vouchers.map(({ no }) => no)])).toEqual([
    ['7', 3, 2],
    ['12', 7],
    ['extra', 1],
  ]);
  expect(groups[0].vouchers.map(({ upcoming }) => upcoming)).toEqual([false, true]);
  expect(past.map(({ no }) => no)).toEqual([4, 5, 6]);
});
