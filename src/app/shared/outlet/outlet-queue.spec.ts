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
  const [next, error] = [vi.fn(), vi.fn()];
  queue.entries.subscribe({ next, error });
  queue.onStage.subscribe({ next, error });
  expect([next.mock.calls, error.mock.calls]).toEqual([[], []]);

  children.mockReturnValue(of([{ key: 'k1', value: { type: 'single' } }]) as never);
  queue.entries.subscribe(next);
  expect(next).toHaveBeenCalledExactlyOnceWith([expect.objectContaining({ key: 'k1' })]);
});
