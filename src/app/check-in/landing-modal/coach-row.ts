/*
 * Shows the given coaches in a row that scrolls sideways, below a heading with a button for the
 * full list. The component does not navigate: a click builds an address and emits it through the
 * output, and whoever holds the row decides how to go there.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { routeUrl } from '../../core/navigation/route-url';
import { AngelListEntry } from '../../shared/coaches/coaches';
import { Picture } from '../../ui/picture';

/** The singing coaches of the country. */
@Component({
  selector: 'app-coach-row',
  imports: [Picture, TranslatePipe],
  template: `
    <div class="head">
      <h2>{{ 'landing.Top Angels' | translate }}</h2>
      <button type="button" class="link" (click)="leave.emit(list())">
        {{ 'landing.More' | translate }}
      </button>
    </div>
    <div class="row">
      @for (coach of coaches(); track coach.angel_uid) {
        <button type="button" (click)="leave.emit(details(coach))">
          <ui-picture [src]="coach.user_picture" [name]="coach.user_name" />
          <span class="one-line">{{ coach.user_name }}</span>
        </button>
      }
    </div>
  `,
  styles: `
    .head {
      display: flex;
      align-items: center;
      justify-content: space-between;
      padding-inline: var(--side);
    }
    .row {
      display: flex;
      gap: 6px;
      overflow-x: auto;
      padding: 2px calc(var(--side) - 8px) 14px;
      scrollbar-width: none;
    }
    .row button {
      --size: 60px;
      display: grid;
      justify-items: center;
      gap: 6px;
      flex: none;
      width: 76px;
      font-size: var(--size-small);
      color: var(--text-2);
    }
    .row span {
      max-width: 100%;
    }
  `,
})
export class CoachRow {
  /**
   * The template tracks entries by angel_uid, so these must be unique for each button to stay with
   * its coach.
   */
  readonly coaches = input.required<AngelListEntry[]>();
  /**
   * Goes only into the address of the full list, which is built at the click and so carries the
   * current value.
   */
  readonly uid = input<string>();
  /** To a page about coaches, by its address. */
  readonly leave = output<string>();

  protected list(): string {
    return routeUrl('angel-list', { uid: this.uid() });
  }

  /**
   * The query has the same name as in the list's address, but here it holds the coach's uid, not
   * the input's.
   */
  protected details({ angel_uid }: AngelListEntry): string {
    return routeUrl('angel-detail', { uid: angel_uid });
  }
}
