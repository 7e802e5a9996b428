import { Injectable, inject } from '@angular/core';
import {
  MissingTranslationHandler,
  MissingTranslationHandlerParams,
  TranslateLoader,
  TranslationObject,
} from '@ngx-translate/core';
import { EMPTY, Observable, catchError, concat, defer, retry, tap } from 'rxjs';
import { Backend } from '../http/backend';

const againMs = 3_000;

/**
 * Reads the table of one language, keyed `<page>.<English text>`. The texts of the first screens come by themselves,
 * where the build has set them apart, and then all.
 */
@Injectable({ providedIn: 'root' })
export class TableLoader implements TranslateLoader {
  private readonly backend = inject(Backend);
  private readonly whole = new Set<string>();

  getTranslation(language: string): Observable<TranslationObject> {
    const read = (file: string) => this.backend.get<TranslationObject>(`assets/i18n/${file}.json`);
    return concat(
      defer(() => read(`first/${language}`)).pipe(catchError(() => EMPTY)),
      defer(() => read(language)).pipe(
        retry({ delay: againMs }),
        tap(() => this.whole.add(language)),
      ),
    );
  }

  hasAll(language: string | null): boolean {
    return !!language && this.whole.has(language);
  }
}

/** A text that is on its way leaves its place empty; any other is shown as it is. */
@Injectable({ providedIn: 'root' })
export class MissingText implements MissingTranslationHandler {
  private readonly tables = inject(TableLoader);

  handle({ key, translateService }: MissingTranslationHandlerParams): string {
    const mayCome = /^[\w-]+\.\S/.test(key) && !this.tables.hasAll(translateService.getCurrentLang());
    return mayCome ? '' : key;
  }
}
