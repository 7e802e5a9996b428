import { Sheets } from '../../../core/overlays/sheets';
import { Receiver } from './slot-transfers';

const guests = () => import('../../../people/online-user/online-user.page').then((m) => m.OnlineUserPage);

/** Lets the guest choose somebody at the outlet for a place in the queue, whether the house knows them or not. */
export async function chooseGuest(sheets: Sheets): Promise<Receiver | undefined> {
  const inputs = { heading: 'home2.Online User', anyone: true };
  return (await sheets.open(guests, inputs, { size: 'tall' })) as Receiver | undefined;
}
