/*
 * Tests how the table service finds, changes and gives back the guest's seat. Each test calls
 * arrive() to build the service for one edition, with the realtime database, the dialogs and the
 * sheets replaced by fakes. The international cases go through the fake database, the one for
 * China through the HTTP testing backend.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { appProviders } from '../../../../testing/app-providers';
import { chinaApiBaseUrl } from '../../../../environments/environment';
import { FakeDatabase } from '../../../../testing/fake-database';
import { runAs } from '../../../../testing/run-as';
import { Rounds } from '../../../core/http/rounds';
import { Dialogs } from '../../../core/overlays/dialogs';
import { Sheets } from '../../../core/overlays/sheets';
import { RealtimeDatabase } from '../../../core/realtime/database';
import { DataService } from '../../../core/session/data.service';
import { Table } from './table';

const dayMs = 86_400_000;

describe('the table', () => {
  // Shared by the tests of this suite, and nothing here empties it, so a seat written by one test
  // is still there for the next.
  const database = new FakeDatabase();
  const update = vi.fn(async () => undefined);
  const open = vi.fn();
  const message = vi.fn(async () => undefined);

  // Order matters: the outlet has to be stored and the edition chosen before Table is injected,
  // because its constructor picks its source by the edition.
  function arrive(isInternational: boolean): Table {
    localStorage.setItem('location', 'MA101');
    TestBed.configureTestingModule({
      providers: [
        appProviders,
        { provide: RealtimeDatabase, useValue: Object.assign(database, { update }) },
        { provide: Dialogs, useValue: { message } },
        { provide: Sheets, useValue: { open } },
        Rounds,
        Table,
      ],
    });
    const data = TestBed.inject(DataService);
    runAs(isInternational ? 'international' : 'china');
    data.updateUser({ uid: 'me', name: 'Mei' });
    return TestBed.inject(Table);
  }

  // Forgets the recorded calls but keeps the implementations, so update still resolves.
  beforeEach(() => vi.clearAllMocks());

  // The hour is 86,400,000 / 24 = 3,600,000 ms. A seat counts when it is recent and at this
  // outlet; failing either one gives no table.
  for (const [where, seat, shown] of [
    ['here, an hour ago', { location: 'MA101', date: Date.now() - dayMs / 24 }, 'Table 7'],
    ['here, yesterday', { location: 'MA101', date: Date.now() - dayMs }, 'No Table'],
    ['elsewhere', { location: 'MA102', date: Date.now() }, 'No Table'],
  ] as const) {
    it(`a seat taken ${where} reads "${shown}"`, async () => {
      await database.set('tableAssign/me', { tableName: 'Table 7', ...seat });
      const table = arrive(true);
      // Lets pending effects run, so that the seat has reached the signal before it is read.
      TestBed.tick();
      expect(table.current()).toBe(shown);
    });
  }

  it('is written only when the guest confirms one', async () => {
    const table = arrive(true);
    open.mockResolvedValueOnce(undefined);
    await table.choose();
    expect(update).not.toHaveBeenCalled();

    open.mockResolvedValueOnce('Table 2');
    await table.choose();
    expect(table.current()).toBe('Table 2');
    // The date is left out of the comparison because it is taken from the clock at the moment of
    // writing.
    const seat = { tableName: 'Table 2', userid: 'me', name: 'Mei', location: 'MA101' };
    expect(update).toHaveBeenCalledExactlyOnceWith('tableAssign/me', expect.objectContaining(seat));
  });

  it('stays the old one when the backend refuses the new', async () => {
    const table = arrive(false);
    const backend = TestBed.inject(HttpTestingController);
    backend
      .expectOne(`${chinaApiBaseUrl}/user/getTables`)
      .flush({ success: 1, data: ['1', '2'], currentTable: '1' });
    open.mockResolvedValueOnce('2');
    const chosen = table.choose();
    // choose() waits for the sheet before it sends anything, so the request is not out yet at this
    // point; the lookup is repeated until it is.
    await vi.waitFor(() =>
      backend.expectOne(`${chinaApiBaseUrl}/user/updateTableNumber`).flush({ success: 0 }),
    );
    await chosen;
    expect(table.current()).toBe('1');
    expect(message).toHaveBeenCalled();
  });
});
