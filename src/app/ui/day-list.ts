/*
 * Renders blocks of rows under their headings from one input, without state of its own. A single
 * template, `content`, draws the inside of a row; it is placed in a button when the row has an
 * `open` and straight into the list item otherwise, so both kinds look alike. Grouping, order and
 * wording are the caller's: the blocks are drawn as they come.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, input } from '@angular/core';
import { DayPipe } from '../core/texts/day';

/**
 * `amount` opens the whole column at the end of the row: without it, neither `time` nor `status`
 * is drawn, even when they are given.
 */
export interface DayRow {
  title: string;
  note?: string;
  /** As it is written; its sign decides the colour. */
  amount?: string;
  /**
   * Only compared with zero: above it the amount takes the colour of `.more`, below it that of
   * `.less`, and zero or none leaves it plain. It adds no plus or minus to the text, so `amount`
   * must bring its own.
   */
  sign?: number;
  /** A moment, or what a backend has written for it. */
  time?: number | string;
  /** How far it has come. */
  status?: { text: string; tone: string };
  /** Shows more of it. */
  open?: () => void;
}

/**
 * One with no rows still draws its heading. The projected content appears only when there are no
 * blocks at all.
 */
export interface DayBlock {
  label: string;
  /**
   * Tracked by position, so rows need no key and two may be alike. One added at the front makes
   * the elements below it take on new content instead of moving.
   */
  rows: DayRow[];
}

/** What has come and gone, day by day. Without any, what is projected stands in its place. */
@Component({
  selector: 'ui-day-list',
  imports: [DayPipe, NgTemplateOutlet],
  template: `
    @for (day of days(); track $index) {
      <section>
        <h2>{{ day.label }}</h2>
        <ul>
          @for (row of day.rows; track $index) {
            <li>
              @if (row.open) {
                <button type="button" (click)="row.open()">
                  <ng-container *ngTemplateOutlet="content; context: { $implicit: row }" />
                </button>
              } @else {
                <ng-container *ngTemplateOutlet="content; context: { $implicit: row }" />
              }
            </li>
          }
        </ul>
      </section>
    } @empty {
      <ng-content />
    }
    <ng-template #content let-row>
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
          <span class="second small-text">{{ row.time | day: 'hour' }}</span>
          @if (row.status; as status) {
            <b [style.color]="'var(--' + status.tone + ')'">{{ status.text }}</b>
          }
        </div>
      }
    </ng-template>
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
      padding: 0 16px;
      border-radius: var(--corner-m);
      background: var(--card);
    }
    li,
    li button {
      display: flex;
      align-items: center;
      gap: 16px;
      width: 100%;
      min-height: 68px;
      padding-block: 10px;
      text-align: start;
    }
    li:has(button) {
      padding: 0;
    }
    b {
      font-size: 0.75rem;
    }
    li {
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
  /**
   * Pass a new array for a change: a signal compares by identity, so pushing into the old one
   * notifies nobody.
   */
  readonly days = input.required<DayBlock[]>();
}
