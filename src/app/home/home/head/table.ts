/*
 * Knows which tables the outlet has and which one the guest sits at. For China both come in one
 * backend reply, asked anew with the rounds; otherwise the list comes from the session data and
 * the seat from the realtime database. A choice is shown at once, then stored the way the edition
 * wants it, and taken back if storing fails.
 */
import { Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { map, switchMap, take } from 'rxjs';
import { Edition } from '../../../core/edition';
import { ApiReply } from '../../../core/http/api-reply';
import { Backend } from '../../../core/http/backend';
import { Rounds } from '../../../core/http/rounds';
import { Dialogs } from '../../../core/overlays/dialogs';
import { Sheets } from '../../../core/overlays/sheets';
import { RealtimeDatabase } from '../../../core/realtime/database';
import { dbPath } from '../../../core/realtime/database-path';
import { LiveValues } from '../../../core/realtime/live-values';
import { DataService } from '../../../core/session/data.service';
import { Here } from '../../../core/session/here';
import { Guest } from '../../../core/user/guest';
import { SeatRecord, noTable, tableAt } from '../../../shared/outlet/seat-record';
import { showsSoon } from '../../../shared/outlet/shows-soon';

interface ChinaTables extends ApiReply<string[]> {
  currentTable?: string;
}

const seatPicker = () => import('../../../shared/outlet/seat-picker').then((m) => m.SeatPicker);

/** The table where the guest sits. */
@Injectable()
export class Table {
  private readonly backend = inject(Backend);
  private readonly database = inject(RealtimeDatabase);
  private readonly dialogs = inject(Dialogs);
  private readonly guest = inject(Guest);
  private readonly here = inject(Here);
  private readonly sheets = inject(Sheets);
  private readonly isChina = inject(Edition).is('china');

  private readonly ofOutlet = inject(DataService).tables.signal;
  private readonly ofChina = signal<unknown>([]);
  /**
   * Whatever is not a list counts as no tables, and entries that are not strings are dropped:
   * ['1', null, '2'] becomes ['1', '2'].
   */
  readonly all = computed(() => {
    const tables: unknown = this.isChina ? this.ofChina() : this.ofOutlet();
    return Array.isArray(tables) ? tables.filter((table) => typeof table === 'string') : [];
  });
  readonly current = signal(noTable);

  constructor() {
    if (this.isChina) {
      inject(Rounds)
        .each(() => this.tables())
        .subscribe(({ data, currentTable }) => {
          this.ofChina.set(data);
          // A reply without a table leaves the seat as it was instead of clearing it.
          if (currentTable) this.current.set(currentTable);
        });
    } else {
      const live = inject(LiveValues);
      // The seat is read once for a guest, not followed, so later changes of the record do not
      // overwrite what was chosen here. If another guest becomes known first, the pending read is
      // dropped.
      this.guest.known$
        .pipe(
          switchMap(({ uid = '' }) => live.at<SeatRecord>('tableAssign', uid).pipe(take(1))),
          takeUntilDestroyed(),
        )
        .subscribe((seat) => this.current.set(tableAt(seat, this.here.location, Date.now())));
    }
  }

  /** Lets the guest choose; leaving the sheet changes nothing. */
  async choose(): Promise<void> {
    // The picker gets a signal of its own that starts with the present table, so marking another
    // one there does not yet move the guest.
    const chosen = await this.sheets.open(seatPicker, { tables: this.all(), picked: signal(this.current()) });
    if (!chosen) return;
    // Read after the sheet has closed: a round may have brought another table meanwhile, and that
    // is the one to go back to.
    const former = this.current();
    this.current.set(chosen);
    if (await this.keep(chosen)) return;
    this.current.set(former);
    void this.dialogs.message({ icon: 'error', title: 'swal.Something Went Wrong' });
  }

  private async keep(tableName: string): Promise<boolean> {
    if (this.isChina) {
      const body = { tablenumber: tableName };
      const told = await this.backend.send('/user/updateTableNumber', body, { verdict: 'optional' });
      // Accepted means stored and a refusal means not stored; a lost answer settles neither, so
      // the backend is asked which table it has now.
      return told.is === 'lost' ? this.isKept(tableName) : told.is === 'accepted';
    }
    const { uid = '', picture = '', name = '' } = this.guest.user();
    const { location } = this.here;
    // The date and the outlet are stored along with the table because tableAt() needs both to tell
    // later whether the seat still holds.
    const seat: SeatRecord = { tableName, userid: uid, picture, name, date: Date.now(), location };
    // Without a network the write waits for one, however long that takes.
    return this.database.update(dbPath('tableAssign', uid), seat).then(
      () => true,
      () => false,
    );
  }

  /** An answer that got lost may have been a yes. */
  private isKept(tableName: string): Promise<boolean> {
    // With '2' chosen, a reply naming '2' counts as kept and one naming '1' does not.
    return showsSoon(this.tables().pipe(map(({ currentTable }) => currentTable === tableName)));
  }

  private tables() {
    return this.backend.refreshReply<ChinaTables>('/user/getTables', {}, { here: true });
  }
}
