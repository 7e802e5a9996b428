/*
 * Shows a button that claims a party's package with a staff passcode. A tap first fetches the
 * tables and lets the guest choose one, unless a table is already remembered or none can be
 * listed. Then the passcode is asked for and sent through the shared room service, and the outcome
 * picks the message.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { ticketOutline } from 'ionicons/icons';
import { ApiReply } from '../../core/http/api-reply';
import { Backend, reasonOf } from '../../core/http/backend';
import { isOn } from '../../core/is-on';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { Sheets } from '../../core/overlays/sheets';
import { SeatPicker } from '../../shared/outlet/seat-picker';
import { PartyRoom } from '../room';
import { Rooms, isWrongCode } from '../rooms';
import { TranslatePipe } from '@ngx-translate/core';

/** Has the package served: the guest says at which table they sit, then the staff confirm it with their passcode. */
@Component({
  selector: 'app-redeem-button',
  imports: [IonIcon, TranslatePipe],
  template: `
    <button type="button" class="quiet small" (click)="redeem()">
      <ion-icon name="ticket-outline" aria-hidden="true" />
      {{ (isClaimed() ? 'party.Redeemed' : 'party.Redeem') | translate }}
    </button>
  `,
})
export class RedeemButton {
  private readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  private readonly rooms = inject(Rooms);
  private readonly sheets = inject(Sheets);

  readonly room = input.required<Partial<PartyRoom>>();
  /**
   * Changes the label alone; the button stays clickable either way.
   */
  protected readonly isClaimed = computed(() => isOn(this.room().claim));
  private readonly picked = signal('');
  /**
   * Kept for the life of the component, so a second tap after a wrong passcode goes straight to
   * the staff.
   */
  private table?: string;

  /** Whether it was redeemed already is for the backend to say. */
  protected readonly redeem = oneAtATime(async () => {
    const tables = this.table ? [] : await this.tables();
    // Nobody has to choose among none.
    if (tables.length) {
      this.table = await this.sheets.open(async () => SeatPicker, { tables, picked: this.picked });
      // A sheet closed without a choice ends the whole attempt, and the next tap asks again.
      if (!this.table) return;
    }
    await this.askStaff();
  });

  constructor() {
    addIcons({ ticketOutline });
  }

  private async tables(): Promise<string[]> {
    const outcome = await this.backend.send<ApiReply<string[]>>('/user/getTables', {}, { here: true });
    // A failed request and a reply without data both become an empty list, so the passcode is
    // asked for at once.
    return (outcome.is === 'accepted' && outcome.reply.data) || [];
  }

  private async askStaff(): Promise<void> {
    const passcode = await this.dialogs.ask({
      title: 'swal.Use Voucher',
      text: 'swal.Please let our staff to help you redeem',
      placeholder: 'swal.Redeem Password',
      secret: true,
    });
    // Only undefined counts as giving up; an empty string would still be sent.
    if (passcode === undefined) return;
    const wish = { no: this.room().no, passcode };
    // Rooms.change announces a reload whatever the outcome, so pages that load rooms fetch them
    // afresh even after a refusal.
    const outcome = await this.rooms.change('/api/redeempartyvoucher', wish, 'swal.Please wait');
    if (outcome.is === 'accepted') {
      void this.dialogs.message({
        icon: 'success',
        title: 'swal.Redeemed Successfully',
        text: 'swal.Our staff will serve you soon',
        lasts: 2000,
      });
    } else if (isWrongCode(outcome)) {
      // A wrong code is itself a refusal, so it has to be tested before the general branch below.
      void this.dialogs.message({ icon: 'error', title: 'swal.Wrong Password' });
    } else {
      void this.dialogs.message({ icon: 'error', title: reasonOf(outcome), lasts: 4000 });
    }
  }
}
