/*
 * Builds the profile from several requests that all depend on `uid`, so each part can arrive or
 * fail by itself. `person` merges the account from the sign-on service with the record from the
 * backend, and `head` and `isGone` weigh the states of these two. The rows of followers and
 * followed people give the counts, and the latter also tell whether the guest can send this person
 * away. After a removal those rows are asked for again, which brings `canRemove` up to date.
 */
import { Injectable, computed, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { defer, map } from 'rxjs';
import { SsoService } from '../../core/account/sso.service';
import { Edition } from '../../core/edition';
import { orUnsent } from '../../core/http/backend';
import { LoadingState, loading } from '../../core/http/loading';
import { isOn } from '../../core/is-on';
import { Dialogs } from '../../core/overlays/dialogs';
import { FollowEntry } from '../../core/records/people';
import { Switch } from '../../core/records/settings';
import { soundRecords } from '../../core/records/sound-records';
import { Badge } from '../../core/records/user';
import { inLanguage } from '../../core/texts/by-language';
import { PerformanceRecordEntry, songCards } from '../../shared/songs/song-cards';
import { levelEmblem } from '../../ui/emblems';
import { Achievement, Contributor, Person, linkOf } from '../person/person';
import { OthersProfile } from './others-profile';

/** Fields of the public record of somebody. */
interface PublicProfile {
  name?: string;
  picture?: string;
  svip_level?: number;
  svip_badge?: string;
  user_level?: number;
  user_level_badge?: string;
  verifiedsing?: Switch;
  total_gift?: number;
  total_receive?: number;
}

/**
 * Applied after the cards are built, so it limits cards, not the records that came in.
 */
const songsShown = 3;

@Injectable()
export class InternationalOthers extends OthersProfile {
  private readonly dialogs = inject(Dialogs);
  private readonly sso = inject(SsoService);
  private readonly translate = inject(TranslateService);
  private readonly self = inject(Edition).user.signal;

  /**
   * `defer` makes the call when the loading subscribes, with the country of that moment, and turns
   * an exception thrown by the call into an error of the stream.
   */
  private readonly account = loading(
    (uid) => defer(() => this.sso.getPlayerInfo(uid, this.here.country)).pipe(map(({ data }) => data)),
    this.uid,
  );
  private readonly profile = loading(
    (userid) =>
      this.backend.read<PublicProfile>('/api/getProfile', { from: '2', userid, country: this.here.country }),
    this.uid,
  );
  private readonly fans = this.rowsOf('/api/getFollowers');
  private readonly followed = this.rowsOf('/api/getFollowing');
  /**
   * Empty until the rows are there, so `canRemove` is false and the count is 0 while they load.
   */
  private readonly following = computed(() => this.followed.value() ?? []);
  private readonly inventory = loading(
    (uid) => this.backend.read<Pick<Badge, 'type'>[]>('/api/getOtherTitleInventory', this.about(uid)),
    this.uid,
  );

  readonly records = loading(
    (uid) =>
      this.backend
        .read<PerformanceRecordEntry[]>('/api/usertop3history2', this.about(uid))
        .pipe(map((records) => songCards(soundRecords(records), this.names).slice(0, songsShown))),
    this.uid,
  );
  /**
   * The list numbers its rows by position, so the largest total has to come first: 5, 20, 10
   * becomes 20, 10, 5.
   */
  readonly contributors = loading(
    (uid) =>
      this.backend
        .read<Contributor[]>('/api/getmytopcontri', this.about(uid), { verdict: 'needed' })
        .pipe(map((all) => soundRecords<Contributor>(all).sort((a, b) => b.total - a.total))),
    this.uid,
  );
  /**
   * The inventory names types alone; pictures and titles come from the edition's badges. The order
   * is therefore that of the badges, and an owned type without a badge there does not show.
   */
  readonly achievements = computed((): Achievement[] => {
    const owned = soundRecords<Badge>(this.inventory.value()).map(({ type }) => type);
    return this.badges()
      .filter(({ type }) => owned.includes(type))
      .map(({ picture = '', title }) => ({ picture, title: inLanguage(title, this.language()) }));
  });

  /** Whoever follows the guest can be sent away. */
  readonly canRemove = computed(() => this.following().some(({ followid }) => followid === this.self().uid));

  /** Whether the guest is one of them, `Follows` knows. */
  private readonly otherFans = computed(() =>
    (this.fans.value() ?? []).filter(({ userid }) => userid !== this.self().uid),
  );

  /**
   * Needs an answer from the backend, an account request that has ended, even in failure, and no
   * name from either. If the backend request failed, the person does not count as gone.
   */
  readonly isGone = computed(
    () => this.profile.state() === 'there' && this.account.state() !== 'loading' && !this.person().name,
  );
  readonly head = {
    state: computed((): LoadingState => {
      // A name from either source is enough to show the page, whatever became of the other.
      // Without one, loading goes before failed: if the account failed while the profile still
      // loads, the page goes on waiting.
      if (this.person().name) return 'there';
      const states = [this.account.state(), this.profile.state()];
      return states.includes('loading') ? 'loading' : states.includes('failed') ? 'failed' : 'there';
    }),
    again: () => {
      this.account.again();
      this.profile.again();
    },
  };
  /**
   * Name and picture prefer the account; the text and links come from it alone, the levels and
   * gifts from the backend alone. Fans are the others plus the guest's own follow, so 12 others
   * make 13 as soon as the guest follows, without a new request. The gift sums are left out until
   * the profile is there, and then show as a dash instead of 0.
   */
  readonly person = computed((): Person => {
    const account = this.account.value();
    const profile = this.profile.value();
    // Without the check of `one.level`, an entry that has no level would match a profile that is
    // not loaded, since both are undefined.
    const level = this.svipLevels().find((one) => one.level && one.level === profile?.svip_level);
    return {
      name: account?.firstName ?? profile?.name,
      picture: account?.thumbnail ?? profile?.picture,
      verified: isOn(profile?.verifiedsing),
      emblems: [
        ...soundRecords<Record<string, string>>(account?.title).map((title) => ({
          picture: inLanguage(title, 'English'),
        })),
        ...levelEmblem('SVIP', profile?.svip_level, profile?.svip_badge),
        ...levelEmblem('LV.', profile?.user_level, profile?.user_level_badge),
      ],
      background: level?.profile_bg,
      ornaments: [level?.profile_title, level?.profile_badge].filter((one) => !!one) as string[],
      about: account?.description ?? '',
      instagram: linkOf(account?.igLink),
      facebook: linkOf(account?.fbLink),
      counts: {
        fans: this.otherFans().length + (this.isFollowed() ? 1 : 0),
        following: this.following().filter(({ json_agg }) => json_agg?.length).length,
        ...(this.profile.state() === 'there' && {
          contributed: profile?.total_gift ?? 0,
          received: profile?.total_receive ?? 0,
        }),
      },
    };
  });

  /**
   * The name stands between two translated halves, so both must be loaded before the question can
   * be put.
   */
  async remove(): Promise<void> {
    const [before, after] = await Promise.all([
      this.translate.getAsync('swal.KARVIO wont tell'),
      this.translate.getAsync('swal.they were removed from your followers'),
    ]);
    const isSure = await this.dialogs.confirm({
      title: 'swal.Remove Follower?',
      text: `${before}${this.person().name ?? ''}${after}`,
      yes: 'swal.Remove',
      no: 'swal.cancel',
    });
    if (!isSure) return;
    const about = { followerid: this.uid() };
    const outcome = await this.backend.send('/api/removeFollower', about, {
      cover: true,
      verdict: 'optional',
    });
    // It is this person's following that has lost the guest, so those rows are reloaded and the
    // fans are left alone.
    if (outcome.is === 'accepted') return this.followed.again();
    const title = orUnsent('swal.Failed to remove follower', outcome);
    await this.dialogs.message({ icon: 'error', title });
  }

  /**
   * Field initialisers call this, which works because the base class has set up `backend` and
   * `uid` before them.
   */
  private rowsOf(path: string) {
    return loading(
      (userid) =>
        this.backend
          .read<FollowEntry[]>(path, { userid })
          .pipe(map((rows) => soundRecords<FollowEntry>(rows))),
      this.uid,
    );
  }

  private about(uid: string) {
    return { uid, country: this.here.country };
  }
}
