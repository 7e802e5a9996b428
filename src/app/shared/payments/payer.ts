import { Injectable, inject } from '@angular/core';
import { Edition } from '../../core/edition';
import { UserInfo } from '../../core/records/user';
import { ChinaDataService } from '../../core/session/china-data.service';
import { DataService } from '../../core/session/data.service';
import { Here } from '../../core/session/here';
import { ChinaUserLoader } from '../../core/user/china-user-loader';
import { UserLoader } from '../../core/user/user-loader';
import { changeUser } from '../../core/user/user-record';

/** Who pays, and what their record keeps for the next payment. */
@Injectable({ providedIn: 'root' })
export class Payer {
  private readonly edition = inject(Edition);
  private readonly here = inject(Here);
  private readonly data = inject(DataService);
  private readonly chinaData = inject(ChinaDataService);
  private readonly loader = inject(UserLoader);
  private readonly chinaLoader = inject(ChinaUserLoader);

  get user(): UserInfo {
    return this.edition.user.value;
  }

  remember(fields: UserInfo): void {
    if (this.edition.is('china')) this.chinaData.updateNewUser({ ...this.user, ...fields });
    else changeUser(this.data, fields);
  }

  /** With the cards that are stored by now. */
  reload(): void {
    if (this.edition.is('china')) this.chinaLoader.getNewUserInfo(this.here.country);
    else this.loader.getUserInfo(this.here.country);
  }
}
