/*
 * Builds four paged lists about one person: two of follows and two of gifts. The edition decides
 * the source of each. China's follows come from the session and its gifts from the service page by
 * page, while the international lists are read whole and then divided into pages. An instance must
 * be created in an injection context, as its fields call inject.
 */
import { Signal, inject } from '@angular/core';
import { Observable, map, of } from 'rxjs';
import { Edition } from '../../core/edition';
import { Backend } from '../../core/http/backend';
import { Pages, inPages, pages } from '../../core/http/pages';
import { FollowEntry } from '../../core/records/people';
import { soundRecords } from '../../core/records/sound-records';
import { ChinaDataService } from '../../core/session/china-data.service';
import { Here } from '../../core/session/here';
import { Followed, fanIn, followedIn } from '../../shared/people/follow-entry';
import { Contributor } from '../person/person';

/**
 * A row may name its person in uid instead of receiveruid; givers evens this out.
 */
interface Giver extends Contributor {
  uid?: string;
}

type FollowKind = 'fan' | 'follow';
type GiftKind = 'con' | 'gift';

const followPaths = { fan: '/api/getFollowers', follow: '/api/getFollowing' };
const giftPaths = {
  international: { con: '/api/getmytopcontri', gift: '/api/gettometopcontri' },
  china: { con: '/user/getTopContributor', gift: '/user/getTopSupporter' },
};

/** Who follows somebody and whom they follow, to whom they have given the most and who has given them. */
export class PeopleLists {
  private readonly backend = inject(Backend);
  private readonly china = inject(ChinaDataService);
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly isChina = this.edition.is('china');

  readonly follows: Record<FollowKind, Pages<Followed>>;
  readonly gifts: Record<GiftKind, Pages<Contributor>>;

  /** The China edition knows only the guest's own, whatever the uid. */
  constructor(private readonly uid: Signal<string>) {
    // Built here and not in field initialisers, after the injected services and the uid are in
    // place.
    this.follows = { fan: this.followed('fan'), follow: this.followed('follow') };
    this.gifts = { con: this.given('con'), gift: this.given('gift') };
  }

  private followed(kind: FollowKind): Pages<Followed> {
    const read = (userid: string) =>
      this.isChina ? this.ofStore(kind) : this.backend.read<FollowEntry[]>(followPaths[kind], { userid });
    // flatMap lets one row yield no person, one or several. The rows pass through soundRecords
    // first, whichever source they come from.
    const people = (userid: string) =>
      read(userid).pipe(
        map((rows) => soundRecords<FollowEntry>(rows).flatMap(kind === 'fan' ? fanIn : followedIn)),
      );
    return pages(inPages(people), { about: this.uid });
  }

  private ofStore(kind: FollowKind): Observable<FollowEntry[]> {
    // The value at the time of reading: the list emits once and does not follow later changes in
    // the session.
    return of((kind === 'fan' ? this.china.follower : this.china.following).value);
  }

  private given(kind: GiftKind): Pages<Contributor> {
    const path = giftPaths[this.edition.name][kind];
    const read = (address: string, body: object) =>
      this.backend.read<Giver[]>(address, body, { verdict: 'needed' });
    // Each page is read by itself, so the order is the service's own; sorting here could only
    // order within a page.
    if (this.isChina)
      return pages((page) => read(`${path}?page=${page}`, { country: 'china' }), { read: givers });
    const whole = (uid: string) =>
      read(path, { uid, country: this.here.country }).pipe(
        map((rows) => givers(rows).sort((a, b) => b.total - a.total)),
      );
    return pages(inPages(whole), { about: this.uid });
  }
}

function givers(rows: Giver[]): Contributor[] {
  // The uid steps in only when receiveruid is null or undefined, so a row with just uid "7" gets
  // receiveruid "7".
  return soundRecords<Giver>(rows).map((row) => ({ ...row, receiveruid: row.receiveruid ?? row.uid }));
}
