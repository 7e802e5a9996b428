/*
 * Leads the guest from a first question through the choice of a receiver to a second question that
 * names them, and then hands the offer to SlotTransfers. The queue is looked at again after each
 * of these steps, because the song may be called while a dialog or the sheet is open. The offer
 * itself runs on after give has ended and reports by its own message.
 */
import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Dialogs } from '../../../core/overlays/dialogs';
import { Sheets } from '../../../core/overlays/sheets';
import { OutletQueue } from '../../../shared/outlet/outlet-queue';
import { StageEntry } from '../../../shared/outlet/stage-entry';
import { waitsNoMore } from '../../../shared/outlet/waits-no-more';
import { Guest } from '../../../core/user/guest';
import { HomeQueue } from '../queue/home-queue';
import { isOwn } from '../queue/slot-offers';
import { chooseGuest } from './choose-guest';
import { Receiver, SlotTransfers } from './slot-transfers';

/** Offers the guest's own slot to somebody else at the outlet. International edition. */
@Injectable()
export class GiveSlot {
  private readonly dialogs = inject(Dialogs);
  private readonly guest = inject(Guest);
  private readonly outlet = inject(OutletQueue);
  private readonly queue = inject(HomeQueue);
  private readonly sheets = inject(Sheets);
  private readonly transfers = inject(SlotTransfers);
  private readonly translate = inject(TranslateService);

  async give(entry: StageEntry): Promise<void> {
    // An entry that is already on offer ends here, before any question is shown.
    if (entry.transfer || !(await this.isSure(entry, 'swal.Give your slot to others?'))) return;
    if (!isOwn(entry, this.guest.uid()))
      return this.dialogs.message({ icon: 'error', text: 'swal.You are not the one' });
    const receiver = await chooseGuest(this.sheets);
    // Closing the sheet without a choice, or losing the place meanwhile, ends the matter without a
    // message.
    if (!receiver || !this.queue.waits(entry)) return;
    const { name = '' } = receiver;
    const text = this.translate.instant('swal.Are you sure to give this slot to', { name });
    if (!(await this.isSure(entry, text))) return;
    // The database answers when it can; until then the mark on the entry tells that it is on offer.
    void this.offer(entry, receiver);
  }

  private async isSure(entry: StageEntry, text: string): Promise<boolean> {
    const isSure = await this.dialogs.confirm({
      icon: 'warning',
      title: 'swal.Confirmation',
      text,
      yes: 'home2.Give Slot',
      no: 'home2.Keep it',
      until: waitsNoMore(this.outlet.entries, entry.key),
    });
    // A yes counts only while the entry still waits; for one that has left the queue it becomes
    // false.
    return isSure && this.queue.waits(entry);
  }

  private async offer(entry: StageEntry, receiver: Receiver): Promise<void> {
    // A rejected offer is turned into false, so a refusal and a failure lead to the same message.
    if (!(await this.transfers.offer(entry.key, receiver).catch(() => false)))
      return this.dialogs.message({ icon: 'error', title: 'swal.Something Went Wrong' });
    await this.dialogs.message({
      icon: 'success',
      title: 'swal.Slot Sent!',
      text: 'swal.Pending user to accept your slot!',
    });
  }
}
