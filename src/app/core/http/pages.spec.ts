/*
 * Feeds `pages` with answers that arrive at once, and checks how rows are gathered and when the
 * list ends.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { pages } from './pages';

it('a list ends with a page that is not full, and with an answer that has none', () => {
  const answers = [['Moon', 'Star'], undefined];
  const list = TestBed.runInInjectionContext(() => pages((page) => of(answers[page]), { size: 2 }));
  TestBed.tick();
  expect([list.items(), list.hasMore()]).toEqual([['Moon', 'Star'], true]);
  list.more();
  expect([list.items(), list.hasMore(), list.state()]).toEqual([['Moon', 'Star'], false, 'there']);
});

it('who moves to a later page meanwhile is not listed twice', () => {
  const answers = [[{ id: 1 }, { id: 2 }], [{ id: 2 }, { id: 3 }], []];
  const list = TestBed.runInInjectionContext(() => pages((page) => of(answers[page]), { size: 2, id: 'id' }));
  TestBed.tick();
  list.more();
  // The second page adds only row 3, yet more may follow: the 2 rows that came are counted, not
  // the 1 that was new.
  expect([list.items(), list.hasMore()]).toEqual([[{ id: 1 }, { id: 2 }, { id: 3 }], true]);
});
