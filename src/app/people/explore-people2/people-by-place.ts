/*
 * Shows whoever is online as a grid of cards under pickers for country, outlet and gender. The
 * choices live in PeopleFilters, which is injected but not provided here, so something above this
 * component has to provide it. The template writes to those signals, `wanted` gathers them into
 * one object, and `pages` reads the entries from the backend page by page with it. A new round
 * from Rounds makes `wanted` compute anew too, even when no filter has changed.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe, translate } from '@ngx-translate/core';
import { earth, location, maleFemale } from 'ionicons/icons';
import { Backend } from '../../core/http/backend';
import { pages } from '../../core/http/pages';
import { Rounds } from '../../core/http/rounds';
import { isOn } from '../../core/is-on';
import { OnlineUserEntry } from '../../core/records/people';
import { soundRecords } from '../../core/records/sound-records';
import { ChinaDataService } from '../../core/session/china-data.service';
import { Languages } from '../../core/texts/languages';
import { translatedChoices } from '../../core/texts/translated-choices';
import { namedCountries } from '../../shared/outlet/named-countries';
import { NextPage } from '../../ui/next-page';
import { Pick } from '../../ui/pick';
import { PersonCard } from '../person-card';
import { PersonGrid } from '../person-grid';
import { PeopleFilters } from './people-filters';

/**
 * Each string is at once the value sent to the backend and the end of a translation key.
 * PeopleFilters sets `gender` to 'Male' or 'Female' by itself, so the spelling has to agree with
 * the one there.
 */
const genders = ['Female', 'Male', 'Others'];

/** Whoever is online, by country, outlet and gender. China edition. */
@Component({
  selector: 'app-people-by-place',
  imports: [NextPage, PersonCard, PersonGrid, Pick, TranslatePipe],
  template: `
    <div class="filters">
      <button
        type="button"
        class="quiet small"
        [attr.aria-pressed]="filters.isAll()"
        (click)="filters.selectTab()"
      >
        {{ 'explore-people2.All' | translate }}
      </button>
      <ui-pick
        [icon]="icons.earth"
        [label]="'explore-people2.Country' | translate"
        [choices]="countries()"
        [value]="filters.country()"
        (valueChange)="filters.countryChange($event)"
      />
      @if (filters.country()) {
        <ui-pick
          [icon]="icons.location"
          [label]="'explore-people2.Outlet' | translate"
          [choices]="outlets()"
          [(value)]="filters.outlet"
        />
      }
      <ui-pick
        [icon]="icons.maleFemale"
        [label]="'explore-people2.Gender' | translate"
        [choices]="genders()"
        [(value)]="filters.gender"
      />
    </div>
    <app-person-grid>
      @for (person of people.items(); track person.uid) {
        <app-person-card [person]="person" />
      }
    </app-person-grid>
    <ui-next-page nothing="explore-people2.no one" [pages]="people" />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 14px;
    }
    .filters {
      display: flex;
      gap: 8px;
      margin-inline: calc(-1 * var(--side));
      padding-inline: var(--side);
      overflow-x: auto;
      scrollbar-width: none;
    }
    .filters > * {
      flex: none;
      background: var(--raised);
    }
    .filters [aria-pressed='true'] {
      background: var(--text);
      color: var(--room);
    }
  `,
})
export class PeopleByPlace {
  private readonly backend = inject(Backend);
  private readonly data = inject(ChinaDataService);
  protected readonly filters = inject(PeopleFilters);
  private readonly language = inject(Languages).current;
  protected readonly icons = { earth, location, maleFemale };

  /**
   * Kept as signals and read inside the computed lists, so countries and outlets that arrive later
   * still reach the pickers.
   */
  private readonly allCountries = this.data.countriesInfo.signal;
  private readonly allOutlets = this.data.franchisesInfo.signal;
  /**
   * A signal of the text, not the text itself: the lists below call it, so the label follows the
   * language.
   */
  private readonly allOutlet = translate('explore-people2.All Outlet');
  private readonly everywhere = translate('explore-people2.Country');

  /**
   * The empty value comes first and means no country: the template then leaves out the outlet
   * picker. Countries whose status is off are dropped before they get their names.
   */
  protected readonly countries = computed(() => [
    { value: '', label: String(this.everywhere()) },
    ...namedCountries(
      this.allCountries().filter(({ status }) => isOn(status)),
      this.language(),
      'china',
    ).map(({ key: value, name: label }) => ({ value, label })),
  ]);
  /**
   * With 'china' chosen, an outlet with key 'china-1' and country 'china' becomes the value
   * 'china-1', while those of other countries fall away. 'All' stays in front whatever the
   * country.
   */
  protected readonly outlets = computed(() => [
    { value: 'All', label: String(this.allOutlet()) },
    ...this.allOutlets()
      .filter(({ country }) => country === this.filters.country())
      .map(({ key: value, name: label }) => ({ value, label })),
  ]);
  /**
   * 'All' is the one value whose key differs from it: it reads explore-people2.All Gender, while
   * 'Male' reads explore-people2.Male.
   */
  protected readonly genders = translatedChoices(
    ['All', ...genders].map((gender) => [
      gender,
      `explore-people2.${gender === 'All' ? 'All Gender' : gender}`,
    ]),
  );

  private readonly round = inject(Rounds).now;
  /**
   * The value of `round` is not used; reading it makes this computed depend on it. As each run
   * returns a new object, a new round counts as a change even with the same filters. The outlet
   * goes out under the name `location`.
   */
  private readonly wanted = computed(() => {
    this.round();
    const { country, outlet, gender } = this.filters;
    return { country: country(), location: outlet(), gender: gender() };
  });
  /**
   * The uid identifies an entry throughout: for soundRecords, for the paging and for the
   * template's `track`.
   */
  protected readonly people = pages(
    (page, wanted) => this.backend.read<OnlineUserEntry[]>(`/user/getOnlineUsers?page=${page}`, wanted),
    { about: this.wanted, read: (people) => soundRecords<OnlineUserEntry>(people, 'uid'), id: 'uid' },
  );
}
