/*
 * Keeps song requests and plays the staff's side of the chat. A request starts as pending, gets a
 * question from the staff, and is resolved by the owner's reply. No timer runs: the question is
 * written when the owner's tickets are read after the waiting time. Callers receive the stored
 * tickets themselves, so changes to them are seen by everybody.
 */
import type { Person } from '../people/people.ts';
import { wordsOf } from '../words.ts';
import type { World } from '../world.ts';

interface Ticket {
  id: number;
  owner: Person;
  date: number;
  song: string;
  singer: string;
  status: 'Pending' | 'Resolved';
  chat_on: 0 | 1;
  newmessage: 0 | 1;
  chats: { message: string; uid: string }[];
}

const staff = 'song-support';
/** The staff look at a new request after so long. */
const patience = 10_000;

/** Wishes for songs that the library lacks, and what the staff say about them. */
class Tickets {
  private readonly all: Ticket[] = [];

  constructor({ people }: World) {
    for (const uid of ['my-01', 'cn-01']) {
      const owner = people.whoever(uid)!;
      const words = wordsOf(owner.edition);
      const resolved = this.add(
        owner,
        words('Paper Boats at Noon', '正午的纸船'),
        words('The Quiet Ferry', '安静的渡轮'),
      );
      // Dated back five days, then answered directly, as the automatic answer comes only with a
      // reading. The owner's thanks then resolve it.
      resolved.date -= 5 * 24 * 3600_000;
      this.answer(resolved);
      this.say(resolved, owner.uid, words('Thank you!', '谢谢！'));
      // This one stays pending without a chat until it is read more than ten seconds later.
      this.add(owner, words('Rain on Tin Roofs', '铁皮屋顶上的雨'), words('Lina Ong', '翁丽娜'));
    }
  }

  of(owner: Person): Ticket[] {
    const own = this.all.filter((ticket) => ticket.owner === owner);
    for (const ticket of own)
      if (!ticket.chats.length && Date.now() - ticket.date > patience) this.answer(ticket);
    return own;
  }

  find(owner: Person, id: unknown): Ticket | undefined {
    // Searching the owner's own tickets keeps those of others out of reach, and also triggers an
    // answer that is due. The id may come as text: "2" finds ticket 2.
    return this.of(owner).find((ticket) => ticket.id === Number(id));
  }

  add(owner: Person, song: string, singer: string): Ticket {
    const ticket: Ticket = {
      id: this.all.length + 1,
      owner,
      song,
      singer,
      date: Date.now(),
      status: 'Pending',
      chat_on: 0,
      newmessage: 0,
      chats: [],
    };
    this.all.push(ticket);
    return ticket;
  }

  /** The first word of the guest settles it. */
  say(ticket: Ticket, uid: string, message: string): void {
    ticket.chats.push({ message, uid });
    // The message is stored before this check, so a resolved ticket still takes messages but draws
    // no further reply.
    if (ticket.status === 'Resolved') return;
    const words = wordsOf(ticket.owner.edition);
    this.speak(ticket, words('It is in the library now. Enjoy!', '歌曲已经上架，唱得开心！'));
    ticket.status = 'Resolved';
  }

  private answer(ticket: Ticket): void {
    const words = wordsOf(ticket.owner.edition);
    this.speak(
      ticket,
      words('We are looking for it. Which version do you like best?', '我们正在找这首歌。你最喜欢哪个版本？'),
    );
    ticket.chat_on = 1;
  }

  private speak(ticket: Ticket, message: string): void {
    ticket.chats.push({ message, uid: staff });
    ticket.newmessage = 1;
  }
}

export const tickets = (world: World) => new Tickets(world);
