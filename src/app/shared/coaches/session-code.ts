import { Component, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { injectClose } from '../../core/overlays/sheets';
import { SocketService } from '../../core/realtime/socket.service';
import { sameId } from '../../core/session/session-store';
import { Guest } from '../../core/user/guest';
import { Picture } from '../../ui/picture';
import { Appointment } from './appointment';

interface Begun {
  type?: string;
  msg?: { details?: { appointment_id?: unknown } };
}

/** The code by which a customer begins the coach's session. It closes when that has been done. */
@Component({
  selector: 'app-session-code',
  imports: [Picture, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-picture [src]="guest.user().picture" [name]="guest.user().name" />
      <h2>{{ guest.user().name }}</h2>
      <p class="second">{{ guest.uid() }}</p>
      <img [src]="code()" [alt]="'angel.Show QR Code' | translate" />
      <button type="button" class="quiet" (click)="close()">{{ 'events.Close' | translate }}</button>
    </div>
  `,
  styles: `
    .sheet {
      --size: 64px;
      align-items: center;
      text-align: center;
    }
    img {
      width: 256px;
      border-radius: var(--corner-s);
    }
    button {
      align-self: stretch;
    }
  `,
})
export class SessionCode {
  protected readonly guest = inject(Guest);
  readonly code = input.required<string>();
  readonly appointment = input.required<Appointment>();
  readonly close = injectClose();

  constructor() {
    inject(SocketService)
      .socketChat<Begun>()
      .pipe(takeUntilDestroyed())
      .subscribe(({ type, msg }) => {
        const isBegun = type === 'angel_transaction_complete';
        if (isBegun && sameId(msg?.details?.appointment_id, this.appointment().id)) void this.close();
      });
  }
}
