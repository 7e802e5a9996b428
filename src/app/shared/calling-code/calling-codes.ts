import { countryName } from '../../core/texts/country-names';
import { localeOf } from '../../core/texts/locale';
import codes from './calling-codes.json';

/** One row of the picker: a country and what is dialled before its numbers. */
export interface CountryCodeEntry {
  /** "+60" */
  code: string;
  /** "MY" */
  countryCode: string;
  country: string;
}

/** Every country of the numbering plans, named in a language and in the order of the names. */
export function allCallingCodes(language: string): CountryCodeEntry[] {
  const countries = Object.entries(codes).map(([countryCode, code]) => ({
    code,
    countryCode,
    country: countryName(countryCode, language),
  }));
  const { compare } = new Intl.Collator(localeOf(language));
  return countries.sort((a, b) => compare(a.country, b.country));
}

/** The calling code of a country, if the numbering plans know it. */
export function callingCodeOf(countryCode: string): string | undefined {
  return (codes as Record<string, string>)[countryCode];
}

/** Whether a row shows what is looked for: in its name, its calling code or its two letters. */
export function matches({ country, code, countryCode }: CountryCodeEntry, keyword: string): boolean {
  return (country + code + countryCode).toLowerCase().includes(keyword.trim().toLowerCase());
}
