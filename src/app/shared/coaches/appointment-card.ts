/*
 * Shows one appointment with a button that depends on who looks at it. For the coach, `showQR`
 * draws the code, opens it in a sheet and emits `begun` if the sheet reports a start. For anybody
 * else the button just emits `scan`, and the scanning is left to the parent.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Sheets } from '../../core/overlays/sheets';
import { sameId } from '../../core/session/session-store';
import { Guest } from '../../core/user/guest';
import { qrPicture } from '../../device/qr-picture';
import { Picture } from '../../ui/picture';
import { Appointment, sessionCode } from './appointment';
import { SessionFacts } from './session-facts';

/** One session. The coach shows a code, and the customer scans it to begin. */
@Component({
  selector: 'app-appointment-card',
  imports: [Picture, SessionFacts, TranslatePipe],
  template: `
    @let one = appointment();
    <ui-picture [src]="picture()" />
    <app-session-facts [time]="one.time" [outlet]="one.location_name" [price]="one.asking_price" />
    @if (isCoach()) {
      <button type="button" class="quiet small" (click)="showQR()">
        {{ 'angel.Show QR Code' | translate }}
      </button>
    } @else {
      <button type="button" class="quiet small" (click)="scan.emit()">
        {{ 'angel.Scan QR Code' | translate }}
      </button>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: auto 1fr;
      gap: 12px 16px;
      padding: 16px;
      border-radius: var(--corner-m);
      background: var(--raised);
    }
    button {
      grid-column: 1 / -1;
      background: var(--line);
    }
  `,
})
export class AppointmentCard {
  private readonly guest = inject(Guest);
  private readonly sheets = inject(Sheets);

  /**
   * Required, so it must be bound before the computed values and the template read it.
   */
  readonly appointment = input.required<Appointment>();
  /** The coach, or whom the guest meets. */
  readonly picture = input<string>();
  readonly scan = output();
  /** The customer has scanned the code. */
  readonly begun = output();
  /**
   * Decides which of the two buttons is drawn, and follows when the appointment or the guest's id
   * changes.
   */
  protected readonly isCoach = computed(() => sameId(this.appointment().angel_id, this.guest.uid()));

  protected async showQR(): Promise<void> {
    // The picture is awaited first because the sheet receives it ready-made as `code`.
    const code = await qrPicture(sessionCode(this.appointment()));
    const isBegun = await this.sheets.open(() => import('./session-code').then((m) => m.SessionCode), {
      code,
      appointment: this.appointment(),
    });
    // A sheet that closes without a truthy result emits nothing.
    if (isBegun) this.begun.emit();
  }
}
