/*
 * Gives the international edition its version of the guest's own profile. Gift totals and
 * followers are read over HTTP, keyed by the guest's uid, while the account and the list of
 * followed people come from shared stores. Computed signals merge these into one person, so
 * figures fill in as their sources arrive. Records and top contributors work differently: they are
 * fetched by a call and handed over as observables.
 */
import { Injectable, computed, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { loading } from '../../core/http/loading';
import { isOn } from '../../core/is-on';
import { FollowEntry } from '../../core/records/people';
import { soundRecords } from '../../core/records/sound-records';
import { DataService } from '../../core/session/data.service';
import { Follows } from '../../shared/people/follows';
import { Contributor, Counts, Person, linkOf } from '../person/person';
import { PerformanceRecordEntry, SongCard, songCards } from '../../shared/songs/song-cards';
import { OwnProfile } from './own-profile';
import { progress } from './progress';

@Injectable()
export class InternationalProfile extends OwnProfile {
  private readonly data = inject(DataService);
  private readonly account = this.data.SSOuserInfo.signal;
  private readonly following = this.data.following.signal;

  private readonly uid = computed(() => this.user().uid);
  private readonly gifts = loading(
    (userid) =>
      this.backend.read<{ total_gift?: number; total_receive?: number }>('/api/getProfile', {
        from: '10',
        userid,
        country: this.here.country,
      }),
    this.uid,
  );
  private readonly fans = loading(
    (userid) => this.backend.read<FollowEntry[]>('/api/getFollowers', { userid }),
    this.uid,
  );
  /**
   * Leaves a figure out until its source has arrived, so a missing count differs from a real zero.
   * Spreading false adds no keys, which is what makes the conditional spreads work.
   */
  private readonly counts = computed((): Counts => {
    const fans = this.fans.value();
    // Entries with no json_agg field count, those where it is null or empty do not: undefined,
    // null, [] and [x] make 2.
    const following = this.following().filter(({ json_agg }) => json_agg === undefined || json_agg?.length);
    const { total_gift = 0, total_receive = 0 } = this.gifts.value() ?? {};
    return {
      // Whom the guest follows is asked for at the same time.
      ...(this.fans.state() === 'there' && {
        fans: Array.isArray(fans) ? fans.length : 0,
        following: following.length,
      }),
      ...(this.gifts.state() === 'there' && { contributed: total_gift, received: total_receive }),
    };
  });

  readonly person = computed((): Person => {
    const { firstName, thumbnail, description, igLink, fbLink } = this.account();
    return {
      name: firstName,
      picture: thumbnail,
      verified: isOn(this.user().verifiedsing),
      emblems: this.standing.emblems(),
      ...this.adornments(),
      about: description ?? '',
      instagram: linkOf(igLink),
      facebook: linkOf(fbLink),
      counts: this.counts(),
    };
  });

  /**
   * The second figure is the gap to the next level, not an absolute total: 30 of 120 gives 25
   * percent, and two missing numbers give 0 of 0.
   */
  readonly singer = computed(() => ({
    ...progress(this.user().user_level_total_kpoint, this.user().user_level_next_level_kpoint),
    badge: this.user().user_level_badge,
  }));
  readonly svip = computed(() => ({
    ...progress(this.user().svip_total_kgem, this.user().svip_next_level_kgem),
    badge: this.user().svip_badge,
  }));

  constructor() {
    super();
    // Loads whom the guest follows.
    inject(Follows);
  }

  /**
   * Asks again for what has already arrived; a source in any other state is left as it is.
   */
  override lookAgain(): void {
    for (const known of [this.gifts, this.fans]) if (known.state() === 'there') known.again();
  }

  records(): Observable<SongCard[]> {
    return this.ask<PerformanceRecordEntry[]>('/api/usertop3history2').pipe(
      map((records) => songCards(soundRecords(records), this.names)),
    );
  }

  /**
   * Sorting comes before the cut, so of 25 contributors the 20 with the highest totals remain,
   * largest first.
   */
  contributors(): Observable<Contributor[]> {
    return this.ask<unknown>('/api/getmytopcontri').pipe(
      map((all) =>
        soundRecords<Contributor>(all)
          .sort((a, b) => b.total - a.total)
          .slice(0, 20),
      ),
    );
  }

  private ask<T>(path: string): Observable<T> {
    return this.backend.read<T>(path, { uid: this.uid(), country: this.here.country }, { verdict: 'needed' });
  }
}
