/*
 * Lists the outlets of one country under a heading that folds, and hands one of them back through
 * `close`. The rows come from the franchises in `ChinaDataService`, and the row whose id equals
 * that of `karvio` is marked. As ids are compared, not objects, the mark also holds when the list
 * has been loaded anew since the choice.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmark, chevronDown } from 'ionicons/icons';
import { injectClose } from '../../core/overlays/sheets';
import { Franchise } from '../../core/records/settings';
import { ChinaDataService } from '../../core/session/china-data.service';
import { SheetHead } from '../../ui/sheet-head';
import { TranslatePipe } from '@ngx-translate/core';

/** The outlets where parties are held. Closes with the one that is tapped, or with the one that was chosen before. */
@Component({
  selector: 'app-countries',
  imports: [IonIcon, TranslatePipe, SheetHead],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="'party.Select Outlet' | translate" (closed)="close(karvio())" />
      <button type="button" class="fold" [attr.aria-expanded]="isOpen()" (click)="isOpen.set(!isOpen())">
        Singapore
        <ion-icon name="chevron-down" aria-hidden="true" />
      </button>
      @if (isOpen()) {
        <div class="rows">
          @for (outlet of outlets(); track outlet.id) {
            <button type="button" [attr.aria-pressed]="outlet.id === karvio()?.id" (click)="close(outlet)">
              {{ outlet.name }}
              @if (outlet.id === karvio()?.id) {
                <ion-icon name="checkmark" aria-hidden="true" />
              }
            </button>
          }
        </div>
      }
    </div>
  `,
  styles: `
    .fold,
    .rows button {
      display: flex;
      align-items: center;
      justify-content: space-between;
      width: 100%;
      min-height: 60px;
      border-bottom: 1px solid var(--line);
      color: var(--text-2);
      text-align: start;
    }
    .fold,
    .rows [aria-pressed='true'] {
      font-weight: 700;
      color: var(--text);
    }
    [aria-expanded='true'] ion-icon {
      rotate: 180deg;
    }
  `,
})
export class ChinaCountriesPage {
  private readonly all = inject(ChinaDataService).franchisesInfo.signal;
  /**
   * The sheet's head closes with `karvio()`, so whoever opened the sheet gets the former choice
   * back, or undefined if there was none.
   */
  readonly close = injectClose<Franchise | undefined>();

  /** The outlet that is chosen already. */
  readonly karvio = input<Franchise>();
  /**
   * Starts unfolded. Folding takes the rows out of the page but leaves the choice as it is.
   */
  protected readonly isOpen = signal(true);
  /**
   * The match is exact and in lower case, so "malaysia" and "Singapore" are both left out. The
   * heading in the template is a fixed word and has to agree with this filter.
   */
  protected readonly outlets = computed(() => this.all().filter(({ country }) => country === 'singapore'));

  constructor() {
    addIcons({ checkmark, chevronDown });
  }
}
