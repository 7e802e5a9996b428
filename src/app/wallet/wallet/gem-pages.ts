import { Component, computed, input } from '@angular/core';
import { dayBlocks, dayPages } from '../../shared/points/day-pages';
import { DayList } from '../../ui/day-list';
import { NextPage } from '../../ui/next-page';

/** The history as the backend has grouped it, a few days at a time. China edition. */
@Component({
  selector: 'app-gem-pages',
  imports: [DayList, NextPage],
  template: `
    <ui-day-list [days]="days()" />
    <ui-next-page nothing="marketplacehistory.nothing" [pages]="history" />
  `,
})
export class GemPages {
  readonly currency = input('');
  /** Only a page without days is the last. */
  protected readonly history = dayPages('/user/getKGEMTransactions', 1);
  protected readonly days = computed(() => dayBlocks(this.history.items(), this.currency()));
}
