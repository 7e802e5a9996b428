/*
 * One request to `/user/getOthersProfile` feeds this whole profile: the person, the songs, the
 * contributors, the badges and the guild are all computed from the same `reply`. `part` cuts the
 * lists out of it but shares its state and its `again`, so a retry from one list asks for
 * everything. The number of fans is the figure in the answer plus what the guest has changed here
 * since. For that sum, `remove` and `toggleFollow` have to call `rememberFollow` before they touch
 * `follows`.
 */
import { Injectable, computed, inject, linkedSignal } from '@angular/core';
import { ApiReply } from '../../core/http/api-reply';
import { noneIfRefused } from '../../core/http/backend';
import { Loading, loading } from '../../core/http/loading';
import { isOn } from '../../core/is-on';
import { Switch } from '../../core/records/settings';
import { soundRecords } from '../../core/records/sound-records';
import { Badge } from '../../core/records/user';
import { ChinaDataService } from '../../core/session/china-data.service';
import { inLanguage } from '../../core/texts/by-language';
import { Guest } from '../../core/user/guest';
import { Followed } from '../../shared/people/follow-entry';
import { ChinaTopHistoryEntry, chinaSongCards } from '../../shared/songs/song-cards';
import { levelEmblem } from '../../ui/emblems';
import { Achievement, Contributor, Person, linkOf } from '../person/person';
import { OthersProfile } from './others-profile';

interface ChinaPublicProfile {
  name?: string;
  picture?: string;
  description?: string;
  iglink?: string | null;
  fblink?: string | null;
  /**
   * Both levels may come as text or as a number, so `person` turns them into numbers before it
   * compares them.
   */
  svip_level?: number | string;
  user_level?: number | string;
  verifiedsing?: Switch;
  follower?: number;
  following?: number;
  total_contributor?: number;
  total_receive?: number;
  guildid?: number | string;
  guildname?: string;
  guildbadge?: string;
  guildclass?: string;
  guildclass_line?: string;
  guild_position?: number;
  country_code?: string;
}

/**
 * The lists lie beside `data`, not within it, which is why `part` picks from the whole reply.
 */
interface ProfileReply extends ApiReply<ChinaPublicProfile> {
  contributors?: Contributor[];
  badges?: Badge[];
  historyRecords?: ChinaTopHistoryEntry[];
}

@Injectable()
export class ChinaOthers extends OthersProfile {
  private readonly levels = inject(ChinaDataService).userLevelLibrary.signal;
  private readonly guest = inject(Guest);

  /** All of it comes in one answer. */
  private readonly reply = loading(
    (userid) =>
      this.backend
        .readReply<ProfileReply>(
          '/user/getOthersProfile',
          { userid, country: 'china' },
          { verdict: 'needed' },
        )
        .pipe(noneIfRefused()),
    this.uid,
  );
  readonly head = this.reply;
  /** Whether the guest was among the followers that the answer counts; undefined until they change it here. */
  private readonly wasFollowed = linkedSignal<boolean | undefined>(() => void this.reply.value());
  readonly records = this.part(({ historyRecords }) =>
    chinaSongCards(soundRecords(historyRecords), this.names),
  );
  readonly contributors = this.part(({ contributors }) => soundRecords<Contributor>(contributors));

  private readonly owned = computed(() => soundRecords<Badge>(this.reply.value()?.badges));
  readonly achievements = computed((): Achievement[] =>
    this.owned().map(({ picture = '', title }) => ({ picture, title: inLanguage(title, this.language()) })),
  );

  /**
   * An answer without `data` means nobody. While it loads or after it failed this stays false, so
   * a broken connection is not taken for a missing person.
   */
  readonly isGone = computed(() => this.reply.state() === 'there' && !this.reply.value()?.data);
  readonly person = computed((): Person => {
    const user = this.reply.value()?.data ?? {};
    const svipLevel = Number(user.svip_level ?? 0);
    const userLevel = Number(user.user_level ?? 0);
    // The leading `svipLevel &&` keeps level 0 from matching any entry; "3" and 3 both find level
    // 3.
    const svip = this.svipLevels().find(({ level }) => svipLevel && Number(level) === svipLevel);
    const level = this.levels().find(({ tier }) => Number(tier) === userLevel);
    // The first badge in use becomes an emblem, ahead of the two levels.
    const title = this.owned().find(({ using_title }) => isOn(using_title));
    return {
      name: user.name,
      picture: user.picture,
      verified: isOn(user.verifiedsing),
      emblems: [
        ...(title ? [{ picture: inLanguage(title.badge, this.language()) }] : []),
        ...levelEmblem('SVIP', svipLevel, svip?.svip_badge),
        ...levelEmblem('LV.', userLevel, level?.badge),
      ],
      background: svip?.profile_bg,
      ornaments: [svip?.profile_title, svip?.profile_badge].filter((one) => !!one) as string[],
      about: user.description ?? '',
      instagram: linkOf(user.iglink),
      facebook: linkOf(user.fblink),
      counts: {
        fans: (user.follower ?? 0) + this.change(),
        following: user.following ?? 0,
        contributed: user.total_contributor ?? 0,
        received: user.total_receive ?? 0,
      },
    };
  });

  readonly canRemove = this.isFollowed;

  /**
   * The follow must be remembered first: once `unlikeUser` has changed `isFollowed`, the old state
   * is lost and the fans would not go down by one.
   */
  remove(): Promise<void> {
    this.rememberFollow();
    return this.follows.unlikeUser(this.uid() ?? '');
  }

  override toggleFollow(person: Followed): Promise<void> {
    this.rememberFollow();
    return this.follows.toggle(person);
  }

  /**
   * It is the guest's country, not that of the person, that decides whether a guild shows; a guild
   * without a name is left out too.
   */
  override readonly guild = computed(() => {
    const user = this.reply.value()?.data;
    if (!user?.guildname || !isOn(this.guest.country().showGuild)) return undefined;
    return {
      name: user.guildname,
      badge: user.guildbadge,
      position: user.guild_position,
      country: user.country_code,
      look: user.guildclass,
      lineLook: user.guildclass_line,
    };
  });

  /** Whoever belongs to a guild may ask those who belong to none. */
  override readonly mayInvite = computed(
    () => !!this.guest.user().guildid && !!this.reply.value()?.data && !this.reply.value()?.data?.guildid,
  );

  /**
   * Keeps the first state since the last answer, even if it is false, because `??` passes over
   * undefined alone. Following and unfollowing again thus ends at the number that was loaded.
   */
  private rememberFollow(): void {
    this.wasFollowed.update((before) => before ?? this.isFollowed());
  }

  /** What the guest has done here to the number of followers. */
  private change(): number {
    // Not followed at first and followed now gives 1 - 0 = 1, the reverse gives -1, and with
    // nothing remembered both sides are equal and give 0.
    return Number(this.isFollowed()) - Number(this.wasFollowed() ?? this.isFollowed());
  }

  /**
   * `pick` runs once there is a reply; until then the value stays undefined.
   */
  private part<T>(pick: (reply: ProfileReply) => T): Loading<T> {
    const { value, state, again } = this.reply;
    const picked = computed(() => {
      const reply = value();
      return reply && pick(reply);
    });
    return { value: picked, state, again };
  }
}
