/*
 * Publishes the level, badge and title tables, both as replies and as tree entries per country.
 * The title that a user wears is shared into the user's data.
 */
import type { Services } from '../http/paths.ts';
import { badgeTable, svipTable, userLevelTable } from '../world/levels.ts';
import { wornBy } from '../world/people.ts';
import { wordsOf } from '../world/words.ts';

/** What guests reach by singing and topping up, and the titles that show it. */
export default function ({ app, share, fill }: Services) {
  app.post('/api/getUserLevelLibrary', ({ world, words }) => ({
    success: 1,
    data: userLevelTable(world.picture, words),
  }));

  app.post('/api/getTitleInventory', ({ user }) => ({
    success: 1,
    data: user.titles.map(({ type, picture }) => ({
      type,
      picture: { English: picture },
      date: 0,
      expiry: user.user_level_expiry,
    })),
  }));

  share('user', (user) => {
    // Only the first worn title is shown. With none worn, both fields become empty strings rather
    // than undefined, which JSON would drop.
    const [worn] = wornBy(user);
    return { titleobj: worn?.picture ?? '', title_type: worn?.type ?? '' };
  });

  fill(({ world: { countries, tree, picture } }) => {
    for (const { key } of countries) {
      const words = wordsOf(key === 'china' ? 'china' : 'international');
      // Pairs of key and entry become an object below, so the entry of level 3 is found under
      // "level3".
      const levels = svipTable(picture).map((entry) => [`level${entry.level}`, entry]);
      tree.update(`countries/${key}`, {
        new_svip: Object.fromEntries(levels),
        badges: badgeTable(picture, words),
      });
    }
  });
}
