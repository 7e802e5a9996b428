import { randomUUID } from 'node:crypto';
import { Reply } from '../http/answer.ts';
import type { Services } from '../http/paths.ts';

/** Notices to phones. Those of the house have none to show. */
export default function ({ app, account }: Services) {
  app.post('/user/checkNotiUnseen', () => ({ success: 1, data: { unseennumber: 0 } }));
  app.post('/sendFcmMessage', () => ({ success: 1 }));
  account.post('/core/v1/message/send', () => {
    return new Reply(200, { status: 'SUCCESS', data: { uuid: randomUUID() }, message: 'Success' });
  });
}
