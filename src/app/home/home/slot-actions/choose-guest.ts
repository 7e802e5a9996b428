import { inject } from '@angular/core';
import { Sheets } from '../../../core/overlays/sheets';
import { Receiver } from './slot-transfers';

const guests = () => import('../../../people/online-user/online-user.page').then((m) => m.OnlineUserPage);

/** Lets the guest choose somebody at the outlet for a place in the queue, whether the house knows them or not. */
export function injectChooseGuest() {
  const sheets = inject(Sheets);
  return async (): Promise<Receiver | undefined> =>
    (await sheets.open(guests, { heading: 'home2.Online User', anyone: true }, { size: 'tall' })) as
      Receiver | undefined;
}
