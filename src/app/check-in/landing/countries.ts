import { Country } from '../../core/records/settings';

/** Where the guest is without a position: in the country of the last visit, or of the phone number. */
export function likelyCountry(
  countries: Country[],
  last: string,
  phoneCountry: string | undefined,
): Country | undefined {
  return (
    countries.find(({ key }) => key === last) ??
    countries.find(({ phone_code }) => phone_code && phone_code === phoneCountry)
  );
}
