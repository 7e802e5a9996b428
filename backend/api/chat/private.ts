/*
 * Answers the requests about conversations between two people: listing, opening, reading, writing,
 * marking and deleting. Most routes go through the local `post`, which finds the conversation for
 * the caller before the route's own code runs. The conversation holds one list of messages, while
 * read marks, pins, blocks and deletions belong to the side of one person, so changing them leaves
 * the other's side as it was.
 */
import { pageFrom } from '../../http/list-pages.ts';
import { type Call, type Services, international } from '../../http/paths.ts';
import {
  type Conversation,
  type Draft,
  chats,
  messagesFor,
  otherSide,
  readAll,
  sideOf,
} from '../../world/chat/conversations.ts';
import { chatRecords } from '../../world/chat/records.ts';
import { deliver } from '../../world/chat/delivery.ts';

/** Private conversations of the international edition. */
export default function ({ app }: Services) {
  // Wraps `app.post` so that `answer` runs only with a conversation that was found for this
  // caller.
  const post = <Body>(path: string, answer: (call: Call<Body>, chat: Conversation) => object) =>
    app.post<Body & { chat_id?: unknown; chatid?: unknown }>(path, international, (call) => {
      // Requests name the conversation in either field; `chatid` counts only if `chat_id` is null
      // or absent.
      const chat = call.world.part(chats).get(call.body.chat_id ?? call.body.chatid, call.user);
      return chat ? answer(call, chat) : { success: 0, message: 'There is no such conversation.' };
    });

  // The China edition shares parties with them.
  app.post('/api/selectuserchatlist', ({ user, world }) => ({
    success: 1,
    data: world
      .part(chats)
      .of(user)
      .filter((chat) => messagesFor(chat, user).length)
      .map((chat) => world.part(chatRecords).row(chat, user)),
  }));

  // An unknown receiver and the caller's own uid are both refused, so nobody gets a conversation
  // with themselves.
  app.post('/api/createChatRoom', international, ({ body, user, world }) => {
    const receiver = world.people.get(body.receiver);
    if (!receiver || receiver === user) return { success: 0 };
    return { success: 1, chat_id: world.part(chats).between(user, receiver).id };
  });

  post('/user/selectUserChatdetails', ({ world }, chat) => ({
    success: 1,
    data: world.part(chatRecords).details(chat),
  }));
  // The same details as above, but wrapped in two lists.
  post('/api/selectuserchat', ({ world }, chat) => ({
    success: 1,
    data: [[world.part(chatRecords).details(chat)]],
  }));
  post('/api/getChatUser', () => ({ success: 1 }));

  post('/user/selectUserChat', ({ query, user }, chat) => {
    // Only the newest page, with offset 0 or none, marks the conversation as read; scrolling back
    // with offset 20 leaves the mark alone.
    if (!Number(query['offset'])) readAll(chat, user);
    return { success: 1, data: pageFrom(messagesFor(chat, user).reverse(), query['offset']) };
  });

  post<Draft>('/user/newChat', (call, chat) => {
    const { body, user } = call;
    // A block on either side stops the message, whichever of the two has set it.
    if (sideOf(chat, user).block || otherSide(chat, user).block) return { message: 'Blocked' };
    // `mute` is taken out, so that it does not travel into the message with the rest of the body.
    const { mute: _, ...draft } = body;
    deliver(call, chat, user, draft);
    return { message: 'Ok' };
  });

  post('/api/updateread', ({ user }, chat) => {
    readAll(chat, user);
    return { success: 1 };
  });

  post<Record<'pin' | 'block' | 'mute', unknown>>('/api/updatechatpin', ({ body, user }, chat) => {
    // Only 1 and true count as on. All three are written each time, so a request with just `pin:
    // 1` also lifts a block and a mute.
    const [pin, block, mute] = [body.pin, body.block, body.mute].map(
      (value) => value === 1 || value === true,
    );
    Object.assign(sideOf(chat, user), { pin, block, mute });
    return { success: 1 };
  });

  post('/api/deleteChat', ({ user }, chat) => {
    // No message is removed: the caller's side just remembers the id of the last one. In an empty
    // conversation that is undefined.
    sideOf(chat, user).deleted = chat.messages.at(-1)?.chatcontent_id;
    return { success: 1 };
  });
}
