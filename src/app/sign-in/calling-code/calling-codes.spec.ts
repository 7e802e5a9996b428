/*
 * Checks that the list of calling codes matches libphonenumber-js exactly, country by country and
 * in the same order.
 */
import { getCountries, getCountryCallingCode } from 'libphonenumber-js';
import { allCallingCodes } from './calling-codes';

it('knows the calling codes that numbers are read with', () => {
  const known = allCallingCodes('English').map(({ countryCode, code }) => [countryCode, code]);
  expect(known).toEqual(getCountries().map((country) => [country, `+${getCountryCallingCode(country)}`]));
});
