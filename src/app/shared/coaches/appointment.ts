import { angelLinkBaseUrl } from '../../../environments/environment';
import { sameId } from '../../core/session/session-store';

/** A session that a coach and a customer have agreed on. */
export interface Appointment {
  id: number | string;
  /** The coach. */
  angel_id: string;
  /** The customer. */
  user_id: string;
  angel_picture?: string;
  user_picture?: string;
  /** In K GEM. */
  asking_price: number;
  location_name: string;
  time: number;
  user_agreement: unknown;
  completed: number;
}

/** What a guest has agreed on, with one partner if that is given. */
export function agreed(all: Appointment[], uid: unknown, partner?: string): Appointment[] {
  return all.filter(({ angel_id, user_id, user_agreement }) => {
    const takesPart = (person: unknown) => [angel_id, user_id].some((one) => sameId(one, person));
    return user_agreement === 'accepted' && takesPart(uid) && (partner === undefined || takesPart(partner));
  });
}

/** What of it is still to come. */
export function upcoming(
  all: Appointment[],
  uid: unknown,
  partner?: string,
  now = Date.now(),
): Appointment[] {
  return agreed(all, uid, partner).filter(({ completed, time }) => !completed && time > now);
}

/** What the customer scans to begin the session. */
export function sessionCode({ id, user_id, angel_id }: Appointment): string {
  const values = new URLSearchParams({ id: String(id), sender: user_id, angel_id, type: 'angel' });
  return angelLinkBaseUrl + values;
}
