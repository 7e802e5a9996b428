import { HttpTestingController } from '@angular/common/http/testing';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { appProviders } from '../../../testing/app-providers';
import { FakeDatabase } from '../../../testing/fake-database';
import { fakeRouter } from '../../../testing/fake-router';
import { runAs } from '../../../testing/run-as';
import { settled } from '../../../testing/settled';
import { Edition } from '../../core/edition';
import { FirstTimes } from '../../core/session/first-times';
import { Dialogs } from '../../core/overlays/dialogs';
import { Modals } from '../../core/overlays/modals';
import { RealtimeDatabase } from '../../core/realtime/database';
import { Country, CountrySettings, Franchise } from '../../core/records/settings';
import { ChinaDataService } from '../../core/session/china-data.service';
import { DataService } from '../../core/session/data.service';
import { CheckInPage } from './check-in-page';
import { ChinaLandingPage } from './china-landing.page';
import { CountryList } from '../../shared/outlet/country-list';
import { LandingPage } from './landing.page';

const countries = [
  { key: 'malaysia', country_code: 'MY', phone_code: '+60', status: 1, default_language: 'English' },
  { key: 'hongkong', country_code: 'HK', phone_code: '+852', status: 1, default_language: 'Cantonese' },
  { key: 'japan', country_code: 'JP', phone_code: '+81', status: 0 },
] as Country[];

const outlet = (id: string, country: string, lat: number, long: number, more: Partial<Franchise> = {}) =>
  ({
    id,
    key: `key-${id}`,
    name: id,
    country,
    lat,
    long,
    status: 1,
    open: 1,
    directIn: 1,
    ...more,
  }) as Franchise;

const outlets = [
  outlet('river', 'malaysia', 3.15, 101.7),
  outlet('hidden', 'malaysia', 3.1, 101.6, { private: 1 }),
  outlet('harbour', 'hongkong', 22.28, 114.17, { type: 'club' }),
  outlet('harbour 2', 'hongkong', 22.281, 114.17),
];
const river = [3.15, 101.7];
const nowhereNear = [3.3, 101.5];

describe('the check-in page', () => {
  const nav = { navigateRoot: vi.fn(async () => true), navigateForward: vi.fn(async () => true) };
  const dialogs = { load: () => () => undefined, ask: vi.fn(), message: vi.fn(async () => undefined) };
  const router = fakeRouter();
  let database: FakeDatabase;
  let fixture: ComponentFixture<CheckInPage> | undefined;
  /** The sheets opened so far, and how to close the last. */
  let sheets: { component: unknown; componentProps: Record<string, unknown> }[];
  let closeSheet: (data?: unknown) => Promise<void>;

  /** What the page loads once it is up takes no time here. */
  beforeAll(() =>
    Promise.all([
      import('../../core/notices/fcm.service'),
      import('../../core/overlays/modals'),
      import('../landing-modal/landing-modal.page'),
      import('../../shared/outlet/country-list'),
    ]),
  );
  beforeEach(() => {
    vi.clearAllMocks();
    sheets = [];
    database = new FakeDatabase();
    const create = async (sheet: (typeof sheets)[number]) => {
      sheets.push(sheet);
      const modal = Object.assign(new EventTarget(), { present: async () => undefined });
      closeSheet = async (data) => {
        modal.dispatchEvent(new CustomEvent('didDismiss', { detail: { data } }));
        await settled();
      };
      return modal;
    };
    TestBed.configureTestingModule({
      providers: [
        appProviders,
        { provide: Router, useValue: router },
        { provide: NavController, useValue: nav },
        { provide: Modals, useValue: { create } },
        { provide: Dialogs, useValue: dialogs },
        { provide: RealtimeDatabase, useValue: database },
      ],
    });
  });
  afterEach(() => vi.unstubAllGlobals());

  const showOutlets = async () => {
    fixture!.nativeElement.querySelector('.card .spot').click();
    await settled();
  };

  /** Has the phone say where it is, when the returned function is called; without a place the guest refuses. */
  function phoneAt(place?: number[]) {
    const asked = new Promise<() => void>((resolve) => {
      const getCurrentPosition = (found: (at: object) => void, refused: (why: object) => void) =>
        resolve(() =>
          place ? found({ coords: { latitude: place[0], longitude: place[1] } }) : refused({ code: 1 }),
        );
      vi.stubGlobal('navigator', { geolocation: { getCurrentPosition } });
    });
    return async () => {
      (await asked)();
      await settled();
    };
  }

  async function open(
    user: object,
    edition: 'international' | 'china' = 'international',
    settings: CountrySettings = { checkinTimer: 0 },
  ) {
    runAs(edition);
    const { store } = TestBed.inject(Edition);
    router.url = edition === 'china' ? '/china-landing' : '/landing';
    // The shell loads the settings of each country.
    store.countryInfo.subscribe(() => store.updateCountrySettings(settings));
    store.updateCountries(countries);
    store.updateFranchises(outlets);
    const record = { uid: 'mei', phone_number: '123', phone_country: '+60', ...user };
    if (store instanceof ChinaDataService) store.updateNewUser(record);
    else store.updateUser(record);
    fixture = TestBed.createComponent<CheckInPage>(edition === 'china' ? ChinaLandingPage : LandingPage);
    await settled();
    return fixture.nativeElement as HTMLElement;
  }

  const offered = () => (sheets.at(-1)?.componentProps['outlet'] as Franchise[]).map(({ id }) => id);

  it('asks for a phone number first, but not of a guest account', async () => {
    TestBed.inject(DataService).updateSSOUser({ firstName: 'Mei' });
    await open({ phone_number: '' });
    expect(nav.navigateRoot).toHaveBeenCalledExactlyOnceWith('verification');

    TestBed.inject(DataService).updateSSOUser({ firstName: 'Mei', is_guest: true });
    TestBed.inject(FirstTimes).detects = false;
    await open({ phone_number: '' });
    expect(nav.navigateRoot).toHaveBeenCalledOnce();
    expect(offered()).toEqual(['river']);
  });

  it('lets in who stands at an outlet once the country’s settings ask for it', async () => {
    const tell = phoneAt(river);
    const page = await open({});
    await tell();
    await vi.waitFor(() => expect(page.textContent).toContain('landing.Enter'));
    expect(localStorage.getItem('location')).toBe('river');

    vi.useFakeTimers();
    try {
      TestBed.inject(DataService).updateCountrySettings({ checkinTimer: 1 });
      vi.advanceTimersByTime(3900);
      expect(nav.navigateRoot).not.toHaveBeenCalled();
      vi.advanceTimersByTime(100);
      expect(nav.navigateRoot).toHaveBeenCalledExactlyOnceWith('tabs/home', { animated: true });
    } finally {
      vi.useRealTimers();
    }
  });

  it('lets nobody in who reads a page that came up meanwhile', async () => {
    const tell = phoneAt(river);
    await open({});
    await tell();
    vi.useFakeTimers();
    try {
      TestBed.inject(DataService).updateCountrySettings({ checkinTimer: 1 });
      router.url = '/topup-success?invoiceid=7';
      vi.advanceTimersByTime(9000);
      expect(nav.navigateRoot).not.toHaveBeenCalled();
    } finally {
      vi.useRealTimers();
    }
  });

  it('leaves a guest alone who goes on before the position is known', async () => {
    const tell = phoneAt([22.28, 114.17]);
    await open({});
    await showOutlets();
    await tell();
    expect(offered()).toEqual(['river']);
    expect(sheets).toHaveLength(1);
    expect(localStorage.getItem('k_country')).toBeNull();
  });

  it('offers no list by itself to a guest who opened it before all was known', async () => {
    TestBed.inject(FirstTimes).detects = false;
    nav.navigateRoot.mockReturnValueOnce(new Promise(() => {}));
    for (const choice of [undefined, outlets[0]]) {
      let answer = () => {};
      database.get = () => new Promise((resolve) => (answer = () => resolve(null)));
      sheets = [];
      await open({});
      await showOutlets();
      if (choice) await closeSheet(choice);
      answer();
      await settled();
      await closeSheet();
      expect(sheets).toHaveLength(1);
    }
  });

  it('offers the outlets of the country when several or none are near, or the position is refused', async () => {
    for (const { place, outlets } of [
      { place: [22.2805, 114.17], outlets: ['harbour', 'harbour 2'] },
      { place: nowhereNear, outlets: ['river'] },
      { place: undefined, outlets: ['river'] },
    ]) {
      localStorage.clear();
      TestBed.inject(FirstTimes).detects = true;
      const tell = phoneAt(place);
      await open({});
      await tell();
      expect(offered()).toEqual(outlets);
      expect(localStorage.getItem('location')).toBeNull();
      await closeSheet();
    }
  });

  it('lists the outlets when the coaches of the country are there, who would move them', async () => {
    TestBed.inject(FirstTimes).detects = false;
    await open({}, 'international', { show_karvio_angel: 1 });
    expect(sheets).toHaveLength(0);
    const search = TestBed.inject(HttpTestingController).expectOne(({ url }) =>
      url.endsWith('/searchAngels'),
    );
    search.flush({ success: 1, data: [{ angel_uid: 'mei' }, { angel_uid: 'kavitha' }] });
    await settled();
    expect(sheets.at(-1)?.componentProps['coaches']).toMatchObject([{ angel_uid: 'kavitha' }]);
  });

  it('goes by the phone number when the last country is closed, and asks when that is no help', async () => {
    localStorage.setItem('k_country', 'japan');
    TestBed.inject(FirstTimes).detects = false;
    await open({ phone_country: '+852' });
    expect(localStorage.getItem('k_country')).toBe('hongkong');
    expect(offered()).toEqual(['harbour', 'harbour 2']);

    localStorage.setItem('k_country', 'japan');
    await open({ phone_country: '+81' });
    expect(localStorage.getItem('k_country')).toBeNull();
    await closeSheet();
    await showOutlets();
    expect(sheets.slice(-2).map(({ component }) => component)).toEqual([CountryList, CountryList]);
    await closeSheet(countries[1]);
    expect(localStorage.getItem('k_country')).toBe('hongkong');
    expect(localStorage.getItem('language')).toBe('Cantonese');
  });

  it('asks for the access code where the outlet wants one', async () => {
    TestBed.inject(FirstTimes).detects = false;
    await open({});
    const backend = TestBed.inject(HttpTestingController);
    dialogs.ask.mockImplementation(async ({ accepts }) => ((await accepts('99')) ? '99' : undefined));
    const locked = outlet('locked', 'malaysia', 3, 101, { directIn: 0 });
    for (const success of [0, 1]) {
      await showOutlets();
      await closeSheet(locked);
      const check = backend.expectOne(({ url }) => url.endsWith('/user/checkAccessCode'));
      expect(check.request.body).toEqual({ location: 'locked', code: '99' });
      check.flush({ success });
      await settled();
      expect(localStorage.getItem('location')).toBe(success ? 'locked' : null);
    }
  });

  it('shows testers what is hidden, until they choose a country', async () => {
    await database.set('test_user/mei', true);
    TestBed.inject(FirstTimes).detects = false;
    const page = await open({});
    expect(offered()).toEqual(['river', 'hidden']);
    await closeSheet();
    page.querySelector<HTMLElement>('app-guest-head .round')!.click();
    await settled();
    expect((sheets.at(-1)!.componentProps['countries'] as Country[]).map(({ key }) => key)).toContain(
      'japan',
    );
    await closeSheet(countries[0]);
    await showOutlets();
    expect(offered()).toEqual(['river']);
  });

  it('checks in by the outlet’s key in the China edition', async () => {
    await open({ phoneverified: 0 }, 'china');
    expect(nav.navigateRoot).toHaveBeenCalledExactlyOnceWith('china-verification');

    const tell = phoneAt([22.2805, 114.17]);
    const page = await open({ phoneverified: 1 }, 'china');
    await tell();
    const enter = page.querySelector<HTMLElement>('.card .spot')!;
    enter.click();
    enter.click();
    expect([localStorage.getItem('location'), localStorage.getItem('branchType')]).toEqual([
      'key-harbour',
      'club',
    ]);
    expect(nav.navigateRoot).toHaveBeenCalledTimes(2);
    expect(nav.navigateRoot.mock.lastCall).toContain('china-tabs/china-home?method=direct');
  });
});
