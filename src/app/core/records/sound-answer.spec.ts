/*
 * Checks how answers and database nodes are cleaned before the app reads them. The table pairs a
 * raw answer with the record it should become, and each row covers one rule, such as dropped
 * nulls, numbers sent as text or overlong names. The last two tests cover the row count from
 * before the dropping, and nodes whose list positions matter.
 */
import { rowsThatCame, soundAnswer, soundNode } from './sound-answer';

const svg = 'data:image/svg+xml,<svg/>';
/**
 * At 30 levels a record passes whole; at 9,000 the descent ends past depth 40, and the rest is
 * dropped.
 */
const nested = (levels: number): object => (levels ? { in: nested(levels - 1) } : { uid: 'mei' });

// The last row needs JSON.parse: in an object literal, `__proto__` would set the prototype and not
// make a field.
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
    { id: '7', kgem_balance: '5000', amount: '-0.5', price: '0', date: '2027-01-02', time: '0930', cost: '' },
    { id: '7', kgem_balance: 5000, amount: -0.5, price: 0, date: '2027-01-02', time: '0930', cost: '' },
  ],
  [
    'pictures that are no address',
    { chat: [svg, ` DATA:\n Im\tage/png;base64,AA==`, 'Data: 5 March'], photo: svg },
    { chat: ['', '', 'Data: 5 March'], photo: '' },
  ],
  [
    'texts without end',
    {
      picture2: 'x'.repeat(2001),
      url: 'x'.repeat(2001),
      friend_name: '🎤'.repeat(501),
      name: ' \n Mei \r\n Lin',
    },
    { picture2: '', url: 'x'.repeat(2001), friend_name: '🎤'.repeat(500), name: 'Mei' },
  ],
  [
    'names',
    { name: 88, giftername: 8, names: 8, foldername: 'a\nb', user_name: true },
    { name: '88', giftername: '8', names: 8, foldername: 'a\nb', user_name: true },
  ],
  [
    'records without end',
    { data: nested(30), news: nested(9_000) },
    { data: nested(30), news: expect.anything() },
  ],
  ['a record that would be the kind of all', JSON.parse('{ "__proto__": { "uid": "mei" } }'), {}],
])('%s', (_, answer, record) => expect(soundAnswer(answer)).toEqual(record));

it('a list knows how many rows came', () => {
  // Both nulls are dropped, so the list has length 1; the 3 is remembered for this very array, not
  // for a copy.
  expect(rowsThatCame(soundAnswer([null, 'Moon', null]) as unknown[])).toBe(3);
});

it('a node of the database has its key for a name, and what stands there by number stays at its number', () => {
  const prices: unknown[] = [];
  prices[2] = { kgem: '20' };
  prices[4] = { kgem: '40' };
  expect(soundNode('300', 'kgem')).toBe(300);
  expect(soundNode(null, 'kgem')).toBeNull();
  // Entries show the indexes themselves: 0, 1 and 3 were never filled and must stay gaps.
  expect(Object.entries(soundNode(prices, 'songprice') as object)).toEqual([
    ['2', { kgem: 20 }],
    ['4', { kgem: 40 }],
  ]);
});
