/*
 * Publishes level and badge tables, lists a user's titles and shares the one worn. At filling time
 * it also gives two regular guests their titles, which the title routes then read from the user.
 * The tree entries are written per country, in Chinese words for China and international words
 * elsewhere.
 */
import { type Services, international } from '../../http/paths.ts';
import { badgeTable, svipTable, userLevelTable } from '../../world/people/levels.ts';
import { wornBy } from '../../world/people/people.ts';
import { earnedAt } from '../../world/people/titles.ts';
import { wordsOf } from '../../world/words.ts';

/** What guests reach by singing and topping up, and the titles that show it. */
export default function ({ app, share, fill }: Services) {
  app.post('/api/getUserLevelLibrary', international, ({ world }) => ({
    success: 1,
    data: userLevelTable(world.picture),
  }));

  app.post('/api/getTitleInventory', ({ user }) => ({
    success: 1,
    data: user.titles.map(({ type, picture }, index) => ({
      type,
      picture: { English: picture },
      date: earnedAt(index),
      expiry: user.user_level_expiry,
    })),
  }));

  share('user', (user) => {
    const [worn] = wornBy(user);
    // Here the picture sits under a language key, so having no title is an empty object and not an
    // empty string.
    return { titleobj: worn ? { English: worn.picture } : {}, title_type: worn?.type ?? '' };
  });

  fill(({ world: { countries, tree, picture, people } }) => {
    // Two who own several titles; Mei Lin wears two of hers.
    for (const uid of ['my-01', 'cn-01']) {
      // Both uids must already be among the people when this runs; otherwise the next line throws
      // and filling stops.
      const regular = people.whoever(uid)!;
      // Takes the second to fourth badge, in the words of the guest's own edition.
      regular.titles = badgeTable(picture, wordsOf(regular.edition)).slice(1, 4);
      regular.worn = regular.titles.slice(0, uid === 'my-01' ? 2 : 1);
    }
    for (const { key } of countries) {
      const words = wordsOf(key === 'china' ? 'china' : 'international');
      const levels = svipTable(picture).map((entry) => [`level${entry.level}`, entry]);
      tree.update(`countries/${key}`, {
        new_svip: Object.fromEntries(levels),
        badges: badgeTable(picture, words),
      });
    }
  });
}
