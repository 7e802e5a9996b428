import { DestroyRef, Directive, OnInit, Signal, computed, inject, injectAsync, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { addIcons } from 'ionicons';
import { Observable, filter, map, skip, take } from 'rxjs';
import { Edition, storedCountry } from '../../core/edition';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { uncovered } from '../../core/overlays/page-lock';
import { Sheets } from '../../core/overlays/sheets';
import { Scanner } from '../../core/scanner';
import { Country, Franchise } from '../../core/records/settings';
import { ChinaUserInfo } from '../../core/records/user';
import { QueryValues, routeUrl } from '../../core/navigation/route-url';
import { FirstTimes } from '../../core/session/first-times';
import { GeneralSettings } from '../../core/session/general-settings';
import { storedOutlet } from '../../core/session/here';
import { Languages } from '../../core/texts/languages';
import { showUnderWay } from '../../core/under-way';
import { AngelListEntry } from '../../shared/coaches/coaches';
import { namedCountries } from '../../shared/outlet/named-countries';
import { GuestReward } from '../../shared/rewards/guest-reward';
import { Position, currentPlace } from '../../device/location';
import { storedText } from '../../device/storage';
import { location } from '../../ui/first-icons';
import { measured, outletsAround } from '../distance';
import { patiently } from '../patiently';
import { AccessCode } from './access-code';
import { EntryCountdown } from './entry-countdown';
import { likelyCountry } from './countries';
import { CountryNotices } from '../../shared/account/country-notices';

/** How a guest got in; the China edition's Home tab reports it. */
export type Method = 'gps' | 'direct' | 'password';

/** The kind of outlet, in the China edition. */
const storedKind = storedText('branchType');

const outletList = () => import('../landing-modal/landing-modal.page').then((m) => m.LandingModalPage);

const isKnown = (record: object) => Object.keys(record).length > 0;
const isIn = (country: string) => (outlet: Franchise) => outlet.country?.toLowerCase() === country;

/**
 * The way from the door to an outlet, as both editions go it: find out where the guest is, offer the outlets
 * there, let the guest in. Each edition's page adds what only it does.
 */
@Directive()
export abstract class CheckInPage implements OnInit {
  protected readonly edition = inject(Edition);
  private readonly firstTimes = inject(FirstTimes);
  protected readonly general = inject(GeneralSettings);
  protected readonly languages = inject(Languages);
  protected readonly accessCode = inject(AccessCode);
  protected readonly reward = inject(GuestReward);
  private readonly destroyRef = inject(DestroyRef);
  private readonly nav = inject(NavController);
  private readonly notices = inject(CountryNotices);
  private readonly scanner = inject(Scanner);
  private readonly sheets = inject(Sheets);
  private readonly router = inject(Router);
  private readonly dialogs = inject(Dialogs);
  // The page is up before the code of its menu is there.
  private readonly popovers = injectAsync(() =>
    import('../../core/overlays/popovers').then((m) => m.Popovers),
  );

  protected readonly isChina = this.edition.is('china');
  protected readonly user: Signal<ChinaUserInfo> = this.edition.user.signal;

  private readonly countries = this.edition.store.countriesInfo.signal;
  protected readonly allCountries = computed(() =>
    namedCountries(this.countries(), this.languages.current(), this.edition.name),
  );
  /** The key of the country whose outlets are offered. */
  protected readonly country = signal(this.edition.country());
  protected readonly countryInfo = computed(() =>
    this.allCountries().find(({ key }) => key === this.country()),
  );

  private readonly franchises = this.edition.store.franchisesInfo.signal;
  private readonly position = signal<Position | undefined>(undefined);
  protected readonly allOutlets = computed(() => {
    const position = this.position();
    return position ? measured(this.franchises(), position, this.edition.name) : this.franchises();
  });

  /** The outlet that the guest stands at. */
  protected readonly nearest = signal<Franchise | undefined>(undefined);
  protected readonly countdown = new EntryCountdown();
  protected readonly detecting = signal(false);
  protected readonly showsSheet = signal(false);
  private menu?: HTMLIonPopoverElement;
  private isEntering = false;

  /** The friend whose code was scanned; a guest names them when making an account. */
  protected readonly referral = signal<string | undefined>(undefined);

  private ready?: Promise<unknown>;
  /** Resolves when the settings of the country are there. */
  protected settings: Promise<unknown> = this.first(this.edition.store.countrySettings, isKnown);
  /** Asked for with the first list of the country's outlets, and kept for the next. */
  private coaches?: Promise<AngelListEntry[]>;

  /** The countries and, in all of them, the outlets that the guest may choose. */
  protected abstract readonly openCountries: Signal<Country[]>;
  protected abstract readonly openOutlets: Signal<Franchise[]>;

  /** Whether the guest may go on; otherwise a phone number must be bound first. */
  protected abstract mayEnter(user: ChinaUserInfo): boolean | Promise<boolean>;
  /** The key of the country that a two-letter code leads to. */
  protected abstract countryOf(code: string): string | undefined;
  /** The guest stands at these outlets, the nearest first. */
  protected abstract meet(outlets: Franchise[]): void;
  /** The guest has picked an outlet from the list. */
  protected abstract pick(outlet: Franchise): Promise<void>;
  /** The guest has scanned a code. */
  protected abstract useCode(text: string): Promise<void>;

  constructor() {
    this.destroyRef.onDestroy(() => this.rest());
    addIcons({ location });
  }

  async ngOnInit(): Promise<void> {
    const user = await this.first(this.edition.user, isKnown);
    if (!(await this.mayEnter(user))) {
      await this.nav.navigateRoot(this.edition.path('verification'));
      return;
    }
    this.ready = this.prepare(user);
    if (this.firstTimes.detects) {
      this.firstTimes.detects = false;
      await this.detect();
    } else {
      await this.ready;
      this.settle();
    }
  }

  /** On a slow network the menu can come over a list that was on its way, and leads on from there. */
  ionViewWillLeave(): void {
    void this.sheets.closeAll();
  }

  /** Resolves when all is there that tells which countries and outlets are open to the guest. */
  protected prepare(_user: ChinaUserInfo): Promise<unknown> {
    const { countriesInfo, franchisesInfo } = this.edition.store;
    return Promise.all([
      this.first(countriesInfo, (countries) => countries.length > 0),
      this.first(franchisesInfo, (outlets) => outlets.length > 0),
    ]);
  }

  /** Finds the outlet that the guest stands at, unless the guest goes on alone meanwhile. */
  protected async detect(): Promise<void> {
    this.rest();
    this.detecting.set(true);
    const [place] = await Promise.all([currentPlace().catch(() => undefined), this.ready]);
    if (!this.detecting()) return;
    this.detecting.set(false);

    this.position.set(place?.position);
    const country = place?.country && this.countryOf(place.country);
    if (!country) return this.settle();
    this.take(country);
    const here = this.allOutlets().filter(isIn(country));
    const around = outletsAround(here, place.position, this.edition.name);
    if (around.length) this.meet(around);
    else this.settle();
  }

  /** Without an outlet at hand, offers those of the country where the guest is likely to be. */
  private settle(): void {
    const country = likelyCountry(this.openCountries(), this.country(), this.user().phone_country);
    if (!country) {
      storedCountry.forget();
      this.country.set('');
      void this.listCountries();
      return;
    }
    if (country.key !== this.country()) this.take(country.key);
    void this.offerOutlets();
  }

  /** Lists the outlets by itself, unless the guest did so already. */
  protected async offerOutlets(): Promise<void> {
    if (!this.showsSheet() && this.openOutlets().length) await this.listOutlets(uncovered);
  }

  /** Greets the guest at an outlet, and lets them in after a moment where the country wants that. */
  protected greet(outlet: Franchise): void {
    this.remember(outlet);
    this.nearest.set(outlet);
    const letsIn = this.edition.store.countrySettings.pipe(map(({ checkinTimer }) => !!checkinTimer));
    this.countdown.start(letsIn, () => {
      if (this.isOnTop()) void this.enter(outlet, 'gps');
    });
  }

  protected async enter(outlet: Franchise, method: Method = 'direct'): Promise<void> {
    if (this.isEntering) return;
    this.isEntering = true;
    this.rest();
    void this.menu?.dismiss();
    const uncover = this.dialogs.load('swal.Please wait', 1000);
    this.remember(outlet);
    if (this.isChina) storedKind.write(outlet.type ?? '');
    const home = this.isChina ? routeUrl('china-tabs/china-home', { method }) : 'tabs/home';
    try {
      await this.nav.navigateRoot(home, { animated: true });
    } finally {
      this.isEntering = false;
      void uncover();
    }
  }

  protected async listCountries(): Promise<void> {
    const props = { countries: this.openCountries(), current: this.country() };
    const country = await this.showSheet(() =>
      this.sheets.open(() => import('../../shared/outlet/country-list').then((m) => m.CountryList), props, {
        size: 'tall',
      }),
    );
    if (country) this.chooseCountry(country);
  }

  protected chooseCountry(country: Country): void {
    this.nearest.set(undefined);
    this.take(country.key);
  }

  /** All that the list needs is there before it waits for its moment. */
  protected async listOutlets(moment?: () => Promise<void>): Promise<void> {
    if (!this.country()) return this.listCountries();
    this.rest();
    // Whoever came after the list had opened would move the outlets under the thumb.
    const coaches = (await showUnderWay(patiently(this.allCoaches(), 1500))) ?? [];
    if (moment) {
      await outletList().catch(() => undefined);
      await moment();
    }
    const props = { coaches, outlet: this.openOutlets().filter(isIn(this.country())), uid: this.user().uid };
    const choice = await this.showSheet(() => this.sheets.open(outletList, props, { size: 'tall' }));
    if (choice === 'scan') await this.scan();
    else if (choice) await this.pick(choice);
  }

  /** The singing coaches that stand over the list; the China edition has none. */
  protected async findCoaches(): Promise<AngelListEntry[]> {
    return [];
  }

  private allCoaches(): Promise<AngelListEntry[]> {
    return (this.coaches ??= this.findCoaches().catch(() => {
      this.coaches = undefined;
      return [];
    }));
  }

  protected async scan(): Promise<void> {
    const text = await this.scanner.scan();
    if (text === undefined) await this.listOutlets();
    else await this.useCode(text);
  }

  protected async refuseCode(): Promise<void> {
    const text = 'login2.Please scan a valid QR';
    await this.dialogs.message({ icon: 'error', title: 'login2.Invalid QR', text });
  }

  protected readonly showMenu = oneAtATime(async (event: Event) => {
    const componentProps = { leaving: () => this.rest() };
    const look = { event, alignment: 'end', arrow: false } as const;
    const [popovers, { SettingsMenu }] = await Promise.all([this.popovers(), import('./settings-menu')]);
    this.menu = await popovers.create({ component: SettingsMenu, componentProps, ...look });
    await this.menu.present();
    await this.menu.onWillDismiss();
  });

  /** To a page from which the guest comes back. */
  protected leaveFor(route: string, query?: QueryValues): void {
    this.countdown.stop();
    void this.nav.navigateForward(routeUrl(this.edition.path(route), query));
  }

  /** Resolves with what was chosen; undefined when nothing was, or when this is not the moment for a sheet. */
  private async showSheet<T>(open: () => Promise<T | undefined>): Promise<T | undefined> {
    this.rest();
    if (this.showsSheet() || this.isEntering || !this.isOnTop()) return undefined;
    this.showsSheet.set(true);
    return open().finally(() => this.showsSheet.set(false));
  }

  /** Makes a country the current one, for the whole app. */
  private take(country: string): void {
    if (country !== this.edition.store.countryInfo.value) {
      this.settings = this.first(this.edition.store.countrySettings.pipe(skip(1)), isKnown);
      this.coaches = undefined;
    }
    this.country.set(country);
    storedCountry.write(country);
    this.edition.store.updateCountry(country);
    this.notices.follow(country);
  }

  private remember({ id, key }: Franchise): void {
    storedOutlet.write(this.isChina ? key : id);
  }

  /** Nothing happens by itself any more. */
  private rest(): void {
    this.countdown.stop();
    this.detecting.set(false);
  }

  /** A late answer must not act over the page that the guest has gone to. */
  private isOnTop(): boolean {
    return !this.destroyRef.destroyed && this.router.url === `/${this.edition.path('landing')}`;
  }

  protected first<T>(stream: Observable<T>, fits: (value: T) => boolean): Promise<T> {
    return new Promise((resolve) => {
      stream.pipe(filter(fits), take(1), takeUntilDestroyed(this.destroyRef)).subscribe(resolve);
    });
  }
}
