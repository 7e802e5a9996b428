/*
 * Plays a guest's repeated taps through atTier and isRoundOver together, because the two must
 * agree on where a round ends. The helper keeps the count of sends itself, so the order of forms
 * is tested without storage or signals.
 */
import { GiftItem, GiftTierLevel } from '../../core/records/gifts';
import { atTier, isRoundOver } from './tier-rule';

const level = (name: string, kc: number): GiftTierLevel => ({ name, kc, kp: kc * 8, giftkey: name });
const rose = (top: boolean): GiftItem => ({
  no: 'rose',
  name: 'l0',
  kc: 10,
  levels: { l0: level('l0', 10), l1: level('l1', 30), ...(top && { l2: level('l2', 99) }) },
});

/** What a guest sends who taps the same tile again and again. */
function sent(gift: GiftItem, taps: number): string {
  let sends = 0;
  return Array.from({ length: taps }, () => {
    const { giftkey } = atTier(gift, sends);
    // The tap made at the closing count already belongs to the new round, so the count goes on at
    // 1. Going back to 0 would put four l0 before the next l1.
    sends = isRoundOver(gift, sends) ? 1 : sends + 1;
    return giftkey;
  }).join(' ');
}

it('makes every fourth send a stronger one, the thirteenth the strongest, and begins again', () => {
  const round = 'l0 l0 l0 l1 l0 l0 l0 l1 l0 l0 l0 l1';
  expect(sent(rose(true), 17)).toBe(`${round} l2 l0 l0 l0 l1`);
  expect(sent(rose(false), 16)).toBe(`${round} l0 l0 l0 l1`);
});

it('shows the price and the picture of the form that goes next', () => {
  expect(atTier(rose(true), 3)).toMatchObject({ name: 'l1', kc: 30, kpoint: 240, thumbnail: '' });
});
