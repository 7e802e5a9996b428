/*
 * Serves the private chats of the China edition: the list of rooms, the messages, sending,
 * reading, settings and deletion. Each participant has a side of the chat that holds their own
 * pin, mute, block and deletion mark, so these settings touch one person's view. Rooms are looked
 * up together with the user, and new messages go through checkWords and the block check before
 * deliver.
 */
import { pageOf } from '../../http/list-pages.ts';
import { type Call, type Services, china } from '../../http/paths.ts';
import {
  type Draft,
  chats,
  messagesFor,
  otherSide,
  readAll,
  sideOf,
  unread,
} from '../../world/chat/conversations.ts';
import { chatRecords } from '../../world/chat/records.ts';
import { checkWords, deliver } from '../../world/chat/delivery.ts';

/** Private conversations of the China edition. */
export default function ({ app }: Services) {
  // A deleted chat comes back into the list once there are messages for the user again. Pinned
  // rooms stand first, then the latest; a room without a date sorts as 0, behind the dated ones.
  const rows = ({ user, world }: Call) =>
    world
      .part(chats)
      .of(user)
      .filter((chat) => !sideOf(chat, user).deleted || messagesFor(chat, user).length)
      .map((chat) => world.part(chatRecords).chinaRow(chat, user))
      .sort((a, b) => Number(b.pin) - Number(a.pin) || (b.date ?? 0) - (a.date ?? 0));

  app.post('/user/getAllPrivateChatRooms', china, (call) => {
    const keyword = (call.body.keyword ?? '').toLowerCase();
    // An empty keyword is part of every name, so it keeps all rooms.
    const found = rows(call).filter(({ friend_name }) => friend_name.toLowerCase().includes(keyword));
    return { success: 1, privateChatrooms: pageOf(found, call.query['page']) };
  });

  app.post('/user/createChatroom', china, ({ body, user, world }) => {
    const friend = world.people.get(body.userid, 'china');
    if (!friend || friend === user) return { success: 0 };
    const chat = world.part(chats).between(user, friend);
    return { success: 1, chat_id: chat.id, data: world.part(chatRecords).chinaRow(chat, user) };
  });

  app.post('/user/getMessages', china, ({ body, query, user, world }) => {
    const chat = world.part(chats).get(body.id, user);
    if (!chat) return { success: 0 };
    // Only the first page, where page is 0 or absent, marks the chat as read. Scrolling back to
    // page 2 changes nothing.
    if (!Number(query['page'])) readAll(chat, user);
    // Reversed before paging, so that the first page holds the newest messages.
    return { success: 1, data: pageOf(messagesFor(chat, user).reverse(), query['page']) };
  });

  app.post<Draft>('/user/newMessage', china, (call) => {
    const { body, user, world } = call;
    const receiver = world.people.get(body.receiver, 'china');
    if (!receiver || receiver === user) return { success: 0 };
    // The result is not used, so only a throw can stop the message. It has to come before deliver.
    checkWords(body.msg);
    const chat = world.part(chats).between(user, receiver);
    // A block on either side stops the message, so whoever blocks cannot write either.
    if (sideOf(chat, user).block || otherSide(chat, user).block) return { success: 0 };
    // The country in the body is kept out of the draft that is delivered.
    const { country: _, ...draft } = body;
    const message = deliver(call, chat, user, draft);
    return { success: 1, id: message.chatcontent_id };
  });

  app.post('/user/readMessage', china, ({ body, user, world }) => {
    const chat = world.part(chats).get(body.chat_id, user);
    if (chat) readAll(chat, user);
    return { success: chat ? 1 : 0 };
  });

  app.post<{ id: unknown; type: string; status: boolean }>(
    '/user/updateChatroomSettings',
    china,
    ({ body: { id, type, status }, user, world }) => {
      const chat = world.part(chats).get(id, user);
      // The type becomes a property name on the side below, so the list keeps a request from
      // overwriting other fields such as deleted.
      if (!chat || !['pin', 'mute', 'block'].includes(type)) return { success: 0 };
      // Only a real true switches a setting on; the text 'true' switches it off.
      Object.assign(sideOf(chat, user), { [type]: status === true });
      return { success: 1 };
    },
  );

  app.post('/user/deleteChat', china, ({ body, user, world }) => {
    const chat = world.part(chats).get(body.id, user);
    // The mark is the id of the last message rather than a flag, and no message is removed. An
    // empty chat gets 1, so that the mark still counts as set.
    if (chat) sideOf(chat, user).deleted = chat.messages.at(-1)?.chatcontent_id ?? 1;
    return { success: chat ? 1 : 0 };
  });

  // This is a flag, not a count: one unread chat or ten both give 1.
  app.post('/user/checkUnreadChat', china, ({ user, world }) => ({
    success: 1,
    unread: world
      .part(chats)
      .of(user)
      .some((chat) => unread(chat, user))
      ? 1
      : 0,
  }));
}
