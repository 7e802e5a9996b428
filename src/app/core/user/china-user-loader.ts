import { Injectable, inject } from '@angular/core';
import { EMPTY, Subscription, mergeMap } from 'rxjs';
import { chinaApiBaseUrl } from '../../../environments/environment';
import { ApiReply } from '../http/api-reply';
import { ChinaSocketService } from '../realtime/china-socket.service';
import { ChinaUserInfo } from '../records/user';
import { ChinaDataService } from '../session/china-data.service';
import { sideBySide } from '../side-by-side';
import { BaseUserLoader } from './base-user-loader';
import { setBalances } from './user-record';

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

  private loading = Subscription.EMPTY;
  private guildRoom = Subscription.EMPTY;
  private guild = '';

  loadUser(country: string): void {
    this.loading.unsubscribe();
    this.loading = this.whileSignedIn(
      this.backend.refreshReply<ChinaUserReply>(`${this.api}/user/getUserInfo`, { country }).pipe(
        mergeMap((reply) => {
          if (!reply.data) return EMPTY;
          this.publish(reply.data);
          this.setPasses(reply);
          this.followGuild(String(reply.data.guildid || ''));
          return sideBySide(this.svipVideo(country), this.cards(country, reply.data.stripeuid));
        }),
      ),
    );
  }

  /** They stand beside the record. */
  loadPasses(country: string): void {
    this.loadUser(country);
  }

  private publish(user: ChinaUserInfo): void {
    this.store.updateNewUser(user);
    this.store.updateUserSVIP(user.svip ?? {});
    this.store.updateUserLevel(user.userlevel ?? {});
    setBalances(this.store, user);
  }

  /** The store counts by adding, and starts again at 0. */
  private setPasses({ express_pass = 0, singing_pass = 0 }: ChinaUserReply): void {
    this.store.updateExpressPass(0);
    this.store.updateExpressPass(express_pass);
    this.store.updateSingingPass(0);
    this.store.updateSingingPass(singing_pass);
  }

  private followGuild(guild: string): void {
    if (guild === this.guild && !this.guildRoom.closed) return;
    this.guildRoom.unsubscribe();
    this.guild = guild;
    if (guild) this.guildRoom = this.whileSignedIn(this.socket.inRoom(`guild${guild}`));
  }
}
