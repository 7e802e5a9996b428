/*
 * Shows four tabs about one person: fans, followed people and two rankings of gifts. The tab's
 * name is the key to everything else: it selects the list, the kind of row and the pages still to
 * load. On the guest's own page, people followed since it opened are added below the loaded ones.
 * The name comes from the session for the guest and from the service for somebody else.
 */
import { Location } from '@angular/common';
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { loading } from '../../core/http/loading';
import { Pages } from '../../core/http/pages';
import { goBack } from '../../core/navigation/go-back';
import { routeUrl } from '../../core/navigation/route-url';
import { Here } from '../../core/session/here';
import { translatedChoices } from '../../core/texts/translated-choices';
import { Guest } from '../../core/user/guest';
import { FollowButton } from '../../shared/people/follow-button';
import { followedIn } from '../../shared/people/follow-entry';
import { Follows } from '../../shared/people/follows';
import { PersonRow } from '../../shared/people/person-row';
import { NextPage } from '../../ui/next-page';
import { PageHeader } from '../../ui/page-header';
import { Segment } from '../../ui/segment';
import { ContributorList } from '../person/contributor-list';
import { CountKind } from '../person/person';
import { PeopleLists } from './people-lists';

/**
 * These values serve as the tab names in the address, as keys of the lists and as endings of the
 * translation keys, so a change here must be made in all of them.
 */
const kinds: CountKind[] = ['fan', 'follow', 'con', 'gift'];

/** Fans, followed people, and the rankings of gifts. */
@Component({
  selector: 'app-profile-info',
  imports: [ContributorList, FollowButton, IonContent, NextPage, PageHeader, PersonRow, Segment],
  template: `
    <ui-page-header [heading]="name()" (back)="back()" />
    <ion-content>
      <div class="column">
        <ui-segment
          [label]="name()"
          [choices]="choices()"
          [value]="tab()"
          (valueChange)="tabSwitch($event)"
        />
        <div>
          @if (people(); as people) {
            @for (person of people; track person.uid) {
              <app-person-row [uid]="person.uid" [name]="person.name" [picture]="person.picture">
                @if (person.uid !== guest.uid()) {
                  <app-follow-button [waits]="!isChina" [person]="person" />
                }
              </app-person-row>
            }
          } @else {
            <app-contributor-list [contributors]="ranking()" />
          }
          @if (pages(); as pages) {
            <ui-next-page [pages]="pages" />
          }
        </div>
      </div>
    </ion-content>
  `,
})
export class ProfileInfoPage {
  private readonly backend = inject(Backend);
  private readonly edition = inject(Edition);
  private readonly follows = inject(Follows);
  private readonly here = inject(Here);
  private readonly location = inject(Location);
  private readonly nav = inject(NavController);
  protected readonly guest = inject(Guest);

  readonly uid = input('');
  readonly tabs = input('');
  /**
   * Gets the signal and not its value, because the input is not yet set when the fields are
   * initialised.
   */
  private readonly lists = new PeopleLists(this.uid);

  protected readonly isChina = this.edition.is('china');
  /**
   * Starts from the address and can be set by hand; a new value of the input replaces what was
   * set.
   */
  protected readonly tab = linkedSignal(() => this.tabs());
  protected readonly choices = translatedChoices(kinds.map((kind) => [kind, `profile-info.${kind}`]));

  /**
   * In the China edition the page counts as the guest's own whatever the uid, since PeopleLists
   * knows no others there.
   */
  private readonly isOwn = computed(() => this.isChina || this.uid() === this.guest.uid());
  /**
   * For the guest's own page the argument is undefined, and name does not use the result.
   */
  private readonly other = loading(
    (userid) =>
      this.backend.read<{ name?: string }>('/api/getProfile', {
        from: '8',
        userid,
        country: this.here.country,
      }),
    computed(() => (this.isOwn() ? undefined : this.uid())),
  );
  protected readonly name = computed(
    () => (this.isOwn() ? this.guest.user().name : this.other.value()?.name) ?? '',
  );

  /**
   * Marks the line between follows that the list can already hold and later ones. An entry without
   * a date counts as 0 and is therefore not late.
   */
  private readonly opened = Date.now();
  /** Whom the guest has begun to follow since then. */
  private readonly added = computed(() => {
    if (!this.isOwn()) return [];
    // Somebody may be followed late and still be in a page loaded afterwards. Leaving out the
    // known uids keeps them from appearing twice, which would also give the template two rows with
    // the same track key.
    const known = new Set(this.lists.follows.follow.items().map(({ uid }) => uid));
    const late = this.follows.all().filter(({ date = 0 }) => date > this.opened);
    return late.flatMap(followedIn).filter(({ uid }) => !known.has(uid));
  });
  /** On the tabs where one follows. */
  protected readonly people = computed(() => {
    const { fan, follow } = this.lists.follows;
    // Late follows belong to the other tab only, so fans are shown as loaded.
    if (this.tab() === 'fan') return fan.items();
    // On the gift tabs undefined, not an empty list, makes the template turn to the ranking; an
    // empty list would still count as people.
    return this.tab() === 'follow' ? [...follow.items(), ...this.added()] : undefined;
  });
  /** On those of gifts. */
  protected readonly ranking = computed(() =>
    (this.gifts()?.items() ?? []).map((one) => ({ ...one, total: Math.round(one.total) })),
  );
  /**
   * The cast is wider than the truth: on the tabs of follows the lookup gives undefined, which
   * ranking and pages both allow for.
   */
  private readonly gifts = computed(() => this.lists.gifts[this.tab() as 'con' | 'gift']);
  /** What is still to come on the tab. */
  protected readonly pages = computed((): Pages<unknown> | undefined => {
    // With the loaded list at its end and late follows on show, the element for the next page is
    // left out altogether.
    if (this.tab() === 'follow' && this.added().length && !this.lists.follows.follow.hasMore())
      return undefined;
    // On a gift tab the first lookup finds nothing and the gifts' pages take over.
    return this.lists.follows[this.tab() as 'fan' | 'follow'] ?? this.gifts();
  });

  /** The address keeps the tab, for a way back to it. */
  protected tabSwitch(tabs: string): void {
    // Set by hand, because replaceState only rewrites the address: the router does not navigate,
    // so the tabs input stays as it was. No entry is added to the history either, and one step
    // back leaves the page whatever the number of tabs tried.
    this.tab.set(tabs);
    this.location.replaceState(routeUrl(this.edition.path('profile-info'), { uid: this.uid(), tabs }));
  }

  protected back(): Promise<void> {
    return goBack(this.nav, this.edition.tab('profile'));
  }
}
