import type { Edition } from '../house/countries.ts';
import type { Person } from '../people/people.ts';

/** A message of a conversation, with the fields that its kind brings. */
export interface ChatMessage {
  chatcontent_id: number;
  chatid: number;
  date: number;
  sendby: string;
  receiver: string;
  type: string;
  msg: unknown;
  [field: string]: unknown;
}

/** What a message says; the conversation knows between whom. */
export type Draft = Partial<ChatMessage>;

/** What a conversation is for one of the two. */
export interface Side {
  person: Person;
  pin: boolean;
  mute: boolean;
  block: boolean;
  /** The last message that has been read. */
  read: number;
  /** The last message that was there when the conversation was deleted. */
  deleted?: number;
}

export interface Conversation {
  id: number;
  edition: Edition;
  sides: [Side, Side];
  messages: ChatMessage[];
  /** When the two last opened a chest together. */
  unlocked?: number;
}

/** The private conversations of both editions. */
class Chats {
  private readonly all: Conversation[] = [];
  private lastMessage = 1000;

  /** The conversation of two people; their first one is made now. */
  between(one: Person, other: Person): Conversation {
    const known = this.all.find(({ sides }) =>
      sides.every(({ person }) => person === one || person === other),
    );
    if (known) return known;
    const side = (person: Person): Side => ({ person, pin: false, mute: false, block: false, read: 0 });
    const made: Conversation = {
      id: 501 + this.all.length,
      edition: one.edition,
      sides: [side(one), side(other)],
      messages: [],
    };
    this.all.push(made);
    return made;
  }

  /** One that the person takes part in. */
  get(id: unknown, person: Person): Conversation | undefined {
    return this.of(person).find((chat) => chat.id === Number(id));
  }

  of(person: Person): Conversation[] {
    return this.all.filter(({ sides }) => sides.some((side) => side.person === person));
  }

  write(chat: Conversation, sender: Person, draft: Draft): ChatMessage {
    const message = {
      type: 'text',
      msg: '',
      ...draft,
      date: Number(draft.date) || Date.now(),
      chatcontent_id: ++this.lastMessage,
      chatid: chat.id,
      sendby: sender.uid,
      receiver: otherSide(chat, sender).person.uid,
    };
    chat.messages.push(message);
    return message;
  }

  find(matches: (message: ChatMessage) => boolean): { chat: Conversation; message: ChatMessage } | undefined {
    for (const chat of this.all) {
      const message = chat.messages.find(matches);
      if (message) return { chat, message };
    }
    return undefined;
  }
}

export const chats = () => new Chats();

export function sideOf({ sides }: Conversation, person: Person): Side {
  return sides.find((side) => side.person === person)!;
}

export function otherSide({ sides }: Conversation, person: Person): Side {
  return sides.find((side) => side.person !== person)!;
}

/** The messages as somebody sees them who may have deleted the older ones. */
export function messagesFor(chat: Conversation, person: Person): ChatMessage[] {
  const { deleted = 0 } = sideOf(chat, person);
  return chat.messages.filter(({ chatcontent_id }) => chatcontent_id > deleted);
}

export function readAll(chat: Conversation, person: Person): void {
  sideOf(chat, person).read = chat.messages.at(-1)?.chatcontent_id ?? 0;
}

export function unread(chat: Conversation, person: Person): number {
  const { read } = sideOf(chat, person);
  return messagesFor(chat, person).filter((one) => one.sendby !== person.uid && one.chatcontent_id > read)
    .length;
}
