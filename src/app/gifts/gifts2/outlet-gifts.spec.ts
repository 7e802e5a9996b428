/*
 * Runs giftSections on small catalogues to see which gifts an outlet shows and in what order. Each
 * section is flattened to its label and gift keys, so one comparison covers both.
 */
import { RealtimeGiftCategory, RealtimeGiftItem, giftSections } from './outlet-gifts';

const visit = { location: 'here', svipLevel: 0, thumbnails: false, language: 'English' };
const categories: RealtimeGiftCategory[] = [
  { id: 1, name_en: 'SVIP', name_ch: 'SVIP', status: true, priority: 1, SVIP: 1, SVIP_lvl: 3 },
  { id: 2, name_en: 'Cheer', name_ch: '打气', status: true, priority: 2 },
  { id: 3, name_en: 'Old', name_ch: '旧', status: false, priority: 0 },
];
/**
 * The extra fields replace whole properties, so a gift with its own outlets has to repeat its
 * price there.
 */
const gift = (key: string, kcredit: number, more: Partial<RealtimeGiftItem> = {}): RealtimeGiftItem => {
  return { key, name: key, category: 2, outlets: { here: { kcredit, stock: 0 } }, ...more };
};

const shown = (gifts: RealtimeGiftItem[], more: Partial<typeof visit> = {}) =>
  giftSections(gifts, categories, { ...visit, ...more }).map(({ label, gifts }) =>
    [label, ...gifts.map(({ key }) => key)].join(' '),
  );

it('offers what the outlet has, the cheapest first', () => {
  const gifts = [
    gift('crown', 520),
    gift('rose', 10),
    gift('withdrawn', 1, { status: 0 }),
    gift('elsewhere', 1, { outlets: { there: { kcredit: 1 } } }),
    gift('sold out', 1, { stockLimit: 'true' }),
    gift('last one', 88, { stockLimit: 1, outlets: { here: { kcredit: 88, stock: 1 } } }),
    gift('forgotten', 1, { category: 3 }),
  ];
  expect(shown(gifts)).toEqual(['Cheer rose last one crown']);
  // None of these gifts has a thumbnail, so all drop out, and the emptied section goes with them.
  expect(shown(gifts, { thumbnails: true })).toEqual([]);
});

it('moves what only others may send behind the rest', () => {
  const gifts = [gift('comet', 10, { category: 1 }), gift('rose', 10)];
  // At level 0 the SVIP category counts as 1 + 300 = 301, behind Cheer with 2. Level 3 meets the
  // required 3, so it keeps its 1.
  expect(shown(gifts)).toEqual(['Cheer rose', 'SVIP comet']);
  expect(shown(gifts, { svipLevel: 3 })).toEqual(['SVIP comet', 'Cheer rose']);
});
