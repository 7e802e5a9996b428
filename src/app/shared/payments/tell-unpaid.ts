import { Outcome, reasonOf } from '../../core/http/backend';
import { Dialogs, Toast } from '../../core/overlays/dialogs';

/** Why something was not bought. Without an answer it may be paid all the same, and a second try would cost again. */
export const whyUnpaid = (outcome: Outcome<object>): string =>
  outcome.is === 'lost' ? 'swal.Look at your K GEM first' : reasonOf(outcome);

export function tellUnpaid(outcome: Outcome<object>, dialogs: Dialogs, toast: Partial<Toast> = {}): void {
  const message = whyUnpaid(outcome);
  const unsure = outcome.is === 'lost' && { message, lasts: 5000 };
  dialogs.toast({ message, color: 'danger', ...toast, ...unsure });
}
