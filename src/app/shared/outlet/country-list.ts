/*
 * Lists countries in a sheet and narrows them while the guest types. The search field writes
 * keyword, found is computed from it and the given countries, and a tap closes the sheet with the
 * whole record. Closing by the head gives no country, so the opener must expect that. A row shows
 * the flag, or the country code where flags are off or the record has no icon.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { injectClose } from '../../core/overlays/sheets';
import { Country } from '../../core/records/settings';
import { Placeholder } from '../../ui/placeholder';
import { SearchField } from '../../ui/search-field';
import { SheetHead } from '../../ui/sheet-head';

/** The countries to choose from. Closes with the one chosen. What is typed keeps those whose name has it. */
@Component({
  selector: 'app-country-list',
  imports: [IonContent, Placeholder, SearchField, SheetHead, TranslatePipe],
  template: `
    <div class="head">
      <ui-sheet-head [heading]="'login2.Choose your country' | translate" (closed)="close()" />
      <ui-search-field [placeholder]="'login2.Search' | translate" [(value)]="keyword" />
    </div>
    <ion-content>
      @for (country of found(); track country.key) {
        <button type="button" (click)="close(country)" [attr.aria-current]="country.key === current()">
          @if (showsFlags && country.icon) {
            <img [src]="country.icon" alt="" loading="lazy" />
          } @else {
            <span class="code">{{ country.country_code }}</span>
          }
          {{ country.name }}
        </button>
      } @empty {
        <ui-placeholder state="there" nothing="landing.No country found" />
      }
    </ion-content>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      height: 100%;
    }
    .head {
      display: grid;
      gap: 14px;
      padding: 20px var(--side) 12px;
    }
    ion-content {
      --background: none;
      --padding-bottom: calc(20px + var(--ion-safe-area-bottom));
    }
    button {
      display: flex;
      align-items: center;
      gap: 14px;
      width: 100%;
      min-height: var(--row);
      padding: 8px var(--side);
      font-weight: 600;
      text-align: start;
    }
    button:active,
    button[aria-current='true'] {
      background: var(--raised);
    }
    img,
    .code {
      flex: none;
      width: 36px;
      height: 36px;
      border-radius: 50%;
      object-fit: cover;
      background: var(--line);
    }
    .code {
      display: grid;
      place-items: center;
      font-size: 0.8125rem;
    }
  `,
})
export class CountryList {
  readonly close = injectClose<Country>();
  /**
   * Shown in the order given; keys must differ, since rows are tracked by them.
   */
  readonly countries = input.required<Country[]>();
  /**
   * The key of the country chosen so far. Its row gets aria-current, which also gives it the
   * raised background; with the empty default no row with a real key is marked.
   */
  readonly current = input('');

  /** The China edition knows a country by its code. */
  protected readonly showsFlags = !inject(Edition).is('china');

  protected readonly keyword = signal('');
  /**
   * Computed again when the typed text or the list changes; the input list itself is not altered.
   */
  protected readonly found = computed(() => {
    // Trimmed, so a space typed by a phone's keyboard after a word does no harm: 'Ger ' becomes
    // 'ger' and finds Germany. Blank text becomes empty, which each name contains, so all
    // countries show.
    const keyword = this.keyword().trim().toLowerCase();
    // Matches anywhere in the name, not just at its start, but accents count: 'osterreich' does
    // not find 'Österreich'.
    return this.countries().filter(({ name }) => name.toLowerCase().includes(keyword));
  });
}
