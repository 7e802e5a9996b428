import { Outcome } from '../../core/http/backend';
import { Dialogs } from '../../core/overlays/dialogs';

/** China refuses some words, and the guest is told that this is why. */
export function sayIfSensitive(outcome: Outcome<{ sensitive?: number }>, dialogs: Dialogs): void {
  if (outcome.is !== 'refused' || outcome.reply.sensitive !== 1) return;
  const message = 'swal.Unable to send, sensitive words involved';
  dialogs.toast({ message, color: 'light' });
}
