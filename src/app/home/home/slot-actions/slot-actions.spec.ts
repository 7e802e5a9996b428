/*
 * Drives SlotActions through its real helpers, with dialogs, sheets, navigation and the queue
 * replaced by mocks and HTTP caught by the testing controller. The tests share the variable rows,
 * which feeds both queue mocks; changing it in the middle of an action plays a queue that moves
 * while the guest decides or the backend answers. Most of what is checked is what reaches the
 * backend, the pages and the dialogs.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { defer, of } from 'rxjs';
import { appProviders } from '../../../../testing/app-providers';
import { runAs } from '../../../../testing/run-as';
import { settled } from '../../../../testing/settled';
import { Dialogs } from '../../../core/overlays/dialogs';
import { Sheets } from '../../../core/overlays/sheets';
import { OutletQueue } from '../../../shared/outlet/outlet-queue';
import { StageEntry, stageEntry } from '../../../shared/outlet/stage-entry';
import { SongQueueItem } from '../../../core/records/outlet';
import { Franchise } from '../../../core/records/settings';
import { ChinaDataService } from '../../../core/session/china-data.service';
import { DataService } from '../../../core/session/data.service';
import { HomeQueue } from '../queue/home-queue';
import { Places } from '../../../core/navigation/places';
import { SlotActions, slotActions } from './slot-actions';

/**
 * Belongs to the guest "me" unless more is given. The argument replaces the default as a whole, so
 * a caller that passes other fields has to name the singer too.
 */
const queued = (key: string, more: Partial<SongQueueItem> = { singeruid: 'me' }) =>
  stageEntry({ key, type: 'single', location: 'here', ...more });
const express = (key: string) => queued(key, { type: 'replacesong' });

const confirm = vi.fn();
const message = vi.fn(async () => {});
const toast = vi.fn();
const open = vi.fn();
const openSheet = vi.fn();
/**
 * The mocks read this variable at each call or subscription and hold no copy, so a test can assign
 * a new array at any moment.
 */
let rows: { entry: StageEntry; first: boolean }[];

/**
 * The edition is set before the first service is created. The user goes into the stores of both
 * editions, so the guest is "me" in either.
 */
function start(international = true): { actions: SlotActions; http: HttpTestingController } {
  runAs(international ? 'international' : 'china');
  TestBed.inject(DataService).updateUser({ uid: 'me' });
  TestBed.inject(ChinaDataService).updateNewUser({ uid: 'me' });
  return { actions: TestBed.inject(SlotActions), http: TestBed.inject(HttpTestingController) };
}

beforeEach(() => {
  // This clears the recorded calls but keeps implementations, which is why confirm is set back to
  // yes below after tests that gave it another answer.
  vi.clearAllMocks();
  localStorage.setItem('location', 'here');
  confirm.mockResolvedValue(true);
  rows = [];
  TestBed.configureTestingModule({
    providers: [
      appProviders,
      slotActions,
      { provide: Dialogs, useValue: { confirm, message, toast } },
      { provide: OutletQueue, useValue: { entries: defer(() => of(rows.map(({ entry }) => entry))) } },
      {
        provide: HomeQueue,
        useValue: {
          rows: () => rows,
          waits: ({ key }: StageEntry) => rows.some(({ entry }) => entry.key === key),
        },
      },
      { provide: Places, useValue: { open } },
      { provide: Sheets, useValue: { open: openSheet } },
    ],
  });
});

it('a song is cancelled once, however often it is tapped, and can be tried again after a failure', async () => {
  const { actions, http } = start();
  const song = queued('k1');
  rows = [{ entry: song, first: true }];
  // The second round works only if the failure of the first has released the entry.
  for (const end of ['error', 'answer']) {
    void actions.cancelSong(song);
    void actions.cancelSong(song);
    await settled();
    // Another action on the same entry is dropped too, since the busy mark belongs to the key and
    // not to the action. The check at the end that no page was opened proves it.
    void actions.changeSong(song);
    // Fails on two requests as well as on none, so it also shows that the second tap sent nothing.
    const request = http.expectOne((sent) => sent.url.endsWith('/user/cancelSongQueueing'));
    expect(request.request.body).toEqual({ firebase_key: 'k1', country: 'malaysia', location: 'here' });
    if (end === 'error') request.error(new ProgressEvent('offline'));
    else request.flush({ success: 1 });
    await settled();
    expect(actions.isBusy(song)).toBe(false);
  }
  // Four taps make two questions, one for each round.
  expect(confirm).toHaveBeenCalledTimes(2);
  expect(open).not.toHaveBeenCalled();
});

it('nobody cancels or gives away the song of somebody else', async () => {
  const { actions, http } = start();
  // The guest is the second singer here, which is not enough in the international edition.
  const song = queued('k1', { singeruid: 'arif', singeruid2: 'me' });
  rows = [{ entry: song, first: true }];
  await actions.cancelSong(song);
  await actions.giveSlot(song);
  expect(message.mock.calls).toEqual(Array(2).fill([{ icon: 'error', text: 'swal.You are not the one' }]));
  http.verify();
});

// The number is how many entries are left in the queue when the answer comes, and the last value
// tells whether the guest hears of success. A lost answer is judged by the queue: with the entry
// gone the song counts as cancelled, with the entry still there it does not.
it.each([
  ['accepted', 1, true],
  ['refused', 1, false],
  ['lost, and the song is still there', 1, false],
  ['lost, and the song has gone', 0, true],
])('a cancelled song is called so only when it is: %s', async (answer, left, done) => {
  const { actions, http } = start(false);
  // In China, the second singer of a duet may cancel it as well.
  const duet = queued('k1', { singeruid: 'arif', singeruid2: 'me' });
  rows = [{ entry: duet, first: true }];
  void actions.cancelSong(duet);
  await settled();
  // This has to come after the request went out and before its answer, because the look at the
  // queue that follows a lost answer must find the new rows.
  rows = rows.slice(0, left);
  const request = http.expectOne((sent) => sent.url.endsWith('/user/cancelSong'));
  if (answer.startsWith('lost')) request.error(new ProgressEvent('offline'));
  else request.flush({ success: answer === 'accepted' ? 1 : 0 });
  await settled();
  // Success is told by a toast and failure by a dialog, never both.
  expect([toast.mock.calls.length, message.mock.calls.length]).toEqual(done ? [1, 0] : [0, 1]);
});

it.each([
  ['cancelled', (actions: SlotActions, song: StageEntry) => actions.cancelSong(song)],
  ['given away', (actions: SlotActions, song: StageEntry) => actions.giveSlot(song)],
])('a song that was called while the question stood open is not %s', async (_, act) => {
  const { actions, http } = start();
  const song = queued('k1');
  rows = [{ entry: song, first: true }];
  // The queue empties before the yes is returned, so the check after the question finds no entry.
  // Neither a sheet, a message nor a request may follow.
  confirm.mockImplementation(async () => {
    rows = [];
    return true;
  });
  await act(actions, song);
  http.verify();
  expect([openSheet.mock.calls, message.mock.calls]).toEqual([[], []]);
});

it('a song that moves up changes places with whoever is next when the guest has said yes', async () => {
  const { actions, http } = start();
  const songs = ['k1', 'k2', 'k3', 'k4'].map((key) => queued(key));
  const third = songs[2];
  rows = songs.map((entry, at) => ({ entry, first: at === 0 }));
  confirm.mockImplementation(async () => {
    // The front row leaves and first is worked out anew: k1 goes, and k2 becomes the partner for
    // k3. A partner picked before the question would have been k1.
    rows = rows.slice(1).map((row, at) => ({ ...row, first: at === 0 }));
    return true;
  });
  void actions.moveFront(third);
  await settled();
  const request = http.expectOne((sent) => sent.url.endsWith('/user/swapSongs'));
  expect(request.request.body).toMatchObject({ swapSongKey: 'k3', targetSongKey: 'k2' });
  // With k3 still behind k2, the refusal cannot pass for a swap that happened, so an error is
  // expected.
  request.flush({ success: 0 });
  await settled();
  expect(message).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ icon: 'error' }));

  // By now the third is next, and then on stage.
  for (let turn = 0; turn < 2; turn++) await actions.moveFront(third);
  // Each question takes one more row off the front. The first leaves k3 in front and the second
  // leaves k4 alone, so neither turn has anything to swap and no request may be open.
  http.verify();
});

it('an express slot further up is offered first; whoever declines gets the one they tapped', async () => {
  const { actions } = start();
  const early = express('k1');
  const late = express('k3');
  // An ordinary song stands between the two express slots, and must not be offered in place of
  // either.
  rows = [early, queued('k2'), late].map((entry) => ({ entry, first: false }));
  const songFor = (songid: string) => [
    'changesong',
    { type: 'vip', songid, location: 'here', foldername: 'DJ REMIX SONG' },
  ];
  await actions.specialSlot(early, 'express');
  expect(confirm).not.toHaveBeenCalled();
  await actions.specialSlot(late, 'express');
  confirm.mockResolvedValue(false);
  await actions.specialSlot(late, 'express');
  // In order: k1 tapped directly, k1 accepted instead of k3, and k3 after the offer of k1 was
  // declined.
  expect(open.mock.calls).toEqual([songFor('k1'), songFor('k1'), songFor('k3')]);
});

it('a late approval opens the songs, unless the guest has gone to another page', async () => {
  localStorage.setItem('location', 'here');
  const { actions, http } = start();
  TestBed.inject(DataService).updateFranchises([{ id: 'here', singer_verify: 1 } as Franchise]);
  const page = vi.spyOn(TestBed.inject(Router), 'url', 'get');
  // The round that leaves the page must come first: the calls of open add up over both rounds, so
  // the counts expected are 0 and then 1.
  for (const now of ['/song-list', '/tabs/home']) {
    page.mockReturnValue('/tabs/home');
    void actions.specialSlot(express('k1'), 'express');
    // The guest moves between the tap and the answer. The request must already be out by now,
    // since expectOne does not wait for it.
    page.mockReturnValue(now);
    http.expectOne((sent) => sent.url.endsWith('/user/checksingstatus')).flush({ data: { status: 1 } });
    await settled();
    expect(open).toHaveBeenCalledTimes(now === '/song-list' ? 0 : 1);
  }
});

it.each([
  [true, { type: 'sing', gslot: true }],
  [false, { type: 'gslot', location: 'here' }],
])('a gift slot is booked for whoever the guest chooses (international: %s)', async (international, slot) => {
  const { actions } = start(international);
  openSheet.mockResolvedValueOnce('self');
  await actions.useGiftSlot();
  // One mock serves both sheets, so the answers are queued in the order of opening: first who
  // shall sing, then the guest chosen.
  openSheet.mockResolvedValueOnce('others').mockResolvedValueOnce({ uid: 'arif' });
  await actions.useGiftSlot();
  openSheet.mockResolvedValueOnce('others').mockResolvedValueOnce(undefined);
  await actions.useGiftSlot();
  // Three uses open two pages, because the last one ended without a guest being chosen.
  expect(open.mock.calls).toEqual(['me', 'arif'].map((uid) => ['song-list', { ...slot, uid }]));
});
