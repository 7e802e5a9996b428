/*
 * Carries a duet invitation from the singer who sends it to the one who answers. Open invitations
 * live in one Map per world, which every route here reads. A new one is pushed to the invitee and
 * can also be polled for, and the answer goes back as a push frame named after the invitation's
 * id. Leaving the Map is what closes an invitation, so it is answered at most once.
 */
import { randomUUID } from 'node:crypto';
import type { Backend } from '../../backend.ts';
import { type Services, china } from '../../http/paths.ts';
import type { Person } from '../../world/people/people.ts';
import type { World } from '../../world/world.ts';

interface Invitation {
  id: string;
  from: Person;
  to: Person;
  song: string;
  until: number;
}

/** The phone that invites waits for thirty seconds. */
const lifetime = 32_000;

const openInvitations = () => new Map<string, Invitation>();

/** Invitations to a duet. The international edition keeps them in the database, the China edition here. */
export default function ({ app }: Services) {
  // A Map keeps insertion order, so this finds the oldest invitation to the invitee that has not
  // run out. With none, the phone gets an empty object.
  const next = (invitee: Person, world: World) => {
    const invitation = [...world.part(openInvitations).values()].find(
      ({ to, until }) => to === invitee && until > Date.now(),
    );
    return invitation ? record(invitation) : {};
  };

  const answer = ({ id }: Invitation, status: string, { world, push }: Backend) => {
    // Map.delete is true only while the id is still there, so a second answer, or one after a
    // withdrawal, pushes nothing.
    if (world.part(openInvitations).delete(id))
      push.frame(`invitationstatus${id}`, 'invitationstatus', status);
  };

  app.post('/user/duetInvitation', china, (call) => {
    const { body, user, world, push, answers } = call;
    const to = world.people.whoever(body.userid);
    if (!to || to === user) return { success: 0 };
    const invitation = { id: randomUUID(), from: user, to, song: body.song, until: Date.now() + lifetime };
    world.part(openInvitations).set(invitation.id, invitation);
    push.frame(`newduetinvitation${to.uid}`, 'newduetinvitation', record(invitation));
    // Guests of the house get asked through answers instead of a phone. Their reply takes the same
    // path as a player's.
    if (world.guests.isOfHouse(to)) {
      answers.ask(to, (agrees) => answer(invitation, agrees ? 'approved' : 'rejected', call));
    }
    return { success: 1, id: invitation.id };
  });

  app.post('/user/deleteDuetInvitation', china, ({ body, user, world }) => {
    const open = world.part(openInvitations);
    // People are compared as objects, not by uid. An unknown id yields undefined and so counts as
    // not one's own.
    const isOwn = open.get(body.id)?.from === user;
    if (isOwn) open.delete(body.id);
    return { success: isOwn ? 1 : 0 };
  });

  app.post('/user/getInvitation', china, ({ user, world }) => ({
    success: 1,
    data: next(user, world),
  }));

  app.post('/user/updateInvitation', china, (call) => {
    const { body, user, world } = call;
    const invitation = world.part(openInvitations).get(body.id);
    const stands = invitation?.to === user && invitation.until > Date.now();
    if (stands) answer(invitation, body.status === 'approved' ? 'approved' : 'rejected', call);
    // The answered invitation has left the Map by now, so next gives the one after it. A deleted
    // of 1 means the answer came too late or was not this user's to give.
    return { success: 1, data: next(user, world), deleted: stands ? 0 : 1 };
  });
}

function record({ id, from, song }: Invitation) {
  return { id, uid: from.uid, name: from.name, picture: from.picture, song };
}
