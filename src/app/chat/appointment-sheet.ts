/*
 * Lists the coming coach sessions as cards and closes itself when none is left. A card that
 * reports its session as begun has it dropped from the shared Appointments list, and that change
 * redraws the sheet or, after the last one, ends it.
 */
import { Component, effect, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Places } from '../core/navigation/places';
import { injectClose } from '../core/overlays/sheets';
import { sameId } from '../core/session/session-store';
import { Guest } from '../core/user/guest';
import { SheetHead } from '../ui/sheet-head';
import { Appointment } from '../shared/coaches/appointment';
import { AppointmentCard } from '../shared/coaches/appointment-card';
import { Appointments } from '../shared/coaches/appointments';

/** The sessions to come, as long as there are any. */
@Component({
  selector: 'app-appointment-sheet',
  imports: [AppointmentCard, SheetHead, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="'angel.Vocal Coach Session' | translate" (closed)="close()" />
      @for (one of appointments.all(); track one.id) {
        <app-appointment-card
          [appointment]="one"
          [picture]="partnerOf(one)"
          (scan)="scanQR()"
          (begun)="appointments.drop(one)"
        />
      }
    </div>
  `,
})
export class AppointmentSheet {
  protected readonly appointments = inject(Appointments);
  private readonly guest = inject(Guest);
  private readonly places = inject(Places);
  readonly close = injectClose();

  constructor() {
    // Also runs once at the start, so a sheet opened on an empty list closes straight away.
    effect(() => {
      if (!this.appointments.all().length) void this.close();
    });
  }

  /**
   * A session carries both pictures. The coach, whose id is angel_id, sees the customer's, and
   * anyone else sees the coach's.
   */
  protected partnerOf({ angel_id, user_picture, angel_picture }: Appointment): string | undefined {
    return sameId(angel_id, this.guest.uid()) ? user_picture : angel_picture;
  }

  protected async scanQR(): Promise<void> {
    // Waits until the sheet is gone, so that it does not lie over the scanner page.
    await this.close();
    await this.places.open('qrscan');
  }
}
