import { Component, computed, inject, input } from '@angular/core';
import { map } from 'rxjs';
import { Backend } from '../../core/http/backend';
import { pages } from '../../core/http/pages';
import { soundRecords } from '../../core/records/sound-records';
import { NextPage } from '../../ui/next-page';
import { DayList } from '../../ui/day-list';

interface GemDay {
  transaction_date: string;
  records: { title: string; description?: string; amount: number; time?: string }[];
}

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
  private readonly backend = inject(Backend);

  readonly currency = input('');
  /** Only a page without days is the last. */
  protected readonly history = pages<GemDay>(
    (page) =>
      this.backend
        .read<unknown>(`/user/getKGEMTransactions?page=${page}`, { country: 'china' }, { verdict: 'needed' })
        .pipe(map((days) => soundRecords<GemDay>(days, 'transaction_date', 'records'))),
    1,
  );
  protected readonly days = computed(() =>
    this.history.items().map(({ transaction_date, records }) => ({
      label: transaction_date,
      rows: records.map(({ title, description, amount, time }) => ({
        ...{ title, note: description, sign: amount, time },
        amount: `${amount} ${this.currency()}`,
      })),
    })),
  );
}
