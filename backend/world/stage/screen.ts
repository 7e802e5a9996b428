import type { Picture } from '../../files/pictures.ts';
import type { Person } from '../people/people.ts';

/** In K GEM. */
export const bigTextPrice = 30;
export const wishPrices = [20, 50, 100];

/** What words on an outlet's screen cost, as the core service lists it; the second price is that of a big text. */
export function screenPrices(picture: Picture) {
  const WISHES = wishPrices.map((value) => ({ value, thumbnail: picture('badge', `${value}`) }));
  return { WISHES, MEGATEXT: [{ value: 0 }, { value: bigTextPrice }] };
}

/** The SVIPs whose film has been queued tonight. */
export const checkedIn = () => new Set<Person>();
