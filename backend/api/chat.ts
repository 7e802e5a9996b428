/*
 * Answers the China edition's unread check with a constant 0.
 */
import type { Services } from '../http/paths.ts';

/** Nobody has written yet. */
export default function ({ app }: Services) {
  app.post('/user/checkUnreadChat', { edition: 'china' }, () => ({ success: 1, unread: 0 }));
}
