import { Component, input, linkedSignal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { close, ticket } from 'ionicons/icons';
import { injectClose } from '../../core/overlays/sheets';

/** Lets the guest pay with a sing pass. Closes with whether they do, or with nothing. */
@Component({
  selector: 'app-voucher-sheet',
  imports: [IonIcon, TranslatePipe],
  template: `
    <div class="sheet">
      <header>
        <h2>{{ 'song-queue.Platform Voucher' | translate }}</h2>
        <button
          type="button"
          class="round"
          [attr.aria-label]="'song-queue.Cancel' | translate"
          (click)="close(false)"
        >
          <ion-icon name="close" aria-hidden="true" />
        </button>
      </header>
      <button
        type="button"
        class="card"
        role="checkbox"
        [attr.aria-checked]="use()"
        (click)="use.set(!use())"
      >
        <ion-icon name="ticket" aria-hidden="true" />
        <span>
          <strong>{{ 'song-queue.song_ticket' | translate }} x {{ count() }}</strong>
          <span class="second">{{ 'song-queue.song_ticket_desc' | translate }}</span>
        </span>
        <i></i>
      </button>
      <button type="button" class="spot" (click)="close(use())">
        {{ 'song-queue.confirm' | translate }}
      </button>
    </div>
  `,
  styles: `
    header {
      display: flex;
      align-items: center;
      justify-content: space-between;
      margin: -8px -10px -4px 0;
    }
    .round {
      color: var(--text-2);
    }
    .card {
      display: grid;
      grid-template-columns: auto 1fr auto;
      align-items: center;
      gap: 14px;
      padding: 14px 16px;
      border: 1px solid var(--line);
      border-radius: var(--corner-m);
      background: var(--raised);
      text-align: start;
      transition: border-color var(--quick);
    }
    .card ion-icon {
      font-size: 2rem;
      color: var(--careful);
    }
    .card strong,
    .card .second {
      display: block;
    }
    .second {
      font-size: var(--size-small);
    }
    i {
      width: 24px;
      height: 24px;
      border: 2px solid var(--text-3);
      border-radius: 50%;
      transition: border var(--quick);
    }
    [aria-checked='true'] {
      border-color: var(--done);
    }
    [aria-checked='true'] i {
      border: 8px solid var(--done);
    }
  `,
})
export class VoucherSheet {
  readonly close = injectClose<boolean>();

  /** Sing passes held. */
  readonly count = input(0);
  readonly applied = input(false);
  protected readonly use = linkedSignal(() => this.applied());

  constructor() {
    addIcons({ close, ticket });
  }
}
