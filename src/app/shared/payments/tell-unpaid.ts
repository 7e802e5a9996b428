/*
 * Words a failed purchase for the guest and shows it as a toast.
 */
import { Outcome, isUnsure, reasonOf } from '../../core/http/backend';
import { Dialogs, Toast } from '../../core/overlays/dialogs';

/** Why something was not bought. */
export const whyUnpaid = (outcome: Outcome<object>): string =>
  isUnsure(outcome) ? 'swal.Look at your K GEM first' : reasonOf(outcome);

export function tellUnpaid(outcome: Outcome<object>, dialogs: Dialogs, toast: Partial<Toast> = {}): void {
  const message = whyUnpaid(outcome);
  const unsure = isUnsure(outcome) && { message, lasts: 5000 };
  // Later spreads win: an unsure outcome overrides the caller's message and duration, while
  // `false` spreads nothing.
  dialogs.toast({ message, color: 'danger', ...toast, ...unsure });
}
