import type { Backend } from '../../backend.ts';
import { type ChatMessage, type Conversation, chats } from '../../world/chat/conversations.ts';
import { isWaiting } from '../../world/chat/friendships.ts';
import type { Person } from '../../world/people/people.ts';
import type { World } from '../../world/world.ts';

interface Reward {
  thumbnail: string;
  title: string;
  type: 'kgem' | 'kpoint';
  amount: number;
}

/** What each of the two has got from a chest. */
export interface OpenedChest {
  gifter_present: Reward[];
  singer_present: Reward[];
}

/** Passes, tickets and chests count from six in the morning. */
function dayBegan(now = new Date()): number {
  const six = new Date(now).setHours(6, 0, 0, 0);
  return now.getHours() < 6 ? six - 24 * 3600_000 : six;
}

/** The two have opened one already: for today's further ones nobody needs to scan. */
export const haveMetToday = ({ unlocked = 0 }: Conversation) => unlocked >= dayBegan();

/** Opens a chest for both, once. */
export function openChest(world: World, chat: Conversation, chest: ChatMessage): OpenedChest | undefined {
  if (!isWaiting(chest)) return undefined;
  const tier = Number(chest['friendship_tier']);
  const reward = (type: Reward['type'], amount: number, title: string): Reward => ({
    thumbnail: world.picture('badge', title),
    title,
    type,
    amount,
  });
  const gifter_present = [reward('kgem', 20 * tier, 'K GEM')];
  const singer_present = [reward('kgem', 10 * tier, 'K GEM'), reward('kpoint', 150 * tier, 'K POINT')];
  for (const [uid, presents] of [
    [chest.sendby, gifter_present],
    [chest.receiver, singer_present],
  ] as const) {
    const person = world.people.whoever(uid);
    if (!person) continue;
    const sum = (type: Reward['type']) =>
      presents.filter((present) => present.type === type).reduce((all, { amount }) => all + amount, 0);
    world.people.change(person, {
      kgem_balance: person.kgem_balance + sum('kgem'),
      kpoint_balance: person.kpoint_balance + sum('kpoint'),
    });
  }
  Object.assign(chest, {
    friendship_status: 'Redeemed',
    gifter_reward: gifter_present,
    receiver_reward: singer_present,
  });
  chat.unlocked = Date.now();
  return { gifter_present, singer_present };
}

/** Who has opened which of the chests that a code alone brings. */
const samples = (_world: World) => new Set<string>();

/** The ids 1 to 4 are a chest of that tier, once for each guest. */
export function openSample(world: World, { uid }: Person, id: unknown) {
  const friendship_tier = Number(id);
  const opened = world.part(samples);
  const key = `${uid} ${friendship_tier}`;
  if (![1, 2, 3, 4].includes(friendship_tier) || opened.has(key)) return undefined;
  opened.add(key);
  const chest: ChatMessage = {
    chatcontent_id: 0,
    chatid: 0,
    date: Date.now(),
    sendby: uid,
    receiver: '',
    msg: '',
    type: 'friendship',
    friendship_status: 'Pending',
    friendship_tier,
    expiry: Date.now() + 1000,
  };
  return { friendship_tier, ...openChest(world, {} as Conversation, chest) };
}

/** Opens a chest for its gifter, and tells the phone that shows its code. */
export function redeemChest(
  backend: Backend,
  gifter: Person,
  id: unknown,
): (ChatMessage & OpenedChest) | undefined {
  const { world, push } = backend;
  const found = world.part(chats).find(({ friendship_id }) => friendship_id === Number(id));
  if (found?.message.sendby !== gifter.uid) return undefined;
  const opened = openChest(world, found.chat, found.message);
  if (!opened) return undefined;
  const room = roomOf(found.message);
  if (found.chat.edition === 'china') push.frame(room, 'openfriendship', opened);
  else push.event(room, 'openfriendship', opened);
  return { ...found.message, ...opened };
}

/** The people of the house scan the code that a guest shows them. */
export function scanChest(room: string, backend: Backend): void {
  const { world, answers } = backend;
  const found = world.part(chats).find((message) => isWaiting(message) && roomOf(message) === room);
  const gifter = world.people.whoever(found?.message.sendby);
  if (gifter && world.guests.isOfHouse(gifter))
    answers.ask(gifter, (agrees) => agrees && redeemChest(backend, gifter, found!.message['friendship_id']));
}

const roomOf = ({ friendship_id }: ChatMessage) => `friendship${friendship_id}`;
