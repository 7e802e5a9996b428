/*
 * Ranks guilds with the first three on a podium and the rest in a list, and marks the user's own
 * guild. One load feeds `guilds`, which adds place and ownership to each record, and both parts of
 * the display are cut from it. The country is chosen in a sheet that this page opens, and the
 * choice is kept in a signal of its own.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronDown } from 'ionicons/icons';
import { isOff, isOn } from '../../core/is-on';
import { goBack } from '../../core/navigation/go-back';
import { Sheets } from '../../core/overlays/sheets';
import { GuildInfo } from '../../core/records/guild';
import { Country } from '../../core/records/settings';
import { soundRecords } from '../../core/records/sound-records';
import { ChinaDataService } from '../../core/session/china-data.service';
import { sameId } from '../../core/session/session-store';
import { Languages } from '../../core/texts/languages';
import { translatedChoices } from '../../core/texts/translated-choices';
import { namedCountries } from '../../shared/outlet/named-countries';
import { Gem } from '../../ui/gem';
import { PageHeader } from '../../ui/page-header';
import { Placeholder } from '../../ui/placeholder';
import { Podium } from '../../ui/podium';
import { Segment } from '../../ui/segment';
import { GuildEmblem } from '../guild-emblem';
import { OpenGuild } from '../open-guild';
import { shortPoints } from './short-points';

const tabs = ['SVIP', 'Guilds', 'Gifters', 'Singers'];

/** All guilds by their points. There is one ranking, whatever is marked above it. */
@Component({
  selector: 'app-guild-leaderboard',
  imports: [
    DecimalPipe,
    GuildEmblem,
    Gem,
    IonContent,
    IonIcon,
    PageHeader,
    Placeholder,
    Podium,
    Segment,
    TranslatePipe,
  ],
  templateUrl: './guild-leaderboard.page.html',
  styleUrl: './guild-leaderboard.page.css',
  providers: [Sheets],
})
export class ChinaGuildLeaderboardPage {
  private readonly languages = inject(Languages);
  private readonly nav = inject(NavController);
  private readonly open = inject(OpenGuild);
  /**
   * Provided by this component, so the page has an instance of its own.
   */
  private readonly sheets = inject(Sheets);

  protected readonly tabs = tabs;
  protected readonly tab = signal(tabs[0]);
  protected readonly period = signal('daily');
  protected readonly periods = translatedChoices([
    ['daily', 'guild.Daily'],
    ['monthly', 'guild.Monthly'],
    ['season', 'guild.Season'],
  ]);
  /**
   * Holds a `country_code`, not the `key` by which the country list marks its current entry;
   * `countryList` converts between the two.
   */
  protected readonly country = signal('MY');
  private readonly countries = inject(ChinaDataService).countriesInfo.signal;

  /** Loaded again when the guest's own guild may have changed. */
  protected readonly loaded = this.open.load<GuildInfo[]>(
    '/user/getGuildLeaderboard',
    () => ({ country: 'china' }),
    signal('china'),
  );
  /**
   * Places are counted from 1 along the list as it comes. Nothing is sorted here, so the ranking
   * rests on the order of the records received.
   */
  protected readonly guilds = computed(() =>
    soundRecords<GuildInfo>(this.loaded.value(), 'no').map((guild, index) => {
      const own = this.open.ownNo();
      // Without an own number `sameId` is not asked at all, so nobody's guild is marked for a user
      // who has none.
      return { ...guild, place: index + 1, me: own !== undefined && sameId(own, guild.no) };
    }),
  );
  /**
   * Fills three places even when fewer guilds are ranked. With two guilds the third place has no
   * name or picture, the sum "0" and the line "LV. 0".
   */
  protected readonly first = computed(() =>
    [0, 1, 2].map((place) => {
      // The empty object stands for a place that no guild holds, so that the destructuring does
      // not throw.
      const { name, photo, point_current, level = 0 } = this.guilds()[place] ?? {};
      return { name, picture: photo, sum: shortPoints(point_current), line: `LV. ${level}` };
    }),
  );
  /**
   * The rest keep the place given in `guilds`, so the first one here carries 4 and not 1.
   */
  protected readonly others = computed(() => this.guilds().slice(3));

  constructor() {
    addIcons({ chevronDown });
  }

  protected back(): Promise<void> {
    return goBack(this.nav, 'china-guild-list');
  }

  /**
   * Offers the open countries, named for the current language, and waits for a choice. The sheet
   * is told the current country by its key, found through the stored code; if no open country has
   * that code, none is passed as current.
   */
  protected async countryList(): Promise<void> {
    // This local list of countries has nothing to do with the injected `this.open`, which is the
    // open guild.
    const open = soundRecords<Country>(this.countries(), 'key').filter(
      ({ test, status }) => isOff(test) && isOn(status),
    );
    const countries = namedCountries(open, this.languages.current(), 'china');
    const current = countries.find(({ country_code }) => country_code === this.country())?.key;
    // The import runs only when this function is called, so the code of the list is not loaded
    // along with the page.
    const list = () => import('../../shared/outlet/country-list').then((m) => m.CountryList);
    const chosen = await this.sheets.open(list, { countries, current }, { size: 'tall' });
    // A sheet closed without a choice leaves the country as it was.
    if (chosen) this.country.set(chosen.country_code);
  }
}
