/*
 * Sets up a few presents that one guest has received from others, and turns gifts into records for
 * the phones. `unseenBy` reads the list through `world.part` and compares people by identity, so
 * it needs the world's own `Person` object.
 */
import type { Person } from '../people/people.ts';
import type { World } from '../world.ts';
import { type Gift, giftOf } from './gifts-catalogue.ts';

interface GivenGift {
  no: number;
  from: Person;
  to: Person;
  gift: Gift;
  qty: number;
  message: string;
  location: string;
  seen: boolean;
}

/** What guests have sent each other, oldest first. Mei Lin has not looked at some yet. */
export const giftsBetweenPeople = ({ people, outlets }: World): GivenGift[] =>
  [
    ['my-07', 'rose', 3],
    ['my-07', 'cake', 1],
    ['my-09', 'crown', 1],
  ].map(([from, gift, qty], index) => ({
    no: index + 1,
    from: people.whoever(String(from))!,
    to: people.whoever('my-01')!,
    gift: giftOf(String(gift))!,
    qty: Number(qty),
    message: '',
    location: outlets[0].id,
    seen: false,
  }));

export const unseenBy = (guest: Person, world: World) =>
  world.part(giftsBetweenPeople).filter(({ to, seen }) => to === guest && !seen);

export function giftRecord({ key, name, gems, points }: Gift, { picture, assetHost }: World) {
  // Keys may contain spaces: `glow stick` becomes `glow%20stick` in the path.
  const effect = `${assetHost}/effects/${encodeURIComponent(key)}.svga`;
  // Here `no` is the gift's key, not the number of a `GivenGift`.
  return { no: key, name, thumbnail: picture('gift', key), effect, kc: gems, kp: points };
}
