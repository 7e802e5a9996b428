import type { Services } from '../http/paths.ts';

/** Notices to phones. Those of the house have none to show. */
export default function ({ app }: Services) {
  app.post('/user/checkNotiUnseen', () => ({ success: 1, data: { unseennumber: 0 } }));
  app.post('/sendFcmMessage', () => ({ success: 1 }));
}
