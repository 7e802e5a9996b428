import { TopupPackage } from '../shared/payments/goods';

/** By the categories' names in the guest's language, in the order in which they first come. */
export function byCategory<Pack extends TopupPackage>(
  packs: Pack[],
  language: string,
): { category: string; packs: Pack[] }[] {
  const field = language === 'Chinese' ? 'category_Chinese' : 'category_English';
  const names = new Set(packs.map((pack) => pack[field] ?? ''));
  return [...names].map((category) => ({
    category,
    packs: packs.filter((pack) => (pack[field] ?? '') === category),
  }));
}
