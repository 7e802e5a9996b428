/*
 * Checks the receipt page against an in-memory database holding two receipts of guest U1 and one
 * of U2. Each test opens the page through one helper and then waits for the text or the
 * navigation, because the lookup goes on after the page is first drawn. Besides what is shown, the
 * tests check which receipts are left afterwards.
 */
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { appProviders } from '../../../testing/app-providers';
import { FakeDatabase } from '../../../testing/fake-database';
import { RealtimeDatabase } from '../../core/realtime/database';
import { DataService } from '../../core/session/data.service';
import { TopupReceipts } from '../../shared/payments/topup-receipts';
import { TopupSuccessPage } from './topup-success.page';

describe('the page of a paid top-up', () => {
  // Shared by all tests, so open() clears the recorded calls; otherwise a pop from one test would
  // count in the next.
  const nav = { pop: vi.fn(async () => true), navigateRoot: vi.fn() };

  async function open(inputs: Record<string, string>) {
    vi.clearAllMocks();
    const database = new FakeDatabase();
    await database.set('users/U1/topupinvoice', {
      K1: { point: 0, kcash_base: 100, kcash_bonus: 20 },
      K2: { point: 5 },
    });
    await database.set('users/U2/topupinvoice/K3', { point: 7 });
    TestBed.configureTestingModule({
      providers: [
        ...appProviders,
        { provide: RealtimeDatabase, useValue: database },
        { provide: NavController, useValue: nav },
      ],
    });
    // Must come before the page is made, as the page compares the uid it is given with the
    // signed-in guest's when it starts.
    TestBed.inject(DataService).updateUser({ uid: 'U1' });
    const page = TestBed.createComponent(TopupSuccessPage);
    // Set before the first change detection, so that ngOnInit already finds them.
    for (const [name, value] of Object.entries(inputs)) page.componentRef.setInput(name, value);
    await page.whenStable();
    return { database, text: () => (page.nativeElement as HTMLElement).textContent };
  }

  it('shows a receipt and removes it, and no other', async () => {
    const { database, text } = await open({ uid: 'U1', invoiceid: 'K1' });
    // K1 has point 0, so the 120 can only be the sum of 100 and 20; the 20% below is the bonus on
    // the base.
    await vi.waitFor(() => expect(text()).toContain('+120'));
    expect(text()).toContain('+20%');
    // The removal follows the showing, so it needs a wait of its own. K2 must survive, which
    // proves that a single entry was removed and not the list.
    await vi.waitFor(() => expect(database.read('users/U1/topupinvoice')).toEqual({ K2: { point: 5 } }));
    expect(nav.pop).not.toHaveBeenCalled();
  });

  it('shows what this phone has heard of, though another phone has removed it', async () => {
    // Replaced on the prototype, as the instance is not made yet. K9 is not in the database, so
    // '+9' can come only from here. The clearing in open() forgets calls but keeps this return
    // value.
    vi.spyOn(TopupReceipts.prototype, 'take').mockReturnValueOnce({ point: 9 });
    const { text } = await open({ uid: 'U1', invoiceid: 'K9' });
    await vi.waitFor(() => expect(text()).toContain('+9'));
    expect(nav.pop).not.toHaveBeenCalled();
  });

  // The first case passes the check of the address and finds no receipt; the other two are turned
  // away before anything is read.
  it.each([
    ['it was shown before', { uid: 'U1', invoiceid: 'K9' }],
    ['the address names all receipts', { uid: 'U1' }],
    ['the address names another guest', { uid: 'U2', invoiceid: 'K3' }],
  ])('goes back when %s', async (_, inputs) => {
    const { database } = await open(inputs);
    await vi.waitFor(() => expect(nav.pop).toHaveBeenCalledOnce());
    // Going back is not enough: none of the seeded receipts may be lost, neither the guest's own
    // nor the other's.
    expect(Object.keys(database.read('users/U1/topupinvoice') as object)).toEqual(['K1', 'K2']);
    expect(database.read('users/U2/topupinvoice/K3')).toBeDefined();
  });
});
