import { GiftCategory, GiftItem } from '../../core/records/gifts';

export type PersonalGift = Pick<GiftItem, 'no' | 'name' | 'thumbnail' | 'kc'> & { kp?: number };

/** The number of the category that is made for the guest. */
const personal = 1888;

/** The guest's own gifts come first. The catalogue itself stays as it is: other pages share it. */
export function withPersonal(categories: GiftCategory[], gifts: PersonalGift[]): GiftCategory[] {
  if (!gifts.length || !categories.length || categories.some(({ no }) => no === personal)) return categories;
  const gift_list = gifts.map((gift) => ({ ...gift, giftkey: String(gift.no), kpoint: gift.kp }));
  return [{ no: personal, name: {}, gift_list }, ...categories];
}
