/*
 * Fetches the settings of a country and writes them into the store of the running edition. For the
 * international one, follow joins four sources, namely the backend, two SSO lookups and the
 * realtime database, and each writes its own part of DataService. For China, loadChina takes
 * everything from a single reply and reshapes its level lists before ChinaDataService gets them.
 * The stores are written in operators, so nothing reaches them until the returned stream is
 * subscribed.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, defer, filter, from, tap } from 'rxjs';
import { apiBaseUrl, chinaApiBaseUrl } from '../../../environments/environment';
import { SsoService } from '../account/sso.service';
import { ApiReply, accepted } from '../http/api-reply';
import { Backend } from '../http/backend';
import { untilThere } from '../http/until-there';
import { RealtimeDatabase } from '../realtime/database';
import { dbPath } from '../realtime/database-path';
import { CountrySettings, FriendshipTier, VipMembershipTier } from '../records/settings';
import { Badge, SvipLevel, UserLevelEntry } from '../records/user';
import { sideBySide } from '../side-by-side';
import { ChinaDataService } from './china-data.service';
import { DataService } from './data.service';

interface CountryReply extends ApiReply {
  countrySetting?: CountrySettings;
  friendshipTiers?: FriendshipTier[];
}

/** The pictures of a level stand by themselves. */
interface ChinaCountryReply extends CountryReply {
  svipLibrary?: (SvipLevel & { decoration?: Partial<SvipLevel> })[];
  userlevelLibrary?: (UserLevelEntry & { decoration?: { userlevel_badge?: string } })[];
  badgeLibrary?: Badge[];
}

/** The settings of the country that the user is in: no page opens well without them. */
@Injectable({ providedIn: 'root' })
export class CountrySettingsLoader {
  private readonly backend = inject(Backend);
  private readonly sso = inject(SsoService);
  private readonly database = inject(RealtimeDatabase);
  private readonly data = inject(DataService);
  private readonly chinaData = inject(ChinaDataService);

  /** Goes on for as long as it is subscribed: the membership tiers may change at any time. */
  follow(country: string): Observable<unknown> {
    const { data } = this;
    const address = `${apiBaseUrl}/user/getCountrySettings`;
    // A reply counts only once it carries countrySetting. The friendship tiers may be missing, and
    // then the held ones stay.
    const settings = this.backend.post<CountryReply>(address, { country }).pipe(
      untilThere(({ countrySetting }) => countrySetting),
      tap(({ countrySetting, friendshipTiers }) => {
        if (countrySetting) data.updateCountrySettings(countrySetting);
        if (friendshipTiers) data.updateFriendshipchest(friendshipTiers);
      }),
    );
    // A refused lookup publishes an empty record, so the details of a country held before do not
    // stay on.
    const record = from(this.sso.getCountryDetail(country)).pipe(
      tap((reply) => data.updateSSOCountry(reply.status === 'SUCCESS' ? reply.data : {})),
    );
    // Here a refusal is filtered out instead, and the user record already held stays.
    const account = from(this.sso.getUserInfo(country)).pipe(
      filter((reply) => reply.status === 'SUCCESS'),
      tap((reply) => data.updateSSOUser(reply.data)),
    );
    // With defer, the path is built and the database asked on subscription, and an error thrown
    // there reaches the subscriber instead of the caller of follow. Each emission replaces the
    // whole list of tiers.
    const tiers = defer(() =>
      this.database.children<VipMembershipTier>(dbPath('countries', country, 'membershipPackage')),
    ).pipe(tap((children) => data.updateMembership(children.map(({ value }) => value))));
    return sideBySide(settings, record, account, tiers);
  }

  /** The China edition has one country, whatever the store holds. */
  loadChina(): Observable<unknown> {
    const { chinaData } = this;
    const settings = `${chinaApiBaseUrl}/user/getCountrySettings`;
    return this.backend.post<ChinaCountryReply>(settings, { country: 'china' }).pipe(
      untilThere((reply) => accepted(reply) && reply.countrySetting),
      tap((reply) => {
        // Each library is optional, and one that is absent leaves its list in the store as it was.
        const { svipLibrary, userlevelLibrary } = reply;
        // The decoration is spread last, so where both name a field its value wins over the
        // level's own. The nested object itself does not reach the store.
        if (svipLibrary)
          chinaData.updateNewSvip(
            svipLibrary.map(({ decoration, ...level }) => ({ ...level, ...decoration })),
          );
        if (reply.countrySetting) chinaData.updateCountrySettings(reply.countrySetting);
        // Only userlevel_badge is taken from the decoration, under the name badge. Without one the
        // badge is an empty string, even if the level brought its own.
        if (userlevelLibrary)
          chinaData.updateUserLevelLibrary(
            userlevelLibrary.map(({ decoration, ...level }) => ({
              ...level,
              badge: decoration?.userlevel_badge ?? '',
            })),
          );
        if (reply.friendshipTiers) chinaData.updateFriendshipchest(reply.friendshipTiers);
      }),
      chinaData.loadCountryBadges(({ badgeLibrary }) => badgeLibrary),
    );
  }
}
