import { signal } from '@angular/core';

export interface RecentSearch {
  search: string;
  /** In milliseconds. */
  date: number;
}

const storedAs = 'KsearchHistory';
const shownAtMost = 8;

/** What the guest has looked for lately; both editions share the list. */
export class RecentSearches {
  readonly shown = signal(newest(stored().reverse()));

  /** A text that is there already, but for case and blanks around it, stays where it is. */
  add(search: string, date = Date.now()): void {
    const plain = (text: string) => text.trim().toLowerCase();
    if (this.shown().some((recent) => plain(recent.search) === plain(search))) return;
    const all = [...this.shown(), { search, date }];
    localStorage.setItem(storedAs, JSON.stringify(all));
    this.shown.set(newest(all));
  }

  clear(): void {
    localStorage.setItem(storedAs, '[]');
    this.shown.set([]);
  }
}

function newest(searches: RecentSearch[]): RecentSearch[] {
  return searches.toSorted((a, b) => b.date - a.date).slice(0, shownAtMost);
}

function stored(): RecentSearch[] {
  try {
    const searches: unknown = JSON.parse(localStorage.getItem(storedAs) ?? '[]');
    return Array.isArray(searches) ? searches.filter((entry) => typeof entry?.search === 'string') : [];
  } catch {
    return [];
  }
}
