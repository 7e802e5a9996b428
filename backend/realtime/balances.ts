import type { Backend } from '../backend.ts';
import type { Person } from '../world/people/people.ts';
import { userInfo } from '../world/people/records.ts';

/** Tells a user's phones of a changed record: the international ones get it whole, the China ones what was added. */
export function tellBalances(backend: Backend, person: Person, before: Person, from: string): void {
  const { push } = backend;
  if (person.edition === 'international') {
    // The receipt of a top-up brings the new balance; the app would count its points twice.
    if (from === 'topup') return;
    push.event(person.uid, 'upsertuser', userInfo(person, backend));
    return;
  }
  for (const type of ['kgem', 'kpoint', 'hpoint'] as const) {
    const amount = person[`${type}_balance`] - before[`${type}_balance`];
    const { uid, country } = person;
    if (amount) push.frame(uid, 'point_transaction', { type, amount, country, from });
  }
}
