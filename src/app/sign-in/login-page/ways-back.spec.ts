/*
 * Checks waysBack against a table of account counts, with and without the device guest; each row's
 * last column gives the number of accounts, then guest, then more.
 */
import { SavedAccount } from '../../core/account/saved-accounts';
import { waysBack } from './ways-back';

const cases = [
  { saved: 0, guest: true, shows: [0, true, false] },
  { saved: 1, guest: true, shows: [1, true, false] },
  { saved: 2, guest: false, shows: [2, false, false] },
  { saved: 2, guest: true, shows: [2, false, true] },
  { saved: 3, guest: false, shows: [2, false, true] },
];

for (const { saved, guest, shows } of cases) {
  it(`${saved} saved accounts ${guest ? 'and the device guest' : 'alone'}`, () => {
    // Array(n) has a length but no elements, which is enough because the function reads just
    // length and slice.
    const ways = waysBack(Array<SavedAccount>(saved), guest);
    expect([ways.accounts.length, ways.guest, ways.more]).toEqual(shows);
  });
}
