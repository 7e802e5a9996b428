import { DatePipe, DecimalPipe } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Sheets } from '../../core/overlays/sheets';
import { sameId } from '../../core/session/session-store';
import { Guest } from '../../core/user/guest';
import { qrPicture } from '../../device/qr-picture';
import { Gem } from '../../ui/gem';
import { Picture } from '../../ui/picture';
import { Appointment, sessionCode } from './appointment';

/** One session. The coach shows a code, and the customer scans it to begin. */
@Component({
  selector: 'app-appointment-card',
  imports: [DatePipe, DecimalPipe, Gem, Picture, TranslatePipe],
  template: `
    @let one = appointment();
    <ui-picture [src]="picture()" />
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
export class AppointmentCard {
  private readonly guest = inject(Guest);
  private readonly sheets = inject(Sheets);

  readonly appointment = input.required<Appointment>();
  /** The coach, or whom the guest meets. */
  readonly picture = input<string>();
  readonly scan = output();
  protected readonly isCoach = computed(() => sameId(this.appointment().angel_id, this.guest.uid()));

  protected async showQR(): Promise<void> {
    const code = await qrPicture(sessionCode(this.appointment()));
    await this.sheets.open(() => import('./session-code').then((m) => m.SessionCode), { code });
  }
}
