import { StageEntry } from '../../../shared/outlet/stage-entry';

/** What becomes of the price when a guest cancels, as the text that says so. */
export function lossOf({ kind, singingPass }: StageEntry, refunds: boolean): string {
  if (kind === 'express') return 'swal.Express slot will burn';
  if (singingPass) return 'swal.Singing pass will burn';
  if (kind === 'gift') return 'swal.G Slot will burn';
  return refunds ? 'swal.KGEM will be refunded to your wallet' : 'swal.KGEM not refund';
}
