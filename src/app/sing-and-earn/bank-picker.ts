/*
 * Lists the banks of the guest's country under a search field and closes with the entry that is
 * tapped, or with no value from the head. Typing sets the keyword, and the list is then worked out
 * anew by wantedBanks(), which filters and sorts. BankField opens this sheet and passes the choice
 * on.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { injectClose } from '../core/overlays/sheets';
import { BankListEntry } from '../core/records/settings';
import { Guest } from '../core/user/guest';
import { SearchField } from '../ui/search-field';
import { SheetHead } from '../ui/sheet-head';
import { wantedBanks } from './banks';

/** The banks of the country; closes with the chosen one. */
@Component({
  selector: 'app-bank-picker',
  imports: [SearchField, SheetHead, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="'apply-form.bank_name' | translate" (closed)="close()" />
      <ui-search-field [(value)]="keyword" [placeholder]="'chat.Search' | translate" />
      <div>
        @for (bank of banks(); track bank.name_en) {
          <button type="button" (click)="close(bank)">
            <strong>{{ bank.name_en }}</strong>
            @if (bank.name_cn && bank.name_cn !== bank.name_en) {
              <span class="second small-text">{{ bank.name_cn }}</span>
            }
          </button>
        }
      </div>
    </div>
  `,
  styles: `
    /* Stays where it is while the guest types. */
    .sheet {
      min-height: 70vh;
    }
    .sheet > div > button {
      display: grid;
      align-content: center;
      width: 100%;
      min-height: 60px;
      border-bottom: 1px solid var(--line);
      text-align: start;
    }
  `,
})
export class BankPicker {
  /**
   * The signal is kept, not its value, so the list follows a change of country.
   */
  private readonly country = inject(Guest).country;
  readonly close = injectClose<BankListEntry>();
  protected readonly keyword = signal('');
  /**
   * Every name holds an empty keyword, so the whole list shows at first. An undefined list counts
   * as empty. Sorting happens on the new array that filter() returns, so the stored list keeps its
   * order.
   */
  protected readonly banks = computed(() => wantedBanks(this.country().bankList2, this.keyword()));
}
