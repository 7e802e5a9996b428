import type { Person } from '../people/people.ts';

/** A message that everybody in a country, at an outlet or in a guild may read. */
export interface PublicMessage {
  id: number;
  sendby: string;
  msg: string;
  date: number;
  type: string;
  country: string;
  /** "global", or the outlet. */
  location: string;
  chattype: 'normal' | 'guild';
  guildId?: string;
  [field: string]: unknown;
}

type Place = Pick<PublicMessage, 'country' | 'location' | 'guildId'>;

const roomOf = ({ country, location, guildId }: Place) =>
  guildId ? `guild ${guildId}` : `${country} ${location}`;

/** The public rooms. Each keeps what was said there. */
class ChatRooms {
  private readonly rooms = new Map<string, PublicMessage[]>();
  private lastId = 70_000;

  /** Oldest first. */
  at(place: Place): PublicMessage[] {
    return this.rooms.get(roomOf(place)) ?? [];
  }

  /** All that was said in a country, wherever. */
  in(country: string): PublicMessage[] {
    return [...this.rooms.values()]
      .flat()
      .filter((message) => message.country === country && message.chattype === 'normal')
      .sort((a, b) => a.date - b.date);
  }

  say({ uid }: Person, place: Place, words: Partial<PublicMessage>): PublicMessage {
    const message: PublicMessage = {
      type: 'text',
      msg: '',
      ...words,
      date: Number(words.date) || Date.now(),
      ...place,
      chattype: place.guildId ? 'guild' : 'normal',
      id: ++this.lastId,
      sendby: uid,
    };
    this.rooms.set(roomOf(place), [...this.at(place), message]);
    return message;
  }
}

export const chatRooms = () => new ChatRooms();
