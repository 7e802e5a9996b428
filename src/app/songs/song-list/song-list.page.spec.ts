/*
 * Runs the song search page of the international edition with its real services, while navigation,
 * router, dialogs and database are fakes and the tests answer the HTTP requests by hand. A test
 * opens the page, which first needs its answer for the history, then taps buttons by their text
 * and answers the requests in the order in which the page sends them. An answer out of that order
 * would wait in vain, as later requests often depend on earlier replies. The fakes for navigation,
 * dialogs and router are shared, so their calls and the address are reset before a test.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { appProviders } from '../../../testing/app-providers';
import { songPicture } from '../../../environments/environment';
import { FakeDatabase } from '../../../testing/fake-database';
import { fakeRouter } from '../../../testing/fake-router';
import { settled } from '../../../testing/settled';
import { Dialogs } from '../../core/overlays/dialogs';
import { RealtimeDatabase } from '../../core/realtime/database';
import { Franchise, VipMembershipTier } from '../../core/records/settings';
import { DataService } from '../../core/session/data.service';
import { SongListPage } from './song-list.page';

const queue = 'countries/malaysia/outlets/MA101/SongList';
/**
 * The page asks for this file as "/Malay/Rafi-Kereta.mp4", without the folders of the disk in
 * front; the white list below names the song by that same short path.
 */
const sung = {
  oripath: 'D:/K Drop/KARVIO Dabbo Dropbox/Sing K/Malay/Rafi-Kereta.mp4',
  history: 'recorded/Rafi-Kereta.mp4',
  date: 5,
};
const recommended = { name: 'Nora-Paper Moon.mp4', id: 'p1', path_display: '/English/Nora-Paper Moon.mp4' };

describe('the song search of the international edition', () => {
  const nav = { navigateForward: vi.fn(async () => true), navigateRoot: vi.fn(async () => true) };
  const dialogs = {
    message: vi.fn(async () => undefined),
    confirm: vi.fn(async () => true),
    load: () => () => undefined,
    done: vi.fn(),
  };
  const router = fakeRouter();
  let database: FakeDatabase;
  let http: HttpTestingController;
  let fixture: ComponentFixture<SongListPage>;

  beforeEach(() => {
    vi.clearAllMocks();
    // One test moves the router elsewhere, so the address has to be put back here.
    router.url = '/song-list?type=sing';
    localStorage.setItem('location', 'MA101');
    database = new FakeDatabase();
    TestBed.configureTestingModule({
      providers: [
        appProviders,
        { provide: NavController, useValue: nav },
        { provide: Router, useValue: router },
        { provide: Dialogs, useValue: dialogs },
        { provide: RealtimeDatabase, useValue: database },
      ],
    });
    const data = TestBed.inject(DataService);
    data.updateUser({ uid: 'me' });
    data.updateMembership([{}] as VipMembershipTier[]);
    // A limit of one, so that a single entry in the queue is enough to reach it.
    data.updateFranchises([{ id: 'MA101', songlimit: 1 }] as Franchise[]);
    http = TestBed.inject(HttpTestingController);
  });

  /** Answers the next request to a path, once it has been sent. */
  async function answer(path: string, reply: object | 'fails') {
    // Throws until the request has been sent, which makes waitFor try again, and also when two
    // requests fit. A request that was matched no longer counts as open, so the same path can be
    // answered again later. Comparing the end of the address keeps "/searchFile" apart from
    // "/searchFile2".
    const request = await vi.waitFor(() => http.expectOne(({ url }) => url.endsWith(path)));
    if (reply === 'fails') request.error(new ProgressEvent('error'));
    else request.flush(reply);
    await settled();
    return request.request.body;
  }

  async function open(query: Record<string, string> = {}) {
    fixture = TestBed.createComponent(SongListPage);
    // Set before the page first settles, so that it begins with them, as it would with the query
    // of its address.
    for (const [name, value] of Object.entries(query)) fixture.componentRef.setInput(name, value);
    await settled();
    await answer('/getSingerHistory', { success: 1, data: [sung] });
  }

  const shown = () => (fixture.nativeElement as HTMLElement).textContent;
  async function tap(text: string) {
    const buttons = [...fixture.nativeElement.querySelectorAll('button')] as HTMLElement[];
    buttons.find((button) => button.textContent?.includes(text))!.click();
    await settled();
  }
  async function chooseRecommended(query?: Record<string, string>) {
    await open(query);
    await answer('/getFiles', { success: 1, data: { entries: [recommended] } });
    await tap('Paper Moon');
  }

  it('takes a song to the booking page with all that the page was opened for', async () => {
    await chooseRecommended({ type: 'sing', gslot: 'true', uid: 'friend', applyPass: '2' });
    // The first tap still waits for the microphone check, so this one must do nothing: a second
    // request would make the answer below fail, and a second booking the expectation after it.
    await tap('Paper Moon');
    await answer('/user/checkMic', { data: { open: true } });
    // Singer and title come out of the file name "Nora-Paper Moon.mp4". The entry has no picture,
    // so the general one is sent along.
    expect(nav.navigateForward).toHaveBeenCalledExactlyOnceWith(
      'song-queue2?songpath=%2FEnglish%2FNora-Paper%20Moon.mp4&type=sing' +
        `&thumbnail=${encodeURIComponent(songPicture)}` +
        '&songName=Paper%20Moon&singerName=Nora&applyPass=2&gslot=true&uid=friend',
    );
  });

  it('says why a song cannot be booked now', async () => {
    await chooseRecommended();
    await answer('/user/checkMic', { data: { open: false } });
    expect(dialogs.message).toHaveBeenLastCalledWith(expect.objectContaining({ title: 'OffMic.Off Mic' }));

    // Together with the limit of one this fills the guest's share. The refusal before has ended
    // the first choice, so the song can be tapped again.
    await database.set(queue, { 1: { singeruid: 'me', type: 'gslot' } });
    await tap('Paper Moon');
    await answer('/user/checkMic', { data: { open: true } });
    expect(dialogs.message).toHaveBeenLastCalledWith(
      expect.objectContaining({ title: 'swal.You have reach the limit for song queue' }),
    );

    await tap('Paper Moon');
    // A check that fails must not pass for an open microphone: the guest gets an error, and none
    // of the three tries leads to the booking page.
    await answer('/user/checkMic', 'fails');
    expect(dialogs.message).toHaveBeenLastCalledWith(expect.objectContaining({ title: 'swal.Error' }));
    expect(nav.navigateForward).not.toHaveBeenCalled();
  });

  it('leaves a guest in peace who has gone elsewhere before an answer', async () => {
    await chooseRecommended();
    // The guest leaves while the check is under way; its answer must no longer take them anywhere.
    router.url = '/tabs/home';
    await answer('/user/checkMic', { data: { open: true } });

    router.url = '/song-list';
    await tap('Kereta');
    // Here the guest leaves one step earlier, while the page asks whether the file of a history
    // song exists. The page then stops before the microphone check, which is why no such request
    // may follow.
    router.url = '/tabs/home';
    await answer('/checkFileExists', { fileExists: 1 });
    http.expectNone(({ url }) => url.endsWith('/user/checkMic'));
    expect(nav.navigateForward).not.toHaveBeenCalled();
  });

  it('proposes a song instead when opened for that', async () => {
    await chooseRecommended({ request: 'true' });
    // No microphone check comes first, since a proposal books nothing. The type is the default, as
    // the page was opened without one, and the user is added by this edition.
    const demand = await answer('/api/newSongDemand', { success: 1 });
    expect(demand).toEqual({
      song: recommended.path_display,
      type: 'sing',
      userid: 'me',
      country: 'malaysia',
      location: 'MA101',
    });
    expect(nav.navigateRoot).toHaveBeenCalledWith('tabs/home');
  });

  it('looks for a song of the history by its name when its file is gone', async () => {
    await open();
    await tap('Kereta');
    // The missing file turns the choice into a search for the title. As that name is known, the
    // request goes to "/searchFile2", and the keyword keeps its capital letter outside the China
    // edition.
    expect(await answer('/checkFileExists', { fileExists: 0 })).toEqual({ path: '/Malay/Rafi-Kereta.mp4' });
    expect(await answer('/searchFile2', { data: { matches: [] } })).toMatchObject({ keyword: 'Kereta' });
    // Sent only after the file search has been answered, because the page awaits the two one after
    // the other.
    await answer('/searchSongKeywords', { data: [] });
    expect(shown()).toContain('songlist.noresult');
  });

  it('looks for a keyword again when the guest is sent back with the same', async () => {
    await open({ keyword: 'moon', sent: '1' });
    await answer('/searchFile', { data: { matches: [] } });
    await answer('/searchSongKeywords', { data: [] });
    const field = fixture.nativeElement.querySelector('input') as HTMLInputElement;
    // Empties the field, but not the keyword that the page was opened with. That input stays
    // "moon", so setting it again would change nothing; the new value of "sent" is what starts the
    // search.
    field.value = '';
    field.dispatchEvent(new Event('input'));
    await settled();
    fixture.componentRef.setInput('sent', '2');
    await settled();
    expect(await answer('/searchFile', { data: {} })).toMatchObject({ keyword: 'moon' });
  });

  it('offers only the songs of the outlet where it has a list of its own', async () => {
    const entry = { id: 'm1', songName: 'Lantern', singerName: 'Nora', date_added: 1 };
    await database.set('countries/malaysia/outlets/MA101/white_list/a', {
      ...entry,
      oripath: '/Malay/Rafi-Kereta.mp4',
    });
    await database.set('countries/malaysia/outlets/MA101/white_list/b', {
      songName: 'Without a file',
      oripath: '/English/Nora-Rain.mp4',
    });
    // Has to be set before the page opens here; the shelves then come from the white list and not
    // from the recommended files.
    TestBed.inject(DataService).updateOuletSettings({ read_whitelist: 1 });
    await open({ keyword: 'moon' });
    await answer('/searchFile', { data: { matches: [{ metadata: { metadata: recommended } }] } });
    await answer('/searchSongKeywords', { data: [{ path: '/English/Nora-Sun.mp4' }] });
    // One song was found by its file and the other by its words, and neither path is in the white
    // list, so both rows carry the mark.
    expect(shown()!.match(/song-list.NOT SUPPORTED/g)).toHaveLength(2);
    await tap('Paper Moon');
    expect(dialogs.message).toHaveBeenCalledWith(expect.objectContaining({ title: 'swal.Song not support' }));

    await tap('Kereta');
    await answer('/checkFileExists', { fileExists: 1 });
    // The white list calls this file "Lantern" and the history calls it "Kereta", yet the song is
    // offered, since the paths agree. Getting as far as the microphone check proves it.
    http.expectOne(({ url }) => url.endsWith('/user/checkMic'));
  });
});
