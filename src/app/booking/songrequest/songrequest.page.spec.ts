/*
 * Checks that answering a duet request changes the entry in the database and that the sheet closes
 * exactly once. Every test starts with a signed-in Mei and one pending request from Arif in a
 * fresh fake database, then renders the page through open(). The mocked pop of the navigation
 * controller tells whether the sheet has closed.
 */
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { provideHttpClient } from '@angular/common/http';
import { FakeDatabase } from '../../../testing/fake-database';
import { RealtimeDatabase } from '../../core/realtime/database';
import { DataService } from '../../core/session/data.service';
import { SongrequestPage } from './songrequest.page';

describe('the duet request', () => {
  const pop = vi.fn(async () => true);
  const entry = 'users/mei/invitations/arif';
  const request = { name: 'Arif', song: '/English/Ada-Moon.mp4', status: 'pending', date: 1 };
  let database: FakeDatabase;

  beforeEach(async () => {
    // The mock outlives a single test, so without this its calls would add up and
    // toHaveBeenCalledOnce would fail.
    pop.mockClear();
    database = new FakeDatabase();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideTranslateService(),
        { provide: NavController, useValue: { pop } },
        { provide: RealtimeDatabase, useValue: database },
      ],
    });
    // The page takes the uid from here to find the invitations, so user and entry are both in
    // place before it is created.
    TestBed.inject(DataService).updateUser({ uid: 'mei', name: 'Mei' });
    await database.set(entry, request);
  });

  async function open(invitationKey?: string) {
    const fixture = TestBed.createComponent(SongrequestPage);
    document.body.append(fixture.nativeElement);
    fixture.componentRef.setInput('invitationKey', invitationKey);
    await fixture.whenStable();
    return fixture;
  }

  // The first row names the key and writes date 1 again, so the entry goes. The second leaves the
  // key out and writes date 2, as a newer request would, so the entry stays.
  it.each([
    ['cleared away', 'arif', 1, undefined],
    ['left when it was sent anew', undefined, 2, 2],
  ])('is answered where the other one looks, then %s', async (_, key, date, left) => {
    const { componentInstance, nativeElement } = await open(key);
    expect(nativeElement.textContent).toContain('Moon');
    // Timers are faked only after the page has settled, so rendering runs on real ones.
    vi.useFakeTimers();
    try {
      await componentInstance.accept();
      expect(database.read(`${entry}/status`)).toBe('approve');
      await database.set(`${entry}/date`, date);
      // Moves past the delay after which an answered entry is cleared.
      await vi.advanceTimersByTimeAsync(3000);
      expect(database.read(`${entry}/date`)).toBe(left);
    } finally {
      // Runs even when an expectation fails, so fake timers do not leak into the next test.
      vi.useRealTimers();
    }
    expect(pop).toHaveBeenCalledOnce();
  });

  it('closes when the other one has taken it back', async () => {
    const fixture = await open();
    // Proves that the pending request alone keeps the sheet open, so the later call comes from the
    // removal.
    expect(pop).not.toHaveBeenCalled();
    await database.remove(entry);
    await fixture.whenStable();
    expect(pop).toHaveBeenCalledOnce();
  });
});
