/*
 * Pins the exact text that is signed and the signature made from it. The first test runs one
 * record through both body layouts and then covers empty and missing bodies and odd addresses; the
 * second compares with a value computed by another tool.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { canonicalText, signatureOf } from './signature.ts';

/**
 * The keys are out of order on purpose: JavaScript lists 2 before 10, while the signed text needs
 * "10", "2", "Tags", "detail", by code units.
 */
const record = {
  text: 'say "hi"',
  numbers: [1, 2],
  detail: { name: '美玲', empty: [] },
  Tags: ['a', 'b'],
  2: null,
  10: true,
};

/**
 * Not valid JSON, and meant so: the quotes around hi lose their backslashes, the empty list holds
 * two spaces, and `1,2` stays tight because only a comma before a quote gets a space.
 */
const spaced = `{
  "10" : true,
  "2" : null,
  "Tags" : [ "a", "b" ],
  "detail" : {
    "empty" : [  ],
    "name" : "美玲"
  },
  "numbers" : [ 1,2 ],
  "text" : "say "hi""
}`;

const compact =
  '{"10":true,"2":null,"Tags":["a","b"],"detail":{"empty":[],"name":"美玲"},"numbers":[1,2],"text":"say \\"hi\\""}';

const base64 = (text: string) => Buffer.from(text).toString('base64');

test('the text to sign follows the address', () => {
  // The third address has "v1" only in its query and still counts as spaced, though `{}` looks the
  // same in both layouts. The last one cannot be decoded and is kept as it stands.
  const cases = [
    [
      'POST',
      'http://host/core/v1/message/send',
      record,
      `data=${base64(spaced)}&`,
      'http://host/core/v1/message/send',
    ],
    [
      'POST',
      'http://host/core/v2/gift?code=x',
      record,
      `data=${base64(compact)}&`,
      'http://host/core/v2/gift?code=x',
    ],
    ['PUT', 'http://host/core/v2/gift?code=v1x', {}, 'data=e30=&', 'http://host/core/v2/gift?code=v1x'],
    [
      'GET',
      'http://host/account/v1/me?name=%E7%BE%8E%20%2B',
      undefined,
      '',
      'http://host/account/v1/me?name=美 +',
    ],
    ['GET', 'http://host/account/v1/me?name=100%', null, '', 'http://host/account/v1/me?name=100%'],
  ] as const;
  for (const [method, url, body, data, decodedUrl] of cases) {
    const expected = `${data}timestamp=1700000000000&nonce=abcdefghij&method=${method.toLowerCase()}&url=${decodedUrl}`;
    assert.equal(canonicalText({ method, url, body }, '1700000000000', 'abcdefghij'), expected);
  }
});

test('the signature is the Base64 of the HMAC-SHA512', () => {
  // printf 'timestamp=1&nonce=n&method=get&url=http://host/' | openssl dgst -sha512 -hmac key -binary | base64 -w0
  const expected = 'uOWBUshgDRP6bDNkE8nUBDlgrbx3fvd0q5VI7q8Jv+YpOuBanaOqioLfpgt5CDzn1ZQGx5GyUnDM9sXv996KZg==';
  assert.equal(signatureOf({ method: 'GET', url: 'http://host/', body: null }, '1', 'n', 'key'), expected);
});
