import { Injectable, inject } from '@angular/core';
import { SsoService } from '../../core/account/sso.service';
import { Backend } from '../../core/http/backend';
import { Badge } from '../../core/records/user';
import { ChinaDataService } from '../../core/session/china-data.service';
import { DataService } from '../../core/session/data.service';
import { Here } from '../../core/session/here';

/** Puts titles on and takes them off. Whatever shows the guest follows; a refusal changes nothing. */
@Injectable({ providedIn: 'root' })
export class Wardrobe {
  private readonly backend = inject(Backend);
  private readonly china = inject(ChinaDataService);
  private readonly data = inject(DataService);
  private readonly here = inject(Here);
  private readonly sso = inject(SsoService);

  /** International edition: one title, or none. */
  async wear(title: Partial<{ title: Badge['titleobj']; type: string }>): Promise<boolean> {
    const { is } = await this.backend.send('/api/updateUserTitle', title, {
      verdict: 'optional',
      repeats: true,
    });
    if (is !== 'accepted') return false;
    this.data.changeUser({ title_type: title.type ?? '' });
    void this.reload();
    return true;
  }

  /** China edition: one of the guest's own pieces, or -1 for none. */
  async use(id: number): Promise<boolean> {
    if ((await this.backend.send('/user/setUsingTitle', { id }, { repeats: true })).is !== 'accepted')
      return false;
    this.china.changeCountryBadges((badges) =>
      badges.map((badge) => ({ ...badge, using_title: id !== -1 && badge.owned_id === id ? 1 : 0 })),
    );
    return true;
  }

  /** The account's record, which lists the worn titles. True when it came. */
  async reload(): Promise<boolean> {
    const reply = await this.sso.getUserInfo(this.here.country).catch(() => undefined);
    if (reply?.status !== 'SUCCESS') return false;
    this.data.updateSSOUser(reply.data);
    return true;
  }
}
