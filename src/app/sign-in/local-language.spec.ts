/*
 * Checks which calling code a sign-in page arrives at, and which language is stored by then, once
 * the guest's country is known. Each row opens the page's CallingCode in one edition, hands in the
 * country the way that edition learns it, and waits for both results. The last test picks a code
 * by hand first and expects the later answer to leave it alone.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { appProviders } from '../../testing/app-providers';
import { runAs } from '../../testing/run-as';
import { settled } from '../../testing/settled';
import { realtimeBaseUrl } from '../../environments/environment';
import { Country } from '../core/records/settings';
import { ChinaDataService } from '../core/session/china-data.service';
import { DataService } from '../core/session/data.service';
import { CallingCode } from '../shared/calling-code/calling-code';
import { localCallingCode } from './local-language';

describe('the calling code of a sign-in page', () => {
  const countries = [
    { key: 'hongkong', country_code: 'HK', default_language: 'Cantonese' },
    { key: 'thailand', country_code: 'TH', default_language: 'Thailand' },
  ] as Country[];

  /** A guest with Vietnamese stored opens the page; the answer about their country comes later. */
  function open(edition: 'international' | 'china') {
    // The rows that expect Vietnamese at the end show that the stored language was left as it was.
    localStorage.setItem('language', 'Vietnamese');
    TestBed.configureTestingModule({
      providers: [appProviders, localCallingCode],
    });
    const china = TestBed.inject(ChinaDataService);
    runAs(edition);
    // Without countries the effect in LocalCallingCode returns early and suggests nothing. France
    // is left out of the list on purpose of the rows below: it has a calling code but no default
    // language here.
    (edition === 'china' ? china : TestBed.inject(DataService)).updateCountries(countries);
    const callingCode = TestBed.inject(CallingCode);
    // In the international edition the request must be pending by now, or expectOne throws.
    const found = (country: string) =>
      edition === 'china'
        ? china.updateIpDetails({ country })
        : TestBed.inject(HttpTestingController).expectOne(`${realtimeBaseUrl}/api/getIP`).flush({ country });
    return { callingCode, found };
  }

  // France shows the difference between the editions: with no entry in the list, the international
  // one falls back to English and the China one suggests nothing. A country of "??" ends at +60 or
  // +86, depending on the edition.
  const cases = [
    { edition: 'international', country: 'TH', code: '+66', language: 'Thailand' },
    { edition: 'international', country: 'FR', code: '+33', language: 'English' },
    { edition: 'international', country: '??', code: '+60', language: 'English' },
    { edition: 'china', country: 'HK', code: '+852', language: 'Cantonese' },
    { edition: 'china', country: 'FR', code: '+33', language: 'Vietnamese' },
    { edition: 'china', country: '??', code: '+86', language: 'Vietnamese' },
  ] as const;
  for (const { edition, country, code, language } of cases) {
    it(`${edition}: ${code} and ${language} for a guest in ${country}`, async () => {
      const { callingCode, found } = open(edition);
      found(country);
      await vi.waitFor(() => {
        // The tick runs pending effects, and the language is suggested in one.
        TestBed.tick();
        expect([callingCode.code(), localStorage.getItem('language')]).toEqual([code, language]);
      });
    });
  }

  it('stays as picked when the country is found out later', async () => {
    const { callingCode, found } = open('international');
    // The pick has to come before the answer. Thailand would give +66, so +65 can only be the
    // pick.
    callingCode.pick('+65');
    found('TH');
    await settled();
    expect(callingCode.code()).toBe('+65');
  });
});
