/*
 * Fetches the guest's point movements for the edition's country and lays them out as blocks of
 * rows for the day list. The entries flow from history through days, where row turns each one into
 * texts and a tap handler, and title picks the headline by type. The placeholder inside the list
 * gets the loading state and asks history to try again. A tap hands the whole entry to a sheet.
 */
import { formatNumber } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { newspaperOutline } from 'ionicons/icons';
import { map } from 'rxjs';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { Sheets } from '../../core/overlays/sheets';
import { soundRecords } from '../../core/records/sound-records';
import { Languages } from '../../core/texts/languages';
import { SongNames } from '../../core/texts/song-names';
import { Guest } from '../../core/user/guest';
import { moneyText } from '../../core/texts/figures';
import { blocksOf } from '../../shared/points/day-pages';
import { DayList, DayRow } from '../../ui/day-list';
import { Placeholder } from '../../ui/placeholder';
import { PointHistoryEntry, kinds, movedPoints, signedPoints, toneOf } from '../point-movement';

/**
 * The detail page is imported when a row is tapped, so the history loads without it.
 */
const detail = () => import('../histor-detail/histor-detail.page').then((m) => m.HistorDetailPage);

/** Every movement of the guest's points; a tap tells more of it. International edition. */
@Component({
  selector: 'app-point-history',
  imports: [DayList, Placeholder],
  template: `
    <ui-day-list [days]="days()">
      <ui-placeholder
        icon="newspaper-outline"
        nothing="singearn.no"
        [state]="history.state()"
        (again)="history.again()"
      />
    </ui-day-list>
  `,
})
export class PointHistory {
  private readonly backend = inject(Backend);
  private readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  private readonly languages = inject(Languages);
  private readonly sheets = inject(Sheets);
  private readonly songs = inject(SongNames);
  private readonly translate = inject(TranslateService);

  protected readonly history = loading(
    () =>
      this.backend
        .read<unknown>('/api/sing2earnhistory2', { country: this.edition.country() })
        .pipe(map((list) => soundRecords<PointHistoryEntry>(list, 'type', 'date'))),
    this.guest.uid,
  );
  /**
   * The language is read inside the computed, so a change of it rebuilds the rows;
   * translate.instant alone would leave the old words standing.
   */
  protected readonly days = computed(() =>
    blocksOf(this.history.value(), this.languages.current(), (entry) => this.row(entry)),
  );

  constructor() {
    addIcons({ newspaperOutline });
  }

  /**
   * A type that kinds does not know gets no note. A status shows for withdrawals only, and just
   * when it is not empty.
   */
  private row(entry: PointHistoryEntry): DayRow {
    const { type, date, status } = entry;
    return {
      title: this.title(entry),
      note: kinds[type] && this.translate.instant(kinds[type]),
      amount: signedPoints(entry),
      sign: movedPoints(entry),
      time: date,
      status: type === 'withdraw' && status ? { text: status, tone: toneOf(status) } : undefined,
      open: () => void this.sheets.open(detail, { info: entry }),
    };
  }

  /**
   * A transfer of 1500 points without a kgem reads "1,500 K POINT → 0 K GEM". The defaults fill in
   * undefined, not null. A type without a case of its own shows its remark, or an empty title.
   */
  private title({ type, song, kpoint, kgem = 0, amount_actual = 0, remark = '' }: PointHistoryEntry): string {
    // Up to three decimals and none forced: 1234.5 gives "1,234.5" and 2 gives "2". Angular has
    // en-US built in, so no locale data must be registered, whatever the guest's language.
    const count = (value: number) => formatNumber(value, 'en-US', '1.0-3');
    switch (type) {
      case 'sing':
        return `${this.songs.title(song)} - ${this.songs.singer(song)}`;
      case 'transfer':
        return `${count(kpoint)} K POINT → ${count(kgem)} K GEM`;
      case 'withdraw':
        return moneyText(amount_actual, this.guest.country().displayCurrency);
      default:
        return remark;
    }
  }
}
