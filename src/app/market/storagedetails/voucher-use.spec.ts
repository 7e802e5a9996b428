/*
 * Pins down the pure rules for vouchers with tables of fields and expected results: how each kind
 * is used per edition, what its button says and which outlets redeem it. The last test shares one
 * list of outlets and varies the outlets named by the voucher.
 */
import { Franchise } from '../../core/records/settings';
import { Voucher } from '../../core/records/user';
import { outletsFor, useOf, buttonOf } from './voucher-use';

const voucher = (fields: Partial<Voucher>): Voucher => ({ id: 1, type: 'voucher', expiry: 0, ...fields });

// The columns are the fields, the international use and the China use. In the first row the type
// outranks payment and tracking number internationally, while China goes by the number. An empty
// or null number counts as none.
it.each([
  [{ type: 'freeflow', paymentmethod: 'credit', tracking_number: 'KV1' }, 'freeflow', 'track'],
  [{ paymentmethod: 'credit', delivery_status: 'Redeem' }, 'credit', 'redeem'],
  [{ delivery_status: 'Cancelled', tracking_number: 'KV1' }, 'track', 'track'],
  [{ delivery_status: 'Pending', tracking_number: '' }, 'wait', 'wait'],
  [{ delivery_status: 'Shipping', tracking_number: null }, 'redeem', 'redeem'],
  [{ type: 'clawmachine' }, 'claw', 'redeem'],
])('%o is used as its kind is', (fields, international, china) => {
  expect(useOf(voucher(fields), 'international')).toBe(international);
  expect(useOf(voucher(fields), 'china')).toBe(china);
});

// 'Shipping' without a number becomes 'Redeem', and an unfamiliar status is shown as it stands.
it.each([
  [{ delivery_status: 'Shipping', tracking_number: 'KV1' }, 'Shipping'],
  [{ delivery_status: 'Shipping' }, 'Redeem'],
  [{ delivery_status: 'At the customs' }, 'At the customs'],
  [{}, 'Redeem'],
])('the button of %o says %s', (fields, word) => {
  expect(buttonOf(fields)).toBe(word);
});

it('a voucher is redeemed where it says, else wherever the country redeems', () => {
  // A cannot redeem by itself, so it appears just when it is named; C lies in another country and
  // stays out even then.
  const outlets = [
    { id: '7', key: 'a', name: 'A', country: 'malaysia', canRedeem: 0 },
    { id: '8', key: 'b', name: 'B', country: 'malaysia', canRedeem: 1 },
    { id: '9', key: 'c', name: 'C', country: 'singapore', canRedeem: 1 },
  ] as Franchise[];
  const at = (available_outlet: (string | number)[], edition: 'international' | 'china' = 'international') =>
    outletsFor(voucher({ available_outlet }), outlets, 'malaysia', edition).map(({ value }) => value);
  expect(at([])).toEqual(['8']);
  // The number 7 matches the id '7' because both are compared as strings.
  expect(at([7, '9'])).toEqual(['7']);
  expect(at(['a'], 'china')).toEqual(['a']);
  // Naming an outlet that does not exist gives an empty list, without falling back to the
  // country's outlets.
  expect(at(['none'])).toEqual([]);
});
