import { inject, signal } from '@angular/core';
import { Guest } from '../../core/user/guest';
import { storedRecord } from '../../device/storage';

export interface RecentSearch {
  search: string;
  /** In milliseconds. */
  date: number;
  /** Whose search it is; older ones don't tell. */
  uid?: string;
}

const stored = storedRecord<RecentSearch[]>('KsearchHistory', [], Array.isArray);
const shownAtMost = 8;

/** What the guest has looked for lately; all song pages share the list. The next guest of the phone does not see it. */
export class RecentSearches {
  private readonly uid = inject(Guest).uid();
  readonly shown = signal(
    newest(
      stored
        .read()
        .filter((entry) => typeof entry?.search === 'string' && [undefined, this.uid].includes(entry.uid))
        .reverse(),
    ),
  );

  /** A text that is there already, but for case and blanks around it, stays where it is. */
  add(search: string, date = Date.now()): void {
    const plain = (text: string) => text.trim().toLowerCase();
    if (this.shown().some((recent) => plain(recent.search) === plain(search))) return;
    const all = [...this.shown(), { search, date, uid: this.uid }];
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
