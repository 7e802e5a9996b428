import type { Picture } from '../../files/pictures.ts';

export type Edition = 'international' | 'china';

export interface Country {
  /** The English name in small letters without blanks; the app stores it as the current country. */
  key: string;
  name: string;
  country_code: string;
  phone_code: string;
  default_language: string;
  icon: string;
  status: 0 | 1;
  test: 0 | 1;
}

const table = [
  ['Malaysia', 'MY', '+60', 'English'],
  ['Singapore', 'SG', '+65', 'English'],
  ['Hong Kong', 'HK', '+852', 'Cantonese'],
  ['Thailand', 'TH', '+66', 'Thailand'],
  ['Vietnam', 'VN', '+84', 'Vietnamese'],
  ['Japan', 'JP', '+81', 'Japanese'],
  ['China', 'CN', '+86', 'Chinese'],
  ['Rehearsal', 'XR', '+999', 'English'],
] as const;

export function createCountries(picture: Picture): Country[] {
  return table.map(([name, country_code, phone_code, default_language]) => ({
    key: name.toLowerCase().replaceAll(' ', ''),
    name,
    country_code,
    phone_code,
    default_language,
    icon: picture('country', country_code),
    status: 1,
    test: name === 'Rehearsal' ? 1 : 0,
  }));
}

/** The mainland is served by the China edition, Hong Kong by both. */
export function isServed(country: string, edition: Edition): boolean {
  return edition === 'china' ? ['china', 'hongkong', 'rehearsal'].includes(country) : country !== 'china';
}
