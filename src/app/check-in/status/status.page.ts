import { Component, DestroyRef, ElementRef, computed, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { goBack } from '../../core/navigation/go-back';
import { Dialogs } from '../../core/overlays/dialogs';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { TableStatus, lightId, statuses, tableIndex } from './table-lights';

/** Tells the room what a table is up for. A modal in the look of a low sheet, or a page. */
@Component({
  selector: 'app-status',
  imports: [TranslatePipe],
  templateUrl: './status.page.html',
  styleUrl: './status.page.css',
})
export class StatusPage {
  private readonly destroyRef = inject(DestroyRef);
  private readonly database = inject(RealtimeDatabase);
  private readonly dialogs = inject(Dialogs);
  private readonly nav = inject(NavController);
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;

  /** As the code on the table says them. */
  readonly table_num = input<string | number>();
  readonly location = input('');
  readonly country = input('');

  private isLeft = false;

  protected readonly statuses = statuses;
  protected readonly table = computed(() => tableIndex(this.table_num()));

  async selectStatus(status: TableStatus): Promise<void> {
    const table = this.table();
    if (table === undefined) return;
    try {
      const lights = dbPath('countries', this.country(), 'outlets', this.location(), 'tableLights', table);
      await this.database.set(lights, lightId(table, status));
    } catch {
      // The sheet stays, for another try.
      return;
    }
    const message = status.title;
    this.dialogs.toast({ message, lasts: 3000, icon: 'checkmark-circle', button: 'swal.Dismiss' });
    await this.dismiss();
  }

  /** Once: a status may be stored only when the connection is back, and a second tap stores another. */
  protected async dismiss(): Promise<void> {
    if (this.isLeft || this.destroyRef.destroyed) return;
    this.isLeft = true;
    const modal = this.host.closest('ion-modal');
    if (modal) await modal.dismiss();
    else await goBack(this.nav, 'tabs/home');
  }
}
