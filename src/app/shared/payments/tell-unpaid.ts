import { Outcome, reasonOf } from '../../core/http/backend';
import { Dialogs, Toast } from '../../core/overlays/dialogs';

/** Says why something was not bought. Without an answer it may be paid all the same, and a second try would cost again. */
export function tellUnpaid(outcome: Outcome<object>, dialogs: Dialogs, toast: Partial<Toast> = {}): void {
  const unsure = outcome.is === 'lost' && { message: 'swal.Look at your K GEM first', lasts: 5000 };
  dialogs.toast({ message: reasonOf(outcome), color: 'danger', ...toast, ...unsure });
}
