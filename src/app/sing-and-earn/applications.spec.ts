/*
 * Checks what `submit` makes of a lost answer by varying what the following read returns. Dialogs,
 * backend and guest are faked; the former application is loaded first, because the decision rests
 * on comparing its date with that of the latest one.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Observable, of, throwError } from 'rxjs';
import { Edition } from '../core/edition';
import { Backend } from '../core/http/backend';
import { Dialogs } from '../core/overlays/dialogs';
import { Photos } from '../core/photos/photos';
import { Guest } from '../core/user/guest';
import { Applications } from './applications';

describe('an application whose answer is lost', () => {
  // The former application has date 1. Only a pending one with another date proves that the new
  // one arrived; a failed read leaves it open, hence `info`.
  it.each([
    { then: [], icon: 'error' },
    { then: [{ status: 'Pending', date: 1 }], icon: 'error' },
    { then: [{ status: 'Rejected', date: 2 }], icon: 'error' },
    { then: [{ status: 'Pending', date: 2 }], icon: 'success' },
    { then: undefined, icon: 'info' },
  ])('is sent only when a new one waits: $then', async ({ then, icon }) => {
    const read = vi.fn((): Observable<object[]> => of([{ status: 'Pending', date: 1 }]));
    const dialogs = {
      confirm: async () => true,
      message: vi.fn(async () => undefined),
      wait() {},
      endWait() {},
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: Backend, useValue: { read, send: async () => ({ is: 'lost' }) } },
        { provide: Dialogs, useValue: dialogs },
        {
          provide: Edition,
          useValue: { country: () => 'malaysia', is: (name: string) => name === 'international' },
        },
        { provide: Guest, useValue: { uid: signal('my-01') } },
        { provide: Photos, useValue: {} },
      ],
    });
    const applications = TestBed.inject(Applications);
    // Must run before the mock is changed, so that date 1 is the known application.
    applications.refresh('page');
    read.mockReturnValue(then ? of(then) : throwError(() => new Error('Nobody answers.')));
    // An empty signature skips the photo storage, so its empty fake is enough.
    const isSent = await applications.submit({ path: '/', signature: '', fieldsWith: () => ({}) });
    expect(isSent).toBe(icon === 'success');
    expect(dialogs.message).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ icon }));
  });
});
