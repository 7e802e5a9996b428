import { Injectable, inject } from '@angular/core';
import {
  MissingTranslationHandler,
  MissingTranslationHandlerParams,
  TranslateLoader,
  TranslationObject,
} from '@ngx-translate/core';
import {
  EMPTY,
  Observable,
  Subject,
  catchError,
  concat,
  defer,
  ignoreElements,
  map,
  race,
  retry,
  take,
  tap,
  timer,
} from 'rxjs';
import { Backend } from '../http/backend';
import { wholeWords } from './thai-words';

const againMs = 3_000;
/** By then the first screen is up. */
const pauseMs = 2_000;

/** "20 K GEM" stays on one line. */
const keepSums = (_key: string, text: unknown) =>
  typeof text === 'string'
    ? text.replace(/(^|[\d}]) (?=K GEM|{{kgem)/g, '$1\u00a0').replaceAll('K GEM', 'K\u00a0GEM')
    : text;

/**
 * Reads the table of one language, keyed `<page>.<English text>`. The texts of the first screens come by themselves,
 * where the build has set them apart. All come later, or as soon as another one is missing.
 */
@Injectable({ providedIn: 'root' })
export class TableLoader implements TranslateLoader {
  private readonly backend = inject(Backend);
  private readonly whole = new Set<string>();
  private readonly missing = new Subject<void>();

  getTranslation(language: string): Observable<TranslationObject> {
    // As a text: the app's own table needs none of the care that an answer gets.
    const read = (file: string) =>
      this.backend.respond<string>('GET', `assets/i18n/${file}.json`, null, { text: true }).pipe(
        map(({ body }) => (language === 'Thailand' ? wholeWords(body!) : body!)),
        map((table) => JSON.parse(table, keepSums) as TranslationObject),
      );
    const pause = race(timer(pauseMs), this.missing).pipe(take(1), ignoreElements());
    return concat(
      concat(
        defer(() => read(`first/${language}`)),
        pause,
      ).pipe(catchError(() => EMPTY)),
      defer(() => read(language)).pipe(
        retry({ delay: againMs }),
        tap(() => this.whole.add(language)),
      ),
    );
  }

  /** Whether a text that is not there may still come. Asking for one brings the rest at once. */
  mayCome(language: string | null): boolean {
    if (language && this.whole.has(language)) return false;
    this.missing.next();
    return true;
  }
}

/**
 * A text that is on its way leaves its place empty; any other is shown as it is. Of a key that was made with an outside
 * word, that is the word.
 */
@Injectable({ providedIn: 'root' })
export class MissingText implements MissingTranslationHandler {
  private readonly tables = inject(TableLoader);

  handle({ key, translateService }: MissingTranslationHandlerParams): string {
    const [, page, word] = /^([\w-]+)\.(\S.*)/s.exec(key) ?? [];
    if (!page) return key;
    if (this.tables.mayCome(translateService.getCurrentLang())) return '';
    const isPage = typeof translateService.instant(page) === 'object';
    return isPage ? word : key;
  }
}
