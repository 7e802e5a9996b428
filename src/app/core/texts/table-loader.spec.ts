/*
 * Plays the server for `TableLoader` and `MissingText`: it answers the table of the first screens,
 * then the whole one, and reads the same signals after each answer.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import {
  TranslateService,
  provideMissingTranslationHandler,
  provideTranslateLoader,
  provideTranslateService,
  translate,
} from '@ngx-translate/core';
import { MissingText, TableLoader } from './table-loader';

describe('the texts', () => {
  it('of the first screens come first, and leave the place of the others empty until they come', async () => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService({
          loader: provideTranslateLoader(() => inject(TableLoader)),
          missingTranslationHandler: provideMissingTranslationHandler(MissingText),
          lang: 'Chinese',
        }),
      ],
    });
    const http = TestBed.inject(HttpTestingController);
    TestBed.inject(TranslateService);
    // The second request opens only some time after the first answer, so `expectOne` is tried
    // again until it finds its request.
    const answer = async (file: string, table: object) =>
      (await vi.waitFor(() => http.expectOne(`assets/i18n/${file}.json`))).flush(table);
    const [home, gift, message, word, host] = TestBed.runInInjectionContext(() =>
      ['home.Back', 'gift.Send K GEM', 'No. 5 is taken.', 'gift.Half price. Now!', 'pay.example is down'].map(
        (key) => translate(key),
      ),
    );

    await answer('first/Chinese', { home: { Back: '返回' } });
    // "No. 5 is taken." has a space after its point, so no page is read from it and it shows at
    // once. Looking up the missing gift text ends the loader's pause, which brings the request for
    // the whole table.
    await vi.waitFor(() => expect([home(), gift(), message()]).toEqual(['返回', '', 'No. 5 is taken.']));
    await answer('Chinese', { home: { Back: '返回' }, gift: { 'Send K GEM': '赠送 {{count}} K GEM' } });
    // A sum stays whole where a line ends.
    const sum = '赠送 {{count}}\u00a0K\u00a0GEM';
    await vi.waitFor(() => expect([gift(), word()]).toEqual([sum, 'Half price. Now!']));
    // The table has a page `gift` but none named `pay`, so here the entire key is shown, not just
    // what follows the point.
    expect(host()).toBe('pay.example is down');
  });
});
