/*
 * Tests how the queue copes with a database that refuses to be read and with an entry that makes
 * no sense. A mocked `children` takes the place of the database, and the location in localStorage
 * puts the guest at an outlet, without which the mock would not be asked.
 */
import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';
import { appProviders } from '../../../testing/app-providers';
import { RealtimeDatabase } from '../../core/realtime/database';
import { OutletQueue } from './outlet-queue';

it('a queue that cannot be read harms no page, and comes to the next one that can read it', () => {
  localStorage.setItem('location', 'here');
  const children = vi.fn(() => throwError(() => new Error('Permission denied')));
  TestBed.configureTestingModule({
    providers: [appProviders, { provide: RealtimeDatabase, useValue: { children } }],
  });
  const queue = TestBed.inject(OutletQueue);
  const next = vi.fn();
  const error = vi.fn();
  queue.entries.subscribe({ next, error });
  queue.onStage.subscribe({ next, error });
  expect([next.mock.calls, error.mock.calls]).toEqual([[], []]);

  // An error resets shareReplay, so the same service asks the database afresh for the next
  // subscriber.
  children.mockReturnValue(of([{ key: 'k1', value: { type: 'single' } }]) as never);
  queue.entries.subscribe(next);
  expect(next).toHaveBeenCalledExactlyOnceWith([expect.objectContaining({ key: 'k1' })]);
});

it('who is first of those that can be read is on stage', () => {
  localStorage.setItem('location', 'here');
  const queue = [
    { key: '0', value: { transfer: 'x' } },
    { key: 'k1', value: { type: 'single' } },
  ];
  // Cuts the list at `first`: onStage at first gets the unreadable entry alone and has to turn to
  // the longer list, where k1 follows.
  const children = vi.fn((_, { first }) => of(queue.slice(0, first)));
  TestBed.configureTestingModule({
    providers: [appProviders, { provide: RealtimeDatabase, useValue: { children } }],
  });
  const next = vi.fn();
  TestBed.inject(OutletQueue).onStage.subscribe(next);
  expect(next).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ key: 'k1' }));

  children.mockClear();
  queue.shift();
  TestBed.inject(OutletQueue).onStage.subscribe();
  expect(children).toHaveBeenCalledExactlyOnceWith(expect.anything(), { first: 1 });
});
