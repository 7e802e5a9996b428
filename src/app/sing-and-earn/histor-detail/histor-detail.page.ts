/*
 * Shows one movement of a singer's points: its kind, the signed amount and the details that belong
 * to that kind. The entry is an object handed over by the opener. When info is a text or missing,
 * entry is undefined, the template stays empty and the page closes as it is entered. Sign and
 * rounding come from the point-movement helpers, and the lines are built as finished texts for the
 * template to list.
 */
import { formatNumber } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { injectClose } from '../../core/overlays/sheets';
import { dayText } from '../../core/texts/day';
import { Languages } from '../../core/texts/languages';
import { SongNames } from '../../core/texts/song-names';
import { moneyText } from '../../core/texts/figures';
import { SheetHead } from '../../ui/sheet-head';
import { PointHistoryEntry, kinds, movedPoints, signedPoints, toneOf } from '../point-movement';

/**
 * The label is a translation key and must be unique within one list, as the template tracks the
 * lines by it. The tone is the name of a CSS variable without its dashes: "accent" stands for
 * --accent.
 */
interface Line {
  label: string;
  value: string;
  tone?: string;
}

/** One movement of points. By address there is none to show, and the page leads back. */
@Component({
  selector: 'app-histor-detail',
  imports: [SheetHead, TranslatePipe],
  template: `
    @if (entry(); as entry) {
      <div class="sheet">
        <ui-sheet-head [heading]="kinds[entry.type] ?? entry.type | translate" (closed)="close()" />
        <p class="sum figures" [class.more]="moved() > 0">{{ amount() }}</p>
        <dl class="pairs">
          @for (line of lines(); track line.label) {
            <div>
              <dt>{{ line.label | translate }}</dt>
              <dd class="figures" [style.color]="line.tone && 'var(--' + line.tone + ')'">
                {{ line.value }}
              </dd>
            </div>
          }
        </dl>
      </div>
    }
  `,
  styles: `
    .sum {
      font: 700 2.5rem var(--heading);
      text-align: center;
      color: var(--accent);
    }
    .more {
      color: var(--done);
    }
  `,
})
export class HistorDetailPage {
  private readonly edition = inject(Edition);
  private readonly languages = inject(Languages);
  private readonly songs = inject(SongNames);
  private readonly country = this.edition.store.countrySettings.signal;
  readonly close = injectClose(this.edition.tab('singearn'));

  /** An address can only bring a text. */
  readonly info = input<PointHistoryEntry | string>();
  protected readonly entry = computed(() => {
    const info = this.info();
    return typeof info === 'object' ? info : undefined;
  });
  /**
   * Made available to the template, which shows the raw type for a kind that has no name here.
   */
  protected readonly kinds = kinds;
  /**
   * The "!" here and below holds because a computed value runs only when read, and the template
   * reads these only inside its check for an entry. Reading them elsewhere without one would
   * throw.
   */
  protected readonly moved = computed(() => movedPoints(this.entry()!));
  protected readonly amount = computed(() => signedPoints(this.entry()!));

  protected readonly lines = computed((): Line[] => {
    // Missing sums count as 0, so a withdrawal without a fee shows the same figure as amount and
    // as total.
    const { type, date, song, kgem = 0, amount_actual = 0, fee = 0, status, pay_date } = this.entry()!;
    const when = { label: 'singearn.Date', value: this.day(date) };
    const sum = (value: number) => moneyText(value, this.country().displayCurrency);
    switch (type) {
      case 'sing':
        return [
          when,
          { label: 'singearn.Song', value: `${this.songs.title(song)} - ${this.songs.singer(song)}` },
        ];
      case 'transfer':
        // At most three decimals: 12.3456 is written as 12.346.
        return [when, { label: 'singearn.K Gem Convert', value: formatNumber(kgem, 'en-US', '1.0-3') }];
      // amount_actual is what remains after the fee, so the amount withdrawn is the sum of both:
      // 95 and 5 show as 100, less 5, total 95. The day of payment gets a line only once there is
      // one.
      case 'withdraw':
        return [
          when,
          { label: 'singearn.Withdrawal Amount', value: sum(amount_actual + fee) },
          { label: 'singearn.Processing Fee', value: `- ${sum(fee)}`, tone: 'accent' },
          { label: 'singearn.Total', value: sum(amount_actual) },
          { label: 'singearn.Status', value: status ?? '', tone: toneOf(status) },
          ...(pay_date ? [{ label: 'singearn.Paid on', value: this.day(pay_date) }] : []),
        ];
      // Burnt points and unknown kinds show nothing but their date.
      default:
        return [when];
    }
  });

  ionViewWillEnter(): void {
    // The inputs are not set yet in the constructor, so the check waits for Ionic's hook.
    if (!this.entry()) void this.close();
  }

  /** What is no date is shown as it came. */
  private day(moment: number | string): string {
    // An unreadable text does not throw but gives a date whose time is NaN, so a word such as
    // "soon" is shown unchanged.
    const date = new Date(moment);
    return isNaN(date.getTime()) ? String(moment) : dayText(date, 'time', this.languages.current());
  }
}
