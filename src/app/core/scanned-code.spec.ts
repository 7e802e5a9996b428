/*
 * Checks how a scanned text is sorted into link, record or bare text, and which kind it gets in
 * each edition. The same text can differ: a link is read as one internationally, but counts as a
 * bare id in China. The last test covers the receiver of a transfer.
 */
import { deepLinkPrefixes } from '../../environments/environment';
import { receiverOf, visitCode } from './scanned-code';

const link = `${deepLinkPrefixes[0]}join?`;

describe('a code that a guest scans', () => {
  // In China "123" parses as JSON and so becomes a record without fields, while "cn-01" does not
  // parse and is taken for an id.
  for (const [what, edition, text, kind, form, fields] of [
    [
      'a link',
      'international',
      `${link}type=luckydraw&key=a%20b+c&key=d`,
      'luckydraw',
      'link',
      { key: 'a b c' },
    ],
    ['a link of no kind', 'international', link, undefined, 'link', {}],
    ['a link that claims to be a guest', 'international', `${link}type=useruid`, undefined, 'link', {}],
    ['a record', 'international', '{"type":"table","table_num":7}', 'table', 'record', { table_num: 7 }],
    ['a game that is no link', 'international', '{"type":"taptitan"}', undefined, 'record', {}],
    ['the code to receive gems', 'international', '{"uid":"a","type":"receive"}', undefined, 'record', {}],
    ['a bare id', 'international', 'my-01', undefined, 'text', {}],
    ['no record', 'international', 'null', undefined, 'text', {}],
    ['a bare id', 'china', 'cn-01', 'useruid', 'text', { userid: 'cn-01' }],
    ['a link', 'china', `${link}type=table`, 'useruid', 'text', {}],
    ['an id of digits', 'china', '123', undefined, 'record', {}],
    ['no record', 'china', 'null', undefined, 'record', {}],
    ['a promo code', 'china', '{"type":"promo"}', undefined, 'record', {}],
  ] as const)
    it(`is read: ${what}, ${edition}`, () => {
      const code = visitCode(text, edition);
      // Only the named fields are compared: `type` stays among the fields, so an expected {} still
      // matches.
      expect(code).toMatchObject({ form, fields });
      expect(code.kind).toBe(kind);
    });
});

it('finds who receives, in the code of the app and in a bare id', () => {
  expect(receiverOf('{"uid":"my-02","type":"receive"}')).toBe('my-02');
  expect(receiverOf(' my-02 ')).toBe('my-02');
  // Another type falls back to the whole trimmed text, here the JSON itself.
  expect(receiverOf('{"uid":"my-02","type":"other"}')).not.toBe('my-02');
});
