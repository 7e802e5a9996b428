/*
 * Checks which outlets the two contact lists keep, in what order, and which links come with them.
 * The cases build small outlets from a common base and compare the joined names.
 */
import { Franchise } from '../../core/records/settings';
import { chinaContacts, contacts } from './contacts';

/**
 * The changes are spread last, so private: undefined really replaces the 0 and tests an outlet
 * whose flag is missing.
 */
const outlet = (changes: Partial<Franchise>) =>
  ({ key: 'a', name: 'A', country: 'malaysia', private: 0, fulladdress: '', ...changes }) as Franchise;
const namesOf = (all: { outlet: Franchise }[]) => all.map(({ outlet: { name } }) => name).join();

it('lists the open outlets of the country, with what they have', () => {
  const all = [
    outlet({ name: 'A', fulladdress: 'Block A_bFloor 2', phone: '60 1', google: 'https://map' }),
    outlet({ name: 'B', test: 1 }),
    outlet({ name: 'C', private: 1 }),
    outlet({ name: 'D', private: undefined }),
    outlet({ name: 'E', country: 'singapore' }),
  ];
  const shown = contacts(all, 'Malaysia');
  // C is private, D has no flag and E is abroad; B leads because its test flag of 1 sorts before
  // none.
  expect(namesOf(shown)).toBe('B,A');
  expect(shown[0].links).toEqual([]);
  expect(shown[1].address).toBe('Block A\nFloor 2');
  expect(shown[1].links.map(({ label }) => label)).toEqual(['WhatsApp', 'Map']);
  expect(shown[1].links[0].url).toMatch(/\/60%201\?text=$/);
});

it('puts the headquarters first in the China edition', () => {
  const all = [
    outlet({ name: 'A', country: 'china' }),
    outlet({ name: 'HQ', key: 'karviohqmalaysia' }),
    outlet({ name: 'B', country: 'hongkong' }),
  ];
  expect(namesOf(chinaContacts(all))).toBe('HQ,A');
  // Links without a url are kept here.
  expect(chinaContacts(all)[0].links).toHaveLength(3);
});
