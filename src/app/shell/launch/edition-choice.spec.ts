/*
 * Plays through the table of choices, backend answers and countries, and checks which edition
 * `settle` decides on. Requests are answered by hand through the testing backend, in the order in
 * which the code sends them. Each case then compares the result with the running edition and looks
 * at what is left in storage.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { apiBaseUrl, realtimeBaseUrl } from '../../../environments/environment';
import { DataService } from '../../core/session/data.service';
import { EditionChoice } from './edition-choice';

const open = { checker: 1 };
const closed = { checker: 0 };

describe('the edition', () => {
  // `kept` is the region that remains stored. It is missing where the backend closes the choice,
  // since the stored region is then forgotten. The two rows with 503 and no `ip` differ by the
  // session alone: with one, an undecided answer leaves the guest in the China edition; without
  // one, it counts as closed.
  const cases = [
    { chosen: null, reply: open, runs: 'international' },
    { chosen: '国际版', reply: closed, runs: 'international' },
    { chosen: '中国版', reply: open, runs: 'china', kept: '中国版' },
    { chosen: '中国版', reply: closed, runs: 'international' },
    { chosen: '中国版', reply: 503, runs: 'international' },
    { chosen: '中国版', reply: 503, signedIn: true, runs: 'china', kept: '中国版' },
    { chosen: '中国版', reply: closed, signedIn: true, runs: 'international' },
    { chosen: 'other', reply: open, ip: 'CN', runs: 'china', kept: '中国版' },
    { chosen: 'other', reply: open, ip: 'MY', runs: 'international', kept: 'other' },
    { chosen: 'other', reply: open, ip: undefined, runs: 'international', kept: 'other' },
  ];

  for (const { chosen, reply, signedIn, ip, runs, kept = null } of cases) {
    const when = `${chosen} is chosen${signedIn ? ' with a session' : ''}, and the answer is ${JSON.stringify(reply)}`;
    it(`${runs} runs when ${when}${ip ? ` from ${ip}` : ''}`, async () => {
      TestBed.configureTestingModule({
        providers: [
          provideHttpClient(),
          provideHttpClientTesting(),
          { provide: NavController, useValue: {} },
        ],
      });
      // Stored in advance so that the international outcome has something to clear.
      localStorage.setItem('k_country', 'china');
      if (chosen) localStorage.setItem('currentRegion', chosen);
      if (signedIn) for (const key of ['ACCESS', 'REFRESH']) localStorage.setItem(`${key}_TOKEN_KEY`, 'x');
      const http = TestBed.inject(HttpTestingController);
      const settled = TestBed.inject(EditionChoice).settle();

      // Sent whatever was chosen, even where the answer does not matter.
      const request = http.expectOne(`${apiBaseUrl}/setting/versionChecker`);
      if (typeof reply === 'number') request.flush({}, { status: reply, statusText: 'x' });
      else request.flush(reply);
      // The country is asked for only after the first reply has been worked through, so pending
      // promises get their turn here.
      await new Promise((resolve) => setTimeout(resolve));
      // Uses `match`, which accepts no request at all, because only the rows with the region
      // `other` get as far as this lookup. Without an `ip` it fails, and an unknown country runs
      // the international edition.
      http.match(`${realtimeBaseUrl}/api/getIP`).forEach((lookup) => {
        if (ip) lookup.flush({ country: ip });
        else lookup.error(new ProgressEvent('error'));
      });
      const { isInternational } = TestBed.inject(DataService);
      // `settle` tells whether the running edition is the right one, not which one that is.
      expect(await settled).toBe(isInternational === (runs === 'international'));
      expect(localStorage.getItem('k_country')).toBe(runs === 'china' ? 'china' : null);
      expect(localStorage.getItem('currentRegion')).toBe(chosen === '国际版' ? null : kept);
    });
  }
});
