import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Dialogs } from '../../../core/overlays/dialogs';
import { Sheets } from '../../../core/overlays/sheets';
import { StageEntry } from '../../../shared/outlet/stage-entry';
import { Guest } from '../../../core/user/guest';
import { isOwn } from '../queue/slot-offers';
import { chooseGuest } from './choose-guest';
import { Receiver, SlotTransfers } from './slot-transfers';

/** Offers the guest's own slot to somebody else at the outlet. International edition. */
@Injectable()
export class GiveSlot {
  private readonly dialogs = inject(Dialogs);
  private readonly guest = inject(Guest);
  private readonly sheets = inject(Sheets);
  private readonly transfers = inject(SlotTransfers);
  private readonly translate = inject(TranslateService);

  async give(entry: StageEntry): Promise<void> {
    if (entry.transfer || !(await this.isSure('swal.Give your slot to others?'))) return;
    if (!isOwn(entry, this.guest.uid()))
      return this.dialogs.message({ icon: 'error', text: 'swal.You are not the one' });
    const receiver = await chooseGuest(this.sheets);
    if (!receiver) return;
    const { name = '' } = receiver;
    if (!(await this.isSure(this.translate.instant('swal.Are you sure to give this slot to', { name }))))
      return;
    // The database answers when it can; until then the mark on the entry tells that it is on offer.
    void this.offer(entry, receiver);
  }

  private isSure(text: string): Promise<boolean> {
    return this.dialogs.confirm({
      icon: 'warning',
      title: 'swal.Confirmation',
      text,
      yes: 'home2.Give Slot',
      no: 'home2.Keep it',
    });
  }

  private async offer(entry: StageEntry, receiver: Receiver): Promise<void> {
    if (!(await this.transfers.offer(entry.key, receiver).catch(() => false)))
      return this.dialogs.message({ icon: 'error', title: 'swal.Something Went Wrong' });
    await this.dialogs.message({
      icon: 'success',
      title: 'swal.Slot Sent!',
      text: 'swal.Pending user to accept your slot!',
    });
  }
}
