import { GiftItem } from '../../core/records/gifts';

type Level = 'l0' | 'l1' | 'l2';

/** The form in which a tier gift goes next, by how often it has been sent during the song. */
const levels: Level[] = ['l0', 'l0', 'l0', 'l1', 'l0', 'l0', 'l0', 'l1', 'l0', 'l0', 'l0', 'l1', 'l2', 'l0'];

export interface Growing {
  /** Not every gift has a third form. */
  levels?: { l2?: unknown };
}

export function levelAfter({ levels: own }: Growing, sends: number): Level {
  const level = levels[sends] ?? 'l0';
  return level === 'l2' && !own?.l2 ? 'l0' : level;
}

/** The next send begins the count again. */
export function isRoundOver({ levels: own }: Growing, sends: number): boolean {
  return sends >= (own?.l2 ? 13 : 12);
}

export function atTier(gift: GiftItem, sends: number): GiftItem {
  const form = gift.levels?.[levelAfter(gift, sends)];
  if (!form) return gift;
  const { name, thumbnail = '', url, kc, kp, giftkey } = form;
  return { ...gift, name, thumbnail, url, kc, kpoint: kp, giftkey };
}
