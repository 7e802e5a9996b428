/*
 * Shows a button with the number of coming coach sessions and opens the sheet that lists them. The
 * count is read from the shared Appointments signal, so the button follows the list without any
 * call from here.
 */
import { Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { calendarOutline } from 'ionicons/icons';
import { Sheets } from '../core/overlays/sheets';
import { Appointments } from '../shared/coaches/appointments';

/** Reminds of the coach sessions to come, as long as there are any. */
@Component({
  selector: 'app-appointment-banner',
  imports: [IonIcon, TranslatePipe],
  template: `
    @if (appointments.all().length; as num) {
      <button type="button" (click)="open()">
        <ion-icon name="calendar-outline" aria-hidden="true" />
        <span>{{ 'angel.You have an upcoming appointment' | translate: { num } }}</span>
        <strong>{{ 'angel.View' | translate }}</strong>
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    button {
      display: flex;
      align-items: center;
      gap: 12px;
      width: 100%;
      min-height: var(--touch);
      padding: 8px 16px;
      background: var(--raised);
      text-align: start;
    }
    ion-icon,
    strong {
      flex: none;
      color: var(--accent);
    }
    span {
      flex: 1;
    }
  `,
})
export class AppointmentBanner {
  /**
   * A length of 0 is falsy, so the whole button disappears. With 2 sessions num is 2, and it goes
   * into the translated sentence.
   */
  protected readonly appointments = inject(Appointments);
  private readonly sheets = inject(Sheets);

  /**
   * The template names the icon as a string, so it has to be registered before ion-icon can draw
   * it; calendarOutline answers to calendar-outline.
   */
  constructor() {
    addIcons({ calendarOutline });
  }

  /**
   * The import runs on the tap, so the sheet's code is not loaded with the banner.
   */
  protected open(): void {
    void this.sheets.open(() => import('./appointment-sheet').then((m) => m.AppointmentSheet));
  }
}
