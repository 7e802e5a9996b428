import { inject } from '@angular/core';
import { Backend } from '../../core/http/backend';
import { Pages, pages } from '../../core/http/pages';
import { soundRecords } from '../../core/records/sound-records';
import { byDay } from '../../core/records/by-day';
import { dayText } from '../../core/texts/day';
import { DayBlock, DayRow } from '../../ui/day-list';

interface MovementDay {
  transaction_date: string;
  records: { title: string; description?: string; amount: number; time?: string }[];
}

/** The history of a currency as the China backend has grouped it. A page with fewer days than `size` is the last. */
export function dayPages(path: string, size: number): Pages<MovementDay> {
  const backend = inject(Backend);
  return pages(
    (page) => backend.read<unknown[]>(`${path}?page=${page}`, { country: 'china' }, { verdict: 'needed' }),
    { size, read: (days) => soundRecords<MovementDay>(days, 'transaction_date', 'records') },
  );
}

export function dayBlocks(days: MovementDay[], currency: string): DayBlock[] {
  return days.map(({ transaction_date, records }) => ({
    label: transaction_date,
    rows: records.map(({ title, description, amount, time }) => ({
      title,
      note: description,
      sign: amount,
      time,
      amount: `${amount} ${currency}`,
    })),
  }));
}

/** The same of entries that came one by one. */
export function blocksOf<Entry extends { date?: number }>(
  entries: Entry[] = [],
  language: string,
  row: (entry: Entry) => DayRow,
): DayBlock[] {
  return byDay(entries).map(({ date, records }) => ({
    label: dayText(date, 'day', language),
    rows: records.map(row),
  }));
}
