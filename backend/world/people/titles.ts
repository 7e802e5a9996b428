import type { Badge } from './levels.ts';
import { type Person, wornBy } from './people.ts';

/** Titles were earned one after another, half a month apart. */
export const earnedAt = (index: number) => Date.now() - (index + 1) * 15 * 24 * 3600_000;

/** A title as the China backend lists it, with what it is to the user. */
export function ownBadge({ desc: description, ...badge }: Badge, user: Person) {
  const place = user.titles.findIndex(({ type }) => type === badge.type);
  const owned = place < 0 ? 0 : 1;
  return {
    ...badge,
    description,
    owned,
    owned_id: owned ? badge.id : undefined,
    // One title at a time is worn in the China edition.
    using_title: wornBy(user)[0]?.type === badge.type ? 1 : 0,
    date: owned ? earnedAt(place) : undefined,
    badge: { English: badge.picture },
  };
}
