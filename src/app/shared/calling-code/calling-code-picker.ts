/*
 * Shows countries with their calling codes in one or two blocks, narrowed by a search field, and
 * closes with the code of the row that is pressed. The rows are named and sorted for the current
 * language, then filtered by `keyword`, then split by `blocks`. If the opener passes `codes`,
 * these alone decide what is offered; otherwise the likely countries come ahead of the rest.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { injectClose } from '../../core/overlays/sheets';
import { Languages } from '../../core/texts/languages';
import { PageHeader } from '../../ui/page-header';
import { SearchField } from '../../ui/search-field';
import { CountryCodeEntry, allCallingCodes, matches } from './calling-codes';

/** Every country with its calling code, the likely ones first. Closes with the code that was picked. */
@Component({
  selector: 'app-calling-code-picker',
  imports: [IonContent, PageHeader, SearchField, TranslatePipe],
  template: `
    <ui-page-header [heading]="'login2.Choose your country' | translate" (back)="close()" />
    <div class="search">
      <ui-search-field [placeholder]="'login2.Search' | translate" [(value)]="keyword" />
    </div>
    <ion-content>
      @for (block of blocks(); track $index) {
        <ul>
          @for (row of block; track row.countryCode) {
            <li>
              <button type="button" (click)="close(row.code)">
                <span class="badge">{{ row.countryCode }}</span>
                <span class="name">{{ row.country }}</span>
                <span class="figures second">{{ row.code }}</span>
              </button>
            </li>
          }
        </ul>
      }
      @if (!blocks().flat().length) {
        <p class="second">{{ 'login2.No country found' | translate }}</p>
      }
    </ion-content>
  `,
  styles: `
    .search {
      padding: 4px var(--side) 12px;
    }
    ul {
      padding: 0 var(--side);
    }
    ul:not(:empty) + ul:not(:empty) {
      margin-top: 8px;
      padding-top: 8px;
      border-top: 1px solid var(--line);
    }
    /* Two hundred rows: those off the screen cost nothing. */
    li {
      content-visibility: auto;
      contain-intrinsic-height: 60px;
    }
    button {
      display: flex;
      align-items: center;
      gap: 14px;
      width: 100%;
      min-height: var(--row);
      text-align: start;
    }
    p {
      padding: 24px var(--side);
      text-align: center;
    }
    .badge {
      display: grid;
      place-items: center;
      flex: none;
      width: 40px;
      height: 40px;
      border-radius: 50%;
      background: var(--raised);
      font-size: 0.8125rem;
      font-weight: 700;
      color: var(--text-2);
    }
    .name {
      flex: 1;
    }
  `,
})
export class CallingCodePicker {
  private readonly edition = inject(Edition);
  private readonly languages = inject(Languages);
  private readonly settings = this.edition.store.appSettings.signal;
  private readonly countries = this.edition.store.countriesInfo.signal;

  /** Offers only these, in this order. */
  readonly codes = input<readonly string[]>();
  /**
   * The back button closes without a code, a row with its own; whoever opened the picker has to
   * expect both.
   */
  readonly close = injectClose<string>();
  protected readonly keyword = signal('');
  /**
   * Kept apart from the filtering, so that a keystroke goes through the finished list and does not
   * name and sort every country again.
   */
  private readonly rows = computed(() => allCallingCodes(this.languages.current()));

  /** The China edition puts the countries of its outlets first, the other those that its settings name. */
  private readonly likely = computed(() =>
    this.edition.is('china')
      ? this.countries().map(({ country_code }) => country_code)
      : (this.settings().countryPriority ?? []),
  );

  /**
   * The template draws a list for each block and a line between two that both have rows. When all
   * blocks are empty it says that no country was found.
   */
  protected readonly blocks = computed(() => {
    // An empty keyword matches every row. "60" finds Malaysia with +60 but also the Maldives with
    // +960, since any part of the text will do.
    const found = this.rows().filter((row) => matches(row, this.keyword()));
    const codes = this.codes();
    // Goes through the codes in the order given, not through the names. Countries that share a
    // code all appear: "+1" brings both the United States and Canada. An empty list still counts
    // as given and offers nothing.
    if (codes) return [codes.flatMap((code) => found.filter((row) => row.code === code))];
    const isLikely = ({ countryCode }: CountryCodeEntry) => this.likely().includes(countryCode);
    // Each row found lands in exactly one of the two blocks, and both keep the order of the names;
    // the order within `likely` has no effect.
    return [found.filter(isLikely), found.filter((row) => !isLikely(row))];
  });
}
