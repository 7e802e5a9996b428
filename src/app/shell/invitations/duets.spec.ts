/*
 * Checks both sources of duet requests through the same two members, `current` and `answer`. The
 * international one runs on a fake database, where setting or removing an entry plays the other
 * guest. The Chinese one runs on a subject of socket frames and on HTTP requests that each test
 * answers by hand. Time is faked, so waits of seconds or minutes pass at once.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { NEVER, Subject } from 'rxjs';
import { FakeDatabase } from '../../../testing/fake-database';
import { Dialogs } from '../../core/overlays/dialogs';
import { ChinaSocketService } from '../../core/realtime/china-socket.service';
import { RealtimeDatabase } from '../../core/realtime/database';
import { SocketFrame } from '../../core/realtime/raw-socket';
import { ChinaDataService } from '../../core/session/china-data.service';
import { DataService } from '../../core/session/data.service';
import { ChinaDuets } from './china-duets';
import { InternationalDuets } from './international-duets';

// Runs before the `beforeEach` of either group, so the services are created with the fake clock
// already in place.
beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

describe('duet requests in the realtime database', () => {
  // The status has to be "pending", or the request is filtered out before it can open.
  const from = (name: string, date = 100) => ({ name, song: 'A-B.mp4', date, status: 'pending' });
  let database: FakeDatabase;
  let duets: InternationalDuets;

  beforeEach(() => {
    database = new FakeDatabase();
    TestBed.configureTestingModule({
      providers: [InternationalDuets, { provide: RealtimeDatabase, useValue: database }],
    });
    // `current` waits for a uid, and this one makes the path `users/1/invitations` that the tests
    // write to.
    TestBed.inject(DataService).updateUser({ uid: '1' });
    duets = TestBed.inject(InternationalDuets);
  });

  const takenBack = () => database.remove('users/1/invitations/7');

  it('come one after the other, the answered one cleared away', async () => {
    await database.set('users/1/invitations', { 5: from('Arif'), 7: from('Joanne') });
    // Of several that wait, the last in the list opens first: 7 before 5.
    expect(duets.current()?.name).toBe('Joanne');
    await duets.answer(duets.current()!, true);
    expect(database.read('users/1/invitations/7/status')).toBe('approve');
    // The answered entry is still in the database, but no longer pending, so it does not hide the
    // other.
    expect(duets.current()?.name).toBe('Arif');
    await vi.advanceTimersByTimeAsync(3000);
    expect(database.read('users/1/invitations/7')).toBeUndefined();
  });

  it('stay when they were sent anew after the answer', async () => {
    await database.set('users/1/invitations/7', from('Joanne'));
    await duets.answer(duets.current()!, false);
    expect(database.read('users/1/invitations/7/status')).toBe('reject');
    // The new date, 200 instead of 100, marks another request, which the delayed clearing of the
    // answered one must leave alone.
    await database.set('users/1/invitations/7', from('Joanne', 200));
    await vi.advanceTimersByTimeAsync(3000);
    expect(duets.current()).toMatchObject({ name: 'Joanne', date: 200 });
  });

  it('are not answered by what was said to an earlier one', async () => {
    await database.set('users/1/invitations/7', from('Joanne'));
    // Keeps the date 100 while the database moves on to 200, as when the guest answers a sheet
    // that is just being replaced.
    const earlier = duets.current()!;
    await database.set('users/1/invitations/7', from('Joanne', 200));
    await duets.answer(earlier, true);
    expect(database.read('users/1/invitations/7/status')).toBe('pending');
    await takenBack();
    // With the entry gone, the late answer must not create a new one in its place.
    await duets.answer(earlier, true);
    expect(database.read('users/1/invitations/7')).toBeUndefined();
  });

  // The ways in which one request can make room for the next. With a fixed date only the removal
  // in between tells two requests apart; when renewed, only the date does.
  const insisting = [
    { how: 'declined', end: () => duets.answer(duets.current()!, false) },
    { how: 'run out', end: takenBack },
    { how: 'dated as before', end: takenBack, date: 100 },
    { how: 'renewed', end: async () => undefined },
  ];
  for (const { how, end, date } of insisting) {
    it(`of one guest open three times in ten minutes, also when ${how}, and hide no other`, async () => {
      // The first three openings are logged. At the fourth the log holds three entries for guest
      // 7, which is no longer below the limit of three, so nothing opens.
      for (let time = 1; time <= 4; time++) {
        await database.set('users/1/invitations/7', from('Joanne', date ?? time));
        expect(duets.current()?.name).toBe(time < 4 ? 'Joanne' : undefined);
        if (time < 4) await end();
      }
      await database.set('users/1/invitations/5', from('Arif'));
      expect(duets.current()?.name).toBe('Arif');
      // Entries count only while they are younger than 600,000 ms. At exactly that age they drop
      // out, and guest 7 may open again.
      await vi.advanceTimersByTimeAsync(600_000);
      await database.set('users/1/invitations/7', from('Joanne', 300));
      expect(duets.current()?.name).toBe('Joanne');
    });
  }

  it('of a friend open as often as the guest says yes', async () => {
    // Five is beyond the limit of three, but each yes strikes the friend's entries from the log,
    // so the count starts afresh.
    for (let time = 1; time <= 5; time++) {
      await database.set('users/1/invitations/7', from('Joanne', time));
      expect(duets.current()?.name).toBe('Joanne');
      await duets.answer(duets.current()!, true);
    }
  });

  it('do not open from those whom the guest has blocked', async () => {
    await database.set('users/1/invitations', { 5: from('Arif'), 7: from('Joanne') });
    // The block list feeds `current` too, so the open request goes without any change in the
    // database.
    TestBed.inject(DataService).addBlockUser({ blockuid: '7', name: 'Joanne', picture: '' });
    expect(duets.current()?.name).toBe('Arif');
  });
});

describe('duet requests that the backend holds', () => {
  const newFrames = new Subject<SocketFrame>();
  const toast = vi.fn();
  const announce = (id: number) => newFrames.next({ action: 'newduetinvitation', data: { id, name: 'Lin' } });
  let http: HttpTestingController;
  let duets: ChinaDuets;
  // `expectOne` fails unless exactly one such request is waiting, so each reply also checks that
  // the backend was asked once.
  const reply = (path: string, body: object) => http.expectOne(({ url }) => url.endsWith(path)).flush(body);

  beforeEach(() => {
    toast.mockClear();
    TestBed.configureTestingModule({
      providers: [
        ChinaDuets,
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        { provide: ChinaSocketService, useValue: { newFrames, inRoom: () => NEVER } },
        { provide: Dialogs, useValue: { toast } },
      ],
    });
    TestBed.inject(ChinaDataService).updateNewUser({ uid: '1' });
    http = TestBed.inject(HttpTestingController);
    duets = TestBed.inject(ChinaDuets);
  });

  it('wait for the answer to the one that is open, which brings the next', async () => {
    // The service asks as soon as it is created. Data without an id means that nobody waits.
    reply('/user/getInvitation', { success: 1, data: {} });
    announce(1);
    // Dropped while 1 is open; the backend hands it out with the answer to 1.
    announce(2);
    expect(duets.current()?.id).toBe(1);
    const answered = duets.answer(duets.current()!, true);
    // The request goes at once, before the backend has replied.
    expect(duets.current()).toBeUndefined();
    reply('/user/updateInvitation', { success: 1, data: { id: 2, name: 'Lin' }, deleted: 1 });
    await answered;
    expect(duets.current()?.id).toBe(2);
    expect(toast).toHaveBeenCalledOnce();

    const again = duets.answer(duets.current()!, true);
    // Comes while the answer to 2 is under way and nothing is open, so it opens. The 3 in the
    // reply must then not replace it.
    announce(4);
    reply('/user/updateInvitation', { success: 1, data: { id: 3, name: 'Lin' } });
    await again;
    expect(duets.current()?.id).toBe(4);
  });

  it('come back when the answer is refused or lost', async () => {
    reply('/user/getInvitation', { success: 1, data: {} });
    // First a refusal, then a lost connection. The first round also uses the id 0, which has to
    // count as an id.
    for (const [index, body] of [{ success: 0 }, new ProgressEvent('error')].entries()) {
      announce(index);
      const answered = duets.answer(duets.current()!, true);
      const request = http.expectOne(({ url }) => url.endsWith('/user/updateInvitation'));
      if (body instanceof ProgressEvent) request.error(body);
      else request.flush(body);
      await answered;
      expect(toast).toHaveBeenCalledTimes(index + 1);
      reply('/user/getInvitation', { success: 1, data: { id: index, name: 'Lin' } });
      expect(duets.current()?.id).toBe(index);
      // Emptied by hand, since an announcement is ignored while a request is open.
      duets.current.set(undefined);
    }
  });

  it('are not undone by what the backend was asked before', async () => {
    const [atStart] = http.match(({ url }) => url.endsWith('/user/getInvitation'));
    announce(1);
    // Its reply could be older than the announcement and would clear the request just opened.
    expect(atStart.cancelled).toBe(true);
    // The fake socket has no `isOpen` and so counts as closed, which makes the service ask again
    // when the page is back.
    document.dispatchEvent(new Event('visibilitychange'));
    vi.advanceTimersByTime(1000);
    const [onReturn] = http.match(({ url }) => url.endsWith('/user/getInvitation'));
    void duets.answer(duets.current()!, false);
    expect(onReturn.cancelled).toBe(true);
  });

  it('go once nobody waits any more', async () => {
    reply('/user/getInvitation', { success: 1 });
    announce(1);
    // The 30 seconds that the other one waits, and 2 more; only then is the backend asked whether
    // the request still stands.
    await vi.advanceTimersByTimeAsync(32_000);
    reply('/user/getInvitation', { success: 1, data: {} });
    expect(duets.current()).toBeUndefined();
  });
});
