import { OnlineUserEntry } from '../../core/records/people';
import { SlotKind } from '../../shared/outlet/slot-kinds';

/** Some outlets let only verified singers sing along, and leave challenges to the others. */
export function isAvailable({ status }: OnlineUserEntry, verifies: boolean, kind?: SlotKind): boolean {
  return !verifies || status === (kind === 'challenge' ? 0 : 1);
}
