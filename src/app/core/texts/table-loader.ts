import { Injectable, inject } from '@angular/core';
import { TranslateLoader, TranslationObject } from '@ngx-translate/core';
import { Observable, from } from 'rxjs';
import { Backend } from '../http/backend';

/** Reads the table of one language; the tables are keyed `<page>.<English text>`. */
@Injectable({ providedIn: 'root' })
export class TableLoader implements TranslateLoader {
  private readonly backend = inject(Backend);

  getTranslation(language: string): Observable<TranslationObject> {
    return from(this.backend.get<TranslationObject>(`assets/i18n/${language}.json`));
  }
}
