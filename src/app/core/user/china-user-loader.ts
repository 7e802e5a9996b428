/*
 * Asks for the user record until an accepted reply with data comes, puts it into the store, and
 * then sets what depends on it: pass counts, balances, levels, the guild's socket room, the
 * arrival video and the cards. The subscriptions run through `whileSignedIn`, so they end with the
 * session. A new load replaces the one before it, while the guild room outlives reloads.
 */
import { Injectable, inject } from '@angular/core';
import { Subscription, mergeMap } from 'rxjs';
import { chinaApiBaseUrl } from '../../../environments/environment';
import { loadInto } from '../held';
import { ApiReply, accepted } from '../http/api-reply';
import { untilThere } from '../http/until-there';
import { ChinaSocketService } from '../realtime/china-socket.service';
import { ChinaUserInfo } from '../records/user';
import { ChinaDataService } from '../session/china-data.service';
import { sideBySide } from '../side-by-side';
import { BaseUserLoader } from './base-user-loader';
import { balancesOf } from './user-record';

/** The counts of passes stand beside the record. */
interface ChinaUserReply extends ApiReply<ChinaUserInfo> {
  express_pass?: number;
  singing_pass?: number;
}

/** Loads the user's record of the China edition, whose pages derive the levels themselves. */
@Injectable({ providedIn: 'root' })
export class ChinaUserLoader extends BaseUserLoader {
  protected readonly api = chinaApiBaseUrl;
  protected readonly store = inject(ChinaDataService);
  private readonly socket = inject(ChinaSocketService);

  /** For sums that were not sure. The guest may be in another country by now. */
  private readonly again = () => this.loadUser(this.store.countryInfo.value);

  private loading = Subscription.EMPTY;
  /**
   * Held apart from `loading`, so that loading the record again does not leave the room.
   */
  private guildRoom = Subscription.EMPTY;
  private guild = '';

  loadUser(country: string): void {
    // This also stops the repeated attempts of the last call and its video and card requests,
    // which could otherwise still write to the store.
    this.loading.unsubscribe();
    this.loading = this.whileSignedIn(
      this.backend.post<ChinaUserReply>(`${this.api}/user/getUserInfo`, { country }).pipe(
        untilThere((reply) => accepted(reply, 'optional') && reply.data),
        loadInto(this.store.newUserInfo, ({ data }) => data),
        this.sums.from<ChinaUserReply>(
          this.again,
          [this.store.expressPass, ({ express_pass = 0 }) => express_pass],
          [this.store.singingPass, ({ singing_pass = 0 }) => singing_pass],
          ...balancesOf(this.store).map(
            ([sum, of]) => [sum, ({ data = {} }: ChinaUserReply) => of(data)] as const,
          ),
        ),
        mergeMap(() => {
          // `loadInto` has filled the store by now. The empty defaults clear levels left by an
          // earlier record when this one has none.
          const { svip = {}, userlevel = {}, guildid, stripeuid } = this.store.newUserInfo.value;
          this.store.updateUserSVIP(svip);
          this.store.updateUserLevel(userlevel);
          this.followGuild(String(guildid || ''));
          return sideBySide(this.svipVideo(country), this.cards(country, stripeuid));
        }),
      ),
    );
  }

  /** They stand beside the record. */
  loadPasses(country: string): void {
    // One request brings both, so this also replaces a record load that is still under way.
    this.loadUser(country);
  }

  private followGuild(guild: string): void {
    // The guild's name outlasts sign-out, but its subscription does not. Without the check of
    // `closed`, a guest of the same guild who signs in again would not be put back into the room.
    if (guild === this.guild && !this.guildRoom.closed) return;
    this.guildRoom.unsubscribe();
    this.guild = guild;
    // A `guildid` of 0 or null arrives as an empty text: the old room is left and no other is
    // joined.
    if (guild) this.guildRoom = this.whileSignedIn(this.socket.inRoom(`guild${guild}`));
  }
}
