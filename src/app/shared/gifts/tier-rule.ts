import { GiftItem } from '../../core/records/gifts';

type Level = 'l0' | 'l1' | 'l2';

/** The form in which a tier gift goes next, by how often it has been sent during the song. */
const levels: Level[] = ['l0', 'l0', 'l0', 'l1', 'l0', 'l0', 'l0', 'l1', 'l0', 'l0', 'l0', 'l1', 'l2', 'l0'];

/** The next send begins the count again. */
export function isRoundOver({ levels: own }: GiftItem, sends: number): boolean {
  return sends >= (own?.l2 ? 13 : 12);
}

export function atTier(gift: GiftItem, sends: number): GiftItem {
  const form = gift.levels?.[levels[sends] ?? 'l0'] ?? gift.levels?.l0;
  if (!form) return gift;
  const { name, thumbnail = '', url, kc, kp, giftkey } = form;
  return { ...gift, ...{ name, thumbnail, url, kc, kpoint: kp, giftkey } };
}
