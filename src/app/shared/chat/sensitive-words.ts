import { Outcome } from '../../core/http/backend';
import { isOn } from '../../core/is-on';
import { Dialogs } from '../../core/overlays/dialogs';
import { Switch } from '../../core/records/settings';

/** China refuses some words, and the guest is told that this is why. */
export function sayIfSensitive(outcome: Outcome<{ sensitive?: Switch }>, dialogs: Dialogs): void {
  if (outcome.is !== 'refused' || !isOn(outcome.reply.sensitive)) return;
  const message = 'swal.Unable to send, sensitive words involved';
  dialogs.toast({ message, color: 'light' });
}
