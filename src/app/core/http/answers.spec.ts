/*
 * Checks how a raw answer becomes the record that the app reads: nulls and emptied rows go,
 * numbers in text become numbers, and a list still remembers its first length.
 */
import { rowsThatCame, soundAnswer } from './answers';

it.each([
  [
    'a field and a row',
    { data: [null, { uid: 'mei', guild: null }], message: null },
    { data: [{ uid: 'mei' }] },
  ],
  ['rows of which nothing is left', [{}, { guild: null }, [], { uid: 'mei' }], [[], { uid: 'mei' }]],
  [
    'what means something',
    { membershipid: null, json_agg: [null, 'Mei'] },
    { membershipid: null, json_agg: ['Mei'] },
  ],
  ['a list of days', { checkins: [null, { date: 1, gift: null }] }, { checkins: [null, { date: 1 }] }],
  ['an answer without a body', null, null],
  [
    'numbers as text',
    { id: '7', phone_number: '0123', kgem_balance: '5000', amount: '-0.5', date: '2027-01-02', price: '' },
    { id: '7', phone_number: '0123', kgem_balance: 5000, amount: -0.5, date: '2027-01-02', price: '' },
  ],
])('%s', (_, answer, record) => expect(soundAnswer(answer)).toEqual(record));

it('a list knows how many rows came', () => {
  // Two of the three rows are null and dropped, yet the count is 3: it hangs on the list object
  // itself, so a copy would report 1.
  expect(rowsThatCame(soundAnswer([null, 'Moon', null]) as unknown[])).toBe(3);
});
