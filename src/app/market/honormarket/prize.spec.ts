/*
 * Pins down how prizes are listed, priced on a shelf and turned into orders. The helper builds a
 * prize from a title and a price, and a test adds just the fields that it is about.
 */
import { Prize, prizesOf, shelfPrize, voucherFor } from './prize';

const prize = (title: string, hp: number, more: Partial<Prize> = {}): Prize => ({ title, hp, ...more });

it('puts the dearest prizes first, and leaves out what is none', () => {
  const values = [prize('a', 300), null, prize('b', 500), prize('c', 100), prize('d', 500)];
  // The cast lets the null through, as a child without a prize would come.
  const children = values.map((value, place) => ({ key: String(place), value: value as Prize }));
  // 'b' and 'd' both cost 500 and keep the order they came in.
  expect(prizesOf(children).map(({ title }) => title)).toEqual(['b', 'd', 'a', 'c']);
});

it('tells a discount only where there is one', () => {
  const reduced = { discount: 0.07, original: 9 };
  expect(shelfPrize(prize('a', 8, { ...reduced, haveDiscount: 1 }))).toMatchObject({
    discount: 7,
    before: 9,
  });
  expect(shelfPrize(prize('a', 8, reduced))).toMatchObject({ discount: 0, before: undefined });
});

it('a voucher is good for as long as its prize says', () => {
  // 1000 + 50 gives the expiry of 1050.
  const order = voucherFor(prize('Lamp', 300, { duration: 50, by: 'House' }), 'malaysia', 1000);
  expect(order).toMatchObject({ date: 1000, expiry: 1050, from: 'House', point: 300, paymentmethod: 'hp' });
});
