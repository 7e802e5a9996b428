import type { Backend } from '../../backend.ts';
import { type ChatMessage, type Conversation, chats } from '../../world/chat/conversations.ts';
import type { Outlet } from '../../world/house/outlets.ts';
import type { Person } from '../../world/people/people.ts';
import type { World } from '../../world/world.ts';

type Agreement = false | 'accepted' | 'rejected';

/** A session that a coach has offered to somebody. */
export interface Appointment {
  id: number;
  /** The coach. */
  angel_id: string;
  /** The customer. */
  user_id: string;
  angel_picture: string;
  user_picture: string;
  asking_price: number;
  location_name: string;
  time: number;
  user_agreement: Agreement;
  angel_agreement: Agreement;
  completed: 0 | 1;
}

interface Offer {
  kgem_per_session: number;
  /** In minutes. */
  duration_per_session: number;
  /** What a coach gets of a gem. */
  conversion_rate: number;
  description: string;
  prefer_location: string;
}

/** The vocal coaches and their sessions. */
class Coaches {
  readonly offers: Record<string, Offer> = {};
  readonly appointments: Appointment[] = [];
  private readonly liked = new Map<Person, Set<string>>();

  /** A few of each country coach; in Malaysia Kavitha Nair is one of them. */
  constructor({ people, outlets }: World) {
    for (const place of ['05', '11', '13'])
      for (const { uid, country } of people)
        if (uid.endsWith(`-${place}`) && country !== 'china')
          this.offers[uid] = {
            kgem_per_session: place === '05' ? 300 : 180,
            duration_per_session: 90,
            conversion_rate: 0.8,
            description: 'I help you find the voice that you already have.',
            prefer_location: outlets.find((outlet) => outlet.country === country)?.name ?? '',
          };
  }

  likedBy(guest: Person): Set<string> {
    if (!this.liked.has(guest)) this.liked.set(guest, new Set());
    return this.liked.get(guest)!;
  }

  invite(coach: Person, customer: Person, outlet: Outlet, time: number, price: number): Appointment {
    const made: Appointment = {
      id: 301 + this.appointments.length,
      angel_id: coach.uid,
      user_id: customer.uid,
      angel_picture: coach.picture,
      user_picture: customer.picture,
      asking_price: price,
      location_name: outlet.name,
      time,
      user_agreement: false,
      angel_agreement: false,
      completed: 0,
    };
    this.appointments.push(made);
    return made;
  }
}

export const coaches = (world: World) => new Coaches(world);

/** What the message of an invitation holds. */
export function invitationOf(appointment: Appointment) {
  const { id, angel_id, location_name, time, asking_price, user_agreement, angel_agreement } = appointment;
  return {
    appointment_id: id,
    sender: angel_id,
    msg: location_name,
    time,
    askingPrice: asking_price,
    user_agreement,
    angel_agreement,
  };
}

/** The message by which the customer hears of it; it is named in its own details. */
export function writeInvitation(world: World, made: Appointment): [Conversation, ChatMessage] {
  const coach = world.people.whoever(made.angel_id)!;
  const chat = world.part(chats).between(coach, world.people.whoever(made.user_id)!);
  const message = world.part(chats).write(chat, coach, { type: 'angel' });
  const { chatcontent_id } = message;
  message.msg = { details: { ...invitationOf(made), chatcontent_id } };
  return [chat, message];
}

/** The customer's answer. Who accepts pays, once; what stands in the way is said. */
export function answerInvitation(
  backend: Backend,
  made: Appointment,
  status: 'accepted' | 'rejected',
): string | undefined {
  if (made.user_agreement === status) return undefined;
  if (made.user_agreement) return 'You have answered already.';
  if (made.time <= Date.now()) return 'This invitation has expired.';
  const customer = backend.world.people.whoever(made.user_id)!;
  if (status === 'accepted') {
    const kgem_balance = customer.kgem_balance - made.asking_price;
    if (kgem_balance < 0) return 'Not enough K GEM.';
    backend.world.people.change(customer, { kgem_balance });
  }
  made.user_agreement = status;
  updateInvitation(backend, made, 'angel_agreement_update');
  return undefined;
}

/** Writes the new state into the invitation, and tells both phones. */
export function updateInvitation({ push, world }: Backend, made: Appointment, type: string): void {
  const isIt = ({ msg }: ChatMessage) =>
    (msg as { details?: { appointment_id?: number } } | null)?.details?.appointment_id === made.id;
  const found = world.part(chats).find(isIt);
  if (!found) return;
  const { chat, message } = found;
  const { chatcontent_id } = message;
  message.msg = { details: { ...invitationOf(made), chatcontent_id } };
  push.event(`chat${chat.id}`, 'newmessage', { ...message, type });
}
