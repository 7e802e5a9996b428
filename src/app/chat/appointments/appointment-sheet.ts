/*
 * Lists the coming coach sessions with date, time, place and price, and gives each side its half
 * of the meeting: the coach a code to show, the customer a scanner. Which half appears is decided
 * for each session by comparing its coach with the guest, so one guest may be coach in one row and
 * customer in the next. Showing a code opens a second sheet, while scanning leaves for another
 * page.
 */
import { DatePipe, DecimalPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Places } from '../../core/navigation/places';
import { Sheets, injectClose } from '../../core/overlays/sheets';
import { sameId } from '../../core/session/session-store';
import { Guest } from '../../core/user/guest';
import { qrPicture } from '../../device/qr-picture';
import { Gem } from '../../ui/gem';
import { Picture } from '../../ui/picture';
import { Appointment, sessionCode } from './appointment';
import { Appointments } from './appointments';

/** The sessions to come. The coach shows a code, and the customer scans it to begin. */
@Component({
  selector: 'app-appointment-sheet',
  imports: [DatePipe, DecimalPipe, Gem, Picture, TranslatePipe],
  template: `
    <div class="sheet">
      <h2>{{ 'angel.Vocal Coach Session' | translate }}</h2>
      @for (one of appointments.all(); track one.id) {
        <section>
          <ui-picture [src]="isCoach(one) ? one.user_picture : one.angel_picture" />
          <dl>
            <dt>{{ 'angel.Date' | translate }}</dt>
            <dd>{{ one.time | date: 'dd MMM yyyy' }}</dd>
            <dt>{{ 'angel.Time' | translate }}</dt>
            <dd>{{ one.time | date: 'hh:mma' }}</dd>
            <dt>{{ 'angel.Location' | translate }}</dt>
            <dd>{{ one.location_name }}</dd>
            <dt>{{ 'angel.Price' | translate }}</dt>
            <dd class="figures">{{ one.asking_price | number: '1.0-0' }} <ui-gem /></dd>
          </dl>
          @if (isCoach(one)) {
            <button type="button" class="quiet small" (click)="showQR(one)">
              {{ 'angel.Show QR Code' | translate }}
            </button>
          } @else {
            <button type="button" class="quiet small" (click)="scanQR()">
              {{ 'angel.Scan QR Code' | translate }}
            </button>
          }
        </section>
      }
    </div>
  `,
  styles: `
    section {
      display: grid;
      grid-template-columns: auto 1fr;
      gap: 12px 16px;
      padding: 16px;
      border-radius: var(--corner-m);
      background: var(--raised);
    }
    dl {
      display: grid;
      grid-template-columns: auto 1fr;
      gap: 2px 16px;
      margin: 0;
    }
    dt {
      color: var(--text-2);
    }
    dd {
      margin: 0;
      font-weight: 600;
    }
    button {
      grid-column: 1 / -1;
      background: var(--line);
    }
  `,
})
export class AppointmentSheet {
  /**
   * The rows follow this shared list. Times are shown on a twelve-hour clock, and prices without
   * decimals, so 1250.4 reads as 1,250 in an English locale.
   */
  protected readonly appointments = inject(Appointments);
  private readonly guest = inject(Guest);
  private readonly places = inject(Places);
  private readonly sheets = inject(Sheets);
  readonly close = injectClose();

  /**
   * Decides both the picture and the button of a row. For a session with angel_id 12, guest 12
   * sees the customer's picture and the button that shows the code; guest 30 sees the coach's
   * picture and the button that scans.
   */
  protected isCoach({ angel_id }: Appointment): boolean {
    return sameId(angel_id, this.guest.uid());
  }

  protected async showQR(appointment: Appointment): Promise<void> {
    // The picture is made before the sheet opens, so the sheet gets a finished code; if making it
    // fails, no sheet opens.
    const code = await qrPicture(sessionCode(appointment));
    // This sheet is not closed first, unlike in scanQR, so the list is still there after the code
    // has been shown.
    await this.sheets.open(() => import('./session-code').then((m) => m.SessionCode), { code });
  }

  protected async scanQR(): Promise<void> {
    // Closing is awaited before the page changes, so the sheet does not stay on top of the
    // scanner.
    await this.close();
    await this.places.open('qrscan');
  }
}
