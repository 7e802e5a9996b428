/*
 * Opens the real pages of both editions with a fake router, database and HTTP backend, and chooses
 * a song whose file is reported missing. The tests share one helper that goes from opening the
 * page to the answer of the file check, then look at where the guest was sent. The navigation mock
 * and the router outlive a single test, so they are reset before each one.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { appProviders } from '../../../testing/app-providers';
import { FakeDatabase } from '../../../testing/fake-database';
import { fakeRouter } from '../../../testing/fake-router';
import { runAs } from '../../../testing/run-as';
import { settled } from '../../../testing/settled';
import { RealtimeDatabase } from '../../core/realtime/database';
import { ChinaDataService } from '../../core/session/china-data.service';
import { DataService } from '../../core/session/data.service';
import { ChinaSongMorePage } from './china-song-more.page';
import { SongMorePage } from './song-more.page';

describe('all songs of a shelf', () => {
  const nav = { navigateBack: vi.fn(async () => true) };
  const router = fakeRouter();
  let http: HttpTestingController;

  beforeEach(() => {
    vi.clearAllMocks();
    // Fixes the `sent` value of the search address, which the expected addresses give as `sent=1`.
    vi.spyOn(Date, 'now').mockReturnValue(1);
    // One test moves the router elsewhere; without this the next would start from there.
    router.url = '/song-more';
    localStorage.setItem('location', 'MA101');
    TestBed.configureTestingModule({
      providers: [
        appProviders,
        { provide: NavController, useValue: nav },
        { provide: Router, useValue: router },
        { provide: RealtimeDatabase, useClass: FakeDatabase },
      ],
    });
    http = TestBed.inject(HttpTestingController);
  });

  afterEach(() => vi.restoreAllMocks());

  /** Opens the page, and chooses its first song, whose file is gone. */
  async function chooseLost(page: Type<unknown>, query: Record<string, string>, goOn = () => {}) {
    const fixture = TestBed.createComponent(page);
    for (const [name, value] of Object.entries(query)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    // `match` accepts that there is no such request, which lets the China page, whose shelves come
    // from the session, use the same helper.
    http
      .match(({ url }) => url.endsWith('/getSingerHistory'))
      .forEach((request) =>
        request.flush({ data: [{ oripath: '/a.mp4', song_name: 'Paper & Moon', history: '', date: 1 }] }),
      );
    // The row has to be rendered from the answer before it can be clicked.
    await fixture.whenStable();
    // Read before the click, so it shows the list as the guest saw it.
    const text = fixture.nativeElement.textContent;
    fixture.nativeElement.querySelector('.song').click();
    // Runs while the file check is still open, the only moment at which leaving the page matters
    // to `take`.
    goOn();
    http.expectOne(({ url }) => url.endsWith('/checkFileExists')).flush({ fileExists: 0 });
    // Nothing hands back the promise of the click, so the steps after the answer need time to run.
    await settled();
    return text;
  }

  it('sends the guest back to search for a lost song, with what else was set for the visit', async () => {
    TestBed.inject(DataService).updateUser({ uid: 'me' });
    const visit = { foldername: 'sing_record', database: 'history', type: 'sing', request: 'false' };
    // What equals the default is left out: "false", "" and "0" become undefined in `take`, and so
    // does the type "sing".
    await chooseLost(SongMorePage, { ...visit, gslot: 'false', uid: '', applyPass: '0' });
    expect(nav.navigateBack).toHaveBeenLastCalledWith('song-list?keyword=Paper%20%26%20Moon&sent=1');
    // The same visit with values that differ from the defaults; each must come back in the
    // address, between `keyword` and `sent`.
    await chooseLost(SongMorePage, { ...visit, gslot: 'true', uid: 'friend', applyPass: '2' });
    expect(nav.navigateBack).toHaveBeenLastCalledWith(
      'song-list?keyword=Paper%20%26%20Moon&gslot=true&uid=friend&applyPass=2&sent=1',
    );
  });

  it('leaves a guest in peace who has gone elsewhere before the file was found missing', async () => {
    TestBed.inject(DataService).updateUser({ uid: 'me' });
    // The address changes after the click but before the answer, so `take` stops ahead of the
    // search.
    await chooseLost(SongMorePage, { database: 'history' }, () => (router.url = '/tabs/home'));
    expect(nav.navigateBack).not.toHaveBeenCalled();
  });

  it('shows the newest shelf of that id in the China edition, and a change stays a change', async () => {
    runAs('china');
    // Both shelves have the same id and path; only the song name tells which one the page took.
    const shelf = (songName: string) => ({
      id: '0',
      category: 'History',
      lists: [{ path_display: '/a.mp4', songName, singerName: 'Nora' }],
    });
    TestBed.inject(ChinaDataService).updateSongList([shelf('Of a former guest'), shelf('Mine')]);
    const text = await chooseLost(ChinaSongMorePage, { folderId: '0', type: 'change', key: '17' });
    expect(text).toContain('Mine');
    // Unlike the international page, this one passes an empty `uid` on as it is, so it stays in
    // the address.
    expect(nav.navigateBack).toHaveBeenCalledWith(
      'china-song-list?keyword=Mine&type=change&key=17&uid=&sent=1',
    );
  });
});
