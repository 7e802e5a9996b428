/*
 * Checks how a stored conversation becomes a list entry: the preview by message type and sender,
 * the choice of the other person's name and badge, and the order of the rows.
 */
import { ChatRoom, inOrder, listed, previewOf } from './listed-chat';

// The columns are the type, the chat text, the preview expected for the sender and the one
// expected for the receiver. A type of null stands for a conversation without messages, where both
// see the same.
it.each([
  ['text', 'Hello', { text: 'Hello' }, { text: 'Hello' }],
  [
    null,
    undefined,
    { key: 'chat.No one start conversation yet!' },
    { key: 'chat.No one start conversation yet!' },
  ],
  ['image', '', { key: 'chat.Picture' }, { key: 'chat.Picture' }],
  ['gift', 'rose.png', { key: "chat.You've send a Gift!" }, { key: "chat.You've received a Gift!" }],
  ['p2p', '', { key: 'P2P.chat_msg2' }, { key: 'P2P.chat_msg' }],
  ['angel', '', { key: 'chat.You sent an invitation' }, { key: 'chat.You received an invitation' }],
  ['friendship', 'unlocked', { key: 'chat.unlocked' }, { key: 'chat.unlocked' }],
  ['partyroom', 'x', { text: '' }, { text: '' }],
])('tells of a last message of type "%s"', (type, chat, own, other) => {
  expect(previewOf({ type, chat, sendby: '1' }, '1')).toEqual(own);
  expect(previewOf({ type, chat, sendby: '2' }, '1')).toEqual(other);
});

/**
 * Both sides have a badge, but only user2 is marked as verified, and user_level is 0. So the SVIP
 * sign is the one level expected below.
 */
const room: ChatRoom = {
  id: 9,
  chat_id: 5,
  time: 3,
  type: 'score',
  sendby: '2',
  unread: 150,
  pin: 1,
  svip_level: 2,
  svip_badge: 'svip.svg',
  user_level: 0,
  user1: '1',
  user1_name: 'Mei',
  verifiedsing: 0,
  user2: '2',
  user2_name: 'Arif',
  verifiedsing2: 1,
  verifiedbadge: 'mei.svg',
  verifiedbadge2: 'arif.svg',
};

it('shows each of the two the other one', () => {
  expect(listed(room, '1')).toMatchObject({
    name: 'Arif',
    badge: 'arif.svg',
    isPinned: true,
    levels: [{ picture: 'svip.svg', level: 2 }],
  });
  expect(listed(room, '1').preview).toEqual({ key: 'chat.Appreciation from', after: 'Arif' });
  // Mei's badge is in the record, yet verifiedsing is 0, so it must not show.
  expect(listed(room, '2')).toMatchObject({ name: 'Mei', badge: undefined });
});

it('lists somebody whose name is no text', () => {
  // The cast gets a boolean past the type, as a reply at run time could.
  const odd = { ...room, user2_name: true as unknown as string };
  expect(listed(odd, '1').name).toBe('');
});

it('puts pinned conversations first, and the latest before the others', () => {
  const rows = [
    { no: 1, date: 5 },
    { no: 2, date: 9 },
    { no: 3, date: 1, pin: true },
    { no: 4, date: 5 },
    { no: 5, date: 2, pin: 1 },
  ];
  const order = inOrder(
    rows,
    ({ date }) => date,
    ({ pin }) => pin,
  );
  // Pins given as 1 and as true count alike, so 5 (date 2) precedes 3 (date 1). Then comes 2 with
  // date 9, and 1 and 4 share date 5 and keep their given order.
  expect(order.map(({ no }) => no)).toEqual([5, 3, 2, 1, 4]);
});
