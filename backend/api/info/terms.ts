/*
 * Hands out the legal texts by two ways: shared into the settings replies, and written to the tree
 * for each country. The house rules come from the same function both times, which keeps the two in
 * step.
 */
import type { Services } from '../../http/paths.ts';
import { houseRules, programmeTerms, refundAndDeletion, refundTerms } from '../../world/house/terms.ts';

/** What guests agree to. */
export default function ({ share, fill }: Services) {
  share('appSettings', () => ({ refundpolicy: refundTerms('china') }));
  share('countrySettings', ({ key }) => ({ policy: houseRules(key), 'terms-s2e': programmeTerms }));

  fill(({ world }) => {
    for (const { key } of world.countries) {
      world.tree.update(`countries/${key}`, {
        terms: houseRules(key),
        'refund-terms': refundTerms(key),
        'delection-terms': refundAndDeletion(key),
      });
      world.tree.set(`terms-s2e/${key}`, programmeTerms);
    }
  });
}
