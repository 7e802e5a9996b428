/*
 * Drives the status page through its rendered buttons and checks three outcomes: what lands in the
 * fake database, which toast appears, and how the page closes. `choose` sets up the page and taps
 * one status; the tests differ in the scanned values and in whether the page lies in a sheet. The
 * mocks are shared by all tests and cleared before each.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { FakeDatabase } from '../../../testing/fake-database';
import { inSheet } from '../../../testing/forms';
import { settled } from '../../../testing/settled';
import { Dialogs } from '../../core/overlays/dialogs';
import { RealtimeDatabase } from '../../core/realtime/database';
import { StatusPage } from './status.page';

describe('the status of a table', () => {
  // Reassigned by `choose` for every modal, so an expectation concerns the sheet opened last.
  let dismiss = vi.fn();
  const pop = vi.fn(async () => true);
  const toast = vi.fn();
  let database: FakeDatabase;
  let fixture: ComponentFixture<StatusPage>;

  beforeEach(() => {
    vi.clearAllMocks();
    database = new FakeDatabase();
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        provideTranslateService(),
        { provide: NavController, useValue: { pop } },
        { provide: Dialogs, useValue: { toast } },
        { provide: RealtimeDatabase, useValue: database },
      ],
    });
  });

  // Creates the page, taps the status button at this index and returns the table's label with its
  // white space collapsed. The props override the scanned defaults.
  async function choose(button: number, props: Record<string, unknown>, form = 'modal'): Promise<string> {
    fixture = TestBed.createComponent(StatusPage);
    if (form === 'modal') dismiss = inSheet(fixture);
    const scanned = { country: 'malaysia', location: 'MA101', ...props };
    for (const [name, value] of Object.entries(scanned)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    const page = fixture.nativeElement as HTMLElement;
    page.querySelectorAll<HTMLElement>('.quiet')[button].click();
    await fixture.whenStable();
    await Promise.resolve();
    return page.querySelector('.table')!.textContent!.replace(/\s+/g, ' ').trim();
  }

  // The light is 210 * (table + 1) + status value: table 0 with the second button gives 210 + 2 =
  // 212, table 3 with the third 840 + 3 = 843. The label counts from 1, the database key from 0.
  for (const { table_num, button, shown, written } of [
    { table_num: 0, button: 1, shown: 1, written: { 0: '212' } },
    { table_num: '3', button: 2, shown: 4, written: { 3: '843' } },
    { table_num: '9 at the window', button: 0, shown: 10, written: { 9: '2101' } },
  ])
    it(`lights table ${shown} of a code that says ${JSON.stringify(table_num)}`, async () => {
      expect(await choose(button, { table_num })).toBe(`status.Table ${shown}`);
      expect(database.read('countries/malaysia/outlets/MA101/tableLights')).toEqual(written);
      expect(toast).toHaveBeenCalledOnce();
      expect(dismiss).toHaveBeenCalledOnce();
    });

  // The first two name no table, as their text does not start with a digit. The others have table
  // 1 and fail on a path segment instead.
  for (const props of [
    { table_num: 'window' },
    { table_num: -1 },
    { table_num: 1, location: '../MA102' },
    { table_num: 1, location: '' },
    { table_num: 1, country: 'malaysia/outlets/MA102' },
  ])
    it(`writes nothing for a code with ${JSON.stringify(props)}, and stays open`, async () => {
      await choose(0, props);
      expect(database.read('countries')).toBeUndefined();
      expect(toast).toHaveBeenCalledExactlyOnceWith(
        expect.objectContaining({ message: 'swal.Something Went Wrong' }),
      );
      expect(dismiss).not.toHaveBeenCalled();
    });

  it('as a page leads back, and leaves a sheet alone that lies over it', async () => {
    await choose(0, { table_num: 1 }, 'page');
    expect(pop).toHaveBeenCalledOnce();
    expect(dismiss).not.toHaveBeenCalled();
  });

  it('closes once for two taps, and closes nothing for a guest who has gone on', async () => {
    const stored: (() => void)[] = [];
    // Holds every write open until `connect` answers it, as when the connection is away.
    database.set = () => new Promise((resolve) => stored.push(resolve));
    const connect = async () => {
      // `splice(0)` empties the list while answering, so a later `connect` meets only newer
      // writes.
      stored.splice(0).forEach((answer) => answer());
      await settled();
    };
    await choose(0, { table_num: 1 });
    // The second tap comes while the first write is still open. Both then succeed and both ask to
    // close, but only the first gets through.
    fixture.nativeElement.querySelectorAll('.quiet')[1].click();
    await connect();
    expect(dismiss).toHaveBeenCalledOnce();

    await choose(0, { table_num: 1 });
    // Takes the page out of the document before its write is answered.
    fixture.nativeElement.remove();
    await connect();
    expect(dismiss).not.toHaveBeenCalled();
  });
});
