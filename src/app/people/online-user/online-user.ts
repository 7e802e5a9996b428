import { OnlineUserEntry } from '../../core/records/people';

/** Some outlets let only verified singers sing along, and leave challenges to the others. */
export function isAvailable({ status }: OnlineUserEntry, verifies: boolean, type: string): boolean {
  return !verifies || status === (type === 'challenge' ? 0 : 1);
}
