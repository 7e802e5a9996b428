import { signal } from '@angular/core';
import { storedRecord } from '../../device/storage';

export interface RecentSearch {
  search: string;
  /** In milliseconds. */
  date: number;
}

const stored = storedRecord<RecentSearch[]>('KsearchHistory', [], Array.isArray);
const shownAtMost = 8;

/** What the guest has looked for lately; all song pages share the list. */
export class RecentSearches {
  readonly shown = signal(
    newest(
      stored
        .read()
        .filter((entry) => typeof entry?.search === 'string')
        .reverse(),
    ),
  );

  /** A text that is there already, but for case and blanks around it, stays where it is. */
  add(search: string, date = Date.now()): void {
    const plain = (text: string) => text.trim().toLowerCase();
    if (this.shown().some((recent) => plain(recent.search) === plain(search))) return;
    const all = [...this.shown(), { search, date }];
    stored.write(all);
    this.shown.set(newest(all));
  }

  clear(): void {
    stored.write([]);
    this.shown.set([]);
  }
}

function newest(searches: RecentSearch[]): RecentSearch[] {
  return searches.toSorted((a, b) => b.date - a.date).slice(0, shownAtMost);
}
