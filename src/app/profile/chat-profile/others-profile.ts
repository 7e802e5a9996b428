import { Signal, computed, inject, signal } from '@angular/core';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { Loading } from '../../core/http/loading';
import { injectLater } from '../../core/inject-later';
import { Here } from '../../core/session/here';
import { Languages } from '../../core/texts/languages';
import { SongNames } from '../../core/texts/song-names';
import { Followed } from '../../shared/people/follow-entry';
import { Follows } from '../../shared/people/follows';
import { Standing } from '../../shared/people/standing';
import { SongCard } from '../../shared/songs/song-cards';
import { Achievement, Contributor, Person } from '../person/person';

export interface GuildBanner {
  name: string;
  badge?: string;
  position?: number;
  country?: string;
  /** How the backend wants it to look, and the words on it. */
  look?: string;
  lineLook?: string;
}

/** Whose profile the page was opened for. */
export abstract class ProfileAddress {
  abstract readonly uid: Signal<string | undefined>;
}

/** Somebody else's profile, as the edition knows it. The page provides it. */
export abstract class OthersProfile {
  protected readonly backend = inject(Backend);
  protected readonly follows = inject(Follows);
  protected readonly here = inject(Here);
  protected readonly names = inject(SongNames);
  protected readonly language = inject(Languages).current;
  protected readonly badges = inject(Edition).store.countryBadges.signal;
  protected readonly svipLevels = inject(Standing).svipLevels;

  private readonly address = injectLater(ProfileAddress);
  protected readonly uid = computed(() => this.address().uid());

  /** There is nobody by this uid, or not any more. */
  abstract readonly isGone: Signal<boolean>;
  /** Until it is there, nobody can say who this is. */
  abstract readonly head: Pick<Loading<unknown>, 'state' | 'again'>;
  abstract readonly person: Signal<Person>;
  abstract readonly records: Loading<SongCard[]>;
  abstract readonly contributors: Loading<Contributor[]>;
  abstract readonly achievements: Signal<Achievement[]>;

  /** Whether there is a bond that the menu can end, and the way to end it. */
  abstract readonly canRemove: Signal<boolean>;
  abstract remove(): Promise<void>;

  /** The guild, where the country shows them, and whether the guest's own may ask for this person. */
  readonly guild: Signal<GuildBanner | undefined> = signal(undefined);
  readonly mayInvite: Signal<boolean> = signal(false);

  readonly isFollowed = computed(() => this.follows.includes(this.uid() ?? ''));

  /** Follows, or no longer. */
  toggleFollow(person: Followed): Promise<void> {
    return this.follows.toggle(person, { waits: true });
  }
}
