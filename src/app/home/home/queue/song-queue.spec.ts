/*
 * Mounts SongQueue on the real HomeQueue and Outlet, with a fake realtime database below and a
 * stub in place of SlotActions. A test writes queue records, taps buttons by their label and then
 * reads the page or the calls that reached the stub. The international tests write to the database
 * under one path, while the China test feeds ChinaDataService directly. The first entry is
 * normally on stage, so rows()[0] is the second entry of the queue. After each change the fixture
 * has to become stable before the page is read.
 */
import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { FakeDatabase } from '../../../../testing/fake-database';
import { runAs } from '../../../../testing/run-as';
import { RealtimeDatabase } from '../../../core/realtime/database';
import { SlotTransfer, SongQueueItem } from '../../../core/records/outlet';
import { ChinaDataService } from '../../../core/session/china-data.service';
import { DataService } from '../../../core/session/data.service';
import { HomeQueue } from './home-queue';
import { Outlet } from '../outlet';
import { SlotActions } from '../slot-actions/slot-actions';
import { SongQueue } from './song-queue';
import { StageDoors } from '../stage/stage-doors';

/**
 * The outlet is named "here", like the location that beforeEach stores.
 */
const place = 'countries/malaysia/outlets/here/SongList';
const song = (singeruid: string, more: Partial<SongQueueItem> = {}) => {
  return { type: 'single', singeruid, singer: singeruid, song: `/K/Band-Song of ${singeruid}.mp4`, ...more };
};

/**
 * One object serves all tests, so beforeEach clears the recorded calls; otherwise a call from an
 * earlier test could satisfy a later expectation.
 */
const actions = {
  specialSlot: vi.fn(),
  changeSong: vi.fn(),
  moveFront: vi.fn(),
  giveSlot: vi.fn(),
  cancelSong: vi.fn(),
  useGiftSlot: vi.fn(),
  // Each row reads this for its aria-busy, so it has to give a real answer.
  isBusy: () => false,
};

async function show() {
  const fixture = TestBed.createComponent(SongQueue);
  document.body.append(fixture.nativeElement);
  await fixture.whenStable();
  const host: HTMLElement = fixture.nativeElement;
  // A function, not a list, because rows come and go: each call reads the page as it is then.
  const rows = () => [...host.querySelectorAll<HTMLElement>('li')];
  const tap = async (label: string, within: ParentNode = host) => {
    // Takes the first button whose text contains the label, so a label that several rows share
    // needs the row as `within`. If there is none, the click throws and the test fails at this
    // point.
    const button = [...within.querySelectorAll('button')].find((one) => one.textContent!.includes(label));
    button!.click();
    await fixture.whenStable();
  };
  const offers = () => [...host.querySelectorAll('.offers button')].map((one) => one.textContent!.trim());
  return { fixture, rows, tap, offers };
}

beforeEach(() => {
  vi.clearAllMocks();
  // Slide.settle asks this for reduced motion, and with true it returns before it animates a row.
  vi.stubGlobal('matchMedia', () => ({ matches: true }));
  Element.prototype.scrollIntoView = vi.fn();
  localStorage.setItem('location', 'here');
  // HomeQueue and Outlet have no root scope, so they must be provided here, as the page does in
  // the app.
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideIonicAngular(),
      provideTranslateService(),
      HomeQueue,
      Outlet,
      { provide: StageDoors, useValue: {} },
      { provide: RealtimeDatabase, useClass: FakeDatabase },
      { provide: NavController, useValue: {} },
      { provide: SlotActions, useValue: actions },
    ],
  });
});

afterEach(() => vi.unstubAllGlobals());

describe('the international queue', () => {
  let database: FakeDatabase;

  beforeEach(() => {
    database = TestBed.inject(RealtimeDatabase) as unknown as FakeDatabase;
    TestBed.inject(DataService).updateUser({ uid: 'me' });
    TestBed.inject(DataService).updateOuletSettings({ song_arrange: 1 });
  });

  it('repaints the row whose entry has changed, and no other', async () => {
    // The keys run from k10 to k39, all with two digits, so sorting them as text keeps the order
    // of the singers.
    const queue = Object.fromEntries(
      Array.from({ length: 30 }, (_, i) => [`k${10 + i}`, song(`singer ${i}`)]),
    );
    await database.set(place, queue);
    const { fixture, rows } = await show();
    // One of the 30 is on stage.
    expect(rows()).toHaveLength(29);

    const touched: Node[] = [];
    const watch = new MutationObserver((changes) => touched.push(...changes.map(({ target }) => target)));
    watch.observe(fixture.nativeElement, {
      subtree: true,
      childList: true,
      characterData: true,
      attributes: true,
    });
    // k20 is the eleventh entry. With the first on stage it is the tenth row, hence index 9 below.
    await database.set(`${place}/k20`, song('singer 10', { song: '/K/Band-Another song.mp4' }));
    await fixture.whenStable();
    // A MutationObserver reports in a microtask; this gives it the chance to deliver before the
    // list is read.
    await Promise.resolve();

    expect(rows()[9].textContent).toContain('Another song');
    // Without this the next check would also pass if nothing had been repainted or observed.
    expect(touched.length).toBeGreaterThan(0);
    expect(touched.filter((node) => !rows()[9].contains(node))).toEqual([]);
  });

  it('offers what fits the entry and its place, until the queue moves', async () => {
    // The entry k0 takes the stage, so that k1 is the first row. The others each differ in one
    // thing that an offer looks at: a transfer, a party song, and a duet led by somebody else.
    await database.set(place, {
      k0: song('mei'),
      k1: song('me'),
      k2: song('me', { transfer: { transfer_status: 'pending' } as SlotTransfer }),
      k3: song('me', { type: 'djsong' }),
      k4: song('arif', { type: 'duet', singeruid2: 'me', singer2: 'me' }),
    });
    const { fixture, rows, tap, offers } = await show();
    // The first row cannot move further up and lacks Cut Queue. The second already has a transfer
    // and lacks Give Slot. The third is a party song and lacks Change.
    const expected = [
      ['home2.Change', 'home2.Give Slot', 'home2.Cancel song'],
      ['home2.Change', 'home2.Cut Queue', 'home2.Cancel song'],
      ['home2.Cut Queue', 'home2.Give Slot', 'home2.Cancel song'],
    ];
    for (const [index, labels] of expected.entries()) {
      await tap('home2.options', rows()[index]);
      expect(offers()).toEqual(labels);
      // offers() collects the buttons of all open rows, so each row is closed before the next is
      // opened.
      await tap('home2.Back', rows()[index]);
    }
    // The guest is only the second singer of this duet, and the first decides about it.
    expect(rows()[3].textContent).not.toContain('home2.options');

    await tap('home2.options', rows()[1]);
    await tap('home2.Cut Queue');
    expect(actions.moveFront).toHaveBeenCalledWith(expect.objectContaining({ key: 'k2' }));
    // The new song goes to the end and shifts no row, yet the options close, because HomeQueue
    // resets its open keys with each new list of entries.
    await database.set(`${place}/k5`, song('ploy'));
    await fixture.whenStable();
    expect(offers()).toEqual([]);
  });

  it('tells the guest how many songs come before their own, leaving out places without a singer', async () => {
    // The guest's only song is on stage, so none of theirs is still to come. k2 is an open place
    // without a singer.
    const queue = { k0: song('me'), k1: song('arif'), k2: { type: 'replacesong' }, k3: song('ploy') };
    await database.set(place, queue);
    const { fixture } = await show();
    const head = () => fixture.nativeElement.querySelector('header').textContent;
    expect(head()).toContain('home2.waiting');
    // Singing second in a duet is enough for the song to count as the guest's own here.
    await database.set(`${place}/k4`, song('joanne', { type: 'duet', singeruid2: 'me', singer2: 'me' }));
    await fixture.whenStable();
    expect(head()).toContain('home2.ahead of you');
    // Writing to the whole path replaces the queue: "ploy" is on stage and the guest directly
    // behind.
    await database.set(place, { k3: song('ploy'), k4: song('me') });
    await fixture.whenStable();
    expect(head()).toContain("home2.You're next");
  });

  it('invites to open slots, and to the next gift slot only where both the country and the outlet have them', async () => {
    await database.set(place, {
      k0: song('mei'),
      k1: { type: 'replacesong' },
      k2: song('arif'),
      k3: { type: 'concert' },
    });
    const { fixture, rows, tap } = await show();
    // k0 is on stage and the concert gets no row, which leaves the open place and "arif".
    expect(rows()).toHaveLength(2);
    await tap('home2.Express Pass');
    expect(actions.specialSlot).toHaveBeenCalledWith(expect.objectContaining({ key: 'k1' }), 'express');

    const data = TestBed.inject(DataService);
    data.updateCountrySettings({ gslot: { status: 1 } });
    await fixture.whenStable();
    // The country's setting alone adds no place.
    expect(rows()).toHaveLength(2);
    // A spacing of 2 counts the stage too: the place comes after k0 and k1, which makes it the
    // second row, with "arif" behind it.
    data.updateOuletSettings({ gslot: { status: 1, slot: 2 } });
    await fixture.whenStable();
    expect(rows()[1].textContent).toContain('home2.G Slot');
    await tap('home2.G Slot');
    expect(actions.useGiftSlot).toHaveBeenCalled();
  });
});

it('the China queue offers to change and cancel, and closes the options when the queue moves', async () => {
  // This comes before the first inject, because HomeQueue and Outlet read the edition once, when
  // they are created.
  runAs('china');
  const china = TestBed.inject(ChinaDataService);
  china.updateNewUser({ uid: 'me' });
  china.updateOuletSettings({ song_arrange: 1, karviobox: 1 });
  const entry = (key: string, uid: string) => {
    return { key, type: 'singing', slot: 'single', song: 'Band-Song.mp4', singers: [{ uid, name: uid }] };
  };
  china.loadSongQueue([entry('1', 'mei'), entry('2', 'arif'), entry('3', 'me')]);
  const { fixture, rows, tap, offers } = await show();
  // This row belongs to "arif", and other people's options can open only in the international
  // edition.
  expect(rows()[0].textContent).not.toContain('home2.options');
  await tap('home2.options', rows()[1]);
  // Cut Queue and Give Slot are missing although the song is the guest's own, as both fit in the
  // international edition alone.
  expect(offers()).toEqual(['home2.Change', 'home2.Cancel song']);
  // The entry on stage goes, "arif" moves up to it, and the new list closes the options of the
  // guest's row.
  china.deleteSongQueue('1');
  await fixture.whenStable();
  expect(offers()).toEqual([]);

  // An open express slot at the head waits too, with everybody behind it.
  china.loadSongQueue([{ key: '1', type: 'express_pass', slot: 'single' }, entry('3', 'me')]);
  await fixture.whenStable();
  // Comparing the whole list also checks the number and the order: two entries give two rows, as
  // none is taken off for the stage.
  expect(rows().map(({ textContent }) => textContent)).toEqual([
    expect.stringContaining('home2.Express Pass'),
    expect.stringContaining('home2.options'),
  ]);
});
