/*
 * Carries a duet invitation from one singer to another in the China edition and brings the answer
 * back. Sending stores the invitation and pushes it to the invitee, who can also ask for it. An
 * answer removes it and pushes the status to a channel named after the invitation's id. Guests of
 * the house are asked through answers instead of a phone.
 */
import { randomUUID } from 'node:crypto';
import type { Push } from '../realtime/push.ts';
import type { Services } from '../http/paths.ts';
import type { Person } from '../world/people.ts';

interface Invitation {
  id: string;
  from: Person;
  to: Person;
  song: string;
  until: number;
}

/** The phone that invites waits for thirty seconds. */
const lifetime = 32_000;

/** Invitations to a duet. The international edition keeps them in the database, the China edition here. */
export default function ({ app }: Services) {
  const china = { edition: 'china' } as const;
  const open = new Map<string, Invitation>();

  // The map keeps insertion order, so the oldest invitation still running comes first; with none,
  // the result is an empty object.
  const next = (invitee: Person) => {
    const invitation = [...open.values()].find(({ to, until }) => to === invitee && until > Date.now());
    return invitation ? record(invitation) : {};
  };

  const answer = ({ id }: Invitation, status: string, push: Push) => {
    // Delete is true only the first time, so one invitation sends at most one status.
    if (open.delete(id)) push.frame(`invitationstatus${id}`, 'invitationstatus', status);
  };

  app.post('/user/duetInvitation', china, ({ body, user, world, push, answers }) => {
    const to = world.people.whoever(body.userid);
    if (!to || to === user) return { success: 0 };
    const invitation = { id: randomUUID(), from: user, to, song: body.song, until: Date.now() + lifetime };
    open.set(invitation.id, invitation);
    push.frame(`newduetinvitation${to.uid}`, 'newduetinvitation', record(invitation));
    if (world.guests.isOfHouse(to)) {
      answers.ask(to, (agrees) => answer(invitation, agrees ? 'approved' : 'rejected', push));
    }
    return { success: 1, id: invitation.id };
  });

  app.post('/user/deleteDuetInvitation', china, ({ body, user }) => {
    const isOwn = open.get(body.id)?.from === user;
    if (isOwn) open.delete(body.id);
    return { success: isOwn ? 1 : 0 };
  });

  app.post('/user/getInvitation', china, ({ user }) => ({ success: 1, data: next(user) }));

  app.post('/user/updateInvitation', china, ({ body, user, push }) => {
    const invitation = open.get(body.id);
    // Only the invitee can answer, and only before the time is up; an unknown id also fails here.
    const stands = invitation?.to === user && invitation.until > Date.now();
    if (stands) answer(invitation, body.status === 'approved' ? 'approved' : 'rejected', push);
    // Read after the answer has removed this invitation, so data holds the following one.
    return { success: 1, data: next(user), deleted: stands ? 0 : 1 };
  });

  // The phones of the house have no notices to show.
  app.post('/sendFcmMessage', () => ({ success: 1 }));
}

function record({ id, from, song }: Invitation) {
  return { id, uid: from.uid, name: from.name, picture: from.picture, song };
}
