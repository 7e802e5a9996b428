/*
 * Handles the code on a table. In China `sit` reports the table number to the backend and goes
 * home. Elsewhere it goes home, stores the seat in the realtime database if the code was a record
 * read by the camera, and opens the status sheet over the home page.
 */
import { Injectable, inject } from '@angular/core';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { Places } from '../../core/navigation/places';
import { Sheets } from '../../core/overlays/sheets';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { VisitCode } from '../../core/scanned-code';
import { Here } from '../../core/session/here';
import { Guest } from '../../core/user/guest';
import { SeatRecord, noTable, tableAt } from '../../shared/outlet/seat-record';

/**
 * Loads the status page when the sheet opens, not together with the scanner.
 */
const status = () => import('../../check-in/status/status.page').then((m) => m.StatusPage);

/** The codes that stand on the tables. */
@Injectable({ providedIn: 'root' })
export class TableCodes {
  private readonly backend = inject(Backend);
  private readonly database = inject(RealtimeDatabase);
  private readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  private readonly here = inject(Here);
  private readonly places = inject(Places);
  private readonly sheets = inject(Sheets);

  /** Home tells where the guest sits, and the sheet over it lets them call the staff. */
  async sit({ fields, form }: VisitCode, reading: 'camera' | 'photo'): Promise<void> {
    const { table_num = '' } = fields;
    if (this.edition.is('china')) {
      // Nothing waits for the answer: the guest gets home even if the report fails.
      void this.backend.send('/user/updateTableNumber', { tablenumber: table_num });
      await this.places.goHome();
      return;
    }
    const location = String(fields['location'] ?? '');
    const country = String(fields['country'] ?? '');
    await this.places.goHome();
    // A link or a photo opens the sheet but takes no seat. Storing runs on the side, and a failure
    // leaves just a warning in the console.
    if (form === 'record' && reading === 'camera')
      this.take(String(table_num), location).catch(() => console.warn('The seat was not stored.'));
    // Starts half a second after the way home is done, so that the sheet lies over that page. It
    // does not wait for the seat to be stored.
    setTimeout(() => void this.sheets.open(status, { table_num, location, country }), 500);
  }

  /** Who has a seat here keeps it. */
  private async take(tableName: string, location: string): Promise<void> {
    const { uid = '', picture = '', name = '' } = this.guest.user();
    const path = dbPath('tableAssign', uid);
    const seat = await this.database.get<SeatRecord>(path);
    // The stored seat is read first, because the update below would overwrite it. If it still
    // counts as a table at the current place and time, nothing is written.
    if (tableAt(seat, this.here.location, Date.now()) !== noTable) return;
    const taken: SeatRecord = { tableName, userid: uid, picture, name, date: Date.now(), location };
    await this.database.update(path, taken);
  }
}
