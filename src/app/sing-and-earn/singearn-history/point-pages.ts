/*
 * Shows the backend's pages of point history as day blocks. The next-page element works on the
 * same history object as the list, so newly loaded items reach the rows through the days computed.
 */
import { Component, computed, inject } from '@angular/core';
import { Guest } from '../../core/user/guest';
import { dayBlocks, dayPages } from '../../shared/points/day-pages';
import { DayList } from '../../ui/day-list';
import { NextPage } from '../../ui/next-page';

/** The history as the backend has grouped and worded it. China edition. */
@Component({
  selector: 'app-point-pages',
  imports: [DayList, NextPage],
  template: `
    <ui-day-list [days]="days()" />
    <ui-next-page nothing="singearn.no" [pages]="history" />
  `,
})
export class PointPages {
  private readonly country = inject(Guest).country;
  protected readonly history = dayPages('/user/getKPOINTransactions', 15);
  /**
   * A missing currency name falls back to 'K POINT'. Only first letters change: "gift received"
   * becomes "Gift Received", and a missing note becomes an empty text.
   */
  protected readonly days = computed(() =>
    dayBlocks(this.history.items(), this.country().currency?.kpoint ?? 'K POINT').map(({ label, rows }) => ({
      label,
      rows: rows.map((row) => ({ ...row, title: inCapitals(row.title), note: inCapitals(row.note) })),
    })),
  );
}

/** "Gift Received" */
const inCapitals = (text = '') => text.replace(/\S+/g, (word) => word[0].toUpperCase() + word.slice(1));
