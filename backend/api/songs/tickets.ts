/*
 * Lets users list, read, answer and close their talks about songs. Each handler is shared by an
 * /api path and a /user path. A ticket is looked up by user and id together, and one that is not
 * found answers with success 0. Reading and closing set fields on the ticket that was found, so
 * find has to return the stored object and not a copy.
 */
import type { Services } from '../../http/paths.ts';
import { tickets } from '../../world/songs/tickets.ts';

/** Talks with the staff about songs that the library lacks. The token says who writes. */
export default function ({ app }: Services) {
  for (const path of ['/api/getSongRequest', '/user/getSongRequest']) {
    // The list leaves out the owner and the talk itself and shows just its latest message, or an
    // empty text if there is none.
    app.post(path, ({ user, world }) => ({
      success: 1,
      data: world
        .part(tickets)
        .of(user)
        .map(({ owner: _1, chats, ...ticket }) => ({ ...ticket, last_message: chats.at(-1)?.message ?? '' })),
    }));
  }

  for (const path of ['/api/getSongRequestChat', '/user/getSongRequestChat']) {
    app.post(path, ({ body, user, world }) => {
      const ticket = world.part(tickets).find(user, body.id);
      if (!ticket) return { success: 0 };
      const { song, singer, status, chat_on, chats } = ticket;
      return { success: 1, data: { song, singer, status, chat_on, chats } };
    });
  }

  for (const path of ['/api/updateReadSongRequestChat', '/user/readSongRequestChat']) {
    app.post(path, ({ body, user, world }) => {
      const ticket = world.part(tickets).find(user, body.id);
      if (ticket) ticket.newmessage = 0;
      return { success: ticket ? 1 : 0 };
    });
  }

  // Registers one route for writing. The two paths carry the text in different places of the body,
  // and textOf picks it out.
  const say = (
    path: string,
    textOf: (body: { message?: string; chat?: { message: string } }) => string | undefined,
  ) =>
    app.post<{ id: number; message?: string; chat?: { message: string } }>(path, ({ body, user, world }) => {
      const ticket = world.part(tickets).find(user, body.id);
      const text = textOf(body);
      // The reply tells the reasons apart: chat_close is 1 if the ticket is missing or closed, and
      // 0 if the talk is open but the text was empty.
      if (!ticket?.chat_on || !text) return { success: 0, chat_close: ticket?.chat_on ? 0 : 1 };
      world.part(tickets).say(ticket, user.uid, text);
      return { success: 1, chat_close: 0 };
    });
  say('/api/addSongRequestChat', ({ chat }) => chat?.message);
  say('/user/newSongRequestMessage', ({ message }) => message);

  for (const path of ['/api/endSongRequestChat', '/user/endSongRequestChat']) {
    app.post(path, ({ body, user, world }) => {
      const ticket = world.part(tickets).find(user, body.id);
      // The ticket and its messages stay readable; from now on say turns new ones down.
      if (ticket) ticket.chat_on = 0;
      return { success: ticket ? 1 : 0 };
    });
  }
}
