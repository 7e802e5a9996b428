/*
 * Turns a large enough gift into a chest that waits in the conversation of giver and singer, and
 * tells both of them about it. The chest is an ordinary message with a status and an expiry, so
 * whether one is open is read from the messages themselves.
 */
import type { Backend } from '../../backend.ts';
import type { Outlet } from '../house/outlets.ts';
import type { Person } from '../people/people.ts';
import { type ChatMessage, chats } from './conversations.ts';
import { deliver } from './delivery.ts';

/** What a gift has to be worth for each tier of chest. */
const tiers = [100, 500, 2000, 10_000];
const lifetime = 10 * 60_000;
const made = () => ({ last: 900 });

/**
 * An expired chest may still say Pending; the time decides, so it no longer blocks a new one.
 */
export const isWaiting = ({ type, friendship_status, expiry }: ChatMessage) =>
  type === 'friendship' && friendship_status === 'Pending' && Number(expiry) > Date.now();

/** A great gift to somebody at the same outlet gives the two a chest to open together, one at a time. */
export function befriend(
  backend: Backend,
  giver: Person,
  singer: Person,
  worth: number,
  outlet: Outlet,
): void {
  const { push, world } = backend;
  // The tier is the number of thresholds reached: 600 passes 100 and 500 and gives tier 2, while
  // 99 gives 0 and no chest.
  const tier = tiers.filter((from) => worth >= from).length;
  const isHere = world.guests.at(outlet).includes(singer);
  if (!tier || !isHere || singer === giver || singer.edition !== giver.edition) return;
  // Comes after the checks, because `between` creates a conversation if the two have none.
  const chat = world.part(chats).between(giver, singer);
  if (chat.messages.some(isWaiting)) return;
  deliver(backend, chat, giver, {
    type: 'friendship',
    msg: 'A friendship chest is waiting',
    friendship_id: ++world.part(made).last,
    friendship_tier: tier,
    friendship_status: 'Pending',
    expiry: Date.now() + lifetime,
    score: worth,
  });
  const isChina = giver.edition === 'china';
  const friendship = {
    location: isChina ? outlet.key : outlet.id,
    tier,
    gift_worth: worth,
    gifter_uid: giver.uid,
    gifter_name: giver.name,
    gifter_picture: giver.picture,
    singer_uid: singer.uid,
    singer_name: singer.name,
    singer_picture: singer.picture,
  };
  for (const { uid } of [giver, singer]) {
    if (isChina) push.frame(uid, 'inappnotification', { type: 'friendship', data: friendship });
    else world.tree.push(`users/${uid}/newFriendship`, friendship);
  }
}
