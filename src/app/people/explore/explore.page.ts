/*
 * Lists the outlets, each with a few faces and the number of further guests, and lets the guest
 * narrow them to one country. The edition's settings give countries and outlets; `outlets` joins
 * each outlet with the name of its country and the people there, and `shown` filters the result by
 * the chosen country. In the China edition the people come with the outlets, elsewhere from
 * GuestsHere. The page provides Rounds itself, so that instance lives and ends with the page.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { loading } from '../../core/http/loading';
import { Rounds } from '../../core/http/rounds';
import { isOn } from '../../core/is-on';
import { Places } from '../../core/navigation/places';
import { Franchise } from '../../core/records/settings';
import { Languages } from '../../core/texts/languages';
import { namedCountries } from '../../shared/outlet/named-countries';
import { GuestsHere } from '../../shared/people/guests-here';
import { Incognito } from '../../shared/people/incognito';
import { ChoiceChips } from '../../ui/choice-chips';
import { PageHeader } from '../../ui/page-header';
import { Picture } from '../../ui/picture';
import { OwnCard } from '../own-card';

/** So many faces have room on a card. */
const facesShown = 3;

/** The outlets of all countries, each with some of those who are there. */
@Component({
  selector: 'app-explore',
  imports: [
    ChoiceChips,
    IonContent,
    IonRefresher,
    IonRefresherContent,
    OwnCard,
    PageHeader,
    Picture,
    TranslatePipe,
  ],
  providers: [Rounds],
  templateUrl: './explore.page.html',
  styleUrl: './explore.page.css',
})
export class ExplorePage {
  private readonly edition = inject(Edition);
  private readonly guests = inject(GuestsHere);
  private readonly language = inject(Languages).current;
  protected readonly incognito = inject(Incognito);
  protected readonly places = inject(Places);
  protected readonly rounds = inject(Rounds);
  private readonly isChina = this.edition.is('china');

  private readonly allCountries = this.edition.store.countriesInfo.signal;
  private readonly allOutlets = this.edition.store.franchisesInfo.signal;
  /**
   * A country has to be switched on to be listed. The test mark hides it in the other editions but
   * not in China.
   */
  private readonly countries = computed(() =>
    namedCountries(
      this.allCountries().filter(({ status, test }) => isOn(status) && (this.isChina || !isOn(test))),
      this.language(),
      this.edition.name,
    ),
  );

  /** China's outlets bring along who is there. */
  private readonly online = loading(
    () => this.guests.everywhere(),
    computed(() => (this.isChina ? undefined : this.rounds.now())),
  );
  /**
   * In China an outlet needs a country that is listed, and its test mark does not count. Elsewhere
   * the test mark decides, and a country that is not listed merely leaves `place` empty.
   */
  private readonly outlets = computed(() => {
    const names = new Map(this.countries().map(({ key, name }) => [key, name]));
    return this.allOutlets()
      .filter(
        ({ status, test, country }) => isOn(status) && (this.isChina ? names.has(country) : !isOn(test)),
      )
      .map((outlet) => ({ ...outlet, place: names.get(outlet.country) ?? '', ...this.peopleAt(outlet) }));
  });

  protected readonly choices = computed(() =>
    this.countries().map(({ key, name }) => ({ value: key, label: name })),
  );
  /** The key of a country; empty for all. */
  protected readonly country = signal('');
  /**
   * Works on the joined list, so choosing another country filters again without joining the people
   * to their outlets anew.
   */
  protected readonly shown = computed(() =>
    this.outlets().filter(({ country }) => !this.country() || country === this.country()),
  );

  /**
   * China's outlets are handed over by key and country, the others by name, which is also what
   * `peopleAt` compares.
   */
  protected toOutlet({ name, key, country }: Franchise): void {
    void this.places.open('explore-people', this.isChina ? { location: key, country } : { outlet: name });
  }

  /**
   * Outside China a guest belongs to the outlet whose name, not key, equals their `location`;
   * until the guests are loaded, nobody is there. In China the count is total_online, which need
   * not equal the length of online_users. Five people give three faces and `more` 2; two people
   * give 2 - 3 = -1, which is raised to 0.
   */
  private peopleAt({ name, online_users = [], total_online = 0 }: Franchise) {
    const there = (this.online.value() ?? []).filter(({ location }) => location === name);
    const [people, count] = this.isChina ? [online_users, total_online] : [there, there.length];
    return { faces: people.slice(0, facesShown), more: Math.max(0, count - facesShown) };
  }
}
