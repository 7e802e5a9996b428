import { Message } from '../../core/overlays/dialogs';

/** What the card vendor says of a payment. */
export interface CardResult {
  paymentIntent?: { status: string };
  error?: { message?: string };
}

export const paid: Message = { icon: 'success', title: 'swal.Success', text: 'swal.Payment completed' };
export const unpaid: Message = { icon: 'error', title: 'swal.Error', text: 'swal.Payment unsuccessful' };
/** Nobody knows yet. */
export const processing: Message = {
  icon: 'info',
  title: 'swal.Payment Processing',
  text: 'swal.We will update you when payment is received',
};

/** Paid, or nearly so. */
export const isUnderway = ({ paymentIntent }: CardResult) =>
  ['succeeded', 'processing'].includes(paymentIntent?.status ?? '');

/** As the guest is told. */
export function messageOf({ paymentIntent, error }: CardResult): Message {
  if (!paymentIntent) return { icon: 'error', title: 'swal.Payment unsuccessful', text: error?.message };
  return { succeeded: paid, processing }[paymentIntent.status] ?? unpaid;
}
