/*
 * Shapes conversations and people into the flat objects that a chat list, a chat's settings or a
 * message's author are read from. The two list rows start from the viewer: their own side gives
 * the settings, the other side gives the person shown, and the newest entry goes through
 * `preview`. Private helpers supply the shared groups of fields, which are spread into each
 * result, so a key they share is won by the later spread. The sole state is the picture function,
 * and nothing here changes a conversation.
 */
import type { Picture } from '../../files/pictures.ts';
import {
  type ChatMessage,
  type Conversation,
  messagesFor,
  otherSide,
  sideOf,
  unread,
} from './conversations.ts';
import { userLevels } from '../people/levels.ts';
import { type Person, titleOf, wornBy } from '../people/people.ts';
import { wordsOf } from '../words.ts';
import type { World } from '../world.ts';

/**
 * The international records carry these settings as 1 or 0, while the China row passes the
 * booleans on as they are.
 */
const flag = (value: boolean) => (value ? 1 : 0);

/** Conversations as each edition's phones read them. */
class ChatRecords {
  private readonly picture: Picture;

  constructor(picture: Picture) {
    this.picture = picture;
  }

  /** A row of the international list. */
  row(chat: Conversation, viewer: Person) {
    const { pin, mute, block } = sideOf(chat, viewer);
    // `messagesFor` may give this viewer an empty list. Then `last` is undefined, the preview adds
    // no keys and the time is undefined.
    const last = messagesFor(chat, viewer).at(-1);
    return {
      id: 9000 + chat.id,
      chat_id: chat.id,
      ...this.members(chat),
      ...this.levels(otherSide(chat, viewer).person),
      ...preview(last),
      time: last?.date,
      unread: unread(chat, viewer),
      pin: flag(pin),
      mute: flag(mute),
      block: flag(block),
    };
  }

  /** The same conversation with the settings of both. */
  details(chat: Conversation) {
    const [one, two] = chat.sides;
    return {
      chat_id: chat.id,
      ...this.members(chat),
      pin: flag(one.pin),
      mute: flag(one.mute),
      block: flag(one.block),
      pin2: flag(two.pin),
      mute2: flag(two.mute),
      block2: flag(two.block),
      user_title: titleOf(one.person),
      user2_title: titleOf(two.person),
    };
  }

  /** A row of the China list. */
  chinaRow(chat: Conversation, viewer: Person) {
    const { pin, mute, block } = sideOf(chat, viewer);
    const last = messagesFor(chat, viewer).at(-1);
    // Without a message `preview` returns an empty object, so `type` becomes null here, while
    // `chat` and `sendby` are left out altogether.
    const { type = null, ...text } = preview(last);
    return {
      chat_id: chat.id,
      ...this.friend(otherSide(chat, viewer).person),
      type,
      ...text,
      date: last?.date,
      unread: unread(chat, viewer),
      pin,
      mute,
      block,
    };
  }

  /** Whoever has written a message, for a phone that may not know them yet. */
  sender(person: Person) {
    // Both halves contain `svip_level`, taken from the same person, so the order of the spreads
    // changes nothing.
    return { ...this.speaker(person), ...this.friend(person) };
  }

  /** The same as everybody sees it. */
  speaker(person: Person) {
    const { name, picture, verifiedsing, svip_level } = person;
    const titleobj = titleOf(person);
    const known = { name, picture, verifiedsing, svip_level, titleobj };
    return person.edition === 'china'
      ? { ...known, verifiedbadge: this.verifiedBadge(person), badge: titleobj }
      : { ...known, titlearray: wornBy(person).map((title) => title.picture) };
  }

  private verifiedBadge({ verifiedsing }: Person): string | undefined {
    return verifiedsing ? this.picture('tick', 'verified') : undefined;
  }

  private friend(person: Person) {
    const { description, hobbies } = person.account;
    return {
      frienduid: person.uid,
      friend_name: person.name,
      friend_picture: person.picture,
      friend_verifiedsing: person.verifiedsing,
      friend_verifiedbadge: this.verifiedBadge(person),
      friend_description: description,
      friend_hobby: hobbies,
      ...this.levels(person),
    };
  }

  private members({ sides }: Conversation) {
    // Numbered by the stored order of the sides, not by who is looking. `details` relies on the
    // same order, so that `pin2` belongs to `user2`.
    const [one, two] = sides.map(({ person }) => person);
    return {
      user1: one.uid,
      user1_name: one.name,
      user1_picture: one.picture,
      verifiedsing: one.verifiedsing,
      verifiedbadge: this.verifiedBadge(one),
      user2: two.uid,
      user2_name: two.name,
      user2_picture: two.picture,
      verifiedsing2: two.verifiedsing,
      verifiedbadge2: this.verifiedBadge(two),
    };
  }

  private levels({ edition, svip_level, user_level }: Person) {
    // A level without an entry in the table gets two empty names, so that the destructuring does
    // not throw.
    const [english, chinese] = userLevels[user_level]?.names ?? ['', ''];
    return {
      svip_level,
      svip_badge: this.picture('badge', `SVIP ${svip_level}`),
      user_level,
      user_level_badge: this.picture('badge', wordsOf(edition)(english, chinese)),
    };
  }
}

export const chatRecords = ({ picture }: World) => new ChatRecords(picture);

function preview(last: ChatMessage | undefined): { type?: string; chat?: string; sendby?: string } {
  if (!last) return {};
  // Content that is not a string gives an empty text; the type still tells what kind of message it
  // was.
  return { type: last.type, chat: typeof last.msg === 'string' ? last.msg : '', sendby: last.sendby };
}
