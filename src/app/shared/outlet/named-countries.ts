import { EditionName } from '../../core/edition';
import { Country } from '../../core/records/settings';
import { countryName } from '../../core/texts/country-names';

/** The countries with their names in the guest's language; a test country keeps its own. */
export function namedCountries(countries: Country[], language: string, edition: EditionName): Country[] {
  return countries.map((country) => {
    if (country.test) return country;
    const name = countryName(country.country_code, language) || country.name;
    // In the China edition the outlets of Macau belong to Hong Kong.
    const both = edition === 'china' && country.key === 'hongkong';
    return { ...country, name: both ? `${name} & ${countryName('MO', language)}` : name };
  });
}
