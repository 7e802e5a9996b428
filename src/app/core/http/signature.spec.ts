/*
 * Checks the text that gets signed and then the signature over it. The first group compares both
 * ways of writing a record with literal texts; the second builds the whole text by hand and signs
 * it with Node's own HMAC, so that the expected value does not come from the library that
 * `signature.ts` uses.
 */
import { createHmac } from 'node:crypto';
import { environment } from '../../../environments/environment';
import { dataTextV1, dataTextV2, generateSignature, generateSignatureV2 } from './signature';

describe('the signed text of a record', () => {
  // In `v1` a list first becomes a string within the JSON, and replacements then strip its quotes:
  // an empty list goes from `"[]"` to brackets with two spaces between them. The same replacements
  // unescape a quote within a text, which `v2` keeps escaped. `Age` precedes `home` because
  // capitals sort first.
  const cases = [
    {
      of: 'members in order, down through records but not into lists',
      body: { name: 'Mei', Age: 7.5, home: { town: '怡保', at: [{ y: 1, x: 'a' }] }, gone: undefined },
      v1: `{
  "Age" : 7.5,
  "home" : {
    "at" : [ {"y" :1, "x" :"a"} ],
    "town" : "怡保"
  },
  "name" : "Mei"
}`,
      v2: '{"Age":7.5,"home":{"at":[{"y":1,"x":"a"}],"town":"怡保"},"name":"Mei"}',
    },
    {
      of: 'lists of texts, of numbers and of nothing',
      body: { texts: ['a', 'b'], none: [], numbers: [1, 2] },
      v1: `{
  "none" : [  ],
  "numbers" : [ 1,2 ],
  "texts" : [ "a", "b" ]
}`,
      v2: '{"none":[],"numbers":[1,2],"texts":["a","b"]}',
    },
    { of: 'a quote within a text', body: { q: 'a"b' }, v1: '{\n  "q" : "a"b"\n}', v2: '{"q":"a\\"b"}' },
    { of: 'an empty record', body: {}, v1: '{}', v2: '{}' },
  ];

  for (const { of, body, v1, v2 } of cases) {
    it(of, () => {
      expect(dataTextV1(body)).toBe(v1);
      expect(dataTextV2(body)).toBe(v2);
    });
  }
});

describe('a signature', () => {
  const signatureOf = (text: string) =>
    createHmac('sha512', environment.privateKey).update(text, 'utf8').digest('base64');
  const data = (text: string) => `data=${Buffer.from(text, 'utf8').toString('base64')}&`;

  // Without a body the `data=` part is left out altogether. Decoding is all or nothing: the stray
  // `%` after 100 makes it throw, so the valid `%20` behind it stays too.
  const cases = [
    {
      of: 'a record in the first form',
      sign: generateSignature,
      request: ['POST', 'https://a.example/v1/register', { town: '怡保' }],
      text: `${data('{\n  "town" : "怡保"\n}')}timestamp=1700000000000&nonce=abcDEF0123&method=post&url=https://a.example/v1/register`,
    },
    {
      of: 'a record in the second form',
      sign: generateSignatureV2,
      request: ['PUT', 'https://a.example/v2/gift', { town: '怡保' }],
      text: `${data('{"town":"怡保"}')}timestamp=1700000000000&nonce=abcDEF0123&method=put&url=https://a.example/v2/gift`,
    },
    {
      of: 'no body, and an address with escapes',
      sign: generateSignature,
      request: ['GET', 'https://a.example/v1/verify?username=%2B60%2012', null],
      text: 'timestamp=1700000000000&nonce=abcDEF0123&method=get&url=https://a.example/v1/verify?username=+60 12',
    },
    {
      of: 'an address with a broken escape, as it stands',
      sign: generateSignature,
      request: ['GET', 'https://a.example/v1/verify?username=100%&a=%20', null],
      text: 'timestamp=1700000000000&nonce=abcDEF0123&method=get&url=https://a.example/v1/verify?username=100%&a=%20',
    },
  ] as const;

  for (const { of, sign, request, text } of cases) {
    it(`covers ${of}`, () => {
      const [method, url, body] = request;
      expect(sign(method, url, '1700000000000', 'abcDEF0123', body)).toBe(signatureOf(text));
    });
  }
});
