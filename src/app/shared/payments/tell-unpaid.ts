import { Outcome, reasonOf } from '../../core/http/backend';
import { Dialogs, Toast } from '../../core/overlays/dialogs';

/** Without an answer it may be paid all the same, and a second try would cost again. */
const isUnsure = (outcome: Outcome<object>) => outcome.is === 'lost' && !outcome.unsent;

/** Why something was not bought. */
export const whyUnpaid = (outcome: Outcome<object>): string =>
  isUnsure(outcome) ? 'swal.Look at your K GEM first' : reasonOf(outcome);

export function tellUnpaid(outcome: Outcome<object>, dialogs: Dialogs, toast: Partial<Toast> = {}): void {
  const message = whyUnpaid(outcome);
  const unsure = isUnsure(outcome) && { message, lasts: 5000 };
  dialogs.toast({ message, color: 'danger', ...toast, ...unsure });
}
