import { Reply } from '../http/answer.ts';
import type { Services } from '../http/paths.ts';

/** Games that an outlet plays with its guests. */
export default function ({ account }: Services) {
  account.get('/core/v2/event/game/:id', () => ({ amount: 0 }));
  account.get('/core/v2/event/game/:id/join', () => new Reply(204));
}
