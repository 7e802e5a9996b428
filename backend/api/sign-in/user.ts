/*
 * Answers the app's questions about the signed-in user from that user's own record. The path
 * /user/userComplete is registered once per edition, so each edition gets its own shape of reply,
 * and the China one adds blocks and follows. Pass counts are read from the wallet at the moment of
 * the call.
 */
import { type Services, china, international } from '../../http/paths.ts';
import { blocks } from '../../world/people/blocks.ts';
import { chinaUserInfo, userInfo } from '../../world/people/records.ts';
import { followDetails } from '../../world/people/follows.ts';

/** The signed-in user's record, and what belongs to it. */
export default function ({ app }: Services) {
  app.post('/user/userComplete', international, (call) => ({
    success: 1,
    // Whoever still lacks a number is asked for it at check-in; guests never are.
    phoneRegistered: 1,
    userExists: 1,
    userInfo: userInfo(call.user, call),
  }));

  // Here the reply does tell whether a number is on record: a missing or empty phone_number gives
  // 0.
  app.post('/user/userComplete', china, (call) => ({
    success: 1,
    phoneRegistered: call.user.phone_number ? 1 : 0,
    userExists: 1,
    userInfo: chinaUserInfo(call.user, call),
    blockUsers: call.world.part(blocks).by(call.user),
    followDetails: followDetails(call.user, call.world),
  }));

  app.post('/api/getUserInfo2', (call) => ({ success: 1, data: userInfo(call.user, call) }));

  app.post('/user/getUserInfo', china, (call) => ({
    success: 1,
    data: chinaUserInfo(call.user, call),
    express_pass: call.user.wallet.express_pass,
    singing_pass: call.user.wallet.singing_pass,
  }));

  // Whatever the path suggests, the person is taken out of the world's people and not merely
  // marked as inactive.
  app.post('/user/inactiveUser', ({ user, world }) => {
    world.people.remove(user);
    return { success: 1 };
  });

  app.post('/api/getTicketNumber', ({ user }) => ({ success: 1, data: user.wallet.express_pass }));
  app.post('/api/getSingingPass', ({ user }) => ({ success: 1, data: user.wallet.singing_pass }));
}
