import { EditionName } from '../../core/edition';
import { isOff, isOn } from '../../core/is-on';

/** How often a singer may sing at an outlet that approves its singers, and how often they have. */
export interface SingerStatus {
  status?: number | boolean;
  amount?: number;
  total?: number;
}

export type SingAnswer = 'yes' | 'notApproved' | 'limitReached' | 'unclear';

export function singAnswer(
  { status, amount = 0, total = 0 }: SingerStatus,
  edition: EditionName,
): SingAnswer {
  if (isOff(status)) {
    if (amount === 0) return 'notApproved';
    return total >= amount ? 'limitReached' : 'yes';
  }
  return isOn(status) || edition === 'china' ? 'yes' : 'unclear';
}
