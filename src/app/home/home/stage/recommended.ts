import { isOn } from '../../../core/is-on';
import { GiftCategory, GiftItem } from '../../../core/records/gifts';
import { isLocked } from '../../../shared/gifts/gift-catalogue';

const most = 4;

/** The cheapest gifts that the outlet recommends and the guest may send. Equal prices take turns. */
export function recommended(categories: GiftCategory[], level = 0, chance = Math.random): GiftItem[] {
  return categories
    .flatMap(({ gift_list }) => gift_list)
    .filter((gift) => isOn(gift.recommanded) && !isLocked(gift, level))
    .map((gift) => ({ gift, turn: turnOf(gift, chance()) }))
    .toSorted((one, other) => one.gift.kc - other.gift.kc || other.turn - one.turn)
    .slice(0, most)
    .map(({ gift }) => gift);
}

/** Gifts of a higher SVIP level come first more often: the density on 1 to 5 grows with the level as its power. */
function turnOf({ svip, svip_level = 0 }: GiftItem, chance: number): number {
  if (!svip) return chance;
  const power = svip_level + 1;
  return (chance * (5 ** power - 1) + 1) ** (1 / power);
}
