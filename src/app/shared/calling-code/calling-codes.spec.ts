/*
 * Holds the bundled list against libphonenumber-js, country by country; both sides are sorted
 * because their own orders differ.
 */
import { getCountries, getCountryCallingCode } from 'libphonenumber-js';
import { allCallingCodes } from './calling-codes';

it('knows the calling codes that numbers are read with', () => {
  const known = allCallingCodes('English').map(({ countryCode, code }) => `${countryCode} ${code}`);
  const read = getCountries().map((country) => `${country} +${getCountryCallingCode(country)}`);
  expect(known.sort()).toEqual(read.sort());
});
