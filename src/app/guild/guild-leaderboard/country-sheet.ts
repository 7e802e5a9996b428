/*
 * Lets the user pick a country from a searchable list in a sheet. The countries come from the
 * session store and are narrowed to those that are open and match the typed keyword. A click on
 * one closes the sheet with its code, while the cross in the head closes it without any, so
 * whoever opens the sheet must expect no result.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { injectClose } from '../../core/overlays/sheets';
import { soundRecords } from '../../core/records/sound-records';
import { ChinaDataService } from '../../core/session/china-data.service';
import { Country } from '../../core/records/settings';
import { SearchField } from '../../ui/search-field';
import { SheetHead } from '../../ui/sheet-head';

/** The countries that are open to all. Closes with the code of one. */
@Component({
  selector: 'app-country-sheet',
  imports: [IonContent, SearchField, SheetHead, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="'login2.Choose your country' | translate" (closed)="close()" />
      <ui-search-field [placeholder]="'login2.Search' | translate" [(value)]="keyword" />
    </div>
    <ion-content>
      <div class="column">
        <div>
          @for (country of found(); track country.key) {
            <button type="button" (click)="close(country.country_code)">
              <img [src]="country.icon" alt="" />{{ country.name }}
            </button>
          }
        </div>
      </div>
    </ion-content>
  `,
  styles: `
    .sheet {
      padding-bottom: 8px;
    }
    button {
      display: flex;
      align-items: center;
      gap: 14px;
      width: 100%;
      min-height: var(--row);
      border-bottom: 1px solid var(--line);
      font-weight: 600;
    }
    img {
      width: 32px;
    }
  `,
})
export class CountrySheet {
  readonly close = injectClose<string>();
  private readonly countries = inject(ChinaDataService).countriesInfo.signal;
  protected readonly keyword = signal('');
  /**
   * Runs again when the keyword or the countries change. The keyword is trimmed and both sides are
   * lowered, so " MAL " finds Malaysia, and a match may be anywhere in the name.
   */
  protected readonly found = computed(() => {
    const keyword = this.keyword().trim().toLowerCase();
    // The flags are compared strictly: a record passes with the numbers 0 and 1, not with the text
    // "0" or with a flag missing. The default for the name keeps a record without one from
    // throwing.
    return soundRecords<Country>(this.countries(), 'key').filter(
      ({ test, status, name = '' }) => test === 0 && status === 1 && name.toLowerCase().includes(keyword),
    );
  });
}
