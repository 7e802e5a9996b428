/*
 * Offers the guest's sing passes as a single tick box and closes with the answer. The tick lives
 * in this sheet until the confirm button hands it over, so leaving by the head's close button
 * drops it and answers false. Whoever opens the sheet has to act on the result; no pass is spent
 * here.
 */
import { Component, input, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { ticket } from 'ionicons/icons';
import { injectClose } from '../../core/overlays/sheets';
import { SheetHead } from '../../ui/sheet-head';

/** Lets the guest pay with a sing pass. Closes with whether they do, or with nothing. */
@Component({
  selector: 'app-voucher-sheet',
  imports: [IonIcon, SheetHead, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="'song-queue.Platform Voucher' | translate" (closed)="close(false)" />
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
  /**
   * True means pay with a pass. False comes from the close button in the head and equally from
   * confirming with the tick removed, so the caller cannot tell these two apart.
   */
  readonly close = injectClose<boolean>();

  /** Sing passes held. */
  readonly count = input(0);
  /**
   * Starts ticked, so a guest who confirms at once pays with a pass; one tap on the card turns it
   * to false, another back to true.
   */
  protected readonly use = signal(true);

  constructor() {
    // Registers the icon under the name that the template uses.
    addIcons({ ticket });
  }
}
