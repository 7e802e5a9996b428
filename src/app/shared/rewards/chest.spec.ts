/*
 * Checks the order in which friendship chests come up, and which of the two friends is named.
 */
import { FriendshipChest } from '../../core/records/people';
import { chestFriend, inTurn } from './chest';

const chest = (id: number, expiry: number, more: Partial<FriendshipChest> = {}): FriendshipChest => {
  return { id, expiry, uid: 'me', sendby: 'friend', name: 'Friend', tier: 1, ...more };
};

it('an expired chest goes to the end, and with the last one all go', () => {
  const chests = [chest(1, 100), chest(2, 200), chest(3, 300)];
  const order = (now: number) => inTurn(chests, now).map(({ id }) => id);
  expect(order(50)).toEqual([1, 2, 3]);
  // Chest 2 is gone at the very moment of its expiry, so it joins chest 1 behind chest 3.
  expect(order(200)).toEqual([3, 1, 2]);
  expect(order(300)).toEqual([]);
});

it('names the other one, whoever gave', () => {
  expect(chestFriend(chest(1, 0), 'me')).toMatchObject({ uid: 'friend', name: 'Friend' });
  // Here the guest gave, so the friend's name comes from name2.
  const given = chest(1, 0, { uid: 'friend', sendby: 'me', name: 'Me', name2: 'Friend' });
  expect(chestFriend(given, 'me')).toMatchObject({ uid: 'friend', name: 'Friend' });
});
