/*
 * Shows one outlet's banner and the people online there, page by page. The inputs say which outlet
 * is meant: record looks it up among the stored outlets for the heading and the picture, and place
 * bundles the inputs for the list of people. China's edition asks the backend for each page, while
 * the international one takes everybody from GuestsHere, filters them and cuts the result into
 * pages on the device.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { map } from 'rxjs';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { inPages, pages } from '../../core/http/pages';
import { goBack } from '../../core/navigation/go-back';
import { OnlineUserEntry } from '../../core/records/people';
import { soundRecords } from '../../core/records/sound-records';
import { Guest } from '../../core/user/guest';
import { GuestsHere } from '../../shared/people/guests-here';
import { NextPage } from '../../ui/next-page';
import { PageHeader } from '../../ui/page-header';
import { Picture } from '../../ui/picture';
import { PersonCard } from '../person-card';
import { PersonGrid } from '../person-grid';

/** Whoever is online at one outlet. The international edition knows it by its name, China's by key and country. */
@Component({
  selector: 'app-explore-people',
  imports: [IonContent, NextPage, PageHeader, PersonCard, PersonGrid, Picture],
  template: `
    <ui-page-header [heading]="record()?.name ?? ''" (back)="back()" />
    <ion-content>
      <div class="column">
        <div class="banner">
          @if (record()?.picture; as picture) {
            <img [src]="picture" alt="" />
          }
          <p>
            <ui-picture [src]="guest.user().picture" [name]="guest.user().name" />
            <strong class="one-line">{{ guest.user().name }}</strong>
          </p>
        </div>
        <app-person-grid>
          @for (person of people.items(); track person.uid) {
            <app-person-card [person]="{ uid: person.uid, name: person.name, picture: person.picture }" />
          }
        </app-person-grid>
        <ui-next-page nothing="explore-people2.no one" [pages]="people" />
      </div>
    </ion-content>
  `,
  styles: `
    img {
      width: 100%;
      margin-bottom: -28px;
      aspect-ratio: 2;
      border-radius: var(--corner-m);
      object-fit: cover;
    }
    p {
      --size: 56px;
      position: relative;
      display: flex;
      align-items: end;
      gap: 10px;
      margin: 0;
      padding-inline: 14px;
    }
    ui-picture {
      box-shadow: 0 0 0 3px var(--room);
    }
  `,
})
export class ExplorePeoplePage {
  private readonly backend = inject(Backend);
  private readonly edition = inject(Edition);
  protected readonly guest = inject(Guest);
  private readonly guests = inject(GuestsHere);
  private readonly nav = inject(NavController);
  private readonly isChina = this.edition.is('china');

  /**
   * Each input falls back to an empty string, so the lookups below compare text with text even
   * when the address leaves one out.
   */
  readonly outlet = input('');
  readonly location = input('');
  readonly country = input('');

  private readonly outlets = this.edition.store.franchisesInfo.signal;
  /**
   * In China's edition a key counts only together with its country, so an equal key in another
   * country does not match. Without a match this is undefined: the heading is then empty and the
   * banner shows the guest without a picture of the outlet.
   */
  protected readonly record = computed(() =>
    this.outlets().find(({ name, key, country }) =>
      this.isChina ? key === this.location() && country === this.country() : name === this.outlet(),
    ),
  );

  /**
   * Becomes a new object as soon as one of the inputs changes, which gives the pages below a
   * single signal to follow.
   */
  private readonly place = computed(() => ({
    outlet: this.outlet(),
    country: this.country(),
    location: this.location(),
  }));
  /**
   * Here an entry's location is compared with the outlet's name, whereas the input called location
   * is compared with a key. With the guest and Ann at 'East' and Ben at 'West', asking for 'East'
   * leaves only Ann, since the guest's own entry is dropped. Filtering comes before the cutting,
   * so the pages are made of matches alone.
   */
  private readonly around = inPages(({ outlet }: { outlet: string }) =>
    this.guests
      .everywhere()
      .pipe(map((all) => all.filter(({ uid, location }) => uid !== this.guest.uid() && location === outlet))),
  );
  /**
   * The pattern takes outlet out of the place, so China's request carries just country and
   * location beside the page number. Both editions' entries pass the check for uid, which also
   * serves as their id here and as the track key in the template, so cards keep their identity
   * while pages are added.
   */
  protected readonly people = pages(
    (page, { outlet, ...place }) =>
      this.isChina
        ? this.backend.read<OnlineUserEntry[]>(`/user/getOnlineUsers?page=${page}`, place)
        : this.around(page, { outlet }),
    { about: this.place, read: (people) => soundRecords<OnlineUserEntry>(people, 'uid'), id: 'uid' },
  );

  protected back(): Promise<void> {
    return goBack(this.nav, this.edition.tab('chat'));
  }
}
