/*
 * Passes the app's requests about notices on to the inbox part, which keeps what each guest has
 * been sent and seen. Each call names the caller, so guests reach their own notices.
 */
import type { Services } from '../../http/paths.ts';
import { inbox } from '../../world/house/inbox.ts';

/** What the house tells its guests, and notices from phone to phone. */
export default function ({ app }: Services) {
  app.post('/user/checkNotiUnseen', ({ user, world }) => ({
    success: 1,
    data: { unseennumber: world.part(inbox).unseen(user) },
  }));
  // Marks by guest and not by single notice; no number is passed on.
  app.post('/user/updateNotiSeen', ({ user, world }) => {
    world.part(inbox).see(user);
    return { success: 1 };
  });
  for (const path of ['/api/userGetNotification', '/user/getUserNotification'])
    app.post(path, ({ user, world }) => ({ success: 1, data: world.part(inbox).of(user) }));
  app.post('/user/getNotificationVoucher', ({ body, user, world }) => ({
    success: 1,
    data: world.part(inbox).vouchersOf(user, body.no),
  }));
  // Turns the outcome of the claim into the 1 or 0 that the app expects.
  app.post('/api/redeemNotiVoucher', ({ body, user, world }) => ({
    success: world.part(inbox).claim(user, body.no) ? 1 : 0,
  }));
  app.post('/sendFcmMessage', () => ({ success: 1 }));
}
