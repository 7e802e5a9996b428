import { Country } from '../../core/records/settings';
import { namedCountries } from '../../shared/outlet/named-countries';
import { likelyCountry } from './countries';

const country = (key: string, country_code: string, more: Partial<Country> = {}) =>
  ({ key, country_code, name: `${key} of the backend`, status: 1, ...more }) as Country;

describe('countries', () => {
  it('are named in the guest’s language, test countries as they are', () => {
    const list = [country('malaysia', 'MY'), country('hongkong', 'HK'), country('trial', 'SG', { test: 1 })];
    const names = (...args: Parameters<typeof namedCountries>) =>
      namedCountries(...args).map(({ name }) => name);
    expect(names(list, 'Cantonese', 'international')).toEqual(['馬來西亞', '香港', 'trial of the backend']);
    expect(names(list, 'English', 'china')).toEqual([
      'Malaysia',
      'Hong Kong & Macao',
      'trial of the backend',
    ]);
    const odd = ['XX', 'BRN', 'GB-ENG', '', undefined].map((code) => country('nowhere', code as string));
    expect(new Set(names(odd, 'English', 'international'))).toEqual(new Set(['nowhere of the backend']));
  });

  it('the last one is likely, else that of the phone number', () => {
    const list = [
      country('malaysia', 'MY', { phone_code: '+60' }),
      country('japan', 'JP', { phone_code: '+81' }),
    ];
    expect(likelyCountry(list, 'japan', '+60')?.key).toBe('japan');
    expect(likelyCountry(list, 'closed', '+60')?.key).toBe('malaysia');
    expect(likelyCountry(list, 'closed', undefined)).toBeUndefined();
  });
});
