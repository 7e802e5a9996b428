import { rowsThatCame, withoutNulls } from './answers';

it.each([
  [
    'a field and a row',
    { data: [null, { uid: 'mei', guild: null }], message: null },
    { data: [{ uid: 'mei' }] },
  ],
  [
    'what means something',
    { membershipid: null, json_agg: [null, 'Mei'] },
    { membershipid: null, json_agg: ['Mei'] },
  ],
  ['a list of days', { checkins: [null, { date: 1, gift: null }] }, { checkins: [null, { date: 1 }] }],
  ['an answer without a body', null, null],
])('null in %s', (_, answer, record) => expect(withoutNulls(answer)).toEqual(record));

it('a list knows how many rows came', () => {
  expect(rowsThatCame(withoutNulls([null, 'Moon', null]) as unknown[])).toBe(3);
});
