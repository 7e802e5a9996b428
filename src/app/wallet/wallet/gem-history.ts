import { formatDate } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { forkJoin, map } from 'rxjs';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { soundRecords } from '../../core/records/sound-records';
import { DataService } from '../../core/session/data.service';
import { Here } from '../../core/session/here';
import { sameId } from '../../core/session/session-store';
import { Languages } from '../../core/texts/languages';
import { blocksOf } from '../../shared/points/day-pages';
import { Placeholder } from '../../ui/placeholder';
import { againWith } from '../again-with';
import { DayList, DayRow } from '../../ui/day-list';
import { GemRecord, merged } from './gem-records';

/** Top-ups and spending in one list. International edition. */
@Component({
  selector: 'app-gem-history',
  imports: [DayList, Placeholder],
  template: `
    <ui-day-list [days]="days()">
      <ui-placeholder
        nothing="marketplacehistory.nothing"
        [state]="history.state()"
        (again)="history.again()"
      />
    </ui-day-list>
  `,
})
export class GemHistory {
  private readonly backend = inject(Backend);
  private readonly country = inject(Here).country;
  private readonly data = inject(DataService);
  private readonly languages = inject(Languages);
  private readonly outlets = this.data.franchisesInfo.signal;

  protected readonly history = loading(
    (userid: string) => {
      const topUps = this.country === 'malaysia' ? '/api/getTopUp' : '/api/getTopUpSingapore';
      const about = { userid, country: this.country };
      return forkJoin([
        this.backend.read<unknown>(topUps, about),
        this.backend.read<unknown>('/api/getSpending2', { ...about, offset: 1 }),
      ]).pipe(map(([came, went]) => merged(soundRecords<GemRecord>(came), soundRecords<GemRecord>(went))));
    },
    computed(() => this.data.userInfo.signal().uid),
  );
  protected readonly days = computed(() =>
    blocksOf(this.history.value(), this.languages.current(), (record) => this.row(record)),
  );

  constructor() {
    againWith(this.data.userInfo.signal, this.history);
  }

  private row({ description = '', location, kcredit, date }: GemRecord & { date: number }): DayRow {
    return {
      title: description,
      note: this.outletName(location),
      amount: kcredit == null ? undefined : `${kcredit} K GEM`,
      sign: kcredit,
      time: formatDate(date, 'h:mm a', 'en-US'),
    };
  }

  /** The outlets may not be known yet. */
  private outletName(id: GemRecord['location']): string | undefined {
    if (!id || !this.outlets().length) return id ? String(id) : undefined;
    return this.outlets().find((outlet) => sameId(outlet.id, id))?.name;
  }
}
