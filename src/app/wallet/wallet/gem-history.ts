/*
 * Merges two separately loaded lists, top-ups and spending, into one history grouped by day. Both
 * requests are made by `records` and follow the user's uid. Their values meet in `days`, while
 * `state` sums up how the two are doing. The placeholder also appears above a filled list when one
 * of them has failed, so that the guest can try again.
 */
import { Component, computed, inject } from '@angular/core';
import { Backend } from '../../core/http/backend';
import { Loading, loading } from '../../core/http/loading';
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
    @if (!days().length || state() === 'failed') {
      <ui-placeholder nothing="marketplacehistory.nothing" [state]="state()" (again)="again()" />
    }
    <ui-day-list [days]="days()" />
  `,
})
export class GemHistory {
  /**
   * `records` runs while the fields below are being initialised and uses `backend`, `country` and
   * `data`, so these must stay above `topUps` and `spending`.
   */
  private readonly backend = inject(Backend);
  private readonly country = inject(Here).country;
  private readonly data = inject(DataService);
  private readonly languages = inject(Languages);
  private readonly outlets = this.data.franchisesInfo.signal;

  private readonly topUps = this.records(
    this.country === 'malaysia' ? '/api/getTopUp' : '/api/getTopUpSingapore',
  );
  private readonly spending = this.records('/api/getSpending2', { offset: 1 });
  /** Of both: one that fails leaves the other in the list. */
  protected readonly state = computed(
    () =>
      (['failed', 'loading'] as const).find((state) =>
        [this.topUps, this.spending].some((list) => list.state() === state),
      ) ?? 'there',
  );
  protected readonly days = computed(() => {
    // The order of the arguments matters: only entries of the first list take their moment from
    // `varchar`.
    const all = merged(soundRecords(this.topUps.value()), soundRecords(this.spending.value()));
    return blocksOf(all, this.languages.current(), (record) => this.row(record));
  });

  protected again(): void {
    // Both are asked again, even if only one has failed.
    this.topUps.again();
    this.spending.again();
  }

  /**
   * `more` is spread last, so it could replace `userid` or `country`.
   */
  private records(path: string, more: object = {}): Loading<unknown> {
    const list = loading(
      (userid: string) => this.backend.read<unknown>(path, { userid, country: this.country, ...more }),
      computed(() => this.data.userInfo.signal().uid),
    );
    againWith(this.data.userInfo.signal, list);
    return list;
  }

  private row({ description = '', location, kcredit, date }: GemRecord & { date: number }): DayRow {
    // A missing `kcredit` leaves the amount out, whereas 0 is shown. The number brings its own
    // sign: -3 reads "-3 K GEM", and 3 gets no plus.
    return {
      title: description,
      note: this.outletName(location),
      amount: kcredit == null ? undefined : `${kcredit} K GEM`,
      sign: kcredit,
      time: date,
    };
  }

  /** The outlets may not be known yet. */
  private outletName(id: GemRecord['location']): string | undefined {
    // Until the outlets are there the bare id is shown; afterwards an id that matches none of them
    // gives no note.
    if (!id || !this.outlets().length) return id ? String(id) : undefined;
    return this.outlets().find((outlet) => sameId(outlet.id, id))?.name;
  }
}
