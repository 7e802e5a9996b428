/*
 * Supplies the guest's own profile page in the China edition. The person, the singer level and the
 * svip level are computed from the session's signals, so they follow its changes. Records and
 * contributors are asked of the service when they are subscribed to, and a result that is not
 * empty is kept and handed out again.
 */
import { Injectable, computed, inject } from '@angular/core';
import { Observable, map, of } from 'rxjs';
import { isOn } from '../../core/is-on';
import { soundRecords } from '../../core/records/sound-records';
import { ChinaDataService } from '../../core/session/china-data.service';
import { Contributor, Person, linkOf } from '../person/person';
import { ChinaTopHistoryEntry, SongCard, chinaSongCards } from '../../shared/songs/song-cards';
import { OwnProfile } from './own-profile';
import { progressWithin } from './progress';

@Injectable()
export class ChinaProfile extends OwnProfile {
  private readonly data = inject(ChinaDataService);
  private readonly followers = this.data.follower.signal;
  private readonly following = this.data.following.signal;
  private readonly svipTable = this.data.newSvipInfo.signal;
  private readonly levelTable = this.data.userLevelLibrary.signal;

  /** What has been loaded once serves for as long as the page lives. */
  private known: { records?: SongCard[]; contributors?: Contributor[] } = {};

  readonly person = computed((): Person => {
    const user = this.user();
    return {
      name: user.name,
      picture: user.picture,
      verified: isOn(user.verifiedsing),
      emblems: this.standing.emblems(),
      ...this.adornments(),
      about: user.description ?? '',
      instagram: linkOf(user.iglink),
      facebook: linkOf(user.fblink),
      counts: {
        fans: this.followers().length,
        following: this.following().length,
        contributed: user.total_contributor ?? 0,
        received: user.total_receive ?? 0,
      },
    };
  });

  readonly singer = computed(() => {
    // Without a userlevel the level is 0 and the total stays undefined, which is passed on as
    // such.
    const { user_level = 0, userlevel_total_kpoint } = this.user().userlevel ?? {};
    const table = this.levelTable();
    const thresholds = table.map(({ tier, kpoint_from, maintain = 0 }) => ({
      level: tier,
      from: kpoint_from,
      maintain,
    }));
    // The progress is reckoned from user_level itself, but the badge is that of the tier one
    // above: level 3 takes the badge of tier 4. Without such a row there is no badge.
    return {
      ...progressWithin(userlevel_total_kpoint, user_level, thresholds),
      badge: table.find(({ tier }) => tier === user_level + 1)?.badge,
    };
  });
  readonly svip = computed(() => {
    const { svip_level = 0, svip_total_kgem } = this.user().svip ?? {};
    const table = this.svipTable();
    const thresholds = table.map(({ level, kgem_from, maintain }) => ({ level, from: kgem_from, maintain }));
    // Unlike the singer's badge, this one belongs to the level itself: svip_level 3 takes the row
    // of level 3.
    const current = table.find(({ level }) => level === svip_level);
    return {
      ...progressWithin(svip_total_kgem, svip_level, thresholds),
      badge: current?.svip_badge,
    };
  });

  records(): Observable<SongCard[]> {
    // The length is tested, so an empty answer is not reused and the next call asks again.
    if (this.known.records?.length) return of(this.known.records);
    return this.ask<ChinaTopHistoryEntry[]>('/user/getTOP3Histories').pipe(
      map((records) => (this.known.records = chinaSongCards(soundRecords(records), this.names))),
    );
  }

  contributors(): Observable<Contributor[]> {
    if (this.known.contributors?.length) return of(this.known.contributors);
    return this.ask<Contributor[]>('/user/getTopContributor').pipe(
      map((all) => (this.known.contributors = soundRecords(all))),
    );
  }

  /**
   * Both lists are asked for with the country alone; no uid is sent.
   */
  private ask<T>(path: string): Observable<T> {
    return this.backend.read<T>(path, { country: this.here.country }, { verdict: 'needed' });
  }
}
