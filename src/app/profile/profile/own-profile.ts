import { Signal, computed, inject, signal } from '@angular/core';
import { Observable } from 'rxjs';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { isOn } from '../../core/is-on';
import { Here } from '../../core/session/here';
import { Languages } from '../../core/texts/languages';
import { SongNames } from '../../core/texts/song-names';
import { Guest } from '../../core/user/guest';
import { SongCard } from '../../shared/songs/song-cards';
import { Standing } from '../../shared/people/standing';
import { titleText } from '../../shared/people/title-text';
import { Achievement, Contributor, Person } from '../person/person';
import { ListTab } from '../person/person-lists';
import { Progress } from './progress';

export interface LevelProgress extends Progress {
  badge?: string;
}

/** The guest's own profile, as their edition knows it. The page provides it. */
export abstract class OwnProfile {
  protected readonly backend = inject(Backend);
  protected readonly here = inject(Here);
  protected readonly names = inject(SongNames);
  protected readonly standing = inject(Standing);
  protected readonly user = inject(Guest).user;
  private readonly languages = inject(Languages);
  private readonly badges = inject(Edition).store.countryBadges.signal;

  /** The list of the preview stays chosen while the page lives. */
  readonly list = signal<ListTab>('records');

  abstract readonly person: Signal<Person>;
  /** On the way to the next level as a singer, and to the next SVIP level. */
  abstract readonly singer: Signal<LevelProgress>;
  abstract readonly svip: Signal<LevelProgress>;

  /** What others have done meanwhile: the stores hear of some of it by themselves. */
  lookAgain(): void {}

  abstract records(): Observable<SongCard[]>;
  abstract contributors(): Observable<Contributor[]>;

  /** The titles that the guest has earned. */
  readonly achievements = computed((): Achievement[] =>
    this.badges()
      .filter(({ owned }) => isOn(owned))
      .map(({ picture = '', title }) => ({
        picture,
        title: titleText(title, this.languages.current(), (text) => this.names.read(text)),
      })),
  );

  /** What an SVIP level adds to the profile. */
  protected readonly adornments = computed(() => {
    const { profile_bg, profile_title, profile_badge } = this.standing.svip() ?? {};
    return {
      background: profile_bg,
      ornaments: [profile_title, profile_badge].filter((one) => !!one) as string[],
    };
  });
}
