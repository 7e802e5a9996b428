import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TimeoutError } from 'rxjs';
import { answerOf, reasonOf } from '../../core/http/backend';
import { Dialogs } from '../../core/overlays/dialogs';
import { injectClose } from '../../core/overlays/sheets';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { showUnderWay } from '../../core/under-way';
import { isConnected } from '../../device/network';
import { TableStatus, lightId, statuses, tableIndex } from './table-lights';

/** So many ms the guest waits: the network of a crowded room may bring the light on later. */
const patience = 10_000;

/** Tells the room what a table is up for. A modal in the look of a low sheet, or a page. */
@Component({
  selector: 'app-status',
  imports: [TranslatePipe],
  templateUrl: './status.page.html',
  styleUrl: './status.page.css',
})
export class StatusPage {
  private readonly database = inject(RealtimeDatabase);
  private readonly dialogs = inject(Dialogs);
  private readonly close = injectClose('tabs/home');

  /** As the code on the table says them. */
  readonly table_num = input<string | number>();
  readonly location = input('');
  readonly country = input('');

  private isLeft = false;

  protected readonly statuses = statuses;
  protected readonly table = computed(() => tableIndex(this.table_num()));

  async selectStatus(status: TableStatus): Promise<void> {
    const table = this.table();
    // The sheet stays, for another try.
    if (table === undefined) return this.fail('swal.Something Went Wrong');
    if (!isConnected()) return this.fail('swal.Nothing was sent');
    try {
      const lights = dbPath('countries', this.country(), 'outlets', this.location(), 'tableLights', table);
      await showUnderWay(answerOf(this.database.set(lights, lightId(table, status)), patience));
    } catch (error) {
      const isLost = error instanceof TimeoutError;
      return this.fail(isLost ? reasonOf({ is: 'lost' }) : 'swal.Something Went Wrong');
    }
    const message = status.title;
    this.dialogs.toast({ message, lasts: 3000, icon: 'checkmark-circle', button: 'swal.Dismiss' });
    await this.dismiss();
  }

  private fail(message: string): void {
    this.dialogs.toast({ message, color: 'danger' });
  }

  /** Once: a status may be stored only when the connection is back, and a second tap stores another. */
  protected async dismiss(): Promise<void> {
    if (this.isLeft) return;
    this.isLeft = true;
    await this.close();
  }
}
