/*
 * Shows tables as a grid of radio buttons in a sheet and hands back the one that the guest settles
 * on. A tap only writes the table into the `picked` signal; the confirm button then closes the
 * sheet with it. Cancel and the head of the sheet close it without a value and leave the signal as
 * it is.
 */
import { Component, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Dialogs } from '../../core/overlays/dialogs';
import { injectClose } from '../../core/overlays/sheets';
import { SheetHead } from '../../ui/sheet-head';

/** Closes with the table that the guest has confirmed. */
@Component({
  selector: 'app-seat-picker',
  imports: [SheetHead, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="'home2.Please select your seat' | translate" (closed)="close()" />
      <div class="tables" role="radiogroup">
        @for (table of tables(); track table) {
          <button
            type="button"
            role="radio"
            [attr.aria-checked]="table === picked()()"
            (click)="picked().set(table)"
          >
            {{ table }}
          </button>
        }
      </div>
      <div class="ways">
        <button type="button" class="quiet" (click)="close()">
          {{ 'home2.Cancel' | translate }}
        </button>
        <button type="button" class="spot" (click)="confirm()">{{ 'home2.Confirm' | translate }}</button>
      </div>
    </div>
  `,
  styles: `
    .tables {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(92px, 1fr));
      gap: 10px;
      max-height: 50vh;
      margin-inline: -4px;
      padding: 4px;
      overflow-y: auto;
    }
    .tables button {
      min-height: 56px;
      padding: 6px;
      border: 1px solid var(--line);
      border-radius: var(--corner-s);
      background: var(--raised);
      font-weight: 600;
      overflow-wrap: anywhere;
      transition:
        border-color var(--quick),
        background var(--quick);
    }
    .tables [aria-checked='true'] {
      border-color: var(--accent);
      background: color-mix(in srgb, var(--spot-from) 28%, var(--raised));
    }
    .ways {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: 10px;
    }
  `,
})
export class SeatPicker {
  /**
   * A table passed here is the guest's confirmed choice; a call without one means that nothing was
   * confirmed.
   */
  readonly close = injectClose<string>();
  private readonly dialogs = inject(Dialogs);

  /**
   * The names have to differ: they are the keys of the list and also what is compared with the
   * mark, so of two equal ones a single tap would mark both.
   */
  readonly tables = input<string[]>([]);
  /** Whoever opens the sheet can keep what is marked, also when nothing is confirmed. */
  readonly picked = input(signal(''));

  protected confirm(): void {
    // Two calls, because the input holds a signal: the first gives the signal, the second the
    // table in it.
    const table = this.picked()();
    // A table that was marked before the sheet opened can be confirmed without a tap. With no mark
    // the sheet is not closed.
    if (table) void this.close(table);
    else
      void this.dialogs.message({
        icon: 'error',
        title: 'swal.Please select your seating number to continue',
      });
  }
}
