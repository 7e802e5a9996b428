/*
 * Ranks guests by the gems they have topped up and splits the ranking into a podium of three and a
 * list beneath it. The signals for country and period hold the guest's choice, and a change to
 * either one makes the board load again. Each entry that arrives passes through one mapping
 * method, which evens out the differences between the China edition and the others, so that podium
 * and list work on rows of one shape.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { Edition } from '../../../core/edition';
import { Backend } from '../../../core/http/backend';
import { loading } from '../../../core/http/loading';
import { goBack } from '../../../core/navigation/go-back';
import { Places } from '../../../core/navigation/places';
import { TextByLanguage } from '../../../core/records/settings';
import { soundRecords } from '../../../core/records/sound-records';
import { inLanguage } from '../../../core/texts/by-language';
import { Languages } from '../../../core/texts/languages';
import { translatedChoices } from '../../../core/texts/translated-choices';
import { Standing } from '../../../shared/people/standing';
import { ChoiceChips } from '../../../ui/choice-chips';
import { Emblem, Emblems } from '../../../ui/emblems';
import { Gem } from '../../../ui/gem';
import { PageHeader } from '../../../ui/page-header';
import { Picture } from '../../../ui/picture';
import { Placeholder } from '../../../ui/placeholder';
import { Segment } from '../../../ui/segment';
import { rankedCountries } from './countries';

interface SvipLeaderboardEntry {
  uid?: string;
  /** The same in China, with the title after it. */
  userid?: string;
  badge?: TextByLanguage;
  /**
   * Read outside China only; there the title comes from here, in China from badge.
   */
  titleobj?: TextByLanguage | string;
  name: string;
  picture?: string;
  svip_badge?: string;
  country?: string;
  total_kgem: number;
}

/** Only the home of the house shows its flag. */
const flagged = ['malaysia', 'singapore', 'hongkong'];

/** Who has topped up the most: this month or ever, everywhere or in one country. */
@Component({
  selector: 'app-topup-leaderboard',
  imports: [
    ChoiceChips,
    DecimalPipe,
    Emblems,
    Gem,
    IonContent,
    PageHeader,
    Picture,
    Placeholder,
    Segment,
    TranslatePipe,
  ],
  templateUrl: './topup-leaderboard.page.html',
  styleUrl: './topup-leaderboard.page.css',
})
export class TopupLeaderboardPage {
  private readonly backend = inject(Backend);
  private readonly edition = inject(Edition);
  private readonly languages = inject(Languages);
  private readonly nav = inject(NavController);
  private readonly places = inject(Places);
  private readonly standing = inject(Standing);
  private readonly isChina = this.edition.is('china');
  private readonly countries = this.edition.store.countriesInfo.signal;

  protected readonly chips = rankedCountries();
  /** "all", or the key of a country. */
  protected readonly country = signal('all');
  protected readonly period = signal('month');
  /**
   * Derived from the country instead of being stored, so tab and board cannot disagree: 'all'
   * gives 'All', while 'malaysia' or another key gives 'Country'.
   */
  protected readonly tab = computed(() => (this.country() === 'all' ? 'All' : 'Country'));

  protected readonly tabs = translatedChoices([
    ['All', 'topup-leaderboard.all'],
    ['Country', 'topup-leaderboard.country'],
  ]);
  protected readonly periods = translatedChoices([
    ['month', 'topup-leaderboard.month'],
    ['all', 'topup-leaderboard.all time'],
  ]);

  /** The answer to an earlier choice never replaces that to the latest one. */
  protected readonly board = loading(
    ({ country, period }) => {
      const path = this.isChina ? '/user/getSVIPLeaderboard' : '/getSvipLeaderBoard';
      // The period goes under a different name in each edition: { country: 'all', month_type:
      // 'month' } in China, { country: 'all', date: 'month' } elsewhere.
      const about = { country, [this.isChina ? 'month_type' : 'date']: period };
      return this.backend
        .read<unknown>(path, about)
        .pipe(map((entries) => soundRecords<SvipLeaderboardEntry>(entries).map((entry) => this.row(entry))));
    },
    computed(() => ({ country: this.country(), period: this.period() })),
    { staysCurrent: true },
  );
  /** The second stands on the left, the first in the middle. */
  protected readonly podium = computed(() =>
    [2, 1, 3].map((rank) => ({ rank, ...this.board.value()?.[rank - 1] })),
  );
  /**
   * Starts at index 3, the fourth rank, because the podium takes the first three. It is empty
   * while there is no answer and when three or fewer people are ranked.
   */
  protected readonly others = computed(() => this.board.value()?.slice(3) ?? []);

  protected selectTab(tab: string): void {
    // Leaving 'All' starts with the edition's own country. Setting the signal is enough, as both
    // the tab and the request follow from it.
    this.country.set(tab === 'All' ? 'all' : this.edition.country());
  }

  protected visit(uid: string | undefined): void {
    // With fewer than three entries a podium place has a rank but no uid, and then there is no
    // profile to open.
    if (uid) void this.places.open('chat-profile', { uid });
  }

  protected back(): Promise<void> {
    return goBack(this.nav, this.isChina ? 'china-topup-milestone' : this.edition.tab('home'));
  }

  /**
   * A missing country becomes an empty text, which is not among the flagged ones, so such a row
   * simply has no flag.
   */
  private row({ uid, userid, badge, titleobj, country = '', ...entry }: SvipLeaderboardEntry) {
    const { name, picture, svip_badge, total_kgem } = entry;
    // This is false for a country outside the short list, undefined when the country's record is
    // not found, and otherwise the icon.
    const flag = flagged.includes(country) && this.countries().find(({ key }) => key === country)?.icon;
    const title = inLanguage(this.isChina ? badge : titleobj, this.languages.current());
    // The title comes before the SVIP emblem. A missing one leaves no gap, so somebody with
    // neither gets an empty list.
    const emblems: Emblem[] = [
      ...(title ? [{ picture: title }] : []),
      ...(svip_badge ? [this.standing.numbered({ picture: svip_badge, label: 'SVIP' })] : []),
    ];
    // The userid wins wherever it is present, so visit() gets one kind of field in both editions.
    return { uid: userid ?? uid, name, picture, kgem: total_kgem, flag, emblems };
  }
}
