import { Component, input } from '@angular/core';

export interface DayRow {
  title: string;
  note?: string;
  /** As it is written; its sign decides the colour. */
  amount?: string;
  sign?: number;
  time?: string;
}

export interface DayBlock {
  label: string;
  rows: DayRow[];
}

/** What has come and gone, day by day. */
@Component({
  selector: 'ui-day-list',
  template: `
    @for (day of days(); track $index) {
      <section>
        <h2>{{ day.label }}</h2>
        <ul>
          @for (row of day.rows; track $index) {
            <li>
              <div>
                <strong>{{ row.title }}</strong>
                @if (row.note) {
                  <span class="second small-text">{{ row.note }}</span>
                }
              </div>
              @if (row.amount) {
                <div class="sum figures">
                  <strong [class.more]="(row.sign ?? 0) > 0" [class.less]="(row.sign ?? 0) < 0">
                    {{ row.amount }}
                  </strong>
                  <span class="second small-text">{{ row.time }}</span>
                </div>
              }
            </li>
          }
        </ul>
      </section>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 24px;
    }
    h2 {
      margin-bottom: 8px;
      font: 600 0.875rem var(--body);
      color: var(--text-2);
    }
    ul {
      margin: 0;
      padding: 0 16px;
      border-radius: var(--corner-m);
      background: var(--card);
      list-style: none;
    }
    li {
      display: flex;
      align-items: center;
      gap: 16px;
      min-height: 68px;
      padding-block: 10px;
      /* A long history costs only what is to be seen. */
      content-visibility: auto;
      contain-intrinsic-height: 68px;
    }
    li + li {
      border-top: 1px solid var(--line);
    }
    div {
      display: grid;
      gap: 2px;
      min-width: 0;
      overflow-wrap: anywhere;
    }
    .sum {
      flex: none;
      margin-left: auto;
      text-align: end;
    }
    .more {
      color: var(--done);
    }
    .less {
      color: var(--wrong);
    }
  `,
})
export class DayList {
  readonly days = input.required<DayBlock[]>();
}
