/*
 * Renders Stage against an in-memory database and checks which buttons and texts a guest gets.
 * Before each test the ids in localStorage and the providers are laid down; show() then builds the
 * component and hands back helpers that wait for rendering before they read the page. Tests change
 * the database or the session services, await settle() and look again. The international cases
 * feed the queue through database paths, while the China cases load it straight into
 * ChinaDataService.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { appProviders } from '../../../../testing/app-providers';
import { apiBaseUrl, audioListenBase, audioStreamBase } from '../../../../environments/environment';
import { FakeDatabase } from '../../../../testing/fake-database';
import { runAs } from '../../../../testing/run-as';
import { Rounds } from '../../../core/http/rounds';
import { RealtimeDatabase } from '../../../core/realtime/database';
import { ChinaSongQueueItem, SongQueueItem } from '../../../core/records/outlet';
import { Franchise } from '../../../core/records/settings';
import { ChinaDataService } from '../../../core/session/china-data.service';
import { DataService } from '../../../core/session/data.service';
import { giving } from '../../../shared/gifts/giving';
import { Missions } from '../missions/missions';
import { HomeQueue } from '../queue/home-queue';
import { Outlet } from '../outlet';
import { SlotActions } from '../slot-actions/slot-actions';
import { Stage } from './stage';
import { StageDoors } from './stage-doors';
import { Wishes } from '../screen/wishes';

/**
 * Ends in the same 'here' that beforeEach stores as the location; the two have to change together.
 */
const outlet = 'countries/malaysia/outlets/here';
const mei = { singeruid: 'mei', singer: 'Mei Lin' };
const support = 'home2.Send Support';
const write = 'home2.Write something on the screen';
const chat = 'home2.Chat about the show';
const wish = 'home2.Make a wish';
/**
 * The order counts: deeds() filters this list, so every expected array must name its deeds in this
 * order, wherever the buttons stand on the page.
 */
const all = [support, wish, chat, write];

/**
 * Takes the place of the global Audio. It calls onplay and onpause by itself, but oncanplay and
 * onerror come only when a test calls them, so the test decides when sound is ready or breaks.
 */
class FakePlayer {
  /**
   * The newest player built. Nothing resets it between tests, so the check that no player exists
   * before the first tap holds only while a single test builds players.
   */
  static last?: FakePlayer;
  currentTime = 0;
  playing = false;
  oncanplay?: () => void;
  onplay?: () => void;
  onpause?: () => void;
  onerror?: () => void;

  constructor(readonly address: string) {
    FakePlayer.last = this;
  }
  async play() {
    this.playing = true;
    this.onplay?.();
  }
  pause() {
    this.playing = false;
    this.onpause?.();
  }
  removeAttribute() {}
  load() {}
}

let database: FakeDatabase;
let data: DataService;

beforeEach(() => {
  // The ids recur in the tests: 'here' is also the id of the franchise with a podcast, and 'me' is
  // the uuid looked for in the lucky draw.
  localStorage.setItem('location', 'here');
  localStorage.setItem('KR_USER_ID', 'me');
  TestBed.configureTestingModule({
    providers: [
      appProviders,
      ...giving,
      HomeQueue,
      Missions,
      Rounds,
      Outlet,
      StageDoors,
      Wishes,
      { provide: RealtimeDatabase, useClass: FakeDatabase },
      { provide: NavController, useValue: {} },
      { provide: SlotActions, useValue: {} },
    ],
  });
  // Injecting the real token gives the fake, so the tests write to the same instance that the code
  // under test reads; the cast only opens up its set().
  database = TestBed.inject(RealtimeDatabase) as unknown as FakeDatabase;
  data = TestBed.inject(DataService);
});

afterEach(() => {
  // Without these two, the frozen Date.now and the fake Audio would leak into later tests.
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

async function show() {
  const fixture = TestBed.createComponent(Stage);
  await fixture.whenStable();
  const host: HTMLElement = fixture.nativeElement;
  // Runs of white space become one space, so that a match does not depend on how the template is
  // indented.
  const settle = async () => {
    await fixture.whenStable();
    return host.textContent!.replace(/\s+/g, ' ');
  };
  /** Which of the deeds the stage offers. */
  const deeds = () => {
    // A button with only an icon is known by its aria-label, any other by its text. The attribute
    // is read as well, for a DOM that does not reflect it as a property.
    const labels = [...host.querySelectorAll('button')].map(
      (button) => button.ariaLabel ?? button.getAttribute('aria-label') ?? button.textContent!.trim(),
    );
    return all.filter((deed) => labels.includes(deed));
  };
  return { fixture, host, settle, deeds };
}

describe('the international stage', () => {
  // Each queue item with the deeds it should bring. Only a solo singer can be given a wish; a
  // 'multi' gets support alone, which is what Stage offers for a group card.
  const cases: [Partial<SongQueueItem>, string[]][] = [
    [{ type: 'single', ...mei }, all],
    [{ type: 'duet', ...mei, singeruid2: 'arif' }, [support, chat, write]],
    [{ type: 'multi', singers: { mei: { uid: 'mei' } } }, [support]],
    [{ type: 'firework' }, []],
  ];
  for (const [item, expected] of cases) {
    it(`offers ${expected.length} deeds for "${item.type}"`, async () => {
      // Wishes are opened in every case, so a missing wish is due to the kind of item and not to a
      // closed outlet.
      data.updateOuletSettings({ make_a_wish: 1 });
      await database.set(`${outlet}/make_wish_trigger`, true);
      await database.set(`${outlet}/SongList/k1`, item);
      const { deeds } = await show();
      expect(deeds()).toEqual(expected);
    });
  }

  it('keeps out of the way of a wedding, and writes nothing where the country has no chat', async () => {
    await database.set(`${outlet}/SongList/k1`, { type: 'wedding' });
    const { host, settle, deeds } = await show();
    expect(host.childElementCount).toBe(0);
    // With chat off for the country, both chat and write go and support stays. The wish is missing
    // for another reason: this test never opens wishes.
    data.updateCountrySettings({ showChat: 0 });
    await database.set(`${outlet}/SongList/k1`, { type: 'single', ...mei });
    await settle();
    expect(deeds()).toEqual([support]);
  });

  it('follows the marks of whoever is on stage, each of a group with their own', async () => {
    data.updateShowMarks({ selfMarks: true });
    await database.set(`${outlet}/currentMark`, { marks: 3480 });
    await database.set(`${outlet}/SongList/k1`, { type: 'single', ...mei });
    const { settle } = await show();
    expect(await settle()).toContain('3,480');
    // The scores of k2 are there before k2 comes on stage. Arif is named only here and not in the
    // queue item below, so his row can come only from the scores.
    await database.set(`${outlet}/SongScore/k2/singers`, {
      arif: { uid: 'arif', singer: 'Arif', marks: 1700 },
      ploy: { uid: 'ploy', singer: 'Ploy', marks: 12 },
    });
    // Replaces the whole list, so k1 is gone and k2 is the entry on stage.
    await database.set(`${outlet}/SongList`, { k2: { type: 'mvp', singers: { ploy: { uid: 'ploy' } } } });
    expect(await settle()).toMatch(/Arif1,700.*Ploy12/);
    // A numeric 1 must not pass for true: the marks have to disappear again.
    data.updateShowMarks({ selfMarks: 1 as unknown as boolean });
    expect(await settle()).not.toContain('1,700');
  });

  it('tells a guest that they are in the draw on stage, not in an earlier one', async () => {
    const joined = "home2.You're in the draw";
    // The guest is among the participants, but the draw's id is k0 while k1 is on stage, so
    // nothing may be shown until the id changes. The null checks that a gap in the list does no
    // harm.
    await database.set(`${outlet}/currentDraw`, { id: 'k0', participants: [null, { uuid: 'me' }] });
    await database.set(`${outlet}/SongList/k1`, { type: 'luckydraw' });
    const { settle } = await show();
    expect(await settle()).not.toContain(joined);
    await database.set(`${outlet}/currentDraw/id`, 'k1');
    expect(await settle()).toContain(joined);
  });

  it("plays the outlet's sound while it is on air, and goes on where the show is after a pause", async () => {
    vi.stubGlobal('Audio', FakePlayer);
    // The clock stands still at 100 seconds, so the time that passes during the pause is exactly
    // what the test sets.
    const clock = vi.spyOn(Date, 'now').mockReturnValue(100_000);
    data.updateFranchises([{ id: 'here', broadcast: 1, podcast: 'riverside' } as Franchise]);
    await database.set(`${outlet}/SongList/k1`, { type: 'single', ...mei });
    const { fixture, host, settle } = await show();
    const button = () => host.querySelector<HTMLButtonElement>('app-stage-live button');
    // expectOne throws unless exactly one such request is waiting, so the second call to status()
    // also proves that the refresh asked again.
    const status = () => TestBed.inject(HttpTestingController).expectOne(`${apiBaseUrl}/api/getAudioStream`);
    status().flush(null, { status: 500, statusText: 'down' });
    expect(button()).toBeNull();
    void TestBed.inject(Rounds).refresh({ target: { complete: vi.fn() } } as never);

    // The outlet's podcast is second in the list, so looking at the first source alone would not
    // find it.
    const source = [{ listenurl: `${audioListenBase}other` }, { listenurl: `${audioListenBase}riverside` }];
    const answer = { success: 1, data: { icestats: { source } } };
    status().flush(answer);
    await settle();
    // Being on air only brings the button; the player is not built before the guest taps.
    expect(FakePlayer.last).toBeUndefined();
    button()!.click();
    const player = FakePlayer.last!;
    expect(player.address).toBe(`${audioStreamBase}riverside`);
    // Ties position 2 to the clock's 100 seconds. The next tap pauses, the clock moves on by 30
    // seconds, and the tap after that must resume at 2 + 30 = 32, not at 2.
    player.currentTime = 2;
    player.oncanplay?.();
    await settle();
    button()!.click();
    clock.mockReturnValue(130_000);
    await settle();
    button()!.click();
    expect(player.currentTime).toBe(32);

    // After an error the old player is given up, and the next tap has to build a new one.
    player.onerror?.();
    await settle();
    button()!.click();
    expect(FakePlayer.last).not.toBe(player);

    // Leaving the stage must stop the sound.
    fixture.destroy();
    expect(FakePlayer.last!.playing).toBe(false);
  });
});

describe('the China stage', () => {
  const singer = { uid: 'mei', name: '林晓雯' };
  // The last value tells whether the stage is drawn with a frame. Unlike abroad, a duet here has
  // no chat, though the guest can still write on the screen.
  const cases: [Partial<ChinaSongQueueItem>, string[], boolean][] = [
    [{ type: 'singing', slot: 'single', singers: [singer] }, [support, chat, write], true],
    [{ type: 'singing', slot: 'duet', singers: [singer, { uid: 'b', name: 'B' }] }, [support, write], true],
    [{ type: 'mvp', slot: 'mvp', singers: [singer] }, [], true],
    // Nobody gets what is given to an advertisement.
    [{ type: 'ads', slot: 'single', singers: [] }, [chat, write], true],
    [{ type: 'worldcup', slot: 'single', singers: [singer] }, [support, chat, write], false],
  ];
  for (const [item, expected, framed] of cases) {
    it(`offers ${expected.length} deeds for "${item.type}" as ${item.slot}`, async () => {
      // Has to come before show(), because Stage reads the edition once, when it is created.
      runAs('china');
      const china = TestBed.inject(ChinaDataService);
      china.loadSongQueue([{ key: '1', song: 'Band-Song.mp4', ...item } as ChinaSongQueueItem]);
      china.updateShowMarks({ selfMarks: true });
      // The expected total is 1200 + 80.4 = 1280.4, shown as 1,280. It is the same when only mei
      // sings, so the sum takes in all marks and not just those of the entry's singers.
      china.updateCurrentMarks({ mei: 1200, b: 80.4 });
      const { host, settle, deeds } = await show();
      expect(deeds()).toEqual(expected);
      expect(!!host.querySelector('.framed')).toBe(framed);
      if (expected.includes(support)) expect(await settle()).toContain('1,280');
    });
  }
});
