import type { Backend } from '../../backend.ts';
import { Refusal } from '../../http/answer.ts';
import {
  type ChatMessage,
  type Conversation,
  type Draft,
  chats,
  otherSide,
  readAll,
  sideOf,
} from './conversations.ts';
import { type PublicMessage, chatRooms } from './rooms.ts';
import { chatRecords } from './records.ts';
import { phrasesOf } from './words.ts';
import type { Person } from '../people/people.ts';

/** Stands for whatever may not be said. */
const refusedWord = '敏感词';

/** The China backend refuses such a text as a whole. */
export function checkWords(text: unknown): void {
  if (String(text).includes(refusedWord))
    throw new Refusal(400, { message: 'This cannot be sent.', sensitive: 1 });
}

/** What the people of the house have something to say to. */
const spoken = ['text', 'image', 'p2p'];

/** Stores a message and brings it to both phones. Whoever lives here answers. */
export function deliver(backend: Backend, chat: Conversation, sender: Person, draft: Draft): ChatMessage {
  const { world, answers } = backend;
  // A browser asks again by itself when a connection breaks.
  const twin = chat.messages.find(
    ({ sendby, date, msg }) => sendby === sender.uid && date === draft.date && msg === draft.msg,
  );
  if (twin) return twin;
  const message = world.part(chats).write(chat, sender, draft);
  const { person: receiver } = otherSide(chat, sender);
  tell(backend, chat, message);
  if (spoken.includes(message.type) && world.guests.isOfHouse(receiver) && !world.guests.isOfHouse(sender)) {
    readAll(chat, receiver);
    answers.ask(receiver, (agrees) => {
      const { replies, brief } = phrasesOf(receiver);
      deliver(backend, chat, receiver, { msg: world.chance.pick(agrees ? replies : brief) });
    });
  }
  return message;
}

/** Tells the phones of both what has just been written. */
export function tell({ push, world }: Backend, chat: Conversation, message: ChatMessage): void {
  const sender = world.people.whoever(message.sendby)!;
  const { person: receiver } = otherSide(chat, sender);
  if (sideOf(chat, receiver).block) return;
  if (chat.edition === 'china') {
    const frame = { ...message, user: world.part(chatRecords).sender(sender) };
    push.frame(`privatechat${receiver.uid}`, 'newprivatemessage', frame);
    return;
  }
  const room = `chat${chat.id}`;
  if (push.meets(receiver.uid, room)) readAll(chat, receiver);
  push.event(room, 'newmessage', liveForm(message));
  const { chatid, date, msg, sendby } = message;
  const text = typeof msg === 'string' ? msg : '';
  push.event(`allmessage${receiver.uid}`, 'allnewmessage', { chat_id: chatid, sendby, date, chat: text });
}

/** An invitation arrives with its details on top, as no other message does. */
function liveForm(message: ChatMessage): object {
  if (message.type !== 'angel') return message;
  const { details } = message.msg as { details: object };
  const { chatid, type, sendby, date } = message;
  return { chatid, type, sendby, date, details };
}

type PublicPlace = Pick<PublicMessage, 'country' | 'location' | 'guildId'>;

/** Says something where everybody reads it, and has somebody answer. */
export function announce(
  backend: Backend,
  speaker: Person,
  place: PublicPlace,
  words: Partial<PublicMessage>,
): PublicMessage {
  const { world, push, answers } = backend;
  const user = world.part(chatRecords).speaker(speaker);
  const outlet = world.outlet(place.location);
  const tablenum = outlet && world.guests.table(speaker, outlet);
  const message = world.part(chatRooms).say(speaker, place, { ...words, ...user, tablenum });

  push.event(`${place.country}${place.location}`, 'newmessage', { ...message, from: 'global' });
  push.event('globalchat', 'newmessage', { ...message, from: 'global' });
  const room = place.guildId
    ? `publicchatguild${place.guildId}`
    : `publicchat${place.country}${place.location}`;
  push.frame(room, 'newpublicmessage', { ...message, user });

  if (!world.guests.isOfHouse(speaker)) {
    const isThere = ({ country, guild }: Person) =>
      place.guildId ? String(guild?.no) === place.guildId : country === place.country;
    const others = [...world.people].filter(
      (person) => isThere(person) && person !== speaker && world.guests.isOfHouse(person),
    );
    const next = world.chance.pick(others);
    if (next)
      answers.ask(next, () => {
        const { aloud } = phrasesOf(next);
        announce(backend, next, place, { type: 'text', msg: world.chance.pick(aloud) });
      });
  }
  return message;
}
