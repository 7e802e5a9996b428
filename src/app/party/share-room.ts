/*
 * Gives the caller a function that opens the room select list as a page-sized sheet for one room.
 * A room without a number opens nothing.
 */
import { inject } from '@angular/core';
import { Sheets } from '../core/overlays/sheets';
import { PartyRoom } from './room';

/** Lets the guest tell others of a room. */
export function injectShareRoom(): (room: Partial<PartyRoom>) => Promise<void> {
  // Injected before the function is returned, since a later click has no injection context.
  const sheets = inject(Sheets);
  const page = () =>
    import('./room-select-list/room-select-list.page').then((m) => m.ChinaRoomSelectListPage);
  return async ({ no, country }) => {
    if (no) await sheets.open(page, { room: no, country }, { size: 'page' });
  };
}
