/*
 * Renders a page of QR codes for trying out a scanner, with one SVG route per code. Page and
 * pictures are both built from a single list, and an entry's position in that list is its address,
 * so inserting an entry shifts the number of those after it.
 */
import encodeQr from 'qr';
import { Reply } from '../../http/answer.ts';
import type { Services } from '../../http/paths.ts';
import { webPage } from '../../http/web-page.ts';

/**
 * The query goes in as it stands, so its values must already be fit for a URL.
 */
const link = (query: string) => `https://app.karvio.example/open?${query}`;
const record = (code: object) => JSON.stringify(code);

/** One of each kind of code that the app's scanner reads. */
const codes: [title: string, text: string][] = [
  ['Table 7', record({ type: 'table', table_num: '7', location: 'MA101', country: 'malaysia' })],
  ['Table 7, as a link', link('type=table&table_num=7&location=MA101&country=malaysia')],
  [
    'Claw machine',
    record({ type: 'claw_machine', claw_id: 'claw-1', location: 'MA101', country: 'malaysia' }),
  ],
  ['Joanne Tan', 'my-03'],
  ['许安然', 'cn-03'],
  ['Gems for Joanne Tan', record({ uid: 'my-03', type: 'receive' })],
  ['Friendship chest', record({ type: 'friendship', friendship_id: 3, receiver_id: 'my-03' })],
  ['Promo code ENCORE', link('type=promo&promo_code=ENCORE')],
  ['Promo code GEMS', record({ type: 'promo', promo_code: 'GEMS' })],
  ['Free lucky draw', link('type=luckydraw&key=free')],
  ['Lucky draw for gems', link('type=luckydraw&key=paid')],
  ['Boss battle', link('type=taptitan&key=free')],
  ['Boss battle that is over', link('type=taptitan&key=over')],
  ['None of ours', 'Two songs for a dollar'],
];

/** A page to hold a phone against, at `/codes`; `/codes/3.svg` is the picture of one. */
export default function ({ files }: Services) {
  files.get('/codes', () => {
    // Titles are placed straight into the HTML and must therefore hold no markup.
    const figures = codes.map(
      ([title], index) =>
        `<figure><img src="/codes/${index}.svg" alt=""><figcaption>${title}</figcaption></figure>`,
    );
    const style = 'body { display: flex; flex-wrap: wrap; gap: 48px } img { width: 260px }';
    return webPage('Codes', figures.join(''), style);
  });
  files.get('/codes/:index.svg', ({ params }) => {
    // "/codes/3.svg" gives the text "my-03", the second half of the fourth entry. An index past
    // the end, or one that is no number and becomes NaN, finds undefined and ends in the 404
    // below.
    const text = codes[Number(params.index)]?.[1];
    return text === undefined
      ? new Reply(404)
      : new Reply(200, encodeQr(text, 'svg', { ecc: 'high', border: 3 }), {
          'Content-Type': 'image/svg+xml',
        });
  });
}
