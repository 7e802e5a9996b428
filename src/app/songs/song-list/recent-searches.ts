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

/** What the guest has looked for lately; all song pages share the list. Other guests of the phone have their own. */
export class RecentSearches {
  private readonly uid = inject(Guest).uid();
  private readonly isOwn = ({ uid }: RecentSearch) => uid === undefined || uid === this.uid;
  readonly shown = signal(newest(all().filter(this.isOwn).reverse()));

  /** A text that is there already, but for case and blanks around it, stays where it is. */
  add(search: string, date = Date.now()): void {
    const plain = (text: string) => text.trim().toLowerCase();
    if (this.shown().some((recent) => plain(recent.search) === plain(search))) return;
    this.keep([...this.shown(), { search, date, uid: this.uid }]);
  }

  clear(): void {
    this.keep([]);
  }

  private keep(own: RecentSearch[]): void {
    stored.write([...all().filter((entry) => !this.isOwn(entry)), ...own]);
    this.shown.set(newest(own));
  }
}

function all(): RecentSearch[] {
  return stored.read().filter((entry) => typeof entry?.search === 'string');
}

function newest(searches: RecentSearch[]): RecentSearch[] {
  return searches.toSorted((a, b) => b.date - a.date).slice(0, shownAtMost);
}
