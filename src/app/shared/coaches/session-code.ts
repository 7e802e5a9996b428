/*
 * Shows the guest and a code to scan, and closes with true once the session has begun. It learns
 * of that in two ways: by an event in the chat room of the two, or, after missed$ has fired, by
 * asking for the appointments again. The room has to be joined for the first way, which is why the
 * constructor creates it through the backend and then enters it.
 */
import { Component, inject, input } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, merge, switchMap } from 'rxjs';
import { ApiReply } from '../../core/http/api-reply';
import { Backend } from '../../core/http/backend';
import { missed$ } from '../../core/missed';
import { injectClose } from '../../core/overlays/sheets';
import { SocketService } from '../../core/realtime/socket.service';
import { soundRecords } from '../../core/records/sound-records';
import { sameId } from '../../core/session/session-store';
import { Guest } from '../../core/user/guest';
import { Picture } from '../../ui/picture';
import { Appointment } from './appointment';

interface Room extends ApiReply {
  chat_id?: number | string;
}

/**
 * Both levels are optional, as other chat events pass through the same stream and may lack them.
 */
interface Begun {
  type?: string;
  msg?: { details?: { appointment_id?: unknown } };
}

/** The code by which a customer begins the coach's session. It closes when that has been done, and says so. */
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
  /**
   * Bound to the src of the image, so it must be the address of a picture and not the text to
   * encode.
   */
  readonly code = input.required<string>();
  readonly appointment = input.required<Appointment>();
  readonly close = injectClose<boolean>();

  /**
   * The streams are built here because toObservable and takeUntilDestroyed need an injection
   * context. The required inputs are not set yet at this point, so appointment is read inside the
   * callbacks.
   */
  constructor() {
    const backend = inject(Backend);
    const socket = inject(SocketService);
    // Only the conversation of the two hears of it, and need not be open.
    const conversation$ = toObservable(this.appointment).pipe(
      switchMap(({ user_id }) => backend.refreshReply<Room>('/api/createChatRoom', { receiver: user_id })),
      switchMap(({ chat_id }) => socket.inRoom(`chat${chat_id}`)),
    );
    // The customer may have several sessions with this coach, so the id has to match as well as
    // the type.
    const begun$ = socket
      .socketChat<Begun>()
      .pipe(
        filter(
          ({ type, msg }) =>
            type === 'angel_transaction_complete' &&
            sameId(msg?.details?.appointment_id, this.appointment().id),
        ),
      );
    // The event may have passed unheard, so the list decides: completed: 0 keeps the sheet open, 1
    // for this id closes it.
    const missedBegin$ = missed$.pipe(
      switchMap(() => backend.refresh<unknown>('/getAngelAppointment')),
      filter((all) =>
        soundRecords<Appointment>(all, 'id').some(
          ({ id, completed }) => completed && sameId(id, this.appointment().id),
        ),
      ),
    );
    // Merging conversation$ keeps its subscription alive as long as the component. A value from
    // any of the three closes the sheet with true, while the button closes it without a value.
    merge(conversation$, begun$, missedBegin$)
      .pipe(takeUntilDestroyed())
      .subscribe(() => void this.close(true));
  }
}
