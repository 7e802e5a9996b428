/*
 * Opens the chat list for a room in a page-sized sheet, and does nothing if the room has no
 * number.
 */
import { Injectable, inject } from '@angular/core';
import { Sheets } from '../core/overlays/sheets';
import { PartyRoom } from './room';

/**
 * Imported on demand, when a sheet needs it.
 */
const page = () => import('./room-select-list/room-select-list.page').then((m) => m.ChinaRoomSelectListPage);

/** Lets the guest tell others of a room. */
@Injectable({ providedIn: 'root' })
export class RoomSharing {
  private readonly sheets = inject(Sheets);

  async share({ no, country }: Partial<PartyRoom>): Promise<void> {
    if (no) await this.sheets.open(page, { room: no, country }, { size: 'page' });
  }
}
