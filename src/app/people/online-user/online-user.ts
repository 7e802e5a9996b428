import { GuestHere } from '../../shared/people/guests-here';

/** Some outlets let only verified singers sing along, and leave challenges to the others. */
export function isAvailable({ status }: GuestHere, verifies: boolean, type: string): boolean {
  return !verifies || status === (type === 'challenge' ? 0 : 1);
}
