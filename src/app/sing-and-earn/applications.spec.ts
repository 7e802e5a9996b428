import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { Edition } from '../core/edition';
import { Backend } from '../core/http/backend';
import { Dialogs } from '../core/overlays/dialogs';
import { Photos } from '../core/photos/photos';
import { Guest } from '../core/user/guest';
import { Applications } from './applications';

describe('an application whose answer is lost', () => {
  it.each([
    { then: [], isSent: false },
    { then: [{ status: 'Pending', date: 1 }], isSent: false },
    { then: [{ status: 'Rejected', date: 2 }], isSent: false },
    { then: [{ status: 'Pending', date: 2 }], isSent: true },
  ])('is sent only when a new one waits: $then', async ({ then, isSent }) => {
    const read = vi.fn(() => of([{ status: 'Pending', date: 1 }] as object[]));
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
    applications.refresh('page');
    read.mockReturnValue(of(then));
    expect(await applications.submit({ path: '/', signature: '', fieldsWith: () => ({}) })).toBe(isSent);
    const icon = isSent ? 'success' : 'error';
    expect(dialogs.message).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ icon }));
  });
});
