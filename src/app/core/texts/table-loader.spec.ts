import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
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
  it('of the first screens come first, and no key is ever shown', async () => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService({
          loader: provideTranslateLoader(TableLoader),
          missingTranslationHandler: provideMissingTranslationHandler(MissingText),
          lang: 'Chinese',
        }),
      ],
    });
    const http = TestBed.inject(HttpTestingController);
    TestBed.inject(TranslateService);
    const answer = async (file: string, table: object) =>
      (await vi.waitFor(() => http.expectOne(`assets/i18n/${file}.json`))).flush(table);
    const [home, gift, message] = TestBed.runInInjectionContext(() =>
      ['home.Back', 'gift.Send', 'No. 5 is taken.'].map((key) => translate(key)),
    );

    await answer('first/Chinese', { home: { Back: '返回' } });
    await vi.waitFor(() => expect([home(), gift(), message()]).toEqual(['返回', '', 'No. 5 is taken.']));
    await answer('Chinese', { home: { Back: '返回' }, gift: { Send: '赠送' } });
    await vi.waitFor(() => expect([home(), gift()]).toEqual(['返回', '赠送']));
  });
});
