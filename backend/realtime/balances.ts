import type { Person } from '../world/people.ts';
import { userInfo } from '../world/records.ts';
import type { Push } from './push.ts';

/** Tells a user's phones of a changed record: the international ones get it whole, the China ones what was added. */
export function tellBalances(push: Push, person: Person, before: Person, from: string): void {
  if (person.edition === 'international') {
    push.event(person.uid, 'upsertuser', userInfo(person));
    return;
  }
  for (const type of ['kgem', 'kpoint', 'hpoint'] as const) {
    const amount = person[`${type}_balance`] - before[`${type}_balance`];
    const { uid, country } = person;
    if (amount) push.frame(uid, 'point_transaction', { type, amount, country, from });
  }
}
