import { Signal, computed, inject } from '@angular/core';
import { inLanguage } from '../core/texts/by-language';
import { Languages } from '../core/texts/languages';
import { Guest } from '../core/user/guest';

/** The country's contract with its singers, as a formatted text. */
export function countryContract(): Signal<string> {
  const country = inject(Guest).country;
  const languages = inject(Languages);
  return computed(() => inLanguage(country().s2e_contract, languages.current()));
}
