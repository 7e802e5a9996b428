import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Dialogs } from '../../../core/overlays/dialogs';
import { StageEntry } from '../../../shared/outlet/stage-entry';
import { Guest } from '../../../core/user/guest';
import { isOwn } from '../queue/slot-offers';
import { injectChooseGuest } from './choose-guest';
import { Receiver, SlotTransfers } from './slot-transfers';

/** Offers the guest's own slot to somebody else at the outlet. International edition. */
export function injectGiveSlot() {
  const dialogs = inject(Dialogs);
  const guest = inject(Guest);
  const choose = injectChooseGuest();
  const transfers = inject(SlotTransfers);
  const translate = inject(TranslateService);

  const isSure = (text: string) =>
    dialogs.confirm({
      icon: 'warning',
      title: 'swal.Confirmation',
      text,
      yes: 'home2.Give Slot',
      no: 'home2.Keep it',
    });

  const offer = async (entry: StageEntry, receiver: Receiver) => {
    if (!(await transfers.offer(entry.key, receiver).catch(() => false)))
      return dialogs.message({ icon: 'error', title: 'swal.Something Went Wrong' });
    await dialogs.message({
      icon: 'success',
      title: 'swal.Slot Sent!',
      text: 'swal.Pending user to accept your slot!',
    });
  };

  return async (entry: StageEntry): Promise<void> => {
    if (entry.transfer || !(await isSure('swal.Give your slot to others?'))) return;
    if (!isOwn(entry, guest.uid()))
      return dialogs.message({ icon: 'error', text: 'swal.You are not the one' });
    const receiver = await choose();
    if (!receiver) return;
    const { name = '' } = receiver;
    if (!(await isSure(translate.instant('swal.Are you sure to give this slot to', { name })))) return;
    // The database answers when it can; until then the mark on the entry tells that it is on offer.
    void offer(entry, receiver);
  };
}
