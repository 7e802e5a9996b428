/*
 * Builds the choices of countries for a ranking as a signal that follows the store and the
 * language. It calls inject(), so it must itself be called in an injection context, such as a
 * field initializer.
 */
import { Signal, computed, inject } from '@angular/core';
import { Edition } from '../../../core/edition';
import { isOn } from '../../../core/is-on';
import { Country } from '../../../core/records/settings';
import { countryName } from '../../../core/texts/country-names';
import { Languages } from '../../../core/texts/languages';
import { Choice } from '../../../ui/segment';

/** The countries that have a ranking of their own: internationally all that are open, in China those with outlets. */
export function rankedCountries(): Signal<Choice[]> {
  const edition = inject(Edition);
  const languages = inject(Languages);
  const outlets = edition.store.franchisesInfo.signal;
  const countries = edition.store.countriesInfo.signal;

  const label = (key: string, code?: string) => {
    const name = countryName(code, languages.current()).replace('台灣', '臺灣');
    // Without a known name the key stands in, with a capital: 'japan' becomes 'Japan'.
    return name || key.charAt(0).toUpperCase() + key.slice(1);
  };
  // Undefined for a key that the country list doesn't have, or while that list is empty.
  const codeOf = (key: string) => countries().find((country) => country.key === key)?.country_code;
  const isOpen = ({ status, test }: Country) => isOn(status) && !isOn(test);

  return computed(() => {
    if (edition.is('international'))
      return countries()
        .filter(isOpen)
        .map(({ key, country_code }) => ({ value: key, label: label(key, country_code) }));
    const keys = outlets()
      .filter(({ karvio, test, status }) => isOn(karvio) && !isOn(test) && isOn(status))
      .flatMap(({ country }) => country ?? []);
    // Several outlets can share a country: japan, china, japan gives two choices, in the order of
    // first appearance.
    return [...new Set(keys)].map((key) => ({ value: key, label: label(key, codeOf(key)) }));
  });
}
