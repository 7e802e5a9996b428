import { Component, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { injectClose } from '../../core/overlays/sheets';
import { CalmTap } from '../../ui/calm-tap';
import { SheetHead } from '../../ui/sheet-head';

export interface SummaryRow {
  /** As a translation key, with what stands in it. */
  label: string;
  values?: object;
  /** What follows the label. */
  note?: string;
  value: string;
  look?: 'less' | 'more' | 'total';
  /** A rule follows. */
  ends?: boolean;
}

/** What a deed with money comes to, before it is done. Closes with true. */
@Component({
  selector: 'app-summary-sheet',
  imports: [CalmTap, SheetHead, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="'singearn.Checkout' | translate" (closed)="close()">
        @if (heading(); as heading) {
          <p class="second">{{ heading | translate }}</p>
        }
      </ui-sheet-head>
      <dl class="pairs">
        @for (row of rows()(); track $index) {
          <div [class]="row.look" [class.ends]="row.ends">
            <dt>{{ row.label | translate: row.values }}{{ row.note }}</dt>
            <dd class="figures">{{ row.value }}</dd>
          </div>
        }
      </dl>
      <button type="button" class="spot" [attr.aria-busy]="isBusy()" (calmTap)="confirm()">
        {{ 'singearn.Confirm' | translate }}
      </button>
    </div>
  `,
  styles: `
    .less dd {
      color: var(--accent);
    }
    .more dd {
      color: var(--done);
    }
    .total :is(dt, dd) {
      font-weight: 700;
      color: var(--text);
    }
    .ends {
      padding-bottom: 12px;
      border-bottom: 1px dashed var(--line);
    }
  `,
})
export class SummarySheet {
  readonly close = injectClose<true>();

  readonly heading = input<string>();
  /** Read again whenever a balance changes. */
  readonly rows = input<() => SummaryRow[]>(() => []);
  /** Does the deed while the sheet is still there, and tells whether it closes. */
  readonly act = input<() => Promise<boolean>>(async () => true);
  protected readonly isBusy = signal(false);

  protected async confirm(): Promise<void> {
    if (this.isBusy()) return;
    this.isBusy.set(true);
    try {
      // Busy until it is gone: a tap on a closing sheet would do the deed again.
      if (await this.act()()) await this.close(true);
    } finally {
      this.isBusy.set(false);
    }
  }
}
