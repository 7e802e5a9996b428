/*
 * Joins the head and the lists used for any person's profile with the guest's own data. The
 * profile provided by the page supplies the person, the chosen tab and the loaders, while edition,
 * country and outlet settings decide whether badges, scores and leads are shown.
 */
import { Component, computed, inject } from '@angular/core';
import { Edition } from '../../core/edition';
import { loading } from '../../core/http/loading';
import { isOn } from '../../core/is-on';
import { Places } from '../../core/navigation/places';
import { Visit } from '../../core/session/visit';
import { Guest } from '../../core/user/guest';
import { PersonHead } from '../person/person-head';
import { PersonLists } from '../person/person-lists';
import { SongCard } from '../../shared/songs/song-cards';
import { OwnProfile } from './own-profile';

/** The guest's profile as others see it. */
@Component({
  selector: 'app-profile-preview',
  imports: [PersonHead, PersonLists],
  template: `
    <app-person-head [person]="profile.person()" />
    <app-person-lists
      [(tab)]="profile.list"
      [records]="records"
      [contributors]="contributors"
      [achievements]="showsBadges() ? profile.achievements() : undefined"
      [showsScore]="isChina || showsMarks()"
      [leads]="isChina || showsMarks()"
      (open)="open($event)"
    />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 16px;
    }
  `,
})
export class ProfilePreview {
  private readonly edition = inject(Edition);
  private readonly guest = inject(Guest);
  private readonly places = inject(Places);
  private readonly marks = this.edition.store.showMarks.signal;
  protected readonly profile = inject(OwnProfile);
  /**
   * Overrules the outlet's setting in the template: in China scores and leads are shown whatever
   * showsMarks says.
   */
  protected readonly isChina = this.edition.is('china');

  /**
   * Wraps the profile's observable so that the lists get its loading state along with its value.
   */
  protected readonly records = loading(() => this.profile.records());
  protected readonly contributors = loading(() => this.profile.contributors());
  protected readonly showsBadges = computed(() => isOn(this.guest.country().showBadge));
  /** Some outlets keep the scores to themselves. */
  protected readonly showsMarks = computed(() => !!this.marks().selfMarks);

  constructor() {
    inject(Visit).begin();
  }

  /**
   * A card carries the song's key and type but not its singer, so the guest's own uid is added for
   * the history page.
   */
  protected open({ key, type }: SongCard): void {
    void this.places.open('history-perform', { key, uid: this.guest.uid(), type });
  }
}
