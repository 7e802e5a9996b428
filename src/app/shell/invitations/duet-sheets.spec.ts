/*
 * Runs `DuetSheets` against a plain signal for the request and a fake `Sheets` that keeps the
 * names of open sheets in an array. After each change the joined names show what lies before the
 * guest.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Sheets } from '../../core/overlays/sheets';
import { Singing } from '../../core/session/singing';
import { DuetRequest, DuetRequests } from './duet-requests';
import { DuetSheets } from './duet-sheets';

it('no duet request is open while the phone calls; whoever still waits is asked about after START', () => {
  const open: string[] = [];
  const show = (_: unknown, { request }: { request: DuetRequest }) => {
    open.push(request.name);
    // `closed` never settles, so no answer is given; a sheet goes only when the effect's cleanup
    // calls `close`.
    return { closed: new Promise(() => undefined), close: () => open.splice(open.indexOf(request.name), 1) };
  };
  const current = signal<DuetRequest | undefined>({ id: 1, name: 'Joanne', song: '' });
  TestBed.configureTestingModule({
    providers: [
      DuetSheets,
      { provide: Sheets, useValue: { show } },
      { provide: DuetRequests, useValue: { current } },
    ],
  });
  TestBed.inject(DuetSheets);
  const singing = TestBed.inject(Singing);
  const openAfter = (change: () => void) => {
    change();
    // Sheets open and close in an effect, which has to run before the array is read.
    TestBed.tick();
    return open.join();
  };
  expect(openAfter(() => undefined)).toBe('Joanne');
  expect(openAfter(() => singing.updateCalled(true))).toBe('');
  expect(openAfter(() => current.set({ id: 2, name: 'Arif', song: '' }))).toBe('');
  expect(openAfter(() => singing.updateCalled(false))).toBe('Arif');
});
