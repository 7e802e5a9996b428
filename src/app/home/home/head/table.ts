import { Injectable, computed, inject, signal } from '@angular/core';
import { firstValueFrom, switchMap, take } from 'rxjs';
import { Edition } from '../../../core/edition';
import { Dialogs } from '../../../core/overlays/dialogs';
import { ApiReply } from '../../../core/http/api-reply';
import { RealtimeDatabase } from '../../../core/realtime/database';
import { dbPath } from '../../../core/realtime/database-path';
import { DataService } from '../../../core/session/data.service';
import { Guest } from '../guest';
import { HomeVisit } from '../home-visit';
import { Sheets } from '../sheets';
import { SeatRecord, noTable, tableAt } from './seat-record';

interface ChinaTables extends ApiReply<string[]> {
  currentTable?: string;
}

/** The table where the guest sits. */
@Injectable()
export class Table {
  private readonly database = inject(RealtimeDatabase);
  private readonly dialogs = inject(Dialogs);
  private readonly guest = inject(Guest);
  private readonly sheets = inject(Sheets);
  private readonly visit = inject(HomeVisit);
  private readonly isChina = inject(Edition).is('china');

  private readonly ofOutlet = inject(DataService).tables.signal;
  private readonly ofChina = signal<string[]>([]);
  readonly all = computed(() => {
    const tables = this.isChina ? this.ofChina() : this.ofOutlet();
    return Array.isArray(tables) ? (tables as string[]) : [];
  });
  readonly current = signal(noTable);

  constructor() {
    const { country, location } = this.visit;
    if (this.isChina) {
      this.visit
        .eachRound(() => this.visit.post<ChinaTables>('/user/getTables', { country, location }))
        .subscribe(({ data, currentTable }) => {
          this.ofChina.set(data ?? []);
          if (currentTable) this.current.set(currentTable);
        });
    } else {
      this.visit.guest$
        .pipe(switchMap(({ uid = '' }) => this.visit.value<SeatRecord>('tableAssign', uid).pipe(take(1))))
        .subscribe((seat) => this.current.set(tableAt(seat, location, Date.now())));
    }
  }

  /** Lets the guest choose; leaving the sheet changes nothing. */
  async choose(): Promise<void> {
    const chosen = await this.sheets.open<string>('seats', { tables: this.all(), current: this.current() });
    if (!chosen) return;
    const former = this.current();
    this.current.set(chosen);
    try {
      await this.keep(chosen);
    } catch {
      this.current.set(former);
      void this.dialogs.message({ icon: 'error', title: 'swal.Something Went Wrong' });
    }
  }

  private async keep(tableName: string): Promise<void> {
    if (this.isChina) {
      const told = this.visit.post('/user/updateTableNumber', { tablenumber: tableName });
      await firstValueFrom(told);
      return;
    }
    const { uid = '', picture = '', name = '' } = this.guest.user();
    const seat: SeatRecord = {
      tableName,
      userid: uid,
      picture,
      name,
      date: Date.now(),
      location: this.visit.location,
    };
    await this.database.update(dbPath('tableAssign', uid), seat);
  }
}
