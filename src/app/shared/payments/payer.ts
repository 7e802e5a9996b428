import { Injectable, inject } from '@angular/core';
import { Edition } from '../../core/edition';
import { UserInfo } from '../../core/records/user';
import { Here } from '../../core/session/here';
import { ChinaUserLoader } from '../../core/user/china-user-loader';
import { UserLoader } from '../../core/user/user-loader';

/** Who pays, and what their record keeps for the next payment. */
@Injectable({ providedIn: 'root' })
export class Payer {
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly loader = inject(UserLoader);
  private readonly chinaLoader = inject(ChinaUserLoader);

  get user(): UserInfo {
    return this.edition.user.value;
  }

  remember(fields: UserInfo): void {
    this.edition.store.changeUser(fields);
  }

  /** With the cards that are stored by now. */
  reload(): void {
    if (this.edition.is('china')) this.chinaLoader.getNewUserInfo(this.here.country);
    else this.loader.getUserInfo(this.here.country);
  }
}
