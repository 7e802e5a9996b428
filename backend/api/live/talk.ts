/*
 * Returns the last fifty messages of an outlet's chat room, newest first; slice copies them, so
 * reversing leaves the room's own list in order.
 */
import type { Services } from '../../http/paths.ts';
import { chatRooms } from '../chat/rooms.ts';

const latest = 50;

/** What was last said at an outlet. */
export default function ({ app }: Services) {
  app.post('/api/getoutletchat', { edition: 'international' }, ({ body: { country, location }, world }) => ({
    success: 1,
    data: world.part(chatRooms).at({ country, location }).slice(-latest).reverse(),
  }));
}
